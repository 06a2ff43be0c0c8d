/*
 * Holds the general message for each error id, whatever the record or field. `mensagemDe` comes
 * here when the field has no message of its own, and ends at `invalido` when neither this set nor
 * the rule offers a text. The groups are plain texts by id, and `mensagensValidacao` gives them
 * type and priority as it spreads them into one flat set. The type decides about the delivery:
 * `impedimento` stops it for a "pendencia" and lets an "aviso" or a "falha" pass. So the group in
 * which an id stands matters as much as its text.
 */
import { mensagens } from './mensagem';

/** What the schemas themselves find; a rule that knows more of the field has the first word. */
const formas = {
  ...mensagens('pendencia', 6, { obrigatorio: 'Preencha este campo.' }),
  ...mensagens('pendencia', 7, {
    formato: 'O formato do que foi digitado não é válido.',
    valorInvalido: 'Escolha um dos valores oferecidos.',
    maxLength: 'O texto é maior do que o permitido.',
    minLength: 'O texto é menor do que o permitido.',
    maxItems: 'Há mais itens do que o permitido.',
    uniqueItems: 'Há itens repetidos.',
    const: 'Este valor não é aceito aqui.',
    exclusiveMinimum: 'Informe um valor maior que zero.',
    patternRequired: 'Falta preencher um dos campos obrigatórios.',
  }),
  ...mensagens('pendencia', 8, {
    not: 'Informe o CPF de outra pessoa, não o seu.',
    switch: 'Esta combinação de valores não é aceita.',
    prohibited: 'Este campo não deve ser preenchido neste caso.',
    proibido: 'Este campo não deve ser preenchido neste caso.',
  }),
  ...mensagens('pendencia', 9, { invalido: 'Confira este campo: o valor não é válido.' }),
  // They only wrap the error of a field, or speak of a field that nobody sees.
  ...mensagens('falha', 9, {
    if: 'Regra condicional não atendida.',
    anyOf: 'Nenhuma das regras foi atendida.',
    oneOf: 'Nenhuma das regras foi atendida.',
    allOf: 'Uma das regras não foi atendida.',
    additionalProperties: 'A ficha tem um campo que o esquema não conhece.',
  }),
};

/**
 * Ids are matched exactly, so two names of one check, such as `cpfValido` and `validarCPF`, each
 * need an entry even with the same text. The texts keep two cases apart: a number that is wrong in
 * itself, which the person can correct by looking at the digits, and one that is well formed but
 * missing or barred in the register, where typing it again won't help.
 */
const identificadores = {
  cpfValido: 'CPF inválido: confira os números.',
  validarCPF: 'CPF inválido: confira os números.',
  cnpjValido: 'CNPJ inválido: confira os números.',
  validarCNPJ: 'CNPJ inválido: confira os números.',
  cpfValidoNaBase: 'Este CPF não pode ser usado: confira a situação dele no cadastro.',
  cnpjValidoNaBase: 'Este CNPJ não foi encontrado no cadastro.',
  cpfCanceladoOuNulo: 'Este CPF está cancelado ou é nulo no cadastro.',
  cpfFalecido: 'Este CPF é de uma pessoa falecida antes do ano-calendário.',
  cpfNaoExiste: 'Este CPF não existe no cadastro.',
  cpfDeOutraPessoa: 'Informe o CPF de outra pessoa.',
  cnpjNaoExiste: 'Este CNPJ não existe no cadastro.',
  validarNitPisPasep: 'NIT/PIS/PASEP inválido: confira os números.',
  validarTituloEleitor: 'Título de eleitor inválido: confira os números.',
  validarRecibo: 'Número de recibo inválido: copie os 12 números do recibo da última declaração.',
  validarProcessoDigital: 'Número de processo digital inválido. Sem processo digital, escolha a natureza 61.',
  validarNIRF: 'NIRF inválido: confira os números.',
  validarCIB: 'CIB inválido: confira o código do imóvel.',
  validarRENAVAM: 'RENAVAM inválido: copie os números do documento do veículo.',
};

