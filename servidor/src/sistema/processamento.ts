/*
 * Holds the fixed texts the screens show around a declaration and reshapes them into the lists
 * that are served. Texts are kept as nested records, group then section, so that a repeated
 * section within a group stands out as a duplicate key, while the same section name may live in
 * several groups, as 'texto-informativo-email' does. `mensagensProcessamento` turns each group
 * into a list and adds the service cards, whose web addresses come from the `Enderecar` function
 * of the current request. Nothing here depends on the exercise, so a text that differs by year
 * belongs elsewhere.
 */
import type { Enderecar } from '../paginas/rotas';

/**
 * Shared by the three 'intro-message' sections below, the general one and those for Android and
 * iOS, so one edit changes them all. To give one platform its own welcome, replace the value under
 * that key rather than this text. It holds markup, a heading and a paragraph, and is served as it
 * stands, so whatever shows it has to render HTML. In plain text the tags would be visible.
 */
const boasVindas =
  '<h1>Sua declaração do ZEFO, do início ao recibo</h1><p>Preencha no seu ritmo: o que você salva fica guardado, e você continua depois.</p>';

/** Texts that the screens read by group and section; simple markup is allowed. */
const textos: Record<string, Record<string, string>> = {
  login: {
    'intro-message': boasVindas,
    'intro-message-android': boasVindas,
    'intro-message-ios': boasVindas,
    'bloqueio-android': '<p>Esta versão do aplicativo não é mais aceita. Atualize-o na loja para continuar sua declaração.</p>',
    'bloqueio-ios': '<p>Esta versão do aplicativo não é mais aceita. Atualize-o na loja para continuar sua declaração.</p>',
  },
  'servicos-zefo': {
    autorizacao: 'Para autorizar outra pessoa, sua conta Selon precisa ter nível prata ou ouro.',
    'carne-leao': 'Para usar o carnê-leão, sua conta Selon precisa ter nível prata ou ouro.',
    'nivel-bronze-sem-token':
      'Está tudo bem com sua declaração, mas o comprovante da entrega não está neste aplicativo ou navegador. Para ter acesso a tudo, use uma conta Selon de nível prata ou ouro.',
  },
  'continuar-preenchimento': {
    'continuar-ou-reiniciar': 'Você já começou esta declaração. Quer continuar de onde parou ou reiniciar o preenchimento?',
  },
  'iniciar-declaracao': {
    'tela-inicial': 'Escolha como começar sua declaração.',
    'em-branco': 'Comece sem nenhuma informação e preencha cada ficha.',
    'ano-anterior':
      'Aproveite as pessoas, as fontes pagadoras, os bens e as dívidas da declaração do ano anterior. Os valores do ano você informa, também os dos bens que continuam seus.',
    'validacao-ano-anterior':
      'Não encontramos neste aparelho a declaração do ano anterior. Para aproveitá-la, entre com uma conta Selon de nível prata ou ouro; ou comece uma declaração em branco.',
    'pre-preenchida-inicial': 'Comece com as informações que a Carvela já recebeu sobre você.',
    'pre-preenchida-resumo':
      'Confira cada informação e inclua o que faltar, também o que seus dependentes receberam e o que você pagou: a declaração é de sua responsabilidade.',
    'evoluir-nivel': 'Com uma conta de nível prata ou ouro você pode começar com a declaração pré-preenchida.',
  },
  'pre-preenchida': {
    'texto-informativo-pre-preenchida':
      'A declaração pré-preenchida está disponível para contas de nível prata ou ouro, ou com certificado digital.',
  },
  selos: {
    'selo-ouro': 'Sua conta é <b>ouro</b>: você usa todos os serviços.',
    'selo-prata': 'Sua conta é <b>prata</b>: você usa quase todos os serviços, entre eles a declaração pré-preenchida.',
    'selo-bronze': 'Sua conta é <b>bronze</b>: você preenche e entrega a declaração. Para a pré-preenchida, aumente o nível.',
    'selo-ouro-mobile': 'Conta <b>ouro</b>: todos os serviços.',
    'selo-prata-mobile': 'Conta <b>prata</b>: inclui a declaração pré-preenchida.',
    'selo-bronze-mobile': 'Conta <b>bronze</b>: para a pré-preenchida, aumente o nível.',
  },
  retificacao: {
    'texto-autorizacao':
      'Não foi possível confirmar que a declaração foi entregue por você neste aplicativo ou navegador. Para retificar, use uma conta Selon de nível prata ou ouro.',
    'texto-sem-permissao': 'Esta declaração está em análise na Carvela e não pode ser retificada agora.',
  },
  'extrato-debitos': {
    'texto-autorizacao': 'Para consultar o processamento e os débitos, use uma conta Selon de nível prata ou ouro.',
  },
  declaracao: {
    'situacao-recepcionada': 'Recebemos sua declaração. Ela ainda não começou a ser processada.',
    'situacao-em-processamento': 'Sua declaração está sendo processada. Acompanhe por aqui.',
    'situacao-com-pendencia': 'Encontramos pendências. Veja quais são no extrato do processamento e, se for o caso, retifique.',
    'aguardando-analise': 'Sua declaração aguarda análise. Não é preciso fazer nada agora.',
    'situacao-cancelada': 'Esta declaração foi cancelada.',
    'situacao-retificada': 'Esta declaração foi substituída por uma retificadora.',
    'situacao-tratamento-manual': 'Sua declaração está sendo analisada por um auditor e não pode ser retificada.',
    'situacao-processada': 'Sua declaração foi processada, sem pendências.',
    'situacao-aguardando-processamento': 'Sua declaração está na fila para ser processada.',
    'situacao-fila-restituicao': 'Sua restituição está na fila de pagamento.',
    'situacao-em-reprocessamento': 'Sua declaração está sendo processada novamente.',
    'situacao-omisso-entrega': 'Não recebemos sua declaração deste exercício, e você estava obrigado a entregá-la.',
    'situacao-como-dependente': 'Você consta como dependente na declaração de outra pessoa.',
    'situacao-nao-entregue': 'Você ainda não entregou a declaração deste exercício.',
    'situacao-intimacao-emitida': 'Enviamos uma intimação sobre esta declaração. Responda-a antes de qualquer mudança.',
    'situacao-notificacao-emitida': 'Emitimos uma notificação de lançamento sobre esta declaração.',
    'situacao-entregue': 'Sua declaração foi entregue.',
  },
  'carne-leao': {
    'informativo-importacao':
      'Os rendimentos de pessoa física já informados para esta pessoa serão substituídos pelos do carnê-leão. Quer importar?',
    'rendimento-no-exterior':
      'Há rendimentos do exterior no carnê-leão. Eles não têm lugar aqui: entregue a declaração pelo programa de computador, ou ela ficaria incompleta.',
    'rendimentos-pj':
      'Alguns rendimentos de pessoa jurídica do carnê-leão não foram importados: já existem valores informados para estas fontes pagadoras.',
    'sem-autorizacao-importacao': 'Esta pessoa não autorizou você a importar o carnê-leão dela.',
    'sem-dados-no-exercicio': 'Não há lançamentos no carnê-leão do ano-calendário.',
    'substituicao-ocupacao': 'A ocupação principal do carnê-leão é diferente da informada na identificação. Quer substituí-la?',
  },
  darfs: {
    'data-limite-maed': 'O prazo desta guia terminou. Gere uma nova, com juros, em Débitos, DARF e alterar quotas.',
  },
  'troca-perfil': {
    'troca-perfil-nao-autorizada': 'Este contribuinte não autorizou você a agir por ele, ou a autorização terminou.',
  },
  chatbot: { 'texto-bloqueio': 'O atendimento por mensagens está fora do ar. Tente novamente mais tarde.' },
  'auxilio-emergencial': {
    'mensagem-notificacao-auxilio':
      'Você ou um dependente recebeu auxílio emergencial que deve ser devolvido. A guia está em Imprimir DARF.',
  },
  identificacao: {
    'texto-informativo-email': 'Usamos seu e-mail só para avisos sobre esta declaração. Nunca pedimos senhas por e-mail.',
    'texto-informativo-endereco-exterior':
      'Quem mora fora do país informa também a representação brasileira mais próxima. Esta é a declaração anual: a de saída definitiva do país não é feita aqui.',
  },
  dependente: {
    'texto-informativo-email': 'O e-mail do dependente é opcional.',
    'texto-reside-titular': 'Responda "Sim" se o endereço do dependente é o seu. Outro endereço não é pedido.',
  },
  alimentando: {
    'texto-informativo-alimentandos':
      'Alimentando é quem tem direito à pensão que você paga por decisão judicial ou escritura pública, mesmo que outra pessoa receba o dinheiro por ele. Só no ano em que a pensão começou ou acabou ele pode ser também seu dependente.',
  },
  pagamento: { 'texto-informativo-cod99': 'Sem o CPF ou CNPJ de quem recebeu, este pagamento não pode ser conferido.' },
  bens: {
    'texto-informativo-aeronave': 'O prefixo da aeronave está no certificado de matrícula.',
    'texto-informativo-embarcacao': 'O número de inscrição da embarcação está no título emitido pela capitania.',
  },
  'rendimento-isento': {
    'limite-parcela-isenta':
      'A parcela isenta de quem tem 65 anos ou mais tem um limite no ano, e só contam os meses a partir do aniversário de 65. O que passar disso é tributável. Quer informar o excedente em Recebidos de Pessoas Jurídicas?',
    'limite-decimo-terceiro':
      'A parcela isenta do 13º salário tem um limite. O que passar disso é tributável. Quer informar o excedente em Recebidos de Pessoas Jurídicas?',
    'parcela-isenta':
      'Informe só a parte isenta da aposentadoria, como está no informe de rendimentos: a do ano, a partir do mês em que a pessoa fez 65 anos, e, em campo próprio, a do 13º salário. Se você recebeu 13º salário, não deixe de informá-lo.',
    'texto-informativo-juros-rra': 'Estes juros vêm de Recebidos Acumuladamente. Para mudá-los, altere lá o rendimento.',
    'texto-informativo-vinculo-rendimento-bem': 'Este rendimento está ligado a um bem: o que você mudar aqui muda também lá.',
    'texto-recuperacao-prejuizo-renda-var': 'Este valor foi calculado a partir das fichas de renda variável.',
  },
  'rendimento-rra': {
    'limite-parcela-isenta':
      'A parcela isenta de quem tem 65 anos ou mais passou do limite. Com "Ok", o excedente vai para Rendimentos recebidos, onde é tributado.',
    'texto-valor-acao-judicial': 'Informe os juros da ação judicial sem incluí-los no rendimento tributável.',
  },
  'rendimento-trib-exclusiva': {
    'texto-informativo-vinculo-rendimento-bem': 'Este rendimento está ligado a um bem: o que você mudar aqui muda também lá.',
    'texto-informativo-vinculo-rra':
      'Este valor foi calculado a partir de outra ficha. Para alterá-lo, altere a ficha de origem.',
  },
  'informacoes-bancarias': {
    'texto-informativo-banco': 'A conta precisa ser do titular da declaração. Em conta de outra pessoa a restituição não é paga.',
    'texto-informativo-eca-idoso': 'As guias das doações aos fundos ECA e Idoso não podem ser pagas por débito automático.',
    'texto-informativo-pix': 'Só é aceita a chave Pix que é o CPF do titular da declaração.',
  },
};

