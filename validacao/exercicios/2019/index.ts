import { formats } from '../../common/formats';
import { valores2018 } from '../2018/valores';
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';

export const exercicio2019: Exercicio = {
  formats: { data2019: formats.data },
  valores: { tamanhoConta: { ...valores2018.tamanhoConta, '104': 8, '748': 11 } },
  schemas,
  keywords: {},
};