/**
 * The texts say "ano-calendário" and name no year, because this set is built once and serves all
 * exercises; a text that must vary with the exercise belongs in `mensagensDo`. `dataMaiorQue` and
 * `dataMaiorQueComImposto` speak of a deadline that has passed, so a field for which a late date
 * means something else needs a text of its own.
 */
const datas = {
  dataValida: 'Esta data não existe. O ano tem quatro números.',
  validarDataNascimento: 'Data de nascimento inválida.',
  anoAnterior: 'A data precisa ser do ano-calendário ou de antes dele.',
  dataAnteriorExercicio: 'A data precisa ser até 31 de dezembro do ano-calendário.',
  dataMaiorQue: 'O prazo para isso terminou.',
  dataMaiorQueComImposto: 'O prazo para isso terminou.',
  dataNascimentoValidaNaBase: 'A data de nascimento não é a que consta no cadastro do CPF.',
  idadeMaiorIgualQue: 'A pessoa ainda não tem a idade exigida.',
  idadeMaiorQue: 'A pessoa ainda não tem a idade exigida.',
};

/**
 * These are mostly about values that must agree with another part of the declaration, so the field
 * with the error may not be the one to change. `requiredFields` has a broad name but a text about
 * the municipality of a CEP: a rule that reports this id for another field would show it there
 * too, unless that field has its own message.
 */
const declaracao = {
  validarNITsIguais: 'O NIT/PIS/PASEP do titular é igual ao de um dependente.',
  validarObrigatoriedadeNitPisPasepIdentificacao: 'Com rendimentos de pessoa física, informe seu NIT/PIS/PASEP.',
  validarObrigatoriedadeRecibo: 'Para retificar, informe o número do recibo da última declaração entregue.',
  validarObrigatoriedadeRegistroProfissional: 'Sua ocupação exige o número do registro profissional.',
  validarObrigatoriedadeOcupacaoPrincipal: 'Escolha sua ocupação principal.',
  nomeValido: 'Digite o nome completo, só com letras.',
  igualA: 'Este valor precisa ser igual ao informado na outra ficha.',
  requiredFields: 'O município deste CEP não foi obtido: confira o número ou tente de novo.',
  propriedadeDeclaracaoPertence: 'Este valor não combina com o restante da declaração.',
  propriedadeObjetoPaiPertence: 'Este valor não combina com o restante da ficha.',
};

/**
 * Several texts fit the usual field of their rule and not every use of it: `valorUnicoNaLista`
 * speaks of a CPF, and `valorMonetarioMenorQue` of the amount paid. Fields with another limit
 * replace them, as the donations made in the declaration do, where `valorMonetarioMaiorQue` asks
 * for R$ 10,00 and not just for more than zero. Check the wording here before using one of these
 * rules on a new field.
 */
const valores = {
  valorMonetarioMaiorQue: 'Informe um valor maior que zero.',
  valorMonetarioMenorQue: 'Este valor não pode ser maior que o valor pago.',
  multiploDe: 'O valor precisa ser múltiplo da dedução por dependente.',
  peloMenosUmValorMonetarioMaiorQueZero: 'Informe pelo menos um valor maior que zero.',
  peloMenosUmValorMonetarioMaiorIgualZero: 'Informe a situação em pelo menos um dos dois anos.',
  valorUnicoNaLista: 'Este CPF já foi informado para outra pessoa.',
  valorCNPJUnicoNaLista: 'Já existe uma doação para este fundo.',
  valorMonetarioMaiorQueLimiteGanhosCapital: 'O ganho passa do limite de isenção.',
  valorMonetarioMaiorQueLimiteGanhosLiquidos: 'O ganho passa do limite de isenção do ano.',
};

/**
 * The lookup takes the whole id and doesn't cut it at the hyphen, so the forms with a year need
 * entries of their own; without them the person would get the rule's own text or the vague
 * `invalido`. For the quotas, R$ 120,00 of tax can be split in two of R$ 60,00, but three would be
 * R$ 40,00 each and bring this message.
 */
