import type { ErroPalavra, Palavra, Registro } from '../../tipos';

/** The taxpayer's NIT is nobody else's: one error on each person who has it too, then one on the taxpayer's own. */
export const validarNITsIguais: Palavra = () => (dado) => {
  const { identificacao, terceiros } = dado as Registro;
  const nit = identificacao?.nitPisPasep;
  if (!nit || !Array.isArray(terceiros)) {
    return true;
  }
  const erros = terceiros.flatMap((terceiro: Registro, indice): ErroPalavra[] =>
    terceiro?.['nitPisPasep'] === nit
      ? [
          {
            keyword: 'validarNITDependenteIgualNITTitular',
            dataPath: `.terceiros[${indice}].nitPisPasep`,
            data: {
              schemaPath: `${String(terceiro['tipo']).toLowerCase()}/properties/nitPisPasep/validarNITDependenteIgualNITTitular`,
            },
          },
        ]
      : [],
  );
  return (
    erros.length === 0 || [...erros, { keyword: 'validarNITTitularIgualDependente', dataPath: '.identificacao.nitPisPasep' }]
  );
};
