import type { Palavra, Palavras, Registro } from '../../tipos';

/** Raises a notice whenever the taxpayer picks one of these values; the message tables say that it is no pendência. */
const aviso =
  (...valores: unknown[]): Palavra =>
  () =>
  (dado) =>
    !valores.includes(dado);

const semOcupacao = ['13', '14', '61', '62', '71', '72'];
const espolio = '81';

const validarObrigatoriedadeOcupacaoPrincipal: Palavra = () => (dado) => {
  const { naturezaOcupacao, ocupacaoPrincipal } = dado as Registro;
  return (
    Boolean(ocupacaoPrincipal) ||
    [...semOcupacao, espolio].includes(naturezaOcupacao) || [
      {
        keyword: 'validarObrigatoriedadeOcupacaoPrincipal',
        message: '',
        data: { updateRelatedAsTouched: ['ocupacaoPrincipal'], customDataPath: '.identificacao.ocupacaoPrincipal' },
      },
    ]
  );
};

export const identificacao: Palavras = {
  avisoNaturezaOcupacao: aviso(...semOcupacao),
  avisoNaturezaOcupacaoEspolio: aviso(espolio),
  avisoPortadorDoencaGrave: aviso(true),
  validarObrigatoriedadeOcupacaoPrincipal,
};