const banco = {
  validarDvContaBancaria: 'O dígito não confere com a conta: copie agência, conta e dígito do cartão ou do extrato.',
  'validarDvContaBancaria-2018': 'O dígito não confere com a conta: copie agência, conta e dígito do cartão ou do extrato.',
  'validarDvContaBancaria-2021': 'O dígito não confere com a conta: copie agência, conta e dígito do cartão ou do extrato.',
  validarTamanhoConta: 'O número da conta é maior do que os deste banco.',
  validarNumeroQuotas: 'Cada quota precisa ser de pelo menos R$ 50,00: escolha menos quotas.',
  resultadoImposto: 'Esta opção não combina com o resultado da declaração.',
};

/**
 * Whether a CPF, a CNPJ or either is wanted depends on the kind of payment, which a plain
 * `obrigatorio` can't tell. That is why each kind has an id here: a professional is asked for a
 * CPF, an institution for a CNPJ, a landlord for one or the other. Merging these entries would
 * leave the person guessing which document to look for.
 */
const pagamentos = {
  codigoPrevidenciaCnpjFapi:
    'Este CNPJ não consta como de previdência complementar ou FAPI: confira-o no informe da contribuição. O INSS não vai aqui.',
  codigoPrevidenciaCnpjFunpresp: 'Este CNPJ não é de uma fundação de previdência do servidor público.',
  validarCpfBeneficiarioIgualCpfDependenteOuAlimentando:
    'Quem recebeu não pode ser a própria pessoa para quem a despesa foi feita.',
  validarCpfBeneficiarioIgualCpfTitular: 'Quem recebeu o pagamento não pode ser você.',
  validarObrigatoriedadeCpfCnpjBeneficiario: 'Informe o CPF ou CNPJ de quem recebeu.',
  validarObrigatoriedadeIdTerceiro: 'Escolha para quem a despesa foi feita.',
  validarParcelaDedutivelMaiorQueValorPago: 'A parcela não dedutível não pode ser maior que o valor pago.',
  validarObrigatoriedadeCpfPrestadorServico: 'Informe o CPF de quem prestou o serviço.',
  validarObrigatoriedadeCpfEmpregadoDomestico: 'Informe o CPF do empregado doméstico.',
  validarObrigatoriedadeCpfProfissional: 'Informe o CPF do profissional.',
  validarObrigatoriedadeCpfArrendadorRural: 'Informe de quem você arrendou o imóvel rural.',
  validarObrigatoriedadeCnpjInstituicao: 'Informe o CNPJ da instituição.',
  validarObrigatoriedadeCnpjOperadora: 'Informe o CNPJ da operadora do plano de saúde.',
  validarObrigatoriedadeCnpjEntidade: 'Informe o CNPJ da entidade de previdência.',
  validarObrigatoriedadeCnpjFundacao: 'Informe o CNPJ da fundação.',
  validarObrigatoriedadeCnpjAdministradora: 'Informe o CNPJ da administradora do fundo.',
  validarObrigatoriedadeCpfCnpjAdvEscritorio: 'Informe o CPF do advogado ou o CNPJ do escritório.',
  validarObrigatoriedadeCpfCnpjLocador: 'Informe o CPF ou CNPJ do locador.',
  validarObrigatoriedadeCpfCnpjAdministrador: 'Informe o CPF ou CNPJ do administrador do imóvel.',
  validarObrigatoriedadeCpfCnpjCorretor: 'Informe o CPF ou CNPJ do corretor.',
};

/** The limits bring a text with the amount of their own, which one of ours would hide. */
const doacoes = {
  validarDoacaoEcaDescontoSimplificado:
    'A doação ao fundo ECA só vale com deduções legais: exclua a doação ou mude a tributação.',
  validarDoacaoIdosoDescontoSimplificado:
    'A doação ao fundo do idoso só vale com deduções legais: exclua a doação ou mude a tributação.',
};

