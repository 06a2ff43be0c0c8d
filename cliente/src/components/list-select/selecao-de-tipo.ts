import { OpcaoLista } from '@services/formulario/opcao-lista';
import { TipoPagina, TiposConfig } from '@services/formulario/tipos-config';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

/** Parameters that a selection page only hands on to the record page. */
const REPASSADOS = ['isTelaCadastro', 'viewCtrl', 'idTerceiro'];

/**
 * A selection page serves a field, or stands before a new record: then its parameters name a type of record that asks for a
 * choice first.
 */
export function tipoComSelecao(parametros: ParametrosPagina): TipoPagina | undefined {
  const tipo = parametros.get<TiposConfig>('params')?.tipos?.[parametros.get<string>('tipo') ?? ''];
  return tipo?.pageFactory && tipo;
}

/** Opens the new record with the choice made; the selection page stays below it. */
export async function abrirFichaEscolhida(
  pilha: Pilha,
  parametros: ParametrosPagina,
  { pageFactory, nomeCampoSelecao }: TipoPagina,
  item: OpcaoLista,
): Promise<boolean> {
  return pilha.push(await pageFactory!({ value: item.value }, true), {
    ...Object.fromEntries(REPASSADOS.map((nome) => [nome, parametros.get(nome)])),
    tipo: parametros.get('tipo'),
    params: parametros.get('params'),
    nomeCampoSelecao,
    item,
  });
}
