import { ErroEsquema } from './esquema';

/** Schemas are registered with their year, `dependente-2022`; messages and forms know the record without it. */
export function semExercicio(texto: string): string {
  return texto.replace(/-\d{4}(?=$|[/.])/g, '');
}

/** The path and the rule of an error as its record sees them: a keyword may place its error on another field. */
export function caminhosDoErro(erro: ErroEsquema): { dados: string; esquema: string } {
  const esquema = erro.data?.schemaPath ?? erro.schemaPath;
  // A member admitted by a name pattern is written in brackets: .identificacao['enderecoBrasil'].
  const dados = (erro.data?.customDataPath ?? erro.dataPath).replace(/\[['"]([^'"]+)['"]\]/g, '.$1');
  if (erro.keyword !== 'required') {
    return { dados, esquema };
  }
  const registro = dados && !dados.includes('[') ? dados : erro.schemaPath.split('/')[0];
  return { dados: `${registro}.${erro.params?.missingProperty}`, esquema };
}

/** `record.field`, taken from the rule where the rule stands in the schema of a record, else from the path of the data. */
export function caminhoNormalizado(caminho: string, esquema: string): string {
  const partes = esquema.split('/');
  const escolher = (...indices: number[]) => semExercicio(indices.map((indice) => partes[indice]).join('.'));
  if (!caminho.includes('identificacao')) {
    if (partes.length > 3 && !esquema.startsWith('#') && esquema.includes('/properties/')) {
      if (esquema.includes('switch')) {
        return escolher(0, 5);
      }
      return esquema.includes('pensaoAlimenticia') && esquema.includes('valorMonetarioMaiorQue')
        ? escolher(0, 2, 5)
        : escolher(0, 2);
    }
    if (esquema.includes('bemContaBancaria')) {
      return escolher(0, 1);
    }
  }
  return semExercicio(caminho.replace(/^\./, ''));
}
