// What the projects need beyond the shell's templates. Each row names a file and what becomes of it: a list says what takes the place
// of what, an object holds entries of a property list, a text is the file that is copied there. New files for Android stand in `android`.
import { fileURLToPath } from 'node:url';

const marca = fileURLToPath(new URL('android/app/src/main/res/drawable-nodpi/marca.png', import.meta.url));

/** The systems that the projects aim at, which the stores raise every year, and the oldest whose browser runs the client. */
export const SISTEMAS = { android: { alvo: 35, minimo: 24 }, ios: { minimo: '16.4' } };

const abertoPor = (dados, atributo = '') => [
  '</activity>',
  `    <intent-filter${atributo}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                ${dados.map((dado) => `<data android:${dado} />`).join('\n                ')}
            </intent-filter>
        </activity>`,
];

const permissaoAteAndroid10 = (nome) => [
  '</manifest>',
  `    <uses-permission android:name="android.permission.${nome}" android:maxSdkVersion="29" />\n</manifest>`,
];

export const ajustesAndroid = ({ versao, HOST_LINKS, PUSH_ANDROID }) => [
  [
    'app/src/main/AndroidManifest.xml',
    [
      // What a taxpayer keeps on his phone goes neither into a cloud nor to another phone.
      ['android:allowBackup="true"', 'android:allowBackup="false"\n        android:dataExtractionRules="@xml/sem_copias"'],
      permissaoAteAndroid10('READ_EXTERNAL_STORAGE'),
      permissaoAteAndroid10('WRITE_EXTERNAL_STORAGE'),
      // The files of earlier generations of the app, on Android 10.
      ['android:supportsRtl="true"', 'android:requestLegacyExternalStorage="true"'],
      // The identity provider and the agency's other app open this one.
      abertoPor(['scheme="zefo"']),
      ['android:icon="@mipmap/ic_launcher"', 'android:icon="@drawable/icone"'],
      ['        android:roundIcon="@mipmap/ic_launcher_round"\n', ''],
    ],
  ],
  // Any app may claim the scheme, but none the installation's host.
  HOST_LINKS && [
    'app/src/main/AndroidManifest.xml',
    [
      abertoPor(
        [
          `scheme="https" android:host="${HOST_LINKS}"`,
          ...['/sso-callback-login', '/sso-callback-logout', '/token'].map((rota) => `path="${rota}"`),
        ],
        ' android:autoVerify="true"',
      ),
    ],
  ],
  [
    'app/src/main/res/values/styles.xml',
    [
      // The client has no dark colours, and what lies behind the system's bars must suit their signs.
      [
        'DayNight.NoActionBar">',
        'Light.NoActionBar">\n        <item name="android:windowBackground">@android:color/white</item>',
      ],
      ['@drawable/splash', '@drawable/abertura'],
    ],
  ],
  [
    'app/build.gradle',
    [
      ['versionName "1.0"', `versionName "${versao.nome}"`],
      ['versionCode 1', `versionCode ${versao.numero}`],
    ],
  ],
  [
    'variables.gradle',
    [
      [/minSdkVersion = \d+/g, `minSdkVersion = ${SISTEMAS.android.minimo}`],
      [/(compile|target)SdkVersion = \d+/g, (_, qual) => `${qual}SdkVersion = ${SISTEMAS.android.alvo}`],
    ],
  ],
  PUSH_ANDROID && ['app/google-services.json', PUSH_ANDROID],
];

/** Puts a file into Xcode's list, in each place where one of the template stands. */
const incluir = (arquivo, numeros) => [
  /^.* config\.xml .*\n/gm,
  (linha) => linha + linha.replaceAll('config.xml', arquivo).replaceAll('2FAD', numeros),
];

/** What the agency gets of a taxpayer, by the names that the store has for it. */
const RECEBIDOS = ['Name', 'EmailAddress', 'PhoneNumber', 'PhysicalAddress', 'OtherFinancialInfo', 'UserID', 'DeviceID'];

