/*
 * Describes the complement of a vehicle, identified by renavam or by registroVeiculo. A single
 * test decides between them, whether it is a land vehicle located in Brazil, and each outcome
 * prohibits the other field. The codes are parameters, so a different classification can share
 * these rules, and daTerrestre adds to the case of land vehicles in Brazil.
 */
import { registro, texto } from '../../../common/schemas/campos';
import { quando } from '../../../common/schemas/condicoes';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { brasil, noBem } from './condicoes-bem';

/**
 * The code that stands for each kind of vehicle, in the form that codigo has in the asset.
 */
interface CodigosVeiculo {
  terrestre: string;
  aeronave: string;
  embarcacao: string;
}

/** Vehicles on land in Brazil have a number of the national register, all others a registration of some kind. */
export function registroVeiculo({ terrestre, aeronave, embarcacao }: CodigosVeiculo, daTerrestre: Esquema = {}): Esquema {
  // Used once as it is and once negated, so the two cases cannot both apply to one vehicle.
  const terrestreNoBrasil = noBem({ codigo: [terrestre], paisLocalizacao: [brasil] });
  // Makes one entry of dataMap, the code and country under which its key supplies the label. For
  // example, em('22', noPais) stands for an aircraft in Brazil.
  const em = (codigo: string, paisLocalizacao: unknown) => ({ codigo: [codigo], paisLocalizacao });
  // The two divide all countries between them, so a code has one label at home and one abroad.
  // Land vehicles have an entry for abroad alone, because in Brazil the field is prohibited for
  // them.
  const [noPais, fora] = [[brasil], { not: [brasil] }];
  return registro(
    {
      renavam: { ...texto(11), format: 'renavam', validarRENAVAM: true, ui: { mask: '99999999999' } },
      registroVeiculo: {
        ...texto(30),
        label: 'Registro',
        dynamicLabel: {
          text: '{{ label }}',
          event: {
            fields: ['codigo', 'paisLocalizacao'],
            name: 'change',
            dataMap: {
              registroVeiculo: em(terrestre, fora),
              registroDAC: em(aeronave, noPais),
              registroAeronave: em(aeronave, fora),
              registroCapitaniaPortos: em(embarcacao, noPais),
              registroEmbarcacao: em(embarcacao, fora),
            },
            labelsMap: {
              registroVeiculo: 'Registro de Veículo',
              registroDAC: 'Registro de Aeronave',
              registroAeronave: 'Registro de Aeronave',
              registroCapitaniaPortos: 'Registro de Embarcação',
              registroEmbarcacao: 'Registro de Embarcação',
            },
          },
        },
      },
      campoEscondido: texto(60),
    },
    {
      switch: [
        quando(terrestreNoBrasil, { prohibited: ['registroVeiculo'], ...daTerrestre }),
        quando({ not: terrestreNoBrasil }, { prohibited: ['renavam'] }),
      ],
    },
  );
}

/**
 * Code 21 in Brazil takes renavam, and abroad registroVeiculo labelled 'Registro de Veículo'. Code
 * 22 takes registroVeiculo in either place, with the same label.
 */
export const bemMovel: Esquemas = {
  'bemMovel-2018': registroVeiculo({ terrestre: '21', aeronave: '22', embarcacao: '23' }),
};