/**
 * `constante` and `diferenteDe` are broad ids with a narrow text: here they tell that the payer
 * can't be the dependant who received. A new rule that fails with one of them on another field
 * gets this sentence, unless that field has its own. `constante` isn't the `const` of the schemas,
 * which has a separate text among `formas`.
 */
const rendimentos = {
  cpfBeneficiarioServicoDiferenteDependente: 'O CPF de quem usou o serviço não pode ser o do dependente que recebeu.',
  cpfTitularPagamentoDiferenteDependente: 'O CPF de quem pagou não pode ser o do dependente que recebeu.',
  cpfFontePagadoraDiferenteDependente: 'O CPF de quem pagou não pode ser o do dependente que recebeu.',
  constante: 'O CPF de quem pagou não pode ser o do dependente que recebeu.',
  diferenteDe: 'O CPF de quem pagou não pode ser o do dependente que recebeu.',
  mesmaOpcaoTributacaoParaMesmoBeneficiario: 'Use a mesma forma de tributação em todos os rendimentos acumulados desta pessoa.',
  validarIdadeParcelaIsenta65Anos: 'A parcela isenta só vale a partir do mês em que a pessoa faz 65 anos.',
  validarIdadeDependenteParcelaIsenta65Anos: 'A parcela isenta só vale a partir do mês em que o dependente faz 65 anos.',
  validarTotalPensaoAlimenticia: 'O total da pensão não confere com a soma dos alimentandos.',
};

/** The date comes along from last year and is right: `outros` may fit now, or the person is no dependant any more. */
const idadeNoInicio = (maxima: number, outros: string) =>
  `Neste tipo de dependência a pessoa tem até ${maxima} anos no início do ano-calendário. Confira o tipo: ${outros}. Se nenhum serve, ela não é mais dependente.`;
/**
 * Ends where the number of the type goes, since the same sentence leads to 23 from types 21 and
 * 22, and to 26 from 24 and 25. Like `ESTUDANTE`, it has to be declared before `familiares`, whose
 * texts are put together as the module loads.
 */
const INCAPAZ = 'quem é incapaz para o trabalho é do tipo';
/**
 * Offered only for types 21 and 24, whose limit is 21 years, and leads to 22 and 25. Those two
 * already have the limit of 24 years, so for them only the type for incapacity is left to suggest.
 */
const ESTUDANTE = 'até os 24 anos, quem estuda em faculdade ou escola técnica é do tipo';

/**
 * The age texts are sentences with a gap: for type 21, `idadeNoInicio` gets 21 as the limit and a
 * hint that names types 22 and 23, and adds the full stop itself, so the hint must not end with
 * one. `tipoUnicoNaLista` is the general wording; spouse, `inventariante` and Imposto Complementar
 * have clearer ones under their field `tipo`. The texts give two limits for the parts of a name,
 * 14 without a CPF and 15 in `nomeComMaisDe15Partes`, so these can't share an entry.
 */
