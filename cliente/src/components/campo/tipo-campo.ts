/** How a field is typed, chosen or shown. */
export type TipoCampo =
  | 'texto'
  | 'email'
  | 'tel'
  | 'cpf'
  | 'cnpj'
  | 'dataNascimento'
  | 'aviso'
  | 'password'
  | 'select'
  | 'list-select'
  | 'mes'
  | 'radio'
  | 'label'
  | 'hidden';
