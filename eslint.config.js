import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

/**
 * The rooms of the client and what each may not reach. Arrows point down only: app → pages → components → services → nativo,
 * and never from page to page (pages open each other by name).
 */
const proibido = {
  pagina: ['app', 'pages', 'modules', 'components', 'pipes', 'services', 'nativo'],
  nativo: ['app', 'pages', 'modules', 'components', 'pipes', 'services'],
  services: ['app', 'pages', 'modules', 'components', 'pipes'],
  pipes: ['app', 'pages', 'modules', 'components', 'nativo'],
  components: ['app', 'pages', 'modules', 'nativo'],
  modules: ['app', 'pages', 'modules', 'nativo'],
  pages: ['app', 'pages', 'modules', 'nativo'],
};

/** The topics under services, the lowest first: each leans only on those before it. Tests may use all of them. */
const andares = [
  ...['texto', 'ambiente', 'registro', 'navegacao', 'rest', 'rede', 'notificacao', 'navegador', 'estado', 'dispositivo'],
  ...['validacao', 'dominio', 'sessao', 'declaracao', 'fluxo', 'resumo'],
  ...['formulario', 'informacoes-bancarias', 'extrato', 'acoes', 'conversa'],
];

/** Only the alias tells where an import leads: relative ones stay in the room, and among services and pages in the folder. */
const relativo = (regex) => ({ regex, message: 'Import it by its alias (@services/…): see docs/mapa.md.' });
const foraDaSala = relativo(`^(\\.\\./)+(${Object.keys(proibido).join('|')}|app)/`);
const foraDaPasta = relativo('^\\.\\./');

const seta = (files, sala, acima = []) => ({
  files: [`cliente/src/${files}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          {
            group: [
              ...proibido[sala].map((outra) => `@${outra}/*`),
              '**/validacao/**',
              '!@services/validacao/**',
              '**/servidor/**',
            ],
            message: `${sala}/ may not use this room: see docs/mapa.md.`,
          },
          foraDaSala,
          ...acima,
        ],
      },
    ],
  },
});

const apoio = (topico, abaixo = []) =>
  seta(`services/${topico}/**/!(*.spec).ts`, 'services', [
    {
      group: ['@services/*/*', ...abaixo.map((outro) => `!@services/${outro}/*`)],
      message: `services/${topico} may not lean on this topic: see docs/mapa.md.`,
    },
    foraDaPasta,
  ]);

const setas = [
  ...Object.keys(proibido).map((sala) => seta(`${sala}/**/*.ts`, sala)),
  seta('pages/**/!(*.spec).ts', 'pages', [foraDaPasta]),
  // A topic without a floor leans on nothing.
  apoio('*'),
  ...andares.map((topico, andar) => apoio(topico, andares.slice(0, andar))),
];

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'dados/', 'test-results/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['cliente/src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      'no-console': 'error',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
    },
  },
  {
    files: ['cliente/src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    // The page's strict policy drops them; a binding works.
    rules: { '@angular-eslint/template/no-inline-styles': ['error', { allowNgStyle: true, allowBindToStyle: true }] },
  },
  ...setas,
  {
    // What the first page needs. The package's index would bring every component that any page uses.
    files: [
      'cliente/src/{app,services}/**/*.ts',
      'cliente/src/components/{barra-servicos,icones,pilha}/*.ts',
      'cliente/src/{pages/error,modules/zefo-autenticacao/login}/*.page.ts',
    ],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: "ImportDeclaration[source.value='@ionic/angular']",
          message: "Part of the first page: import each component from its own path, as '@ionic/angular/ion-button'.",
        },
        {
          selector: "ImportDeclaration[source.value='ionicons/icons']",
          message: 'Part of the first page: take its icons from @components/icones/icones-inicio.',
        },
      ],
    },
  },
);