const familiares = {
  pessoaDaDeclaracao: 'Esta pessoa não está mais na declaração: escolha outra.',
  nitUnicoNaLista: 'Este NIT/PIS/PASEP já foi informado para outra pessoa.',
  tipoUnicoNaLista: 'Só pode haver um item deste tipo.',
  validarCPFDependenteIgualCPFTitular: 'O CPF do dependente não pode ser o seu.',
  validarCPFTransmitido: 'Esta pessoa já entregou a própria declaração e não pode ser sua dependente.',
  validarNITDependenteIgualNITTitular: 'O NIT/PIS/PASEP do dependente é igual ao seu.',
  validarNITTitularIgualDependente: 'O NIT/PIS/PASEP do dependente é igual ao seu.',
  validarDataNascimentoDependenteAlimentando: 'A data de nascimento precisa ser até o fim do ano-calendário.',
  validarDataNascimentoDependenteAnoBissexto: 'Este ano não foi bissexto: não teve 29 de fevereiro.',
  validarDataNascimentoDependenteAnoEntre1851e1900: 'Confira o ano de nascimento: é de 1900 ou antes.',
  validarDataNascimentoDependenteInferior1851: 'O ano de nascimento é antigo demais.',
  validarDataNascimentoDependenteRecuperada: 'A data de nascimento não é a que consta no cadastro do CPF.',
  validarDataNascimentoDependenteSuperiorAnoCalendario: 'A pessoa nasceu depois do ano-calendário.',
  validarDataNascimentoRelacaoDependenciaTipo21: idadeNoInicio(21, `${ESTUDANTE} 22, e ${INCAPAZ} 23`),
  validarDataNascimentoRelacaoDependenciaTipo22: idadeNoInicio(24, `${INCAPAZ} 23`),
  validarDataNascimentoRelacaoDependenciaTipo24: idadeNoInicio(21, `${ESTUDANTE} 25, e ${INCAPAZ} 26`),
  validarDataNascimentoRelacaoDependenciaTipo25: idadeNoInicio(24, `${INCAPAZ} 26`),
  validarDataNascimentoRelacaoDependenciaTipo41: idadeNoInicio(
    21,
    'quem é absolutamente incapaz, e tem você como tutor ou curador, é do tipo 51',
  ),
  validarNomeComMais15PartesSemInformarCPF: 'Sem CPF, o nome pode ter até 14 partes.',
  validarNomeComMais20CaracteresSemInformarCPF: 'Sem CPF, cada parte do nome pode ter até 20 letras.',
  validarNomeComNumerosSemInformarCPF: 'O nome não pode ter números.',
  nomeComAlgarismos: 'O nome não pode ter números.',
  nomeComMaisDe15Partes: 'O nome pode ter até 15 partes.',
  parteComMaisDe20Caracteres: 'Cada parte do nome pode ter até 20 letras.',
  validarObrigatoriedadeNitPisPasepDependente: 'Com rendimentos de pessoa física, informe o NIT/PIS/PASEP do dependente.',
  validarTipoDependencia31:
    'Com mais de R$ 22.847,76 no ano, contados também os isentos, pais, avós e bisavós só são dependentes de quem é curador deles: mude então o tipo para 51. Confira antes se um rendimento dela está em dois registros. Se não está, e você não é curador, exclua esta pessoa em Familiares: os rendimentos dela saem junto.',
  validarTipoDependencia31DNtitularDNdependente: 'Pais, avós e bisavós precisam ser pelo menos dez anos mais velhos que você.',
};

/** They fail on lawful choices: a "pendencia" here would stop every such delivery. */
const avisos = {
  cpfMia: 'Este CPF foi atribuído há pouco tempo: digite o nome como está no documento.',
  avisoNaturezaOcupacao: 'Confira se esta foi sua ocupação no ano-calendário.',
  avisoNaturezaOcupacaoEspolio:
    'Use esta opção só se a declaração for do espólio de uma pessoa falecida. Esta é a declaração anual: a final de espólio, depois da partilha, não é feita aqui.',
  avisoPortadorDoencaGrave:
    'Se o informe traz a aposentadoria como isenta por doença grave, informe-a em Isentos e Não Tributáveis.',
  avisoParcelaIsenta: 'Confira se o valor informado é só a parte isenta.',
};

/**
 * Later spreads win, so an id repeated in two groups silently takes the type of the last: one that
 * is also in `avisos` would no longer stop the delivery. The priorities put what a rule found (3)
 * before notices (5), and those before empty fields (6) and the general schema texts (7 to 9). For
 * example, `required` on a field without its own text becomes `obrigatorio` and stops the delivery
 * with "Preencha este campo.", while `cpfMia` is an "aviso", for which `impedimento` returns
 * undefined.
 */
export const mensagensValidacao = {
  ...formas,
  ...mensagens('pendencia', 3, {
    ...identificadores,
    ...datas,
    ...declaracao,
    ...valores,
    ...banco,
    ...pagamentos,
    ...doacoes,
    ...rendimentos,
    ...familiares,
  }),
  ...mensagens('aviso', 5, avisos),
};