export const ajustesIos = ({ versao, URL_BASE, PUSH_IOS }) => [
  [
    'App/App/Info.plist',
    {
      // The identity provider and the agency's other app open this one.
      CFBundleURLTypes: [{ CFBundleURLName: 'zefo', CFBundleURLSchemes: ['zefo'] }],
      // The system's own words inside the app.
      CFBundleDevelopmentRegion: 'pt-BR',
      CFBundleLocalizations: ['pt-BR'],
      // The client has no dark colours.
      UIUserInterfaceStyle: 'Light',
      // The system offers both where a picture is shared or a file chosen, and without a text ends the app.
      NSPhotoLibraryAddUsageDescription: 'Para guardar em suas fotos a cópia da tela de transmissão.',
      NSCameraUsageDescription: 'Para fotografar em vez de escolher um arquivo.',
    },
  ],
  // A back end on this machine does without encryption.
  URL_BASE.startsWith('http:') && ['App/App/Info.plist', { NSAppTransportSecurity: { NSAllowsLocalNetworking: true } }],
  [
    'App/App/PrivacyInfo.xcprivacy',
    {
      NSPrivacyTracking: false,
      NSPrivacyTrackingDomains: [],
      NSPrivacyCollectedDataTypes: RECEBIDOS.map((tipo) => ({
        NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${tipo}`,
        NSPrivacyCollectedDataTypeLinked: true,
        NSPrivacyCollectedDataTypeTracking: false,
        NSPrivacyCollectedDataTypePurposes: ['NSPrivacyCollectedDataTypePurposeAppFunctionality'],
      })),
      // Times tell the latest of the app's own files; its preferences are its own, too.
      NSPrivacyAccessedAPITypes: [
        { NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryFileTimestamp', NSPrivacyAccessedAPITypeReasons: ['C617.1'] },
        { NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryUserDefaults', NSPrivacyAccessedAPITypeReasons: ['CA92.1'] },
      ],
    },
  ],
  [
    'App/App.xcodeproj/project.pbxproj',
    [
      incluir('PrivacyInfo.xcprivacy', '2FA0'),
      ['MARKETING_VERSION = 1.0;', `MARKETING_VERSION = ${versao.nome};`],
      ['CURRENT_PROJECT_VERSION = 1;', `CURRENT_PROJECT_VERSION = ${versao.numero};`],
      ['IPHONEOS_DEPLOYMENT_TARGET = 14.0;', `IPHONEOS_DEPLOYMENT_TARGET = ${SISTEMAS.ios.minimo};`],
    ],
  ],
  ['App/Podfile', [["platform :ios, '14.0'", `platform :ios, '${SISTEMAS.ios.minimo}'`]]],
  ['App/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png', marca],
  ...['', '-1', '-2'].map((escala) => [`App/App/Assets.xcassets/Splash.imageset/splash-2732x2732${escala}.png`, marca]),
  ['App/App/Base.lproj/LaunchScreen.storyboard', [['contentMode="scaleAspectFill"', 'contentMode="center"']]],
  ...(PUSH_IOS ? pushNoIos(PUSH_IOS) : []),
];

/** The messages of the same cloud that serves Android: its library changes the phone's own token for one of the cloud. */
const pushNoIos = (servico) => [
  ['App/App/GoogleService-Info.plist', servico],
  ['App/Podfile', [['# Add your Pods here', "pod 'FirebaseMessaging'"]]],
  ['App/App/App.entitlements', { 'aps-environment': 'development' }],
  [
    'App/App.xcodeproj/project.pbxproj',
    [
      incluir('GoogleService-Info.plist', '2FA1'),
      [/^.*INFOPLIST_FILE = .*\n/gm, (linha) => `${linha}\t\t\t\tCODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n`],
    ],
  ],
  [
    'App/App/AppDelegate.swift',
    [
      ['import Capacitor\n', 'import Capacitor\nimport FirebaseCore\nimport FirebaseMessaging\n'],
      ['// Override point for customization after application launch.', 'FirebaseApp.configure()'],
      [
        '    func applicationWillResignActive',
        `    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        Messaging.messaging().apnsToken = deviceToken
        Messaging.messaging().token { token, error in
            if let token = token {
                NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: token)
            } else {
                NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
            }
        }
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }

    func applicationWillResignActive`,
      ],
    ],
  ],
];