/**
 * A function rather than a constant, because the web addresses are known only once `pagina` is
 * given. The fields vary with `tipo`: 'web' cards carry a `url`, the 'app' card carries a `uri`
 * with one market id per platform, and the 'chatbot' card has no address at all. Code that reads
 * the list must look at `tipo` before expecting a `url`. `ordem` is text, and the cards already
 * stand in their numeric order; sorting them as strings would put '10' before '2', so convert it
 * to a number first.
 */
const servicosSemSenha = (pagina: Enderecar) => [
  {
    ordem: '1',
    tipo: 'chatbot',
    icone: 'chat',
    titulo: 'Assistente virtual',
    subtitulo: 'Tire suas dúvidas por mensagem',
  },
  {
    ordem: '2',
    tipo: 'web',
    url: pagina('restituicao'),
    icone: 'restituicao',
    titulo: 'Restituição',
    subtitulo: 'Consulte se a sua já foi paga',
  },
  {
    ordem: '3',
    tipo: 'web',
    url: pagina('cronograma'),
    icone: 'cronograma',
    titulo: 'Cronograma',
    subtitulo: 'Datas de entrega e de pagamento',
  },
  {
    ordem: '4',
    tipo: 'app',
    uri: 'carneleao://',
    androidMarketId: 'example.zefo.carneleao',
    iosMarketId: '100000001',
    icone: 'carneleao',
    titulo: 'Carnê-leão',
    subtitulo: 'Lance rendimentos de pessoa física mês a mês',
  },
  {
    ordem: '10',
    tipo: 'web',
    url: pagina('perguntas'),
    icone: 'perguntao',
    titulo: 'Perguntas e respostas',
    subtitulo: 'O manual completo do ZEFO',
  },
];

/**
 * Each group's record becomes a list of pairs: `chatbot: { 'texto-bloqueio': '…' }` is served as
 * `chatbot: [{ secao: 'texto-bloqueio', texto: '…' }]`. The sections keep the order in which they
 * are written above, because their keys are not integers. The service cards come after the spread,
 * so a text group that was also named 'servicos-sem-senha' would be replaced by them without an
 * error. The lists are rebuilt on each call and `textos` stays untouched. A new section needs no
 * change here, it is enough to add it to its group.
 */
export const mensagensProcessamento = (pagina: Enderecar) => ({
  ...Object.fromEntries(
    Object.entries(textos).map(([grupo, secoes]) => [grupo, Object.entries(secoes).map(([secao, texto]) => ({ secao, texto }))]),
  ),
  'servicos-sem-senha': servicosSemSenha(pagina),
});
