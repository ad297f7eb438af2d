// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to French. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Certaines données enregistrées étaient illisibles et ont été mises de côté.',
  'Dadu App hit an error': 'Dadu App a rencontré une erreur',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Appuyez longuement sur le texte ci-dessous, sélectionnez tout, copiez et collez-le dans le chat :',
  'Try again': 'Réessayer',
  'Dadu App is open in another window': 'Dadu App est ouverte dans une autre fenêtre',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Une seule fenêtre à la fois peut utiliser votre portefeuille. Si vous continuez ici, l’autre se verrouille.',
  'Use it here': 'Utiliser ici',
  Pattern: 'Schéma',
  'Delete digit': 'Effacer un chiffre',
  Unlock: 'Déverrouiller',
  '{count} digits entered of {total}': '{count} chiffres saisis sur {total}',
  '{count} digits entered': '{count} chiffres saisis',
  'Create your wallet': 'Créez votre portefeuille',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Ces 12 mots sont le SEUL moyen de récupérer ce portefeuille. Notez-les et gardez-les en lieu sûr. Nous ne pouvons pas les retrouver pour vous. Toute personne qui a ces mots contrôle vos fonds.',
  Continue: 'Continuer',
  'Recovery phrase hidden while the app is in the background.':
    'Phrase de récupération masquée tant que l’app est en arrière-plan.',
  'Show again': 'Afficher à nouveau',
  'Show recovery phrase again': 'Afficher à nouveau la phrase de récupération',
  'I have written down my recovery phrase': 'J’ai noté ma phrase de récupération',
  'I already have a recovery phrase': 'J’ai déjà une phrase de récupération',
  'Import an existing recovery phrase': 'Importer une phrase de récupération existante',
  'Pair with your other device': 'Associer à votre autre appareil',
  'Import your wallet': 'Importez votre portefeuille',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Saisissez votre phrase de récupération de 12 ou 24 mots, exactement comme vous l’avez notée. Elle ne quitte jamais cet appareil.',
  'word word word ...': 'mot mot mot …',
  'Recovery phrase': 'Phrase de récupération',
  Import: 'Importer',
  'Back to new wallet': 'Revenir au nouveau portefeuille',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Montrez ce code à votre autre appareil, puis scannez le code qu’il affiche. Votre portefeuille et vos contacts sont transférés, sans passer par aucun serveur.',
  'Scan the reply code': 'Scanner le code de réponse',
  'Point at the reply code on your other device':
    'Visez le code de réponse sur votre autre appareil',
  'Check that both devices show this code, then continue.':
    'Vérifiez que les deux appareils affichent ce code, puis continuez.',
  Cancel: 'Annuler',
  'Pairing is not available on this device.':
    'L’association n’est pas disponible sur cet appareil.',
  'That code did not match this pairing. Try again.':
    'Ce code ne correspond pas à cette association. Réessayez.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Module natif du portefeuille non lié. Compilez une variante (real/mock), pas seulement le JS.',
  'Could not create wallet: {error}': 'Impossible de créer le portefeuille : {error}',
  'Could not import that phrase: {error}': 'Impossible d’importer cette phrase : {error}',
  'Account derivation failed: {error}': 'Impossible de dériver les comptes : {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'Le cœur du portefeuille n’a pas répondu. Redémarrez l’app et réessayez.',
  Security: 'Sécurité',
  Receive: 'Recevoir',
  Activity: 'Activité',
  Transaction: 'Transaction',
  NFTs: 'NFT',
  NFT: 'NFT',
  Send: 'Envoyer',
  Swap: 'Échanger',
  Buy: 'Acheter',
  Bridge: 'Pont',
  Chat: 'Chat',
  People: 'Personnes',
  Square: 'La Place',
  eTransfers: 'E-virements',
  'New eTransfer': 'Nouvel e-virement',
  Reissue: 'Réémettre',
  'Claim your funds': 'Encaissez vos fonds',
  'Red packet': 'Enveloppe cadeau',
  'Send a transfer': 'Envoyer un virement',
  Payments: 'Paiements',
  Market: 'Marché',
  Wallet: 'Portefeuille',
  Discover: 'Découvrir',
  Profile: 'Profil',
  'APP LOCK': 'VERROUILLAGE DE L’APP',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Verrouillage fort : la clé du portefeuille est scellée par la biométrie de votre appareil (classe 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'Le déverrouillage biométrique est activé ; le scellement fort se mettra en place au prochain déverrouillage.',
  'No lock: anyone with this phone can open the wallet.':
    'Pas de verrouillage : toute personne ayant ce téléphone peut ouvrir le portefeuille.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Pas de biométrie FORTE sur cet appareil : utilisez un PIN ou un schéma.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Enregistrez une empreinte (le déverrouillage facial ne suffit pas : ce coffre exige la classe FORTE), puis revenez choisir « Biométrie ».',
  'Enroll fingerprint in system settings': 'Enregistrer une empreinte dans les réglages système',
  'AUTO-LOCK AFTER BACKGROUND': 'VERROUILLAGE AUTO EN ARRIÈRE-PLAN',
  Custom: 'Autre',
  'Custom {minutes}m': 'Autre : {minutes} min',
  mins: 'min',
  'Custom auto-lock minutes': 'Autre délai de verrouillage auto, en minutes',
  'Set custom auto-lock': 'Définir un autre délai de verrouillage auto',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Après 10 saisies erronées de suite, cet appareil efface le coffre du portefeuille et le verrouillage. Vos fonds ne sont pas perdus : ils restent récupérables avec votre phrase de récupération de 12 mots. N’activez cette option que si vous avez noté votre phrase.',
  'ERASE AFTER FAILED ATTEMPTS': 'EFFACEMENT APRÈS ÉCHECS',
  Never: 'Jamais',
  'Never erase': 'Ne jamais effacer',
  'After 10': 'Après 10',
  'Erase wallet after 10 failed attempts': 'Effacer le portefeuille après 10 échecs',
  'Set a lock first to use this.': 'Définissez d’abord un verrouillage.',
  'Turn on erase-after-10?': 'Activer l’effacement après 10 échecs ?',
  'Turn on': 'Activer',
  'Enter your PIN': 'Saisissez votre PIN',
  Confirm: 'Confirmer',
  'Draw your pattern': 'Dessinez votre schéma',
  None: 'Aucun',
  Biometric: 'Biométrie',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Dessinez un schéma (4 points ou plus)',
  'Draw it again to confirm': 'Dessinez-le à nouveau pour confirmer',
  'Enter a 6-8 digit PIN': 'Saisissez un PIN de 6-8 chiffres',
  'Confirm your PIN': 'Confirmez votre PIN',
  Save: 'Enregistrer',
  'Confirm your lock to change erase-after-10':
    'Déverrouillez pour modifier l’effacement après 10 échecs',
  'Confirm your lock to change auto-lock': 'Déverrouillez pour modifier le verrouillage auto',
  'Could not copy.': 'Copie impossible.',
  'Lock now': 'Verrouiller maintenant',
  'Reveal your recovery phrase': 'Afficher votre phrase de récupération',
  'Reveal your Monero recovery phrase': 'Afficher votre phrase de récupération Monero',
  '{method} lock active': 'Verrouillage actif : {method}',
  'No lock set': 'Aucun verrouillage',
  'PIN + biometric': 'PIN + biométrie',
  'Pattern + biometric': 'Schéma + biométrie',
  'Anyone with this phone can open the wallet':
    'Toute personne ayant ce téléphone peut ouvrir le portefeuille',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Clé du portefeuille scellée par la biométrie de votre appareil (vérifiée par le matériel)',
  'Seal upgrades behind your biometric on next unlock':
    'La clé sera scellée par votre biométrie au prochain déverrouillage',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'S’ouvre avec votre PIN à {count} chiffres (il protège l’accès à l’app ; ajoutez la biométrie pour une clé vérifiée par le matériel)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'S’ouvre avec votre PIN (il protège l’accès à l’app ; ajoutez la biométrie pour une clé vérifiée par le matériel)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'S’ouvre avec votre schéma (il protège l’accès à l’app ; ajoutez la biométrie pour une clé vérifiée par le matériel)',
  'Both steps required: your {step}, then a biometric confirm':
    'Deux étapes exigées : {step}, puis confirmation biométrique',
  'TWO-STEP UNLOCK': 'DÉVERROUILLAGE EN DEUX ÉTAPES',
  '+ Require biometric too': '+ Exiger aussi la biométrie',
  '+ Require PIN too': '+ Exiger aussi le PIN',
  '+ Add a PIN step': '+ Ajouter un PIN',
  '+ Require pattern too': '+ Exiger aussi le schéma',
  '+ Add a pattern step': '+ Ajouter un schéma',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Verrouillage en deux étapes : {step}, puis une confirmation biométrique. Les deux sont exigées : une seule ne suffit jamais à ouvrir le portefeuille.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'Facultatif : exiger un second facteur en plus du verrouillage. Il faudra alors les deux pour déverrouiller.',
  'UPGRADE YOUR PIN': 'RENFORCEZ VOTRE PIN',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'Votre PIN a 4 chiffres. Un PIN à six chiffres est bien plus difficile à deviner.',
  'Upgrade PIN': 'Renforcer le PIN',
  Immediately: 'Immédiatement',
  '1 min': '1 min',
  '5 min': '5 min',
  '15 min': '15 min',
  pattern: 'schéma',
  biometrics: 'biométrie',
  'PIN, then your fingerprint': 'PIN, puis votre empreinte',
  'pattern, then your fingerprint': 'schéma, puis votre empreinte',
  'Too many attempts. Try again in {seconds}s.': 'Trop de tentatives. Réessayez dans {seconds} s.',
  'Wrong entry. Try again.': 'Saisie incorrecte. Réessayez.',
  'Biometric Lock Active': 'Verrouillage biométrique actif',
  'Confirm your {subject} to add the second factor':
    'Pour ajouter le second facteur, confirmez : {subject}',
  'Confirm your {subject} to remove the second factor':
    'Pour retirer le second facteur, confirmez : {subject}',
  'Connect at least 4 dots.': 'Reliez au moins 4 points.',
  'Two-Step Lock Active': 'Verrouillage en deux étapes actif',
  'Confirm your {subject} to change the lock':
    'Pour changer le verrouillage, confirmez : {subject}',
  'PINs did not match. Start again.': 'Les PIN ne correspondent pas. Recommencez.',
  'Could not save the PIN. Try again.': 'Impossible d’enregistrer le PIN. Réessayez.',
  'Could not add the biometric seal; the PIN is saved.':
    'Impossible d’ajouter le scellement biométrique ; le PIN est enregistré.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Déverrouillage en deux étapes activé : votre PIN d’abord, puis une confirmation biométrique.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Votre portefeuille reste scellé par la biométrie : le déverrouillage demandera ce PIN, puis une confirmation biométrique.',
  'PIN Lock Active': 'Verrouillage par PIN actif',
  'Patterns did not match. Start again.': 'Les schémas ne correspondent pas. Recommencez.',
  'Could not save the pattern. Try again.': 'Impossible d’enregistrer le schéma. Réessayez.',
  'Could not add the biometric seal; the pattern is saved.':
    'Impossible d’ajouter le scellement biométrique ; le schéma est enregistré.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Déverrouillage en deux étapes activé : votre schéma d’abord, puis une confirmation biométrique.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Votre portefeuille reste scellé par la biométrie : le déverrouillage demandera ce schéma, puis une confirmation biométrique.',
  'Pattern Lock Active': 'Verrouillage par schéma actif',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Votre portefeuille reste scellé par la biométrie : le déverrouillage demandera ce verrouillage, puis une confirmation biométrique.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'Le déverrouillage biométrique n’est pas disponible tel quel sur cet appareil. Définissez d’abord un PIN ou un schéma, puis réessayez.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Pas de biométrie FORTE sur cet appareil, or un second facteur en exige une. Enregistrez-la ci-dessous, puis réessayez.',
  'Could not switch; the biometric seal stays.':
    'Changement impossible ; le scellement biométrique reste en place.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Cet appareil ne peut plus lire la clé du portefeuille enregistrée (cela arrive après une sauvegarde ou une restauration du système). Restaurez avec votre phrase de 12 mots ci-dessous pour sceller à nouveau le portefeuille, ou gardez votre verrouillage actuel. [{error}]',
  'RECOVERY PHRASE': 'PHRASE DE RÉCUPÉRATION',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Vos 12 mots sont le seul moyen de récupérer ce portefeuille (par exemple si vous changez la biométrie enregistrée sur cet appareil).',
  'Reveal recovery phrase': 'Afficher la phrase de récupération',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Ne communiquez jamais ces mots. Toute personne qui les a contrôle vos fonds. Notez-les sur papier.',
  Copy: 'Copier',
  Copied: 'Copié',
  Hide: 'Masquer',
  'MONERO RECOVERY PHRASE': 'PHRASE DE RÉCUPÉRATION MONERO',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Votre portefeuille contient un compte Monero, avec sa propre phrase de 25 mots. Affichez-la pour transférer vos XMR dans Dadu App XMR, l’app compagnon open source (c’est là que se trouvent les soldes et les envois).',
  'Reveal Monero phrase (25 words)': 'Afficher la phrase Monero (25 mots)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Ce n’est PAS votre phrase de 12 mots ci-dessus. Ces 25 mots contrôlent UNIQUEMENT vos Monero (XMR). Toute personne qui les a contrôle les XMR. Scannez le QR dans l’app compagnon Dadu App XMR{address} ou notez-les sur papier.',
  'Go back': 'Retour',
  Search: 'Rechercher',
  Notifications: 'Notifications',
  Apps: 'Apps',
  '{count} unread': 'non lus : {count}',
  'Queued sends': 'Envois en attente',
  'Queued sends waiting here.': 'Des envois attendent ici.',
  'You are offline.': 'Vous êtes hors ligne.',
  'You can still queue sends.': 'Vous pouvez quand même préparer des envois.',
  'View queued sends': 'Voir les envois en attente',
  'You are offline. You can still queue sends.':
    'Vous êtes hors ligne. Vous pouvez quand même préparer des envois.',
  'Lock under Profile and unlock again to retry.':
    'Verrouillez depuis Profil, puis déverrouillez pour réessayer.',
  'Login to your Dadr Ovadodi': 'Connectez-vous à votre Dadr Ovadodi',
  EMAIL: 'E-MAIL',
  'Dadr Ovadodi email': 'E-mail Dadr Ovadodi',
  PASSWORD: 'MOT DE PASSE',
  Password: 'Mot de passe',
  'Dadr Ovadodi password': 'Mot de passe Dadr Ovadodi',
  Show: 'Afficher',
  'Hide password': 'Masquer le mot de passe',
  'Show password': 'Afficher le mot de passe',
  'Enter your email and password.': 'Saisissez votre e-mail et votre mot de passe.',
  'Logging in...': 'Connexion…',
  Login: 'Se connecter',
  'Use passkey or web login': 'Clé d’accès ou connexion web',
  'Use passkey or web login instead': 'Utiliser plutôt une clé d’accès ou la connexion web',
  "Couldn't reach {host}": 'Impossible de joindre {host}',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'La connexion est facultative. Vous pouvez utiliser le portefeuille dès maintenant et vous connecter plus tard depuis le menu du compte.',
  'Continue without login': 'Continuer sans connexion',
  'Cancel web login': 'Annuler la connexion web',
  Skip: 'Passer',
  'Skip login': 'Passer la connexion',
  'Logging out of Dadr Ovadodi...': 'Déconnexion de Dadr Ovadodi…',
  'One App. Infinite Possibilities': 'Une app. Des possibilités infinies',
  'Get started': 'Commencer',
  'Unlock with biometrics': 'Déverrouiller par biométrie',
  'Or use PIN': 'Ou utiliser le PIN',
  'Erase the wallet on this device?': 'Effacer le portefeuille de cet appareil ?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Le coffre du portefeuille et le verrouillage seront effacés de cet appareil. Vos fonds ne sont pas perdus : ils restent récupérables avec votre phrase de récupération de 12 mots. Ne le faites que si vous avez noté votre phrase.',
  'Erase wallet': 'Effacer le portefeuille',
  'Use fingerprint': 'Utiliser l’empreinte',
  'Use fingerprint instead': 'Utiliser plutôt l’empreinte',
  'Cancelled. Tap the fingerprint to try again.': 'Annulé. Touchez l’empreinte pour réessayer.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Renforcement de la sécurité du portefeuille (une seule fois). Deux demandes vont suivre.',
  'No app lock is set. Add one in Profile > Security.':
    'Aucun verrouillage n’est défini. Ajoutez-en un dans Profil > Sécurité.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'La biométrie a changé. Réinitialiser le coffre et restaurer avec votre phrase',
  'Draw your pattern to unlock': 'Dessinez votre schéma pour déverrouiller',
  'Unlocking…': 'Déverrouillage…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Déverrouillage en deux étapes : votre saisie d’abord, puis une confirmation biométrique.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Votre portefeuille est scellé par la biométrie : le déverrouillage se termine par une confirmation biométrique.',
  'Unlock your wallet': 'Déverrouillez votre portefeuille',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'La confirmation biométrique n’a pas répondu. Touchez Déverrouiller pour réessayer, ou restaurez avec votre phrase de 12 mots.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step} : pas de réponse (appel natif bloqué). Réessayez ; si cela se répète, restaurez avec votre phrase de 12 mots.',
  'PIN check': 'Vérification du PIN',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Coffre du portefeuille réinitialisé. Redémarrez l’app, puis restaurez avec votre phrase de 12 mots.',
  'Unlock blocked. Verify your lock again.': 'Déverrouillage bloqué. Identifiez-vous à nouveau.',
  'Unlock failed': 'Échec du déverrouillage',
  'to {address}': 'à {address}',
  'Contract of the token': 'Contrat du jeton',
  'Network fee: {fee}': 'Frais de réseau : {fee}',
  'Solana System Program transfer · native SOL':
    'Transfert par le System Program de Solana · SOL natif',
  'network transfer': 'transfert sur le réseau',
  'fee {fee}': 'frais {fee}',
  '{symbol} transfer': 'transfert {symbol}',
  Details: 'Détails',
  'Selector {selector}': 'Sélecteur {selector}',
  UNLIMITED: 'ILLIMITÉ',
  '(raw)': '(brut)',
  'Hide raw transaction details': 'Masquer les données brutes de la transaction',
  'Show raw transaction details': 'Afficher les données brutes de la transaction',
  'Hide raw calldata': 'Masquer les données d’appel',
  'Show raw calldata': 'Afficher les données d’appel',
  'Queue send': 'Mettre en attente',
  Approve: 'Approuver',
  Reject: 'Refuser',
  'Decoding…': 'Décodage…',
  'Sign and hand off': 'Signer et transmettre',
  'Requested by {origin}': 'Demandé par {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Partira quand vous serez de nouveau en ligne. Les frais de réseau sont fixés au moment de l’envoi.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'La transmission n’est pas proposée pour cet envoi : il lui faut des données de frais gardées d’une connexion récente. Cet envoi attend, non signé, que vous soyez de nouveau en ligne.',
  'Est. network fee: {fee} (max)': 'Frais de réseau estimés : {fee} (max)',
  'Network: {chain}': 'Réseau : {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '« Signer et transmettre » signe maintenant, avec des frais figés à {fee}.',
  'It does not expire.': 'Le paiement n’expire pas.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'La personne à qui vous le transmettez peut lire le paiement, mais ne peut que l’acheminer.',
  'Typed data': 'Données typées',
  'unknown domain': 'domaine inconnu',
  '(chain {id})': '(réseau {id})',
  'This signature counts on another network: {chain}.':
    'Cette signature vaut sur un autre réseau : {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'L’adresse autorisée peut prendre tous ces jetons dans votre portefeuille, maintenant et plus tard.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Signer autorise une seule dépense du montant ci-dessus (sans gas). L’autorisation ne prend effet qu’à l’envoi de la transaction associée.',
  tokens: 'jetons',
  'permits {address}': 'autorisation pour {address}',
  'Approve signature': 'Approuver la signature',
  'Approve token permit': 'Approuver l’autorisation de jetons',
  'Send SOL': 'Envoyer des SOL',
  'Send {symbol}': 'Envoyer des {symbol}',
  'Approve {symbol}': 'Approuver : {symbol}',
  token: 'jeton',
  Withdraw: 'Retrait',
  Deposit: 'Dépôt',
  Permit: 'Autorisation',
  'Swap tokens': 'Échange de jetons',
  'Contract call': 'Appel de contrat',
  'Unknown transaction': 'Transaction inconnue',
  'Unrecognized transaction': 'Transaction non reconnue',
  'Approve transaction': 'Approuver la transaction',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Cette fonction a été identifiée par l’annuaire public des signatures de fonctions, dont le contenu n’est pas contrôlé. Vérifiez quand même la destination ci-dessous.',
  "Couldn't load this page": 'Impossible de charger cette page',
  'Check your connection and try again.': 'Vérifiez votre connexion et réessayez.',
  Retry: 'Réessayer',
  'Switch network': 'Changer de réseau',
  'Approve message': 'Approuver le message',
  'From: {chain}': 'De : {chain}',
  'To: {chain}': 'Vers : {chain}',
  'The site asks the wallet to change its active network.':
    'Le site demande au portefeuille de changer de réseau actif.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'Frais fixés par la page qui fait la demande (non estimés) : {fee}',
  'Transaction of {host}': 'Transaction de {host}',
  'Login to use': 'Connexion requise',
  'Open {name}: {blurb}': 'Ouvrir {name} : {blurb}',
  'Queued sends and relays': 'Envois en attente et relais',
  'Offline queue, mesh relay and nearby handoffs.':
    'File hors ligne, relais par maillage et transmissions à proximité.',
  'Add or manage features': 'Ajouter ou gérer des fonctions',
  'Turn features on or off in Profile > Advanced.':
    'Activez ou désactivez des fonctions dans Profil > Avancé.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Toutes les apps Reviv. Les dapps se connectent seules au portefeuille ; les apps SSO restent connectées.',
  'Pay anything.': 'Tout se paie ici.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Collez ou scannez des liens de {host}, ou parcourez les annonces des commerçants.',
  Money: 'Argent',
  eSends: 'E-virements',
  'Send funds by email': 'Envoyer des fonds par e-mail',
  'Gold packets': 'Enveloppes cadeaux',
  'Gift links anyone can claim': 'Des liens cadeaux que chacun peut encaisser',
  'Public notes': 'Fil public',
  'Open the Square': 'Ouvrir la Place',
  'To: {address}': 'Vers : {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Envoyez exactement ce montant ; la plateforme détecte le paiement sur la blockchain.',
  'You have already made a payment to this address.':
    'Vous avez déjà fait un paiement à cette adresse.',
  'Pay with your wallet': 'Payer avec votre portefeuille',
  'This app cannot send {asset} yet.': 'Cette app ne peut pas encore envoyer {asset}.',
  Browse: 'Parcourir',
  'No listings yet': 'Aucune annonce pour l’instant',
  'Search listings': 'Rechercher une annonce',
  Services: 'Services',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Les services se paient par vIrer. Vous débloquez le paiement une fois la prestation livrée.',
  Merchants: 'Commerçants',
  'No merchants found': 'Aucun commerçant trouvé',
  'The directory could not load. Check your connection.':
    'Impossible de charger l’annuaire. Vérifiez votre connexion.',
  online: 'en ligne',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Collez ou scannez une page de paiement, une facture ou un lien de paiement de {host}, ou parcourez les annonces des commerçants ci-dessous.',
  'Scan a payment QR': 'Scanner un QR de paiement',
  'Reading…': 'Lecture…',
  'Read the link': 'Lire le lien',
  'Point at a payment QR code': 'Visez un code QR de paiement',
  'That is no payment link of {host}.': 'Ce n’est pas un lien de paiement de {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Impossible de lire ce lien. Il est peut-être payé, expiré ou inaccessible.',
  '{count} more': '{count} de plus',
  'If this is a collection, the number stands for one of its pieces.':
    'S’il s’agit d’une collection, le nombre désigne une de ses pièces.',
  'The operator can take everything that you own of this collection.':
    'L’opérateur peut prendre tout ce que vous possédez de cette collection.',
  'The app does not know this spender. Continue only if you trust it.':
    'L’app ne connaît pas l’adresse autorisée. Ne continuez que si vous lui faites confiance.',
  'The app does not know this function. It can do whatever the contract allows.':
    'L’app ne connaît pas cette fonction. Elle peut faire tout ce que le contrat permet.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Ce qui est envoyé à cette adresse est perdu : personne ne peut plus le dépenser.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'Les détails ne montrent qu’une partie de ce que fait cette transaction. Ne continuez que si vous faites confiance à qui la demande.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'L’app ne peut pas lire cette transaction. Ne continuez que si vous savez ce qu’elle fait.',
  'less than a minute ago': 'il y a moins d’une minute',
  'a minute ago': 'il y a une minute',
  '{n} minutes ago': 'il y a {n} minutes',
  'an hour ago': 'il y a une heure',
  '{n} hours ago': 'il y a {n} heures',
  'a day ago': 'il y a un jour',
  '{n} days ago': 'il y a {n} jours',
  'Bitcoin address (bc1q, 1..., 3...)': 'Adresse Bitcoin (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Saisissez une adresse Bitcoin valide (bc1q, 1... ou 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'Pas assez de BTC confirmés pour le montant et les frais.',
  'Litecoin address (ltc1q...)': 'Adresse Litecoin (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Saisissez une adresse Litecoin native SegWit valide (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Pas assez de LTC confirmés pour le montant et les frais.',
  'Dogecoin address (D...)': 'Adresse Dogecoin (D...)',
  'Enter a valid Dogecoin address (D...).': 'Saisissez une adresse Dogecoin valide (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'Pas assez de DOGE confirmés pour le montant et les frais.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Adresse Bitcoin Cash (bitcoincash:q... ou q...)',
  'Enter a valid Bitcoin Cash address.': 'Saisissez une adresse Bitcoin Cash valide.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'Pas assez de BCH confirmés pour le montant et les frais.',
  'Voice messages need the latest build.':
    'Les messages vocaux demandent la dernière version de l’app.',
  'Could not load that voice message.': 'Impossible de charger ce message vocal.',
  Transfer: 'Virement',
  'Gold packet': 'Enveloppe cadeau',
  'Opened {k} of {n}': 'Ouvertes : {k} sur {n}',
  Claimed: 'Encaissé',
  'Tap to accept': 'Toucher pour accepter',
  'Tap to open': 'Toucher pour ouvrir',
  'Handles can’t be looked up right now. Try again later.':
    'La recherche de pseudos est impossible pour l’instant. Réessayez plus tard.',
  'That does not look like a npub or a public key.':
    'Cela ne ressemble pas à un npub ni à une clé publique.',
  Open: 'Ouvrir',
  'handle@{domain} or npub': 'pseudo@{domain} ou npub',
  'npub or public key': 'npub ou clé publique',
  'Voice message': 'Message vocal',
  Photo: 'Photo',
  'Joined the group': 'Groupe rejoint',
  'Public key copied': 'Clé publique copiée',
  Members: 'Membres',
  You: 'Vous',
  creator: 'créateur',
  'Group name': 'Nom du groupe',
  'Renames reach everyone with your next message.':
    'Le nouveau nom parvient à tous avec votre prochain message.',
  'Add member': 'Ajouter un membre',
  'Members reach everyone with your next message.':
    'Les nouveaux membres sont annoncés à tous avec votre prochain message.',
  'Invite code': 'Code d’invitation',
  'Could not create the group.': 'Impossible de créer le groupe.',
  contact: 'contact',
  'Create group': 'Créer le groupe',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Jusqu’à {count} personnes. Le groupe apparaît chez tous avec votre premier message.',
  'Already a member.': 'Déjà membre.',
  'Member added.': 'Membre ajouté.',
  'This group is full.': 'Ce groupe est complet.',
  'Open conversation': 'Ouvrir la conversation',
  'Invalid invite code.': 'Code d’invitation non valide.',
  'Search chats': 'Rechercher une conversation',
  Conversations: 'Conversations',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Chiffré de bout en bout, avec des clés qui ne quittent jamais cet appareil. Les relais ne voient que des enveloppes scellées.',
  Scan: 'Scanner',
  'New group': 'Nouveau groupe',
  'Start a conversation': 'Démarrer une conversation',
  'Join a group': 'Rejoindre un groupe',
  'Paste an invite code': 'Collez un code d’invitation',
  'Anyone with the code can join. Members see you with your next message.':
    'Toute personne ayant le code peut rejoindre le groupe. Les membres vous voient dès votre prochain message.',
  Messages: 'Messages',
  'No conversations yet': 'Aucune conversation',
  'Paste a npub above to start a private chat.':
    'Collez un npub ci-dessus pour démarrer une conversation privée.',
  "Point at a contact's or a group's QR code": 'Visez le code QR d’un contact ou d’un groupe',
  'Pinned to top': 'Épinglée en haut',
  Unpinned: 'Désépinglée',
  'Chat is off - enable it in Advanced Mode.':
    'Le chat est désactivé : activez-le dans le Mode avancé.',
  'Unlock your wallet to chat.': 'Déverrouillez votre portefeuille pour discuter.',
  'Copy your chat key': 'Copier votre clé de chat',
  'Your chat key': 'Votre clé de chat',
  '{count} members': 'Membres : {count}',
  'Contact saved': 'Contact enregistré',
  'npub, handle@{domain} or public key': 'npub, pseudo@{domain} ou clé publique',
  'Contact name (optional)': 'Nom du contact (facultatif)',
  'Save contact': 'Enregistrer le contact',
  'Contact removed': 'Contact supprimé',
  Rename: 'Renommer',
  'Copy the npub': 'Copier le npub',
  'Remove contact': 'Supprimer le contact',
  Requests: 'Demandes',
  'Contact requests are coming soon.': 'Les demandes de contact arrivent bientôt.',
  Contacts: 'Contacts',
  'No contacts yet': 'Aucun contact pour l’instant',
  'Add someone by their npub or chat handle.': 'Ajoutez quelqu’un avec son npub ou son pseudo.',
  'Add someone by their npub.': 'Ajoutez quelqu’un avec son npub.',
  Groups: 'Groupes',
  'From your chats': 'De vos conversations',
  'Long-press to save someone to your contacts.':
    'Appuyez longuement sur une personne pour l’enregistrer dans vos contacts.',
  'Clip too long - keep it under {seconds} seconds.':
    'Enregistrement trop long : restez sous {seconds} secondes.',
  'Photos need the latest build.': 'Les photos demandent la dernière version de l’app.',
  'That photo is too large to send.': 'Cette photo est trop lourde pour être envoyée.',
  'A photo pick is already open - close it and try again.':
    'Un choix de photo est déjà ouvert : fermez-le et réessayez.',
  'Could not send that photo.': 'Impossible d’envoyer cette photo.',
  'No one else is in this group yet.': 'Il n’y a encore personne d’autre dans ce groupe.',
  'Could not send: {error}': 'Envoi impossible : {error}',
  'That message is too long to send.': 'Ce message est trop long pour être envoyé.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Impossible de signer le message. Déverrouillez votre portefeuille et réessayez.',
  'Queued - it sends when a relay connects.':
    'En attente : il partira dès qu’un relais sera connecté.',
  'Send a photo': 'Envoyer une photo',
  'Record a voice message': 'Enregistrer un message vocal',
  Message: 'Message',
  'Queued - delivers when they are online': 'En attente – remis quand le contact sera en ligne',
  'Sending…': 'Envoi…',
  'Sent peer-to-peer': 'Envoyé de pair à pair',
  'Not on this device': 'Absent de cet appareil',
  React: 'Réagir',
  Reply: 'Répondre',
  'Copy text': 'Copier le texte',
  'Not sent yet': 'Pas encore envoyé',
  'No messages yet': 'Aucun message pour l’instant',
  'Say hello - only this group can read this thread.':
    'Dites bonjour : seul ce groupe peut lire ce fil.',
  'Say hello - only the two of you can read this thread.':
    'Dites bonjour : vous êtes les deux seuls à pouvoir lire ce fil.',
  'Photo unavailable': 'Photo indisponible',
  'Stop and send': 'Arrêter et envoyer',
  'tap to copy the npub': 'toucher pour copier le npub',
  'Group info': 'Infos du groupe',
  'Copy the peer public key': 'Copier la clé publique du contact',
  'Back to conversations': 'Retour aux conversations',
  'Voice messages need the microphone permission.':
    'Les messages vocaux demandent l’autorisation du micro.',
  'The microphone is gone. What was said until now can be sent.':
    'Le micro n’est plus disponible. Ce qui a été dit jusqu’ici peut être envoyé.',
  'Could not record.': 'Enregistrement impossible.',
  'decimals must be a non-negative integer':
    'le nombre de décimales doit être un entier positif ou nul',
  'empty amount': 'montant vide',
  'negative amount': 'montant négatif',
  'non-numeric amount': 'montant non numérique',
  'too many decimal places for this token': 'trop de décimales pour ce jeton',
  'Buy crypto with your card or bank': 'Acheter des cryptos par carte ou via votre banque',
  'Turn crypto into money': 'Changer vos cryptos en argent',
  'Trade one token for another': 'Échanger un jeton contre un autre',
  'Pay with coins and tokens': 'Payer avec vos cryptos et vos jetons',
  'Move tokens between chains': 'Transférer des jetons d’un réseau à l’autre',
  Account: 'Compte',
  'Your account and its security': 'Votre compte et sa sécurité',
  'Invoices, checkouts and payouts': 'Factures, pages de paiement et versements',
  Assistants: 'Assistants',
  'Ask anything, in your language': 'Demandez tout, dans votre langue',
  'Drafts, letters and translations': 'Brouillons, lettres et traductions',
  'Pictures from a few words': 'Des images à partir de quelques mots',
  More: 'Plus',
  'Your mailbox': 'Votre boîte mail',
  'Your files, everywhere': 'Vos fichiers, partout',
  'Answers and support': 'Réponses et assistance',
  'Your name and picture': 'Votre nom et votre photo',
  'Your pay account': 'Votre compte Pay',
  'All your payments': 'Tous vos paiements',
  'Send money to an e-mail address': 'Envoyer de l’argent à une adresse e-mail',
  'Cash near you, on a map': 'Des espèces près de vous, sur une carte',
  'Private messages': 'Messages privés',
  'Shops and paid services': 'Boutiques et services payants',
  'What people are posting': 'Ce que les gens publient',
  'Share money as a gift in a chat': 'Offrir de l’argent dans une conversation',
  Features: 'Fonctions',
  Offline: 'Hors ligne',
  'More Reviv': 'Plus de Reviv',
  'Timed out reaching Pay.': 'Pay n’a pas répondu à temps.',
  'Pay failed to load.': 'Pay n’a pas pu se charger.',
  'The request was ended.': 'La demande a été interrompue.',
  '{title} failed': '{title} : échec',
  '{title} submitted': '{title} : opération envoyée',
  'Exchange mode': 'Type d’opération',
  'Omnichain (LayerZero)': 'Omnichain (LayerZero)',
  'You receive': 'Vous recevez',
  '1:1 on {chain}': '1:1 sur {chain}',
  Recipient: 'Destinataire',
  'Recipient on {chain}': 'Destinataire sur {chain}',
  'Destination token': 'Jeton de destination',
  'Choose destination token': 'Choisir le jeton de destination',
  'No bridge route between these networks right now.':
    'Aucun itinéraire entre ces réseaux pour l’instant.',
  'Checking route…': 'Recherche d’un itinéraire…',
  'Loading tokens…': 'Chargement des jetons…',
  'Could not load tokens.': 'Impossible de charger les jetons.',
  'Retry loading tokens': 'Recharger les jetons',
  'This needs an internet connection.': 'Il faut une connexion internet.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'Vos REVIV arrivent sur Base dans ~2-5 min. Pas de frais de pont : 1:1, vous n’avez payé que le gas.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'Vos REVIV arrivent sur Polygon dans ~7-8 min par state-sync. Pas de frais de pont : 1:1, vous n’avez payé que le gas.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Retrait lancé. Récupérez vos REVIV sur Ethereum après le délai de 7 jours d’Optimism.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Jetons détruits sur Polygon. Récupérez vos REVIV sur Ethereum dès que le point de contrôle est enregistré (~30-90 min).',
  'Claim on Ethereum': 'Récupérer sur Ethereum',
  'Track on LayerZero': 'Suivre sur LayerZero',
  'Finish on {label}': 'Terminer sur {label}',
  'Open {label}': 'Ouvrir {label}',
  'REVIV arrives on {chain} in about 1-2 min.':
    'Vos REVIV arrivent sur {chain} dans environ 1-2 min.',
  'Destination transaction': 'Transaction de destination',
  'View destination transaction': 'Voir la transaction de destination',
  'Track on LI.FI': 'Suivre sur LI.FI',
  'Bridge failed.': 'Le transfert par pont a échoué.',
  'Delivered to {chain}.': 'Livré sur {chain}.',
  '(partial fill)': '(exécution partielle)',
  'Still settling — the destination leg can take longer.':
    'Règlement en cours : l’étape d’arrivée peut prendre plus de temps.',
  'Source confirmed — delivering to {chain}…': 'Départ confirmé – livraison sur {chain}…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'Le crédit peut mettre quelques minutes à arriver sur {chain}.',
  'Canonical REVIV': 'REVIV canonique',
  'Omnichain REVIV': 'REVIV omnichain',
  'Any token (cross-chain)': 'Tout jeton (multi-réseaux)',
  'You send': 'Vous envoyez',
  'Recipient gets': 'Le destinataire reçoit',
  'Claim REVIV on Ethereum': 'Récupérer vos REVIV sur Ethereum',
  'Source asset': 'Actif de départ',
  'Choose source asset, currently {symbol}': 'Choisir l’actif de départ, actuellement {symbol}',
  'Amount side': 'Montant à fixer',
  'Destination chain': 'Réseau de destination',
  'Destination chain {chain}': 'Réseau de destination {chain}',
  'Bridge engine': 'Type de pont',
  'Working…': 'En cours…',
  'Review bridge': 'Vérifier le pont',
  'Balance: {balance} {symbol}': 'Solde : {balance} {symbol}',
  'Loading balance…': 'Chargement du solde…',
  'Balance: unavailable': 'Solde : indisponible',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Pont REVIV canonique : verrouillage et émission, ou destruction, par les ponts officiels de Base et de Polygon, sans tiers de confiance. 1:1, sans frais de pont.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'Le REVIV omnichain passe d’un réseau à l’autre à 1:1, via LayerZero. Vous payez les frais de livraison et le gas.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Les envois omnichain demandent une connexion pour connaître les frais de livraison du moment.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Itinéraires via {host}. Le règlement entre réseaux prend quelques minutes.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'Le règlement sur le réseau de destination a lieu après la confirmation de la transaction de départ. Le montant reçu s’entend après frais et glissement.',
  'You pay': 'Vous payez',
  From: 'De',
  'You receive (est.)': 'Vous recevez (est.)',
  'Min received': 'Minimum reçu',
  'Delivers at least': 'Livre au moins',
  Slippage: 'Glissement',
  'Slippage tolerance': 'Tolérance de glissement',
  To: 'Vers',
  'Destination gas': 'Gas à l’arrivée',
  Route: 'Itinéraire',
  'Est. time': 'Durée estimée',
  '~{minutes} min': '~{minutes} min',
  Quote: 'Cotation',
  'Confirm and sign': 'Confirmer et signer',
  'Base canonical bridge (depositERC20To)': 'Pont canonique de Base (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Pont PoS de Polygon (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Pont canonique de Base (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Pont PoS de Polygon (destruction + sortie)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Verrouillage et émission par le pont canonique officiel, sans tiers de confiance. Le montant est fixé à 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Retrait Optimism sans tiers de confiance : vos REVIV se libèrent sur Ethereum après le délai de contestation de 7 jours.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Sortie de Polygon sans tiers de confiance : destruction maintenant, récupération sur Ethereum dès que le point de contrôle est enregistré (~30-90 min).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Au premier dépôt d’un jeton ERC-20, l’app demande une approbation pour le contrat du pont, qui reste valable ensuite.',
  Fee: 'Frais',
  '1:1, no bridge fee (you pay gas)': '1:1, sans frais de pont (vous payez le gas)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Au premier envoi depuis Ethereum, l’app demande une approbation pour le contrat omnichain, qui reste valable ensuite.',
  '1-2 min': '1-2 min',
  'Quoting fee…': 'Calcul des frais…',
  '~2-5 min': '~2-5 min',
  '~7-8 min': '~7-8 min',
  '~7 days': '~7 jours',
  '~30-90 min + claim': '~30-90 min + récupération',
  'Ready to claim': 'Prêt à récupérer',
  'Checking status…': 'Vérification de l’état…',
  'Waiting for the checkpoint': 'En attente du point de contrôle',
  'Status unavailable, retrying': 'État indisponible, nouvel essai',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Cette page continue de vérifier tant qu’elle est ouverte. Vous pouvez aussi terminer à tout moment sur le Polygon Portal ; la récupération ne demande aucune permission.',
  'This page keeps checking while it is open.':
    'Cette page continue de vérifier tant qu’elle est ouverte.',
  'Claim failed': 'La récupération a échoué',
  Claim: 'Récupération',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Destruction {hash} enregistrée. La sortie s’ouvre quand Polygon publie le point de contrôle sur Ethereum (c’est fait).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Destruction {hash} enregistrée. La sortie s’ouvre quand Polygon publie le point de contrôle sur Ethereum, en général sous 10-90 minutes.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'La preuve est prête. Vérifiez et signez la transaction de sortie sur Ethereum pour libérer vos REVIV (vous ne payez que le gas).',
  'Review claim': 'Vérifier la récupération',
  'Finish on the Polygon Portal instead': 'Terminer plutôt sur le Polygon Portal',
  'Open the Polygon Portal': 'Ouvrir le Polygon Portal',
  Back: 'Retour',
  'This was claimed before: the tokens are on Ethereum.':
    'Déjà récupéré : les jetons sont sur Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Ce portefeuille ne connaît pas le jeton sur Ethereum.',
  'Claim {symbol}': 'Récupérer {symbol}',
  'No bridge route': 'Aucun itinéraire de pont',
  'Approve broadcast, refreshing quote': 'Approbation diffusée, mise à jour de la cotation',
  'quoteSend returned a short payload': 'quoteSend a renvoyé une réponse trop courte',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Cet itinéraire omnichain demande des frais en jetons ZRO ; Dadu App ne paie la livraison qu’en gas natif.',
  'Could not get the delivery fee. Check your connection.':
    'Impossible d’obtenir les frais de livraison. Vérifiez votre connexion.',
  'Bridge {symbol}': 'Pont : {symbol}',
  'Enter an amount.': 'Saisissez un montant.',
  'Pick a destination token.': 'Choisissez un jeton de destination.',
  'Source and destination are the same.': 'Le départ et la destination sont identiques.',
  'Enter a valid recipient address.': 'Saisissez une adresse de destinataire valide.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'L’approbation est diffusée, mais la nouvelle cotation a échoué. Vérifiez à nouveau.',
  'Could not check allowance. Check your connection.':
    'Impossible de vérifier l’approbation existante. Vérifiez votre connexion.',
  'Approve broadcast': 'Approbation diffusée',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'Le réseau n’a pas encore confirmé l’approbation. Réessayez dans une minute.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Confirmation de l’approbation de {symbol} par le réseau…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'Le service d’échange a répondu avec une autre opération que celle demandée. Réessayez.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'Le portefeuille ne peut pas vérifier ce que cet itinéraire prélève : il n’est donc pas proposé. Essayez un autre jeton ou un autre réseau.',
  'The exchange service did not answer. Check your connection and try again.':
    'Le service d’échange n’a pas répondu. Vérifiez votre connexion et réessayez.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'Le réseau refuserait cette opération : le prix a peut-être bougé. Vérifiez-la à nouveau.',
  'Preparing your REVIV deposit address…': 'Préparation de votre adresse de dépôt REVIV…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'Les achats par carte livrent des ETH sur Base à votre adresse de dépôt {address} ; ils sont convertis automatiquement en REVIV.',
  'Creating order…': 'Création de l’ordre…',
  Region: 'Région',
  'Country, currently {country}': 'Pays, actuellement {country}',
  Country: 'Pays',
  'US state, currently {state}': 'État américain, actuellement {state}',
  'US state': 'État américain',
  'Your {crypto} address': 'Votre adresse {crypto}',
  'Checking the address…': 'Vérification de l’adresse…',
  'Use my wallet': 'Utiliser mon portefeuille',
  "Use this wallet's own address": 'Utiliser l’adresse de ce portefeuille',
  'Could not reach the quote service.': 'Impossible de joindre le service de cotation.',
  optimal: 'optimal',
  'fee {amount}': 'frais {amount}',
  Done: 'Terminé',
  'Sell order created': 'Ordre de vente créé',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Finissez de renseigner le versement dans le navigateur. Vous envoyez {amount} {coin} à l’adresse qui y est indiquée, depuis n’importe quel portefeuille ; si la vente ne peut pas aboutir, les cryptos reviennent à votre adresse de remboursement.',
  'Open payout page': 'Ouvrir la page de versement',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Si la vente ne peut pas aboutir, les cryptos reviennent à cette adresse. Vos coordonnées de versement sont demandées par le prestataire.',
  'Payment in progress': 'Paiement en cours',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Terminez le paiement dans le navigateur. Le prestataire envoie vos {crypto} directement à l’adresse de votre portefeuille ; ils apparaîtront dans les soldes et l’activité une fois confirmés.',
  'Open payment page': 'Ouvrir la page de paiement',
  'REVIV delivered': 'REVIV livrés',
  'Watching your purchase': 'Suivi de votre achat',
  'ETH in deposit': 'ETH en dépôt',
  'REVIV at your wallet': 'REVIV dans votre portefeuille',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'Vos REVIV sont arrivés dans votre portefeuille. Les soldes se mettent bientôt à jour dans toute l’app.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'Vos ETH sont arrivés au dépôt. Leur conversion est automatique ; cette page vous indique quand vos REVIV arrivent.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Terminez le paiement dans le navigateur. Quand le prestataire livre les ETH à votre dépôt, ils sont convertis automatiquement en REVIV ; vous n’avez rien d’autre à faire ici.',
  'No provider serves that US state. Try another.':
    'Aucun prestataire ne dessert cet État américain. Essayez-en un autre.',
  'No provider serves that country yet.': 'Aucun prestataire ne dessert encore ce pays.',
  'That coin/fiat pair is unavailable in your region.':
    'Cette paire crypto/devise n’est pas disponible dans votre région.',
  'Select a valid US state.': 'Choisissez un État américain valide.',
  'That address looks wrong for the selected coin.':
    'Cette adresse ne semble pas correspondre à la crypto choisie.',
  'Too many requests. Wait a moment and retry.':
    'Trop de demandes. Attendez un instant et réessayez.',
  'No quote for that coin/amount/region. Try another.':
    'Pas de cotation pour cette crypto, ce montant ou cette région. Essayez autre chose.',
  'Check the amount, region, and wallet.': 'Vérifiez le montant, la région et le portefeuille.',
  'Minimum amount is {value}.': 'Le montant minimum est de {value}.',
  'Maximum amount is {value}.': 'Le montant maximum est de {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Cotation indisponible. Essayez un autre montant ou un autre moyen.',
  'That does not look like a valid {ticker} address.':
    'Cela ne ressemble pas à une adresse {ticker} valide.',
  'Rejected by the provider as a {ticker} address.':
    'Refusée par le prestataire comme adresse {ticker}.',
  'You buy': 'Vous achetez',
  'Fiat amount': 'Montant en devise',
  'Fiat currency, currently {currency}': 'Devise, actuellement {currency}',
  'Crypto to buy, currently {crypto}': 'Crypto à acheter, actuellement {crypto}',
  'Fiat currency': 'Devise',
  'Destination {crypto} address': 'Adresse {crypto} de destination',
  'Address verified.': 'Adresse vérifiée.',
  'Finding best rates…': 'Recherche des meilleurs taux…',
  'Payment method': 'Moyen de paiement',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, vous recevez environ {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': 'Acheter des {crypto} pour {fiat}{amount}',
  'Buy failed. Please retry.': 'L’achat a échoué. Réessayez.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Les paiements par carte ou via votre banque se font sur la page du prestataire (achat via {host}). Les données KYC et de paiement restent chez lui ; les cryptos sont versées à l’adresse ci-dessus.',
  'You sell': 'Vous vendez',
  'Crypto amount to sell': 'Montant de crypto à vendre',
  'Payout currency, currently {currency}': 'Devise de versement, actuellement {currency}',
  'Coin to sell, currently {coin}': 'Crypto à vendre, actuellement {coin}',
  'Payout currency': 'Devise de versement',
  Sell: 'Vendre',
  'Refund {crypto} address': 'Adresse {crypto} de remboursement',
  'Refund address verified.': 'Adresse de remboursement vérifiée.',
  'Finding best payouts…': 'Recherche des meilleures offres…',
  'Payout method': 'Mode de versement',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, vous recevez environ {amount}',
  'Sell {amount} {coin}': 'Vendre {amount} {coin}',
  'Sell failed. Please retry.': 'La vente a échoué. Réessayez.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Les versements sur votre compte bancaire ou votre carte se font sur la page du prestataire (vente via {host}). Les données KYC et de versement restent chez lui ; vous envoyez les cryptos directement depuis votre propre portefeuille.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'L’échange aurait fait plus que ce que vous avez accepté : rien n’a été signé.',
  'Insufficient funds for the network fee.': 'Fonds insuffisants pour les frais de réseau.',
  'Solana route query failed': 'La recherche d’itinéraire Solana a échoué',
  'Solana swap build failed': 'La préparation de l’échange Solana a échoué',
  'The swap came in a form that this app does not sign.':
    'L’échange est arrivé sous une forme que cette app ne signe pas.',
  'status unavailable': 'état indisponible',
  'No bridge route found': 'Aucun itinéraire de pont trouvé',
  'Vending quote unavailable': 'Cotation de la vente indisponible',
  'No quote (no liquidity or unsupported pair)':
    'Pas de cotation (liquidité absente ou paire non prise en charge)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Variation maximale du taux que vous acceptez entre la cotation et la confirmation.',
  '{pct}% slippage': 'Glissement de {pct} %',
  'Custom slippage percent': 'Autre pourcentage de glissement',
  'Enter 0.01 to 10': 'Saisissez entre 0.01 et 10',
  Apply: 'Appliquer',
  'Balance unavailable. Check your connection and try again.':
    'Solde indisponible. Vérifiez votre connexion et réessayez.',
  'Could not read the network fee. Try again.':
    'Impossible de lire les frais de réseau. Réessayez.',
  'Insufficient {symbol} balance.': 'Solde de {symbol} insuffisant.',
  'Amount to swap': 'Montant à échanger',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'Vente et achat doivent être sur le même réseau. Entre réseaux, utilisez « Pont ».',
  MAX: 'MAX',
  'Use maximum balance': 'Utiliser tout le solde',
  'Flip swap direction': 'Inverser le sens de l’échange',
  'Choose destination asset, currently {symbol}':
    'Choisir l’actif de destination, actuellement {symbol}',
  'Review swap': 'Vérifier l’échange',
  'You receive - choose asset': 'Vous recevez – choisir l’actif',
  'You pay - choose asset': 'Vous payez – choisir l’actif',
  'Loading…': 'Chargement…',
  'Quotes via {host}.': 'Cotations via {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Cotations via {host}. À la première vente d’un jeton ERC-20, l’app demande une approbation, qui reste valable ensuite. Frais {host} de {fee} % inclus.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Cotations via {host}. À la première vente d’un jeton ERC-20, l’app demande une approbation, qui reste valable ensuite.',
  'Est. network fee': 'Frais de réseau estimés',
  '{fee} (max)': '{fee} (max)',
  aggregator: 'agrégateur',
  Network: 'Réseau',
  Engine: 'Moteur',
  'Includes a {fee}% {host} fee': 'Frais {host} de {fee} % inclus',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'Le minimum reçu s’entend après glissement. Le taux peut bouger avant la confirmation de la transaction.',
  'Price impact': 'Impact sur le prix',
  'Single-transaction approval': 'Approbation en une seule transaction',
  'Backup route': 'Itinéraire de secours',
  'Solana route': 'Itinéraire Solana',
  'Swap {symbol}': 'Échange : {symbol}',
  'Swap on Solana': 'Échange sur Solana',
  'You pay: {amount} {symbol}': 'Vous payez : {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Vous recevez (est.) : {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Minimum reçu : {amount} {symbol}',
  'Route: {route}': 'Itinéraire : {route}',
  'Network fee is paid in SOL.': 'Les frais de réseau sont payés en SOL.',
  'Enter an amount to swap.': 'Saisissez un montant à échanger.',
  'Cross-chain swaps use Bridge, not Swap.':
    'Entre réseaux, utilisez « Pont » et non « Échanger ».',
  'Solana account unavailable. Unlock and try again.':
    'Compte Solana indisponible. Déverrouillez et réessayez.',
  'Quote expired and could not refresh. Review again.':
    'La cotation a expiré et n’a pas pu être actualisée. Vérifiez à nouveau.',
  'Quote expired. Adjust and review again.': 'La cotation a expiré. Ajustez et vérifiez à nouveau.',
  'Approve failed': 'L’approbation a échoué',
  'Approve failed: {error}': 'L’approbation a échoué : {error}',
  'Refreshes in {seconds}s': 'Actualisation dans {seconds} s',
  'Refreshing…': 'Actualisation…',
  idle: 'au repos',
  connecting: 'connexion',
  open: 'ouvert',
  closed: 'fermé',
  dead: 'hors service',
  'Lightning wallet': 'Portefeuille Lightning',
  Lightning: 'Lightning',
  'LND node': 'Nœud LND',
  'Connect your Lightning node or wallet': 'Connectez votre nœud ou portefeuille Lightning',
  'Balance unknown': 'Solde inconnu',
  'No way to the payee was found in time.':
    'Aucun chemin vers le bénéficiaire n’a été trouvé à temps.',
  'There is no way to the payee.': 'Il n’y a aucun chemin vers le bénéficiaire.',
  'The payee refused the payment.': 'Le bénéficiaire a refusé le paiement.',
  'Your node does not have enough balance.': 'Le solde de votre nœud est insuffisant.',
  'The payment failed.': 'Le paiement a échoué.',
  'Invalid Lightning invoice': 'Facture Lightning non valide',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Connectez d’abord votre nœud ou portefeuille Lightning (section Portefeuilles).',
  'My LND node': 'Mon nœud LND',
  'Nostr wallet': 'Portefeuille Nostr',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Votre propre nœud Lightning, sans logiciel intermédiaire : l’URL de son API REST (https, certificat valide) et un macaroon de facture. Pour payer, il faut un macaroon qui autorise les paiements.',
  'Node URL': 'URL du nœud',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon en hexa (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'Certificat TLS (facultatif, pour les nœuds autosignés)',
  'Connecting...': 'Connexion…',
  'Connect node': 'Connecter le nœud',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Collez un code de connexion de votre portefeuille Lightning (Alby, Zeus, coinos.io…) pour envoyer des zaps sur la Place.',
  'Wallet connection code': 'Code de connexion du portefeuille',
  'Connect wallet': 'Connecter un portefeuille',
  'Node disconnected.': 'Nœud déconnecté.',
  'Wallet disconnected.': 'Portefeuille déconnecté.',
  'Your LND node': 'Votre nœud LND',
  'Connected wallet': 'Portefeuille connecté',
  '{amount} sats · can receive {more}': '{amount} sats · peut recevoir {more}',
  'Receive with Lightning': 'Recevoir avec Lightning',
  'Pay a Lightning invoice': 'Payer une facture Lightning',
  Pay: 'Payer',
  Refresh: 'Actualiser',
  Disconnect: 'Déconnecter',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Collez ou scannez une facture Lightning (lnbc... ou lightning:...).',
  'Lightning invoice': 'Facture Lightning',
  'Scan a Lightning invoice': 'Scanner une facture Lightning',
  'Point at a Lightning invoice': 'Visez une facture Lightning',
  Paid: 'Payé',
  'Paying...': 'Paiement…',
  'Pay invoice': 'Payer la facture',
  'Paid - invoice settled': 'Payé – facture réglée',
  'Waiting for payment...': 'En attente du paiement…',
  'Copy invoice': 'Copier la facture',
  'Invoice copied': 'Facture copiée',
  'New invoice': 'Nouvelle facture',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Créez une facture sur votre nœud. Le QR et le code fonctionnent dans tout portefeuille Lightning.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Créez une facture sur votre portefeuille. Le QR et le code fonctionnent dans tout portefeuille Lightning.',
  'Amount (sats)': 'Montant (sats)',
  'Note (optional)': 'Note (facultatif)',
  'Creating...': 'Création…',
  'Create invoice': 'Créer la facture',
  'Enter your node URL (https://...) and macaroon hex.':
    'Saisissez l’URL de votre nœud (https://...) et le macaroon en hexa.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Cela ne ressemble pas à un certificat (collez le fichier tls.cert).',
  'That is not a wallet connection code.': 'Ce n’est pas un code de connexion de portefeuille.',
  'Node connected': 'Nœud connecté',
  'Connected: {name}': 'Connecté : {name}',
  'Not a Lightning invoice (lnbc...).': 'Ce n’est pas une facture Lightning (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Cette facture n’indique pas de montant. Demandez-en une qui en indique un.',
  'No answer yet. The payment may still go through.':
    'Pas encore de réponse. Le paiement peut encore aboutir.',
  'Enter an amount in sats.': 'Saisissez un montant en sats.',
  'Zap {name}': 'Zap pour {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Connectez un portefeuille Lightning pour envoyer un zap (l’argent reste le vôtre : l’app ne paie que les factures que vous approuvez).',
  'Amount in sats': 'Montant en sats',
  sats: 'sats',
  'Say something (optional)': 'Ajouter un mot (facultatif)',
  'Sending...': 'Envoi…',
  Zap: 'Zap',
  'Zap sent': 'Zap envoyé',
  'That lightning address cannot receive zaps.':
    'Cette adresse Lightning ne peut pas recevoir de zaps.',
  'Amount outside what this address accepts.': 'Montant hors des limites de cette adresse.',
  'No invoice came back - try again in a bit.': 'Aucune facture reçue : réessayez dans un moment.',
  'Could not sign - unlock your wallet.':
    'Impossible de signer tant que le portefeuille est verrouillé.',
  'Could not reach the lightning address.': 'Impossible de joindre l’adresse Lightning.',
  'No answer yet. The zap may still go through.':
    'Pas encore de réponse. Le zap peut encore aboutir.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Ce téléphone n’a pas pu enregistrer le zap : rien n’a été envoyé. Réessayez.',
  'Your Lightning wallet does not have enough balance.':
    'Le solde de votre portefeuille Lightning est insuffisant.',
  'The wallet refused: {reason}': 'Le portefeuille a refusé : {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'Le mode maillage fait passer des paiements signés entre les Dadu App proches, jusqu’à ce que l’un des téléphones ait internet.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Les nœuds peuvent lire ce qu’ils transportent (des données de paiement publiques) et savent que cela vient d’un téléphone proche. Votre batterie et un peu de données sont utilisées. Rien de ce qui est à vous n’est dépensé, et les paiements ne peuvent pas être modifiés.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Des messages chiffrés du chat peuvent aussi passer par là. Les personnes proches d’un nœud qui les relaie peuvent voir qu’un message chiffré est passé, mais pas ce qu’il dit ni qui l’a écrit.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Mode maillage fermé. Les paiements transportés partent quand ce téléphone est en ligne.',
  'Open mesh mode': 'Ouvrir le mode maillage',
  'Open for 10 minutes': 'Ouvrir pendant 10 minutes',
  'Mesh mode open': 'Mode maillage ouvert',
  'Close mesh mode': 'Fermer le mode maillage',
  'Payments you carry: {count}': 'Paiements que vous transportez : {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Conseillé pour les nœuds qui ont déjà un maillage : dans l’app Meshtastic, ajoutez un canal avec ce nom et cette clé.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Pour un nœud neuf, scannez plutôt ce QR dans l’app Meshtastic. Attention : l’import remplace toute la liste de canaux du nœud, y compris le canal principal.',
  'Reviv channel QR': 'QR du canal Reviv',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Associez ce téléphone à un nœud LoRa Meshtastic. Les paiements signés parcourent des kilomètres par le maillage, jusqu’à ce qu’un nœud dont le téléphone a internet les relaie.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'La clé du canal est fournie avec cette app : toute personne qui installe Dadu App peut lire ce que le canal transporte (des données de paiement publiques). LoRa est une radio lente, à faible débit. Votre batterie et un peu de données sont utilisées. Rien de ce qui est à vous n’est dépensé, et les paiements ne peuvent pas être modifiés.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa fermé. Les paiements transmis partent du nœud ; les paiements reçus partent quand ce téléphone est en ligne.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Aucun nœud trouvé. Un nœud n’accepte qu’un téléphone à la fois : déconnectez d’abord l’app Meshtastic sur ce téléphone et vérifiez que le nœud est allumé.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Ce nœud a déjà un canal nommé {name} avec une autre clé : quelqu’un d’autre l’a créé. Supprimez-le ou renommez-le dans l’app Meshtastic, puis recommencez l’association.',
  'LoRa via a Meshtastic node': 'LoRa par un nœud Meshtastic',
  'Find a node': 'Trouver un nœud',
  'Scanning for Meshtastic nodes…': 'Recherche de nœuds Meshtastic…',
  'Scan again': 'Chercher à nouveau',
  'Add the {name} channel': 'Ajoutez le canal {name}',
  'I added it - check again': 'C’est fait, vérifier à nouveau',
  'Foreign {name} channel': 'Canal {name} d’un tiers',
  'LoRa open': 'LoRa ouvert',
  'Close LoRa': 'Fermer LoRa',
  'Payments handed to the node: {count}': 'Paiements transmis au nœud : {count}',
  'Payments received: {count}': 'Paiements reçus : {count}',
  'Encrypted messages handed to the node: {count}': 'Messages chiffrés transmis au nœud : {count}',
  'Encrypted messages received: {count}': 'Messages chiffrés reçus : {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Un téléphone proche détient des messages chiffrés : ouvrez le mode maillage pour les échanger par une radio plus rapide.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'La file radio du nœud est pleine : l’envoi est en pause. Les paiements déjà transmis continuent de partir.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Fermer coupe seulement la liaison avec le téléphone ; les paiements déjà confiés au nœud continuent leur route.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Touchez un nœud pour l’associer. Les noms viennent du nœud ; aucune donnée qui vous identifie n’est jamais envoyée.',
  'Pair with {name}': 'Associer à {name}',
  'Pairing…': 'Association…',
  'LoRa pairing needs the Nearby devices permission.':
    'L’association LoRa demande l’autorisation « Appareils à proximité ».',
  'Waiting for nearby phones…': 'En attente de téléphones proches…',
  'Exchanging with a nearby phone…': 'Échange avec un téléphone proche…',
  'Cancel send': 'Annuler l’envoi',
  'Removed from the queue': 'Supprimé de la file',
  Discard: 'Supprimer',
  'Stop trying to send': 'Ne plus essayer d’envoyer',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Cette app n’essaie plus. Le paiement signé peut encore être acheminé par un autre téléphone.',
  Queued: 'En attente',
  Sending: 'Envoi',
  'Needs attention': 'À vérifier',
  Waiting: 'En attente',
  'To {address}': 'Vers {address}',
  'Fee frozen at {fee}.': 'Frais figés à {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Signé : le paiement peut encore aboutir, même si vous le supprimez ici.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Non signé : seul ce téléphone peut l’acheminer, une fois de nouveau en ligne. Pour confier un paiement à un autre téléphone, choisissez « Signer et transmettre » au moment de l’envoi.',
  'Removed from the queue. The signed payment may still go through.':
    'Supprimé de la file. Le paiement signé peut encore aboutir.',
  'View on block explorer': 'Voir sur l’explorateur de blocs',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Les envois que vous signez ou mettez en attente hors ligne restent ici jusqu’à ce qu’ils atteignent internet : par ce téléphone quand il se reconnecte, ou par tout téléphone auquel vous en transmettez un.',
  'Signed and handed off': 'Signés et transmis',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Peut encore être acheminé par un autre téléphone : arrêter ici ne l’en empêche pas.',
  'Nothing queued': 'Rien en attente',
  'Sends you make while offline will wait here.':
    'Les envois que vous faites hors ligne attendront ici.',
  'Not read yet': 'Pas encore lus',
  'This phone is still reading the payments that it has stored.':
    'Ce téléphone lit encore les paiements qu’il a enregistrés.',
  "This coin can't be sent to the address that it comes from.":
    'Cette crypto ne peut pas être envoyée à l’adresse d’où elle provient.',
  'Invalid address. Check it for mistakes.':
    'Adresse non valide. Vérifiez qu’elle ne contient pas d’erreur.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Cette adresse exige un mémo, qu’on ne peut pas ajouter ici : sans lui, l’argent serait perdu.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'Personne n’a encore payé cette adresse : le premier paiement doit être d’au moins {least}.',
  "This wallet's key doesn't belong to its address.":
    'La clé de ce portefeuille ne correspond pas à son adresse.',
  'Network fee changed sharply. Review the send again.':
    'Les frais de réseau ont fortement changé. Vérifiez à nouveau l’envoi.',
  'Amount exceeds the spendable balance for this account.':
    'Le montant dépasse le solde disponible de ce compte.',
  'Algorand address (58 chars)': 'Adresse Algorand (58 caractères)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'Polkadot a été mis à jour après la signature de ce paiement, qui ne peut donc plus être acheminé.',
  'Polkadot address (1...)': 'Adresse Polkadot (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'L’envoi sur Sui arrive dans une prochaine version ; la réception et les soldes fonctionnent déjà. Vos SUI sont en sécurité à cette adresse.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Les envois et les soldes se trouvent dans l’app compagnon Dadu App XMR. Affichez votre phrase Monero dans Profil > Sécurité et scannez-la là-bas.',
  'Sui address (0x...)': 'Adresse Sui (0x...)',
  'Monero address (95 chars)': 'Adresse Monero (95 caractères)',
  'Download: {page}': 'Télécharger : {page}',
  'Stellar address (G...)': 'Adresse Stellar (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Compte Stellar pas encore approvisionné (recevez d’abord au moins 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Ce compte Stellar n’existe pas encore, et cette app ne peut pas en ouvrir.',
  'Tezos address (tz1...)': 'Adresse Tezos (tz1...)',
  'TON address (EQ.../UQ...)': 'Adresse TON (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (le premier envoi déploie aussi votre portefeuille)',
  'up to {amount} TRX energy burn': 'jusqu’à {amount} TRX brûlés pour l’énergie',
  'Tron address (T...)': 'Adresse Tron (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'Le réseau a préparé un autre paiement que le vôtre : rien n’a été signé.',
  'XRP address (r...)': 'Adresse XRP (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Cette adresse exige un tag de destination, qu’on ne peut pas ajouter ici : sans lui, l’argent serait perdu.',
  'Cannot sign: the token has no contract.': 'Signature impossible : le jeton n’a pas de contrat.',
  'Insufficient funds for the amount + fee.': 'Fonds insuffisants pour le montant et les frais.',
  'This coin has no hard-send route in this app.':
    'Cette crypto ne permet pas d’envoi signé hors ligne dans cette app.',
  'This can only be sent again from where it was started.':
    'Ceci ne peut être envoyé de nouveau que là où l’envoi a commencé.',
  'Address or .dadu domain': 'Adresse ou domaine .dadu',
  'Recipient address': 'Adresse du destinataire',
  'Scan address QR code': 'Scanner le code QR d’une adresse',
  Amount: 'Montant',
  '{label} in {symbol}': '{label} en {symbol}',
  'Amount to send': 'Montant à envoyer',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Plus que le dernier solde connu. Le portefeuille a pu recevoir des fonds depuis : le paiement est vérifié au moment de sa diffusion.',
  'Balance: {balance} {symbol} (last known)': 'Solde : {balance} {symbol} (dernier connu)',
  'Enter a valid amount.': 'Saisissez un montant valide.',
  'Amount exceeds balance.': 'Le montant dépasse le solde.',
  Sent: 'Envoyé',
  Review: 'Vérifier',
  'Checking fees…': 'Vérification des frais…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'Le réseau est lent. Vous pouvez quitter cet écran : l’app vous dira comment cela s’est terminé.',
  'Resolving {name}…': 'Recherche de {name}…',
  'Could not resolve that name.': 'Impossible de trouver ce nom.',
  'This needs a connection. Try again when online.':
    'Une connexion est nécessaire. Réessayez une fois en ligne.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'Le montant dépasse votre solde disponible (max {max} {symbol}).',
  'Estimated at send time': 'Estimés au moment de l’envoi',
  'An earlier payment is held up. Read the note below before you go on.':
    'Un paiement antérieur est bloqué. Lisez la note ci-dessous avant de continuer.',
  'Enter a valid address or ENS name.': 'Saisissez une adresse ou un nom ENS valide.',
  'Transaction broadcast': 'Transaction diffusée',
  'Send failed: {error}': 'L’envoi a échoué : {error}',
  'This payment no longer waits here.': 'Ce paiement n’attend plus ici.',
  'Hard send needs one online visit to this wallet first.':
    'Pour un envoi signé hors ligne, ce portefeuille doit d’abord avoir été en ligne une fois.',
  'It does not expire. A chain upgrade can retire it.':
    'Le paiement n’expire pas. Une mise à jour du réseau peut le rendre caduc.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Les paiements Stellar n’expirent pas. Ils attendent le prochain numéro de séquence.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos lie chaque paiement à un bloc récent, et le dernier que connaît ce téléphone est trop ancien. Le paiement est mis en attente et partira dès que vous serez de nouveau en ligne.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Valable environ {minutes} minutes. Transmettez-le vite.',
  'Valid for 30 days.': 'Valable 30 jours.',
  'This chain does not support hard sends yet.':
    'Ce réseau ne permet pas encore les envois signés hors ligne.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron donne à chaque transaction une expiration courte : un paiement signé hors ligne serait périmé avant d’être transmis. Il est mis en attente et partira dès que vous serez de nouveau en ligne.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand lie chaque paiement à un numéro de tour récent : un paiement signé expire en quelques minutes. Il est mis en attente et partira dès que vous serez de nouveau en ligne.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Les portefeuilles Toncoin suivent un numéro de séquence qui change à chaque message : une signature hors ligne n’est pas fiable. Le paiement est mis en attente et partira dès que vous serez de nouveau en ligne.',
  'This coin cannot hard-send from the Dadu App.':
    'Cette crypto ne permet pas d’envoi signé hors ligne depuis Dadu App.',
  'Not enough confirmed funds for a hard send.':
    'Pas assez de fonds confirmés pour un envoi signé hors ligne.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'État du réseau relevé {ago}. Le réseau vérifie ce paiement au moment de sa diffusion.',
  'This hard send could not be queued. Try again.':
    'Cet envoi signé hors ligne n’a pas pu être mis en attente. Réessayez.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Signé. Montrez le QR à n’importe quelle Dadu App, ou gardez ce téléphone à portée : il l’enverra lui-même une fois de nouveau en ligne.',
  'Prepare offline slots': 'Préparer des emplacements hors ligne',
  'Turn offline SOL off and reclaim the slots':
    'Désactiver le SOL hors ligne et récupérer les emplacements',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Aucun emplacement hors ligne n’est prêt. Connectez-vous une fois et préparez des emplacements hors ligne.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Trop d’entrées pour un seul paiement signé. Regroupez d’abord les fonds du portefeuille.',
  'This coin cannot send from the Dadu App.':
    'Cette crypto ne peut pas être envoyée depuis Dadu App.',
  'Hand this payment to a nearby phone?': 'Transmettre ce paiement à un téléphone proche ?',
  'Waiting for a nearby phone…': 'En attente d’un téléphone proche…',
  'Sending to the nearby phone…': 'Envoi au téléphone proche…',
  'Delivered. The other phone decides whether to relay it.':
    'Remis. L’autre téléphone décide s’il le relaie.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'L’autre téléphone ne voit que les octets du paiement, jamais rien sur vous. Les deux téléphones restent sur cet écran jusqu’à 60 secondes.',
  'Send to a nearby phone': 'Envoyer à un téléphone proche',
  'Take from a nearby phone': 'Recevoir d’un téléphone proche',
  'Looking for a nearby phone…': 'Recherche d’un téléphone proche…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Une Dadu App proche propose des paiements à acheminer : {count}.',
  'Receiving from the nearby phone…': 'Réception depuis le téléphone proche…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Chercher un téléphone proche qui transmet un paiement ? Vous confirmez ce qui est relayé avant tout envoi.',
  'Accept and receive': 'Accepter et recevoir',
  'Open Bluetooth settings': 'Ouvrir les réglages Bluetooth',
  'Not now': 'Pas maintenant',
  'Both phones stay in this screen for up to 60 seconds.':
    'Les deux téléphones restent sur cet écran jusqu’à 60 secondes.',
  'Allow Nearby devices to send': 'Autoriser « Appareils à proximité » pour envoyer',
  'Allow Nearby devices to receive': 'Autoriser « Appareils à proximité » pour recevoir',
  'Nearby handoff needs the Nearby devices permission.':
    'La transmission à proximité demande l’autorisation « Appareils à proximité ».',
  'Nearby handoff needs Bluetooth turned on.':
    'La transmission à proximité demande que le Bluetooth soit activé.',
  'The nearby connection dropped. Nothing was delivered.':
    'La connexion avec le téléphone proche a été coupée. Rien n’a été remis.',
  'Nearby handoff needs Android 12 or newer.':
    'La transmission à proximité demande Android 12 ou plus récent.',
  'This phone is already in a handoff.': 'Ce téléphone est déjà en cours de transmission.',
  'No nearby Dadu App was found.': 'Aucune Dadu App trouvée à proximité.',
  'This payment is incomplete.': 'Ce paiement est incomplet.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'La file d’envoi n’a pas pu être lue sur ce téléphone : rien n’a été mis en attente.',
  'Queued to send {amount} {symbol}': 'Envoi de {amount} {symbol} mis en attente',
  'The send queue is full.': 'La file d’envoi est pleine.',
  'This send is already queued.': 'Cet envoi est déjà en attente.',
  'That QR is not a Dadu App payment packet.': 'Ce QR n’est pas un paiement signé de Dadu App.',
  'Relaying for others': 'Relayés pour d’autres',
  'Signed payments you relay for someone else appear here.':
    'Les paiements signés que vous relayez pour quelqu’un d’autre apparaissent ici.',
  'Relay a handoff': 'Relayer un paiement',
  'Point at the QR code of a signed payment': 'Visez le code QR d’un paiement signé',
  'Kept for relaying. It sends when this phone is online.':
    'Gardé pour être relayé. Il partira quand ce téléphone sera en ligne.',
  'Already holding this payment.': 'Ce téléphone a déjà ce paiement.',
  'Relaying the payment now.': 'Le paiement est en cours de relais.',
  'Relay a signed payment?': 'Relayer un paiement signé ?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Ce n’est pas votre paiement. Vous ne faites que l’acheminer ; aucune clé n’est utilisée et rien de ce qui est à vous n’est dépensé.',
  'Keep for later': 'Garder',
  'Broadcast now': 'Diffuser',
  'Drop it': 'Ignorer',
  'chain {id}': 'réseau {id}',
  'Amount (as reported): {amount}': 'Montant (déclaré) : {amount}',
  'Asset (as reported): {symbol}': 'Actif (déclaré) : {symbol}',
  'To (as reported): {address}': 'Vers (déclaré) : {address}',
  'This packet is malformed and can never be delivered.':
    'Ce paiement signé est mal formé et ne pourra jamais être acheminé.',
  'Another payment from this wallet is still waiting in the network.':
    'Un autre paiement de ce portefeuille attend encore sur le réseau.',
  'Another payment came first. Review the send again.':
    'Un autre paiement est passé avant. Vérifiez à nouveau l’envoi.',
  "The network can't tell yet what became of this payment.":
    'Le réseau ne peut pas encore dire ce qu’est devenu ce paiement.',
  'The token counts in other units. Review the send again.':
    'Ce jeton n’utilise pas les unités attendues. Vérifiez à nouveau l’envoi.',
  'Amount exceeds your token balance.': 'Le montant dépasse votre solde de jetons.',
  'The {symbol} account of this address belongs to somebody else.':
    'Le compte {symbol} de cette adresse appartient à quelqu’un d’autre.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, car le destinataire n’a pas encore de compte {symbol}',
  'Enter a valid Solana address (32-byte base58).':
    'Saisissez une adresse Solana valide (base58, 32 octets).',
  'Solana address (base58)': 'Adresse Solana (base58)',
  'Send everything, or leave at least {least} SOL.':
    'Envoyez tout, ou laissez au moins {least} SOL.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Un montant a été mal saisi lors de la signature de ce paiement. Il faut le signer à nouveau.',
  'What this payment spends does not exist, or is spent already.':
    'Ce paiement utilise des fonds qui n’existent pas ou sont déjà dépensés.',
  'Amount exceeds the safe integer limit for this rail.':
    'Le montant dépasse la limite de calcul sûre pour ce type d’envoi.',
  'Network fee exceeds the send amount - refusing to sign.':
    'Les frais de réseau dépassent le montant envoyé : signature refusée.',
  'The wallet core did not answer.': 'Le cœur du portefeuille n’a pas répondu.',
  'Login to your Dadr Ovadodi again': 'Vous reconnecter à votre Dadr Ovadodi',
  'Login again': 'Se reconnecter',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Crédit Pay, {credit} dollars américains, {points} REVIV',
  'Pay credit card': 'Crédit Pay',
  'PAY CREDIT': 'CRÉDIT PAY',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Indisponible',
  'Account Balance · {host}': 'Solde du compte · {host}',
  'Reading Pay balance...': 'Lecture du solde Pay…',
  'Pay session not valid. Logout and back in, then retry.':
    'Session Pay non valide. Déconnectez-vous, reconnectez-vous, puis réessayez.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Impossible de lire le solde Pay. Tirez pour actualiser.',
  "Couldn't reach Pay. Pull to refresh.": 'Impossible de joindre Pay. Tirez pour actualiser.',
  'Recent payments': 'Paiements récents',
  'Could not load payments': 'Impossible de charger les paiements',
  'No payments yet': 'Aucun paiement pour l’instant',
  'Payments to your checkouts and payment links appear here.':
    'Les paiements reçus par vos pages et liens de paiement apparaissent ici.',
  'Open {host}': 'Ouvrir {host}',
  'Open the full payments console': 'Ouvrir la console de paiement complète',
  'Open the full payments console on {host}': 'Ouvrir la console de paiement complète sur {host}',
  'Payment {amount} {crypto}, {status}': 'Paiement {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Un problème est survenu avec la réponse de Pay : {error}',
  'Pay response error - please retry': 'Erreur dans la réponse de Pay : réessayez',
  'Not confirmed. Nothing was changed.': 'Non confirmé. Rien n’a été modifié.',
  'Not confirmed. The wallet was not pushed.': 'Non confirmé. Le portefeuille n’a pas été lié.',
  'Confirm with 2FA to push wallets - try again.':
    'Confirmez avec la 2FA pour lier des portefeuilles, puis réessayez.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Votre session Pay a expiré (cela arrive après une mise à jour de l’app ou un jour d’inactivité). Reconnectez-vous et réessayez.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Impossible de joindre Pay. Vérifiez votre connexion et réessayez.',
  'Login to your pay account first.': 'Connectez-vous d’abord à votre compte Pay.',
  'Pay is unreachable right now.': 'Pay est injoignable pour l’instant.',
  '{symbol} unpushed': '{symbol} : délié de Pay',
  'Wallets unpushed': 'Portefeuilles déliés',
  'Wallets unpushed from pay': 'Portefeuilles déliés de Pay',
  'Wallets pushed to pay': 'Portefeuilles liés à Pay',
  '{list} wallet live on pay': 'Portefeuille actif sur Pay : {list}',
  '{list} wallets live on pay': 'Portefeuilles actifs sur Pay : {list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Les alertes en arrière-plan sont désactivées : autorisez les notifications de Dadu App dans les réglages système.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Notifications activées. Les alertes en arrière-plan demandent les services Google ; les notifications locales et la cloche fonctionnent toujours.',
  'Could not enable notifications.': 'Impossible d’activer les notifications.',
  'Select at least one coin to share.': 'Choisissez au moins une crypto à partager.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Clé publique partagée – Pay crée désormais une nouvelle adresse de réception pour chaque paiement',
  'Derived receiving turned off': 'Réception par adresses dérivées désactivée',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Impossible d’exporter {coins}. Déverrouillez votre portefeuille et réessayez.',
  'Share the claim code': 'Partagez le code d’encaissement',
  'The recipient has been emailed.': 'Le destinataire a reçu un e-mail.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Donnez-lui ce code (message, appel : tout sauf la page de ce virement). Quand il le saisit, votre app termine l’envoi automatiquement.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Votre code d’encaissement vIrer est {code}. Ouvrez le lien pour encaisser : {url}',
  'Send by SMS': 'Envoyer par SMS',
  'Your vIrer claim code is {code}.': 'Votre code d’encaissement vIrer est {code}.',
  'Copy code': 'Copier le code',
  'Code copied': 'Code copié',
  'Share code': 'Partager le code',
  'Copy claim link': 'Copier le lien',
  'Link copied': 'Lien copié',
  'Could not fetch completions.': 'Impossible d’obtenir les virements à terminer.',
  'Could not create the transfer.': 'Impossible de créer le virement.',
  'Could not look up the recipient.': 'Impossible de rechercher le destinataire.',
  'Could not load your receiving settings.': 'Impossible de charger vos réglages de réception.',
  'Could not reissue the transfer.': 'Impossible de réémettre le virement.',
  'You have received funds': 'Vous avez reçu des fonds',
  'Security code': 'Code de sécurité',
  'Opening...': 'Ouverture…',
  'Open transfer': 'Ouvrir le virement',
  'From {sender}. Available until {date}.': 'De {sender}. Disponible jusqu’au {date}.',
  'Claim code (from the sender)': 'Code d’encaissement (donné par l’expéditeur)',
  'Your wallet address': 'Adresse de votre portefeuille',
  'Use this wallet ({address})': 'Utiliser ce portefeuille ({address})',
  'Use this wallet': 'Utiliser ce portefeuille',
  'Claiming...': 'Un instant…',
  'Claim funds': 'Encaisser les fonds',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Vous recevez le montant entier. L’expéditeur paie les frais et le coût du réseau.',
  'Opening your transfer...': 'Ouverture de votre virement…',
  'Funds delivered': 'Fonds versés',
  'Sent to {address}': 'Envoyé à {address}',
  'Completing your transfer': 'Votre virement se termine',
  'Transfer delayed': 'Virement retardé',
  "The sender's device is completing this transfer.":
    'L’appareil de l’expéditeur termine ce virement.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'L’expéditeur a été prévenu qu’il doit approvisionner son portefeuille. Le virement se terminera dès que ce sera fait.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Cela prend en général moins d’une minute. Vous pouvez fermer l’app : le virement se termine tout seul.',
  'This transfer link is not valid.': 'Ce lien de virement n’est pas valide.',
  'This transfer expired. Ask the sender to send it again.':
    'Ce virement a expiré. Demandez à l’expéditeur de l’envoyer de nouveau.',
  'The sender cancelled this transfer.': 'L’expéditeur a annulé ce virement.',
  'This transfer was declined and closed.': 'Ce virement a été refusé et clos.',
  'This transfer failed. Ask the sender to reissue it.':
    'Ce virement a échoué. Demandez à l’expéditeur de le réémettre.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Ce virement a été verrouillé après trop d’essais incorrects. Demandez à l’expéditeur de le déverrouiller.',
  'Every share of this red packet has been opened.':
    'Toutes les parts de cette enveloppe cadeau ont été ouvertes.',
  'Enter the code the sender gave you.': 'Saisissez le code que l’expéditeur vous a donné.',
  'That code is not correct.': 'Ce code n’est pas correct.',
  'Enter the claim code the sender gave you.':
    'Saisissez le code d’encaissement que l’expéditeur vous a donné.',
  'Could not claim. Please try again.': 'Encaissement impossible. Réessayez.',
  'Could not claim. Check your connection and try again.':
    'Encaissement impossible. Vérifiez votre connexion et réessayez.',
  'That share was taken - trying the next one.':
    'Cette part est déjà prise : essai de la suivante.',
  'That share is cooling down - trying the next one.':
    'Cette part est en pause : essai de la suivante.',
  'Could not reach the transfer page. Check your connection.':
    'Impossible de joindre la page du virement. Vérifiez votre connexion.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Ce code d’encaissement n’était pas correct. Vérifiez-le avec l’expéditeur et réessayez.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'Le code d’encaissement n’a pas pu être enregistré sur ce téléphone : rien n’a été envoyé.',
  'This transfer has no claim code, so it needs your approval.':
    'Ce virement n’a pas de code d’encaissement : il lui faut votre accord.',
  'Over your daily auto-release cap.':
    'Au-dessus de votre plafond quotidien de déblocage automatique.',
  'Over your tap threshold.': 'Au-dessus du montant à valider à la main.',
  'Auto-release is off.': 'Le déblocage automatique est désactivé.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Pas de cours en direct pour cet actif : confirmez le montant avant de le débloquer.',
  '{amount} to {email}': '{amount} pour {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Demandez au destinataire si cette adresse est bien la sienne : cela n’a pas été vérifié.',
  'Release now': 'Débloquer maintenant',
  'New vIrer': 'Nouveau vIrer',
  'Some transfers need your approval to release.':
    'Certains virements attendent votre accord pour être débloqués.',
  'No eSends yet.': 'Aucun e-virement pour l’instant.',
  'Send funds to any email address; the recipient claims from a link.':
    'Envoyez des fonds à n’importe quelle adresse e-mail ; le destinataire les encaisse par un lien.',
  'Awaiting claim': 'À encaisser',
  'Awaiting release': 'À débloquer',
  Delivered: 'Versé',
  'Needs top-up': 'À approvisionner',
  'Wrong code': 'Code incorrect',
  Failed: 'Échoué',
  Expired: 'Expiré',
  Cancelled: 'Annulé',
  Declined: 'Refusé',
  Locked: 'Verrouillé',
  'Send to another email': 'Envoyer à un autre e-mail',
  'Resend email': 'Renvoyer l’e-mail',
  'Expires {date}': 'Expire le {date}',
  'Claim code: {code}': 'Code d’encaissement : {code}',
  'Only the phone that made this transfer can release it.':
    'Seul le téléphone qui a créé ce virement peut le débloquer.',
  'Auto-release': 'Déblocage automatique',
  'Toggle auto-release': 'Activer ou désactiver le déblocage automatique',
  'ON - coded transfers sign automatically':
    'ACTIVÉ – les virements avec code sont signés automatiquement',
  'OFF - every release needs a tap': 'DÉSACTIVÉ – chaque déblocage demande une validation',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Plafond quotidien : ${cap}. Les virements sans code et tout ce qui dépasse le plafond demandent toujours une validation.',
  Receiving: 'Réception',
  'Can senders see my saved wallet?':
    'Les expéditeurs peuvent-ils voir mon portefeuille enregistré ?',
  'ON - senders can send straight to my saved wallet':
    'ACTIVÉ – les expéditeurs peuvent envoyer directement à mon portefeuille enregistré',
  'OFF - senders always use a claim link':
    'DÉSACTIVÉ – les expéditeurs passent toujours par un lien d’encaissement',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'Les expéditeurs voient le portefeuille enregistré dans votre Dadr Ovadodi quand ils envoient à votre e-mail. Vos clés ne quittent jamais cette app.',
  'Could not build the release.': 'Impossible de préparer le déblocage.',
  'Transfer released.': 'Virement débloqué.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Un encaissement a été refusé : le code ne correspondait pas. Le destinataire peut réessayer.',
  'Could not release a transfer: {error}': 'Impossible de débloquer un virement : {error}',
  '{count} transfer(s) released automatically.': 'Virements débloqués automatiquement : {count}.',
  'Something went wrong': 'Un problème est survenu',
  '{amount} · to {email}': '{amount} · pour {email}',
  'Reissuing...': 'Réémission…',
  'Just a moment...': 'Un instant…',
  'Setting up the transfer and emailing your recipient.':
    'Préparation du virement et de l’e-mail à votre destinataire.',
  'Could not reissue: {error}': 'Impossible de réémettre : {error}',
  'Send this vIrer to another email': 'Envoyer ce vIrer à un autre e-mail',
  'New recipient email': 'E-mail du nouveau destinataire',
  'The old link and code stop working. Share the new code with the new recipient.':
    'L’ancien lien et l’ancien code ne fonctionnent plus. Donnez le nouveau code au nouveau destinataire.',
  'vIrer sent': 'vIrer envoyé',
  'Not sent - wallet balance was too low': 'Non envoyé : le solde du portefeuille était trop bas',
  Ready: 'Prêt',
  'Nothing was sent.': 'Rien n’a été envoyé.',
  'Back to eSends': 'Retour aux e-virements',
  'Creating your vIrer': 'Création de votre vIrer',
  'Review the transfer in the sheet': 'Vérifiez le virement dans le volet',
  'Your wallet is signing the send to the chosen wallet.':
    'Votre portefeuille signe l’envoi au portefeuille choisi.',
  'From {address}': 'De {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Rien ne quitte votre portefeuille tant que le destinataire n’a pas demandé l’encaissement et que cette app n’a pas débloqué le virement.',
  'Recipient email': 'E-mail du destinataire',
  Asset: 'Actif',
  'Security code (optional)': 'Code de sécurité (facultatif)',
  '4-8 digit PIN or passphrase': 'PIN de 4-8 chiffres ou phrase secrète',
  'Memo (optional)': 'Mémo (facultatif)',
  'A note for the recipient': 'Un mot pour le destinataire',
  'Checking recipient...': 'Vérification du destinataire…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Le destinataire reçoit toujours le montant entier. Les frais s’appliquent quand un virement est versé.',
  'Choose how to send': 'Choisissez comment envoyer',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} a des portefeuilles enregistrés. Envoyez directement, ou envoyez un lien d’encaissement qui s’ouvre partout.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Ce destinataire n’est pas encore sur Reviv. Il encaissera par un lien reçu par e-mail.',
  'Send as a claim link instead': 'Envoyer plutôt un lien d’encaissement',
  'Or enter an address directly': 'Ou saisissez directement une adresse',
  'Enter a valid 0x address.': 'Saisissez une adresse 0x valide.',
  'Send directly to this address': 'Envoyer directement à cette adresse',
  'Invalid amount': 'Montant non valide',
  'This transfer was paid already.': 'Ce virement a déjà été payé.',
  '1 hour': '1 heure',
  '24 hours': '24 heures',
  '7 days': '7 jours',
  '30 days': '30 jours',
  'Expires in': 'Expire dans',
  'This transfer is being paid. Try again in a moment.':
    'Ce virement est en cours de paiement. Réessayez dans un moment.',
  'New red packet': 'Nouvelle enveloppe cadeau',
  Greeting: 'Message',
  'Best wishes!': 'Meilleurs vœux !',
  '{n} shares hold at most {amount}.': '{n} parts contiennent au plus {amount}.',
  'Shares (lucky draw)': 'Parts (tirage au sort)',
  '{n} surprise shares': '{n} parts surprises',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'Le montant est réparti en {n} parts surprises. Les premiers à ouvrir en reçoivent une au hasard.',
  'Your transfer is ready': 'Votre virement est prêt',
  'Your red packet is ready': 'Votre enveloppe cadeau est prête',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Chaque part est un montant surprise à part dans l’enveloppe. Rien ne quitte votre portefeuille avant que quelqu’un n’en ouvre une.',
  'Send in chat': 'Envoyer dans le chat',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'Le code de votre enveloppe cadeau est {code}. Ouvrez le lien pour encaisser : {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Toute personne ayant ce lien et ce code peut l’encaisser. D’ici là, rien ne quitte votre portefeuille.',
  'Gold packet claim QR': 'QR d’encaissement de l’enveloppe cadeau',
  'Creating your red packet': 'Création de votre enveloppe cadeau',
  'Setting up the gift link.': 'Préparation du lien cadeau.',
  'Could not create the red packet.': 'Impossible de créer l’enveloppe cadeau.',
  'Creating share {i} of {n}...': 'Création de la part {i} sur {n}…',
  'Share {i} of {n} could not be created.': 'La part {i} sur {n} n’a pas pu être créée.',
  'The {done} created shares are safe in your vIrer list.':
    'Les parts déjà créées ({done}) sont en sécurité dans votre liste vIrer.',
  'share count out of range': 'nombre de parts hors limites',
  'amount too small to split': 'montant trop petit pour être réparti',
  'amount too large for the per-share cap': 'montant trop grand pour le plafond par part',
  'rng produced too few bytes': 'le générateur aléatoire a produit trop peu d’octets',
  'split lost dust': 'un reste s’est perdu dans la répartition',
  'Transfer sent.': 'Virement envoyé.',
  'Gold packet sent.': 'Enveloppe cadeau envoyée.',
  "This device's biometric can't seal a wallet":
    'La biométrie de cet appareil ne peut pas sceller un portefeuille',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Cet appareil n’a pas de biométrie que l’app puisse utiliser. Un bouton la remplace : n’importe qui peut appuyer dessus, il ne protège donc rien.',
  'Turn on the stand-in biometric?': 'Activer la biométrie de remplacement ?',
  'Dot {number}': 'Point {number}',
  'Your node can’t be reached at this address.': 'Votre nœud est injoignable à cette adresse.',
  'Whoever answers there doesn’t have this certificate.':
    'Le serveur qui répond à cette adresse n’a pas ce certificat.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'Le nœud a son propre certificat : collez aussi le fichier tls.cert.',
  'Your node didn’t answer in time.': 'Votre nœud n’a pas répondu à temps.',
  'A message may be waiting for you.': 'Un message vous attend peut-être.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Trop de tentatives échouées. Le portefeuille de cet appareil a été effacé. Redémarrez l’app et restaurez avec votre phrase de 12 mots.',
  'Cannot sign: {error}': 'Signature impossible : {error}',
  'Wallet session has ended': 'La session du portefeuille est terminée',
  'The wallet core has stopped, and the wallet session with it':
    'Le cœur du portefeuille s’est arrêté, et la session du portefeuille avec lui',
  'No PIN is set': 'Aucun PIN n’est défini',
  'No pattern is set': 'Aucun schéma n’est défini',
  'Seal your wallet behind your biometric': 'Scellez votre portefeuille avec votre biométrie',
  'Set a PIN first': 'Définissez d’abord un PIN',
  'Set a pattern first': 'Définissez d’abord un schéma',
  'Wallet session has ended. Unlock again to change the lock.':
    'La session du portefeuille est terminée. Déverrouillez à nouveau pour changer le verrouillage.',
  'No biometric is enrolled on this device': 'Aucune biométrie n’est enregistrée sur cet appareil',
  'A PIN has 6 to 8 digits': 'Un PIN a de 6 à 8 chiffres',
  'A pattern joins 4 to 9 different dots': 'Un schéma relie de 4 à 9 points différents',
  'Cancelled by the user': 'Annulé par l’utilisateur',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'La clé protégée par la biométrie ne répond pas. Elle a peut-être été invalidée.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Cet appareil n’a plus de biométrie. Réactivez-la pour ouvrir le portefeuille.',
  'No wallet is stored on this device': 'Aucun portefeuille n’est enregistré sur cet appareil',
  'Invalid recovery phrase': 'Phrase de récupération non valide',
  'These words are not a recovery phrase. Check each word and their order.':
    'Ces mots ne forment pas une phrase de récupération. Vérifiez chaque mot et leur ordre.',
  'Word {places} is not on the list of recovery words.':
    'Le mot {places} ne figure pas dans la liste des mots de récupération.',
  'Words {places} are not on the list of recovery words.':
    'Les mots {places} ne figurent pas dans la liste des mots de récupération.',
  'Open the wallet first: it has no open session':
    'Ouvrez d’abord le portefeuille : il n’a pas de session ouverte',
  'The stored wallet key was invalidated and can no longer be read':
    'La clé du portefeuille enregistrée a été invalidée et ne peut plus être lue',
  'A wallet is already stored on this device':
    'Un portefeuille est déjà enregistré sur cet appareil',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Un portefeuille verrouillé est enregistré ici. Redémarrez l’app et déverrouillez-le.',
  'No wallet has been opened on this device yet':
    'Aucun portefeuille n’a encore été ouvert sur cet appareil',
  'Signed in as {email}': 'Connecté avec {email}',
  'Login to Dadr Ovadodi': 'Se connecter à Dadr Ovadodi',
  'Open Profile': 'Ouvrir le profil',
  'Open your profile': 'Ouvrir votre profil',
  'Lock wallet': 'Verrouiller le portefeuille',
  Logout: 'Se déconnecter',
  'Logout of your Dadr Ovadodi': 'Se déconnecter de votre Dadr Ovadodi',
  'Dadr Ovadodi · logs you in across Reviv apps':
    'Dadr Ovadodi · vous connecte à toutes les apps Reviv',
  Advanced: 'Avancé',
  'Advanced Mode': 'Mode avancé',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Modules en avant-première et apps Reviv non mises en avant. Rien ne change pour votre portefeuille.',
  'Show unfeatured apps': 'Afficher les apps non mises en avant',
  'Gift links anyone can claim from chat or a QR code.':
    'Des liens cadeaux que chacun peut encaisser depuis le chat ou un code QR.',
  'Turned on - tap the row to open.': 'Activé : touchez la ligne pour ouvrir.',
  Light: 'Clair',
  Dark: 'Sombre',
  System: 'Système',
  'System theme': 'Thème',
  'Theme mode': 'Mode du thème',
  'App language': 'Langue de l’app',
  'Display currency': 'Devise d’affichage',
  Diagnostics: 'Diagnostic',
  'Copy diagnostics': 'Copier le diagnostic',
  Clear: 'Effacer',
  'Clear diagnostics': 'Effacer le diagnostic',
  Close: 'Fermer',
  'Close diagnostics': 'Fermer le diagnostic',
  'no entries': 'aucune entrée',
  'Diagnostics copied': 'Diagnostic copié',
  'Not signed in': 'Non connecté',
  'Your distributed identity - keys on this device.':
    'Votre identité distribuée : ses clés sont sur cet appareil.',
  'Contacts and read state sync privately across your devices.':
    'Vos contacts et l’état de lecture se synchronisent en privé entre vos appareils.',
  'Add a device': 'Ajouter un appareil',
  'Offline and relaying': 'Hors ligne et relais',
  'Security settings': 'Réglages de sécurité',
  'Point at the code on your new device': 'Visez le code sur votre nouvel appareil',
  'Move your identity to a new device. Nothing goes through any server.':
    'Transférez votre identité sur un nouvel appareil. Rien ne passe par un serveur.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Continuez seulement si votre nouvel appareil affiche la même clé. Quiconque détient cet appareil reçoit votre phrase de récupération et contrôle vos fonds.',
  'New device key': 'Clé du nouvel appareil',
  'Add this device': 'Ajouter cet appareil',
  'Show this code only to your new device.': 'Ne montrez ce code qu’à votre nouvel appareil.',
  'Both devices show this code:': 'Les deux appareils affichent ce code :',
  'Could not read your recovery phrase. Unlock and try again.':
    'Impossible de lire votre phrase de récupération. Déverrouillez et réessayez.',
  'Network Check': 'Test du réseau',
  'Close network check': 'Fermer le test du réseau',
  'Checking providers… {done}/{total}': 'Vérification des fournisseurs… {done}/{total}',
  '{ok} of {total} providers OK': 'Fournisseurs OK : {ok} sur {total}',
  working: 'fonctionne',
  failed: 'échec',
  checking: 'vérification',
  '{symbol} on {chain}, {state}': '{symbol} sur {chain}, {state}',
  'Check balance providers': 'Vérifier les fournisseurs de soldes',
  'Fresh address for every payment': 'Nouvelle adresse à chaque paiement',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Partagez votre clé publique pour que Pay crée de nouvelles adresses de réception pour vos paiements. Elle ne permet jamais de déplacer des fonds, et chaque adresse est vérifiée sur cet appareil.',
  'Unlock your wallet to share public keys.':
    'Déverrouillez votre portefeuille pour partager des clés publiques.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'L’argent qui arrive à une nouvelle adresse n’apparaît pas dans le solde de cette app et ne peut pas être envoyé d’ici. Il peut l’être depuis un autre portefeuille restauré avec votre phrase de récupération.',
  '{symbol} derived receiving': 'Réception {symbol} par adresses dérivées',
  'Share Public Keys': 'Partager les clés publiques',
  Sync: 'Synchroniser',
  'Sync addresses': 'Synchroniser les adresses',
  'Turn Off': 'Désactiver',
  'Turn off derived receiving': 'Désactiver la réception par adresses dérivées',
  'address #{index}': 'adresse n° {index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Adresses masquées, car non vérifiées sur cet appareil : {count}.',
  '{count} Wallets Live': 'Portefeuilles actifs : {count}',
  'Pushed to Pay': 'Liés à Pay',
  'Re-push': 'Relier',
  'Re-push all wallets to Pay': 'Lier à nouveau tous les portefeuilles à Pay',
  'Unpush all wallets from Pay': 'Délier tous les portefeuilles de Pay',
  'Unpush all': 'Tout délier',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Vos portefeuilles sont actifs dans les réglages de Pay, sous Adresses. L’adresse Ethereum vaut pour tous les réseaux EVM.',
  'Pay account': 'Compte Pay',
  'See recent payments': 'Voir les paiements récents',
  'recent activity': 'activité récente',
  'send by email': 'envoi par e-mail',
  'Top up credit': 'Recharger le crédit',
  'Connecting to Pay...': 'Connexion à Pay…',
  Derived: 'Dérivé',
  Pushed: 'Lié',
  'Not pushed': 'Non lié',
  'Address copied': 'Adresse copiée',
  '{symbol} address, tap to copy': 'Adresse {symbol}, toucher pour copier',
  'Unpush {symbol} from Pay': 'Délier {symbol} de Pay',
  'Push {symbol} to Pay': 'Lier {symbol} à Pay',
  'Message notifications': 'Notifications de messages',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Sans contenu : Google apprend seulement qu’un message vous attend peut-être, jamais de qui ni sur quoi. La désactivation retire aussitôt cet appareil.',
  'Confirm with 2FA': 'Confirmez avec la 2FA',
  'Cancel two-factor confirmation': 'Annuler la confirmation à deux facteurs',
  'Wallets on Pay': 'Portefeuilles sur Pay',
  'Pay session expired - push status may be stale.':
    'Session Pay expirée : l’état affiché n’est peut-être plus à jour.',
  'Push Wallets to Pay': 'Lier les portefeuilles à Pay',
  'Add a coin or token': 'Ajouter une crypto ou un jeton',
  'Watch-Only Import': 'Suivre une adresse',
  'Custom Token (ERC-20)': 'Jeton personnalisé (ERC-20)',
  'Close {title} sheet': 'Fermer : {title}',
  Loading: 'Chargement',
  '{wallet}, pencil renames': '{wallet}, le crayon renomme',
  WATCH: 'SUIVI',
  'Rename wallet': 'Renommer le portefeuille',
  Wallets: 'Portefeuilles',
  'The network is slow to answer. New balances show as they arrive.':
    'Le réseau tarde à répondre. Les nouveaux soldes s’affichent dès qu’ils arrivent.',
  Received: 'Reçu',
  Time: 'Date',
  'Tx hash': 'Hash',
  'Token contract': 'Contrat du jeton',
  'Recent sends, receives and trades': 'Envois, réceptions et échanges récents',
  'Loading activity…': 'Chargement de l’activité…',
  'History for {count} chain could not load.':
    'L’historique de {count} réseau n’a pas pu être chargé.',
  'History for {count} chains could not load.':
    'L’historique de {count} réseaux n’a pas pu être chargé.',
  'Refresh activity': 'Actualiser l’activité',
  'Activity unavailable': 'Activité indisponible',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Aucun explorateur de blocs n’est joignable. Vérifiez votre connexion et actualisez.',
  'No activity yet': 'Aucune activité pour l’instant',
  'Your sends, swaps, and receives will show up here.':
    'Vos envois, échanges et réceptions apparaîtront ici.',
  'Contract call: {method}': 'Appel de contrat : {method}',
  'native transfer': 'transfert natif',
  'contract call': 'appel de contrat',
  'Sent {symbol}': '{symbol} envoyé',
  'Received {symbol}': '{symbol} reçu',
  'Token transfer': 'Transfert de jetons',
  'Token approval': 'Approbation de jetons',
  'Wrap / Unwrap': 'Wrap / Unwrap',
  'Close sheet': 'Fermer le volet',
  '{symbol} on which chains?': '{symbol} sur quels réseaux ?',
  'Add 1 chain': 'Ajouter 1 réseau',
  'Add {count} chains': 'Ajouter {count} réseaux',
  'Paste an address': 'Collez une adresse',
  'coin (e.g. bitcoin)': 'crypto (ex. bitcoin)',
  Add: 'Ajouter',
  '1 wallet - single wallet per seed': '1 portefeuille – un seul par phrase',
  'Receive + phrase reveal in-app': 'Réception et phrase visibles dans l’app',
  'Token on {chain}': 'Jeton sur {chain}',
  Mainnet: 'Réseau principal',
  '{count} wallet - adds another': '{count} portefeuille – en ajoute un',
  '{count} wallets - adds another': '{count} portefeuilles – en ajoute un',
  'Could not derive that wallet': 'Impossible de dériver ce portefeuille',
  'Monero is single-wallet: one address per seed.':
    'Monero n’a qu’un portefeuille : une seule adresse par phrase.',
  'Could not derive a new address for that wallet':
    'Impossible de dériver une nouvelle adresse pour ce portefeuille',
  'Could not load activity': 'Impossible de charger l’activité',
  'No {symbol} activity yet.': 'Aucune activité {symbol} pour l’instant.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    'Recevoir, envoyer, acheter, vendre, échanger ou transférer par pont : {symbol}',
  'This coin is not available on this device.':
    'Cette crypto n’est pas disponible sur cet appareil.',
  "Last known balance. It won't update until your connection is live again.":
    'Dernier solde connu. Il ne sera mis à jour qu’une fois votre connexion rétablie.',
  pending: 'en attente',
  'block {number}': 'bloc {number}',
  'Wallet label': 'Nom du portefeuille',
  'Add label': 'Ajouter un nom',
  'Wallet label {label}. Tap to edit.': 'Nom du portefeuille : {label}. Toucher pour modifier.',
  'Add a wallet label': 'Ajouter un nom au portefeuille',
  Label: 'Nom',
  'Previous wallet': 'Portefeuille précédent',
  'Shrink QR code': 'Réduire le code QR',
  'Enlarge QR code': 'Agrandir le code QR',
  'QR code of your {symbol} receive address including requested amount':
    'Code QR de votre adresse de réception {symbol}, avec le montant demandé',
  'QR code of your {symbol} receive address': 'Code QR de votre adresse de réception {symbol}',
  'Next wallet': 'Portefeuille suivant',
  'Tap to shrink': 'Toucher pour réduire',
  'Tap to enlarge': 'Toucher pour agrandir',
  'Receive address {address}. Tap to copy.': 'Adresse de réception {address}. Toucher pour copier.',
  'Request an amount ({symbol})': 'Demander un montant ({symbol})',
  'Requested {symbol} amount': 'Montant demandé en {symbol}',
  'Current wallet {name}. Tap to switch.': 'Portefeuille actuel : {name}. Toucher pour changer.',
  'Current wallet': 'Portefeuille actuel',
  'Choose a wallet': 'Choisir un portefeuille',
  '{count} addresses': '{count} adresses',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Réception seule. Pour dépenser, il faut le portefeuille par défaut de cette crypto (ou un portefeuille dérivé avec sa propre clé).',
  '{symbol} on {chain}': '{symbol} sur {chain}',
  'Hide {symbol}': 'Masquer {symbol}',
  'Detected tokens': 'Jetons détectés',
  'Hidden tokens': 'Jetons masqués',
  unavailable: 'indisponible',
  'Show {symbol} again': 'Afficher à nouveau {symbol}',
  'Cold wallet - balance unknown': 'Portefeuille hors ligne – solde inconnu',
  'That is far more than this network costs. Enter at most {most}.':
    'C’est bien plus que les frais de ce réseau. Saisissez au maximum {most}.',
  'Enter a valid fee.': 'Saisissez des frais valides.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Ce portefeuille n’a jamais été en ligne. Vous pouvez quand même signer un paiement hors ligne ; le téléphone qui le diffuse vérifie le solde et les frais sur le réseau.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Les envois de jetons demandent aussi des {symbol} pour les frais de réseau. Assurez-vous que ce portefeuille en contient.',
  'Max fee per gas (gwei)': 'Frais max par gas (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Nombre de transactions : 0 (portefeuille créé sur cet appareil).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Ce portefeuille a été restauré ou ajouté : hors ligne, ses envois passés sont inconnus. S’il a déjà envoyé, saisissez son nombre de transactions d’après un explorateur de blocs.',
  'Transaction count': 'Nombre de transactions',
  'Enter a valid transaction count.': 'Saisissez un nombre de transactions valide.',
  'Signed for handoff': 'Signé, prêt à transmettre',
  'This phone will also send it when back online.':
    'Ce téléphone l’enverra aussi une fois de nouveau en ligne.',
  'Signed transaction QR': 'QR de la transaction signée',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'N’importe quel téléphone peut scanner ce code. Il ouvre une page qui achemine le paiement, sans aucune app.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'La personne qui scanne ce code peut lire le paiement, mais ne peut que l’acheminer.',
  'Transaction {id}': 'Transaction {id}',
  'Valid for another day.': 'Valable encore un jour.',
  '{n} days': '{n} jours',
  'Valid for another hour.': 'Valable encore une heure.',
  '{n} hours': '{n} heures',
  'Valid for another minute.': 'Valable encore une minute.',
  '{n} minutes': '{n} minutes',
  'This payment has expired.': 'Ce paiement a expiré.',
  'Valid for another {time}.': 'Valable encore {time}.',
  '{n} seconds': '{n} secondes',
  'Account sequence': 'Séquence du compte',
  'Enter a valid sequence number.': 'Saisissez un numéro de séquence valide.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Un portefeuille jamais mis en ligne ne peut pas connaître son nombre de transactions. Lisez la séquence sur un explorateur XRP et saisissez-la. Le paiement n’expire pas.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Un portefeuille jamais mis en ligne ne peut pas connaître sa séquence. Lisez le numéro de séquence sur un explorateur Stellar et saisissez-le. Le paiement n’expire pas.',
  'Each slot holds {amount} SOL.': 'Chaque emplacement contient {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Un emplacement est un petit compte qui contient un envoi prépayé. Chaque envoi hors ligne en utilise un. Les SOL sont récupérables.',
  'Preparing...': 'Préparation…',
  'Offline slots: {ready} of {total} ready.':
    'Emplacements hors ligne prêts : {ready} sur {total}.',
  'One slot ready.': 'Un emplacement prêt.',
  '{count} slots ready.': '{count} emplacements prêts.',
  'Unspent outputs unknown': 'Sorties non dépensées inconnues',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Collez les sorties non dépensées, une par ligne, sous la forme txid:vout:amount en {symbol}. Lisez-les sur un explorateur de blocs, depuis un autre téléphone.',
  'Fee rate (per virtual byte)': 'Taux de frais (par octet virtuel)',
  'Unspent outputs': 'Sorties non dépensées',
  '{count} outputs, {total} {symbol} total.': 'Sorties : {count}, total : {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Sans elles, le paiement ne peut qu’être mis en attente jusqu’à ce que vous soyez de nouveau en ligne.',
  'Line {n}: this output is listed twice.': 'Ligne {n} : cette sortie figure deux fois.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Cela fait plus de 32 sorties. Collez-en moins à la fois.',
  'Enter at least one line as txid:vout:amount.':
    'Saisissez au moins une ligne sous la forme txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Ligne {n} : saisissez chaque ligne sous la forme txid:vout:amount.',
  'Line {n}: the output id must be 64 hex characters.':
    'Ligne {n} : l’identifiant de la sortie doit avoir 64 caractères hexadécimaux.',
  'Line {n}: the output number must be a whole number.':
    'Ligne {n} : le numéro de la sortie doit être un nombre entier.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Ligne {n} : saisissez le montant tel que l’explorateur l’affiche.',
  'Line {n}: the amount must be greater than 0.': 'Ligne {n} : le montant doit être supérieur à 0.',
  'Line {n}: that output is too large for one manual entry.':
    'Ligne {n} : cette sortie est trop grande pour une seule saisie manuelle.',
  'Enter a valid fee rate.': 'Saisissez un taux de frais valide.',
  'The fee rate can be {most} at most.': 'Le taux de frais peut être de {most} au maximum.',
  'Add a wallet': 'Ajouter un portefeuille',
  'Add wallet': 'Ajouter un portefeuille',
  'Choose a coin or token, label it if you like':
    'Choisissez une crypto ou un jeton, nommez-le si vous voulez',
  'Could not load {count} wallet. Check your connection.':
    '{count} portefeuille n’a pas pu être chargé. Vérifiez votre connexion.',
  'Could not load {count} wallets. Check your connection.':
    '{count} portefeuilles n’ont pas pu être chargés. Vérifiez votre connexion.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} portefeuille affiche le dernier solde connu de cet appareil. Il ne sera mis à jour qu’une fois votre connexion rétablie.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} portefeuilles affichent le dernier solde connu de cet appareil. Ils ne seront mis à jour qu’une fois votre connexion rétablie.',
  'Not in the total, as no price came: {coins}': 'Hors du total, faute de cours : {coins}',
  'Label (e.g. Cold storage)': 'Nom (ex. Épargne)',
  'Save label': 'Enregistrer le nom',
  'Remove from app (also unlinks from {host})': 'Retirer de l’app (et de {host})',
  'Remove from app': 'Retirer de l’app',
  'The address stays valid on-chain.': 'L’adresse reste valide sur la blockchain.',
  'last known': 'dernier connu',
  'Total balance unavailable': 'Solde total indisponible',
  'Total balance loading': 'Chargement du solde total',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Solde total {amount} {currency}, soit {value} pour tous les actifs, dernier solde connu hors ligne',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Solde total {amount} {currency}, soit {value} pour tous les actifs',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Vos portefeuilles sont encore en cours de lecture. S’ils n’apparaissent pas, verrouillez l’app, puis déverrouillez-la.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    'Portefeuille {symbol}, {count}, toucher pour ouvrir, appui long pour choisir un portefeuille',
  '{title} wallet, {address}, tap to open, long-press to manage':
    'Portefeuille {title}, {address}, toucher pour ouvrir, appui long pour gérer',
  'Unknown collection': 'Collection inconnue',
  'Token ID {id}': 'ID du jeton {id}',
  Trait: 'Attribut',
  'View on explorer': 'Voir sur l’explorateur',
  'Hide this NFT': 'Masquer ce NFT',
  'No NFTs found for this wallet.': 'Aucun NFT trouvé pour ce portefeuille.',
  'Open NFT gallery': 'Ouvrir la galerie de NFT',
  '{count} NFTs, open gallery': '{count} NFT, ouvrir la galerie',
  'Scanning chains…': 'Recherche sur les réseaux…',
  'No NFTs yet': 'Aucun NFT pour l’instant',
  'NFT {name}, long-press to hide': 'NFT {name}, appui long pour masquer',
  'Copy address': 'Copier l’adresse',
  'Copy receive address': 'Copier l’adresse de réception',
  Share: 'Partager',
  'Share receive address': 'Partager l’adresse de réception',
  'Receive address {address}. Tap to shorten.':
    'Adresse de réception {address}. Toucher pour abréger.',
  'Receive address {address}. Tap to show the full address.':
    'Adresse de réception {address}. Toucher pour l’afficher en entier.',
  '(no address)': '(pas d’adresse)',
  'tap to shorten': 'toucher pour abréger',
  'tap for the full address': 'toucher pour l’adresse complète',
  'Request a specific amount': 'Demander un montant précis',
  'Request an amount': 'Demander un montant',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Valider',
  'Set requested amount': 'Valider le montant demandé',
  'View receive address for {symbol} on the block explorer':
    'Voir l’adresse de réception {symbol} sur l’explorateur de blocs',
  'Receive {symbol}': 'Recevoir des {symbol}',
  'One address for every EVM chain': 'Une seule adresse pour tous les réseaux EVM',
  'Deliver a payment for someone': 'Acheminer un paiement pour quelqu’un',
  'Deliver a payment': 'Acheminer un paiement',
  'Asks for {amount} {symbol}': 'Demande {amount} {symbol}',
  'Clear requested amount': 'Effacer le montant demandé',
  'Transaction {hash}': 'Transaction {hash}',
  'Search coins...': 'Rechercher une crypto…',
  'Cancel search': 'Annuler la recherche',
  'No coins found.': 'Aucune crypto trouvée.',
  'Review send': 'Vérifier l’envoi',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Vous vérifierez la transaction décodée avant qu’elle soit signée et diffusée.',
  'To address': 'Adresse du destinataire',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth ou FIO nom@domaine',
  'Scan recipient QR code': 'Scanner le code QR du destinataire',
  'Select asset, current {symbol}': 'Choisir l’actif, actuellement {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Un paiement antérieur de ce portefeuille attend que les frais de réseau baissent, et celui-ci attendrait derrière lui. Envoyez d’abord le premier avec des frais plus élevés : vous le trouverez parmi les envois en attente.',
  'Send with a higher fee': 'Envoyer avec des frais plus élevés',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'Le prix n’est plus à jour. Vous pouvez l’annuler contre des frais de réseau, sauf si le réseau l’accepte avant.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Vous pouvez aussi l’envoyer maintenant avec des frais plus élevés. Le réseau n’accepte qu’un seul des deux.',
  'Enter a valid {name} address.': 'Saisissez une adresse {name} valide.',
  'Solana base58 address': 'Adresse Solana en base58',
  Signature: 'Signature',
  'This code asks for a payment on a network that the app does not know.':
    'Ce code demande un paiement sur un réseau que l’app ne connaît pas.',
  'Photo attached': 'Photo jointe',
  'Uploading...': 'Envoi…',
  'No notes with this tag yet.': 'Aucune publication avec ce tag pour l’instant.',
  Repost: 'Republier',
  'Show this thread': 'Afficher ce fil',
  reposted: 'a republié',
  'Claim your name': 'Réservez votre pseudo',
  'Say something on the square': 'Dites quelque chose sur la Place',
  Post: 'Publier',
  'The square is quiet.': 'La Place est calme.',
  'No followed notes yet': 'Aucune publication suivie pour l’instant',
  'Follow people and their public notes land here.':
    'Suivez des gens : leurs publications arriveront ici.',
  Following: 'Suivi',
  'No notifications yet': 'Aucune notification pour l’instant',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Les mentions, réponses, réactions, abonnements et nouveaux messages arrivent ici.',
  'zapped you': 'vous a envoyé un zap',
  'mentioned you': 'a parlé de vous',
  'replied to your note': 'a répondu à votre publication',
  'reacted to your note': 'a réagi à votre publication',
  'reposted your note': 'a republié votre publication',
  'zapped your note': 'a envoyé un zap pour votre publication',
  'followed you': 'vous suit',
  '{amount} sats': '{amount} sats',
  'messaged you': 'vous a écrit',
  'No notes from them yet.': 'Aucune publication de cette personne pour l’instant.',
  'Notes you have not seen yet do not show here.':
    'Les publications que vous n’avez pas encore vues n’apparaissent pas ici.',
  'Copy public key': 'Copier la clé publique',
  'Edit lightning address': 'Modifier l’adresse Lightning',
  'View notes': 'Voir les publications',
  Unfollow: 'Ne plus suivre',
  Follow: 'Suivre',
  'Lightning address saved.': 'Adresse Lightning enregistrée.',
  'Lightning address removed.': 'Adresse Lightning supprimée.',
  'Lightning address': 'Adresse Lightning',
  'Could not upload that photo.': 'Impossible d’envoyer cette photo.',
  'Queued - it sends when the relay connects.':
    'En attente : elle partira dès que le relais sera connecté.',
  'Open the square once first, then try again.':
    'Ouvrez d’abord la Place une fois, puis réessayez.',
  'The square is off - enable it in the menu.':
    'La Place est désactivée : activez-la dans le menu.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'Les publications de tout le monde sur {host} arrivent ici. Tirez pour actualiser.',
  'Note deleted.': 'Publication supprimée.',
  'Delete note': 'Supprimer la publication',
  'Tap again to delete': 'Toucher encore pour supprimer',
  Thread: 'Fil',
  Replies: 'Réponses',
  'Loading the thread...': 'Chargement du fil…',
  'No replies yet. Start the conversation.': 'Pas encore de réponse. Lancez la conversation.',
  'Replying to {name}': 'Réponse à {name}',
  'Reply...': 'Répondre…',
  'Handle claimed: {handle}': 'Pseudo réservé : {handle}',
  Handle: 'Pseudo',
  'Claim handle': 'Réserver ce pseudo',
  'Skip for now': 'Passer pour l’instant',
  'Follow a few accounts to seed your feed:': 'Suivez quelques comptes pour lancer votre fil :',
  'Display name': 'Nom affiché',
  'Lightning address (optional)': 'Adresse Lightning (facultatif)',
  'Your handle is your identity on the square: handle@{domain}':
    'Votre pseudo est votre identité sur la Place : pseudo@{domain}',
  'That handle is taken.': 'Ce pseudo est déjà pris.',
  'You already picked a handle.': 'Vous avez déjà choisi un pseudo.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'Un pseudo compte 3-16 caractères : des minuscules et des chiffres.',
  'Login first, then try again.': 'Connectez-vous d’abord, puis réessayez.',
  'Open Private chat once first, then try again.':
    'Ouvrez d’abord le chat privé une fois, puis réessayez.',
  'Could not claim that handle.': 'Impossible de réserver ce pseudo.',
  '0x contract address': 'Adresse de contrat 0x',
  'Custom token contract address': 'Adresse de contrat du jeton personnalisé',
  '{count} decimals': '{count} décimales',
  Check: 'Vérifier',
  'Search {title}': 'Rechercher : {title}',
  'Add custom token': 'Ajouter un jeton personnalisé',
  'Select asset': 'Choisir un actif',
  Stablecoins: 'Stablecoins',
  'Tokenized Assets': 'Actifs tokenisés',
  'TOTAL BALANCE': 'SOLDE TOTAL',
  'Balances could not load': 'Les soldes n’ont pas pu être chargés',
  'Prices in {currency} could not load': 'Les cours en {currency} n’ont pas pu être chargés',
  '{currency} value of all assets · last known (offline)':
    'Valeur de tous les actifs en {currency} · dernière connue (hors ligne)',
  '{currency} value of all assets': 'Valeur de tous les actifs en {currency}',
  '{chain} chain': 'Réseau {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, indisponible',
  'last known balance {balance}, offline': 'dernier solde connu {balance}, hors ligne',
  'balance {balance}': 'solde {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Bientôt disponible',
  On: 'Activé',
  Off: 'Désactivé',
  "This text isn't the code that is needed here.": 'Ce texte n’est pas le code qu’il faut ici.',
  'No QR code was found in this picture.': 'Aucun code QR n’a été trouvé dans cette image.',
  "This picture's code isn't the one that is needed here.":
    'Le code de cette image n’est pas celui qu’il faut ici.',
  "Or paste the code's text": 'Ou collez le texte du code',
  "The code's text": 'Texte du code',
  'Choose a picture of the code': 'Choisir une image du code',
  'QR code for {value}': 'Code QR pour {value}',
  'This text is too long for a QR code.': 'Ce texte est trop long pour un code QR.',
  'Requesting camera…': 'Demande d’accès à la caméra…',
  'Camera permission needed': 'Autorisation de la caméra nécessaire',
  'Grant camera access in Settings to scan the code.':
    'Autorisez la caméra dans les réglages pour scanner le code.',
  'Grant camera access in Settings to scan an address QR.':
    'Autorisez la caméra dans les réglages pour scanner le QR d’une adresse.',
  'Camera, scanning for a QR code': 'Caméra, recherche d’un code QR',
  'Camera, scanning for an address QR code': 'Caméra, recherche du code QR d’une adresse',
  'Point at an address QR code': 'Visez le code QR d’une adresse',
  'Close QR scanner': 'Fermer le lecteur de QR',
  'Lightning invoice expired': 'La facture Lightning a expiré',
  'Nothing here can share this, so it was copied':
    'Partage impossible ici : le contenu a été copié',
  'Contract address must be a 0x… address.': 'Une adresse 0x… est attendue pour le contrat.',
  'That token is already in your list - find it in the search above.':
    'Ce jeton est déjà dans votre liste : cherchez-le ci-dessus.',
  'Could not reach {chain} to check the contract.':
    'Impossible de joindre {chain} pour vérifier le contrat.',
  'Not a valid ERC-20 contract on {chain}.': 'Ce n’est pas un contrat ERC-20 valide sur {chain}.',
  'NFT sweep failed': 'La recherche de NFT a échoué',
  "Can't be shown": 'Affichage impossible',
  "This request can't be shown, so it was refused.":
    'Cette demande ne peut pas être affichée, elle a donc été refusée.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Rien n’a été envoyé : aucun bloc n’a pris ce paiement à temps. Vous pouvez l’envoyer de nouveau.',
  "This screen couldn't be loaded": 'Impossible de charger cet écran',
  'Restart the app to load it. Your wallet stays as it is.':
    'Redémarrez l’app pour le charger. Votre portefeuille reste tel quel.',
  Restart: 'Redémarrer',
  'This screen needs the internet once': 'Cet écran demande une première connexion à internet',
  'It opens by itself when you are back online.':
    'Il s’ouvre tout seul dès que vous êtes de nouveau en ligne.',
  'This part of the app needs the internet once.':
    'Cette partie de l’app demande une première connexion à internet.',
  'Reset vault and recover with your phrase':
    'Réinitialiser le coffre et restaurer avec votre phrase',
  'Cancelled. Draw your pattern to try again.': 'Annulé. Tracez votre schéma pour réessayer.',
  'Cancelled. Tap the padlock to try again.': 'Annulé. Touchez le cadenas pour réessayer.',
  'Cancelled. Tap Unlock to try again.': 'Annulé. Touchez Déverrouiller pour réessayer.',
  'Nothing leaves your wallet': 'Rien ne quitte votre portefeuille',
  "The app can't tell what this allows.": 'L’app ne peut pas dire ce que cela autorise.',
  "The app can't tell what else this allows.":
    'L’app ne peut pas dire ce que cela autorise d’autre.',
  "The app can't check what you get for it.":
    'Ce que vous recevez en échange ne peut pas être vérifié.',
  "What arrives can't be checked.": 'Ce qui arrive ne peut pas être vérifié.',
  'Somebody else receives at least': 'Quelqu’un d’autre reçoit au moins',
  'You receive at least': 'Vous recevez au moins',
  "You receive, by LI.FI's estimate": 'Vous recevez, selon l’estimation de LI.FI',
  'Show the data to sign': 'Afficher les données à signer',
  'Hide the data to sign': 'Masquer les données à signer',
  'until {time}': 'jusqu’au {time}',
  'What you get for it goes to another address than yours.':
    'Ce que vous devriez recevoir en échange va à une autre adresse que la vôtre.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'Sur {chain}, un contrat transmet ce qui arrive. L’app ne peut pas vérifier à qui.',
  'This network fee is more than three times what the network asks.':
    'Ces frais de réseau dépassent le triple de ce que le réseau demande.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Ces frais de réseau sont inférieurs à la moitié de ce que le réseau demande. Le paiement peut attendre longtemps et retenir tous les suivants.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'Les serveurs de noms ne sont pas d’accord sur le titulaire de ce nom. Demandez son adresse au destinataire.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Désactivé. La passerelle connaît encore cet appareil ; l’app la préviendra dès qu’elle sera joignable.',
  'No conversation matches.': 'Aucune conversation ne correspond.',
  'Full photo follows when they are online': 'La photo complète suit quand l’autre est en ligne',
  'Full photo follows once they answer': 'La photo complète suit dès que l’autre répond',
  'REVIV on its way from Base': 'REVIV en route depuis Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Vous pourrez les récupérer sur Ethereum 7 jours après le retrait.',
  'Claimed: remove': 'Récupérés : retirer',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Personne ne peut encore dire si cela a été payé. Regardez dans votre portefeuille Lightning avant de payer de nouveau : cela pourrait être payé deux fois.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Pas encore de réponse : le paiement peut encore aboutir. Vérifier de nouveau ne déclenche pas de second paiement.',
  'Whoever answers there is no Lightning node.':
    'Ce qui répond à cette adresse n’est pas un nœud Lightning.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'Ce nœud est joint en http : n’importe qui sur le trajet peut lire le macaroon et payer avec. Reconnectez-le en https.',
  'Check again': 'Vérifier de nouveau',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Utilisez https : en http, n’importe qui sur le trajet pourrait lire le macaroon et payer avec.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Aucun portefeuille ne répond à ce code. Ouvrez votre portefeuille Lightning, ou créez-y un nouveau code.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Ce téléphone n’a pas pu enregistrer le paiement : rien n’a été envoyé. Réessayez.',
  'Unlock your wallet first.': 'Déverrouillez d’abord votre portefeuille.',
  'Zap again': 'Zapper de nouveau',
  'Checking your earlier zap...': 'Vérification de votre zap précédent…',
  'Your earlier zap of {amount} sats was paid.': 'Votre zap précédent de {amount} sats a été payé.',
  'It may still go through.': 'Le paiement peut encore aboutir.',
  'It may have gone through.': 'Le paiement a peut-être déjà abouti.',
  'It was undone; only its fee was taken.':
    'Le paiement a été annulé ; seuls les frais ont été prélevés.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Rien n’a été envoyé : le portefeuille est verrouillé. L’envoi partira après le prochain déverrouillage.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Rien n’a été envoyé : le portefeuille est verrouillé. Déverrouillez-le et réessayez.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Rien n’a été envoyé : le portefeuille expéditeur a été retiré de cette app.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Rien n’a été envoyé : le paiement n’a pas pu être enregistré sur ce téléphone.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Rien n’a été envoyé : les paiements de ce téléphone n’ont pas pu être lus. Réessayez.',
  'Nothing was sent: the network did not answer. Try again.':
    'Rien n’a été envoyé : le réseau n’a pas répondu. Réessayez.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Rien n’a été envoyé : l’app s’est fermée avant la signature de ce paiement. Touchez « Réessayer », ou supprimez-le.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Rien n’a été envoyé : l’attente a été trop longue et le prix est périmé. Recommencez depuis le début.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Rien n’a été envoyé : ce paiement en attend un plus ancien, que le réseau n’a pas. Touchez « Réessayer » sur le plus ancien, ou supprimez-le et faites un autre paiement.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Rien n’a été envoyé : le délai de ce paiement est écoulé (le paquet a expiré).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Rien n’a été envoyé : ce paiement ne peut plus être acheminé, car une autre transaction a pris sa place.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Le paiement peut encore aboutir : le réseau n’a pas répondu. Vérifiez avant d’envoyer de nouveau.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Le paiement peut encore aboutir : l’app s’est fermée pendant l’envoi. « Réessayer » envoie le même paiement, jamais un second.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Le paiement peut encore aboutir : les frais de réseau ont dépassé les siens, et il attend qu’ils baissent.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Le paiement peut encore aboutir : il en attend un plus ancien, que le réseau n’a pas. Touchez « Réessayer » sur le plus ancien, ou faites n’importe quel autre paiement depuis ce portefeuille : celui-ci aboutira alors aussi.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Le paiement peut encore aboutir : une de ses transactions précédentes est en route.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Le paiement a peut-être déjà abouti : le réseau ne le connaît plus. Consultez votre adresse dans l’explorateur avant de supprimer le paiement.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Le paiement a peut-être déjà abouti : son enregistrement est endommagé. Consultez votre adresse dans l’explorateur, puis supprimez le paiement.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Le paiement a peut-être déjà abouti : une autre version de l’app l’a enregistré. Consultez d’abord votre adresse dans l’explorateur, puis touchez « Réessayer » ou supprimez le paiement.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Personne n’a pu dire si cette adresse exige un mémo, donc rien n’a été envoyé. Réessayez plus tard, ou refaites le paiement et décidez vous-même.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Personne n’a pu dire si cette adresse exige un mémo, qui ne peut pas être ajouté ici. Si elle appartient à une plateforme d’échange, l’argent pourrait être perdu.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Rien n’a été envoyé : cette adresse appartient à un contrat qui n’accepte pas cette crypto.',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain} a été arrêtée. Ce que vous y aviez ne peut plus être envoyé.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} retient {percent} % de chaque paiement : le destinataire reçoit {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Le contenu de ce portefeuille est arrivé en tant de petites parts qu’elles ne tiennent pas dans un seul paiement. Envoyez moins à la fois.',
  '{amount} held for a transfer': '{amount} retenus pour un virement',
  '{amount} to {address}': '{amount} à {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Un seul serveur a confirmé que {name} correspond à cette adresse. Comparez-la avec le destinataire avant d’approuver.',
  'The minimum for this address is {amount}.': 'Le minimum pour cette adresse est de {amount}.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Avec les frais figés d’un paiement transmis, cela dépasse ce que ce portefeuille avait au dernier relevé du réseau. Si rien n’est arrivé depuis, celui qui accepte le code comme paiement ne reçoit rien.',
  'Tried {count} times': '{count} tentatives',
  'Sign in as {email} so that your transfers can be paid.':
    'Connectez-vous en tant que {email} pour que vos virements puissent être payés.',
  'Sign in so that your transfers can be paid.':
    'Connectez-vous pour que vos virements puissent être payés.',
  'Sign in': 'Se connecter',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay dérive encore des adresses pour {coins}. Confirmez avec 2FA pour y mettre fin.',
  'No answer yet': 'Pas encore de réponse',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'Le virement existe peut-être déjà. Votre téléphone continue de le chercher : patientez, ou retrouvez-le plus tard dans votre liste. L’envoyer de nouveau en créerait un second.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Ce navigateur a supprimé le fichier du portefeuille. Restaurez le portefeuille avec votre phrase.',
  'Nothing found': 'Aucun résultat',
  'This address is in your list already.': 'Cette adresse est déjà dans votre liste.',
  'Hidden NFTs': 'NFT masqués',
  'The relay takes no more for now. The app sends it again by itself.':
    'Le relais n’accepte plus rien pour l’instant. L’app le renverra d’elle-même.',
  'The relay refused: {reason}': 'Le relais a refusé : {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'Le relais a refusé la date : l’horloge de ce téléphone est fausse. Réglez-la, puis réessayez.',
  'Waiting for a relay': 'En attente d’un relais',
  'Is being deleted': 'En cours de suppression',
  'Not published': 'Non publié',
  Remove: 'Retirer',
  'Loading the square...': 'Chargement de la place…',
  'The note goes once a relay is there to delete it.':
    'La publication disparaîtra dès qu’un relais pourra la supprimer.',
  '{amount} {symbol} pending': '{amount} {symbol} en attente',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Rien n’a été envoyé : ce téléphone n’a pas pu enregistrer le virement. Réessayez.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Rien n’a été envoyé : il n’y a pas assez pour le montant et les frais de réseau.',
  'Nothing was sent: the network refused this payment.':
    'Rien n’a été envoyé : le réseau a refusé ce paiement.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Le paiement peut encore aboutir, mais son prix est périmé : annulez-le ou supprimez-le avant d’en faire un nouveau.',
  'The network has it after all: {payment}': 'Finalement bien reçu par le réseau : {payment}',
  "You aren't in this group.": 'Vous ne faites pas partie de ce groupe.',
  'This transfer was changed on another phone of yours.':
    'Ce virement a été modifié sur un autre de vos téléphones.',
  '{symbol} added to your wallets.': '{symbol} ajouté à vos portefeuilles.',
  'Its queued sends will not be sent.': 'Ses envois en attente ne partiront pas.',
  'Waiting payments': 'Paiements en attente',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Vous avez été déconnecté, car {email} s’était connecté sur l’une des pages web.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Vous l’avez oublié ? Votre phrase de récupération restaure le portefeuille une fois les données de cette app supprimées (dans un navigateur : les données du site). Rien d’autre ne peut le rétablir.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Cela déplace plus de jetons qu’il n’est possible d’afficher, et ne peut donc pas être approuvé. Jetons en plus : {count}.',
  'as a fee, which has no limit': 'comme frais, sans limite',
  'Sign in to {host}': 'Se connecter à {host}',
  'Read on': 'Lire la suite',
  '{amount} shares of {symbol}': '{amount} parts de {symbol}',
  '{count} pieces of {name}': '{count} pièces de {name}',
  'All of {name}': 'Tout {name}',
  'only together with this transaction': 'uniquement avec cette transaction',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI affirme que cela arrive à votre adresse. L’app ne peut pas le vérifier.',
  'If it does not arrive, the money goes to another address than yours.':
    'Si cela n’arrive pas, l’argent va à une autre adresse que la vôtre.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Une autre page demande cela. Quiconque possède la signature peut y utiliser votre compte.',
  'The merchant sees the payment once the network has confirmed it.':
    'Le commerçant voit le paiement une fois que le réseau l’a confirmé.',
  'View the order': 'Voir la commande',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Vos contacts prennent trop de place et ne parviennent plus à vos autres téléphones. Raccourcissez des noms ou supprimez-en quelques-uns.',
  'LI.FI promises at least': 'LI.FI promet au moins',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'Le relais de votre portefeuille Lightning a refusé la demande. Rien n’a été envoyé.',
  'Handed to another phone: {amount}': 'Transmis à un autre téléphone : {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Vos paiements trop longs pour la radio : {count}. Transmettez-les plutôt en mode maillage.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Le paiement peut encore aboutir : un paiement plus ancien du même portefeuille passe d’abord, et attend des frais de réseau plus bas. Si vous avez fait le plus ancien dans une autre app, augmentez-y ses frais.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Personne n’a pu dire si cette adresse exige un mémo, donc ce téléphone n’a pas envoyé le paiement. Réessayez plus tard, ou refaites le paiement et décidez vous-même.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Personne n’a pu dire si cette adresse exige un tag de destination, qui ne peut pas être ajouté ici. Si elle appartient à une plateforme d’échange, l’argent pourrait être perdu.',
  'First, this earlier payment has to go through: {payment}.':
    'Votre paiement précédent de {payment} doit d’abord aboutir.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Ce portefeuille a déjà le nombre maximal de paiements signés en attente : {payments}. Le prochain pourra être signé dès que l’un d’eux sera parti.',
  'The nearby connection dropped. It may have arrived.':
    'La connexion avec le téléphone proche a été coupée. Il est possible que ce soit arrivé.',
  'Unsigned - only this phone can deliver it when back online.':
    'Non signé : seul ce téléphone peut l’acheminer, une fois de nouveau en ligne.',
  'Not confirmed yet': 'Pas encore confirmé',
  'The sender has to open the app to complete this transfer.':
    'L’expéditeur doit ouvrir l’app pour terminer ce virement.',
  'You discarded the payment of this transfer.': 'Vous avez supprimé le paiement de ce virement.',
  'Cancel transfer': 'Annuler le virement',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Un autre de vos téléphones a peut-être déjà payé ce virement. Annulez-le seulement si aucun ne l’a fait.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'Le paiement que vous avez supprimé a peut-être abouti malgré tout. Consultez d’abord votre adresse dans l’explorateur.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Cette fenêtre du navigateur ne peut pas conserver de portefeuille. Ouvrez l’app dans une fenêtre normale, pas dans une fenêtre privée.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Ce téléphone est plein. Tant que vous n’aurez pas libéré d’espace, rien de nouveau ne pourra être enregistré.',
  'Once removed, it comes back when more arrives.':
    'Une fois retiré, il revient dès que d’autres fonds arrivent.',
  'Unknown coin': 'Crypto inconnue',
  'Show {count} more': 'Afficher {count} de plus',
  'The app does not know the token that you receive. It may be worth nothing.':
    'L’app ne connaît pas le jeton que vous recevez. Il ne vaut peut-être rien.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} ne s’achète pas ici. Vous pouvez choisir une autre crypto.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} ne se vend pas ici. Vous pouvez choisir une autre crypto.',
  'The wallet was locked meanwhile.': 'Le portefeuille a été verrouillé entre-temps.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Le paiement peut encore aboutir : le réseau n’a pas répondu. Il partira de lui-même dès que le réseau sera revenu et votre portefeuille déverrouillé.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Cette adresse appartient à un jeton, pas à une personne : ce qu’on y envoie serait perdu.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Si un autre téléphone détient ce paiement, faites maintenant n’importe quel autre paiement depuis ce portefeuille : l’ancien ne pourra alors plus aboutir.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Si un autre téléphone détient ce paiement, désactivez le SOL hors ligne là où vous envoyez des SOL : il ne pourra alors plus aboutir.',
  'Cancel the earlier payment': 'Annuler le paiement précédent',
  'You sent this yourself. If you claim it, nobody else can.':
    'Vous avez envoyé ceci vous-même. Si vous le récupérez, personne d’autre ne le pourra.',
  'Enter a valid email address.': 'Saisissez une adresse e-mail valide.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} n’a pas besoin de son propre portefeuille. Recevez-le à votre adresse {host}.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Réseaux EVM uniquement. Les autres cryptos affichent leurs paiements sur leur propre page.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Vous ne faites qu’observer cette adresse. L’argent envoyé ici ne peut pas être dépensé depuis cette app.',
  'The total includes the addresses that you only watch.':
    'Le total comprend les adresses que vous ne faites qu’observer.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'Ses envois en attente ne partiront pas d’ici, mais ceux qui sont signés peuvent encore aboutir.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Réseaux EVM uniquement. Envoyez les autres cryptos, comme le BTC, depuis leur propre page.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Si c’est impossible, vous pouvez annuler ici le paiement plus ancien contre des frais de réseau : celui-ci aboutira alors.',
  'This code asks for another coin or token than this page sends.':
    'Ce code demande une autre crypto ou un autre jeton que ceux envoyés par cette page.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Ce code demande une information qu’on ne peut pas ajouter ici : le paiement pourrait ne pas être crédité. Demandez une simple adresse au destinataire.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Ce navigateur peut supprimer le portefeuille après sept jours sans visite. Ajoutez Dadu App à votre écran d’accueil et restaurez-y le portefeuille avec votre phrase.',
  'Anybody can take this': 'N’importe qui peut prendre cela',
  'If it does not arrive, {address} gets it': 'Si cela n’arrive pas, {address} le reçoit',
  '{address} can no longer take this': '{address} ne peut plus prendre cela',
  '{address} can take this': '{address} peut prendre cela',
  'It arrives on {chain} after a claim': 'Arrive sur {chain} une fois récupéré',
  'It arrives on {chain}': 'Arrive sur {chain}',
  '{name}: {count} pieces of {kinds} kinds': '{name} : {count} pièces de {kinds} sortes',
  '{amount} more': '{amount} de plus',
  coins: 'cryptos',
  'This is about money of another address: {address}':
    'Il s’agit de l’argent d’une autre adresse : {address}',
  'This signature counts on every network.': 'Cette signature vaut sur tous les réseaux.',
  'No sound device was found.': 'Aucun appareil audio n’a été trouvé.',
  'Another app is using the microphone.': 'Une autre app utilise le micro.',
  "This swap does more than swap, so it can't be approved.":
    'Cet échange fait plus qu’échanger : il ne peut donc pas être approuvé.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Une autre facture avec le même hash de paiement a été payée ou est en cours de paiement. Demandez-en une nouvelle.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Le paiement peut encore aboutir : il en attend un plus ancien, que vous avez arrêté. Faites n’importe quel autre paiement depuis ce portefeuille : celui-ci aboutira alors aussi.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Rien n’a été envoyé : ce paiement demande bien plus de gas que d’habitude, il lui faut donc votre accord.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'L’explorateur n’a pas montré les transactions par lesquelles cet argent est arrivé. Sans elles, les frais ne peuvent pas être vérifiés : rien n’a été signé. Réessayez plus tard.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'L’explorateur indique une valeur fausse pour cet argent : les frais seraient plus élevés qu’affiché. Rien n’a été signé. Réessayez plus tard.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'Ces frais sont pris sur votre paiement en attente : son montant passe à {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Rien n’a été annulé : le réseau n’a pas accepté le paiement réduit.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Ce portefeuille contient davantage, mais en trop de parts pour un seul paiement. Envoyez le reste ensuite.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Des paiements plus récents de ce portefeuille attendent celui-ci : {payments}. Si vous l’arrêtez, faites ensuite n’importe quel autre paiement depuis ce portefeuille : ils aboutiront alors aussi.',
  'Keep it': 'Le garder',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay envoie encore de l’argent à un portefeuille qui n’est pas dans cette app : {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'Il n’y a pas de {symbol} sur {network} pour les frais de réseau. Ajoutez-en, sinon le virement devra attendre.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'Le destinataire demande l’encaissement de votre virement de {amount}. Seul le téléphone qui l’a créé peut le payer : ouvrez-y l’app.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'Le destinataire demande l’encaissement de votre virement de {amount}, mais il ne peut pas encore être payé.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'Le dernier paiement de ce virement a été annulé ; seuls les frais ont été prélevés. Cela peut se reproduire.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Ce paiement demande bien plus de gas que d’habitude. Regardez ses frais de réseau avant d’approuver.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Vous avez envoyé {amount}. Ne débloquez ce montant que si vous savez pourquoi il est différent.',
  'Add {symbol} on {network} for the network fee.':
    'Ajoutez des {symbol} sur {network} pour les frais de réseau.',
  'Add {symbol} on {network} for the amount.':
    'Ajoutez des {symbol} sur {network} pour le montant.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Ajoutez des {symbol} sur {network} pour le montant et les frais.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Cette app montre une seule adresse par crypto. L’argent des autres adresses est en sécurité, mais seul votre ancien portefeuille l’affiche : envoyez-le ici depuis celui-ci.',
  'wrote in {group}': 'a écrit dans {group}',
  'No camera was found.': 'Aucune caméra n’a été trouvée.',
  'Another app is using the camera.': 'Une autre app utilise la caméra.',
  'Paste the text of the code, or choose a picture of it.':
    'Collez le texte du code, ou choisissez-en une image.',
};

/** Texts that are the same in English and French. */
export const SAME: readonly string[] = [
  'Transaction',
  'Chat',
  '1 min',
  '5 min',
  '15 min',
  'Notifications',
  'Apps',
  'Services',
  'Photo',
  'contact',
  'Conversations',
  'Messages',
  'Contacts',
  'Message',
  'Assistants',
  'Omnichain (LayerZero)',
  '~{minutes} min',
  '1-2 min',
  '~2-5 min',
  '~7-8 min',
  'optimal',
  'MAX',
  '{fee} (max)',
  'sats',
  'Zap',
  '{points} REVIV',
  'Wrap / Unwrap',
  'Transaction {id}',
  '{n} minutes',
  'Transaction {hash}',
  'Signature',
  '{amount} sats',
  'Stablecoins',
];
