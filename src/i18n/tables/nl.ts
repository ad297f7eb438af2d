// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Dutch. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Sommige opgeslagen gegevens konden niet worden gelezen en zijn apart gezet.',
  'Dadu App hit an error': 'Er ging iets mis in Dadu App',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Houd de tekst hieronder ingedrukt, selecteer alles, kopieer en plak het in de chat:',
  'Try again': 'Opnieuw proberen',
  'Dadu App is open in another window': 'Dadu App staat open in een ander venster',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Er kan maar één venster tegelijk je wallet gebruiken. Ga je hier door, dan wordt het andere vergrendeld.',
  'Use it here': 'Hier gebruiken',
  Pattern: 'Patroon',
  'Delete digit': 'Cijfer wissen',
  Unlock: 'Ontgrendelen',
  '{count} digits entered of {total}': '{count} van {total} cijfers ingevoerd',
  '{count} digits entered': 'Ingevoerde cijfers: {count}',
  'Create your wallet': 'Maak je wallet',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Deze 12 woorden zijn de ENIGE manier om deze wallet te herstellen. Schrijf ze op en bewaar ze goed. Wij kunnen ze niet voor je terughalen. Wie deze woorden heeft, kan over je geld beschikken.',
  Continue: 'Doorgaan',
  'Recovery phrase hidden while the app is in the background.':
    'De herstelzin is verborgen zolang de app op de achtergrond staat.',
  'Show again': 'Opnieuw tonen',
  'Show recovery phrase again': 'Herstelzin opnieuw tonen',
  'I have written down my recovery phrase': 'Ik heb mijn herstelzin opgeschreven',
  'I already have a recovery phrase': 'Ik heb al een herstelzin',
  'Import an existing recovery phrase': 'Een bestaande herstelzin importeren',
  'Pair with your other device': 'Koppelen met je andere apparaat',
  'Import your wallet': 'Importeer je wallet',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Vul je herstelzin van 12 of 24 woorden in, precies zoals je die hebt opgeschreven. De woorden verlaten dit apparaat nooit.',
  'word word word ...': 'woord woord woord …',
  'Recovery phrase': 'Herstelzin',
  Import: 'Importeren',
  'Back to new wallet': 'Terug naar nieuwe wallet',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Laat deze code aan je andere apparaat zien en scan dan de code die dat apparaat toont. Je wallet en je contacten verhuizen mee – er gaat niets via een server.',
  'Scan the reply code': 'Antwoordcode scannen',
  'Point at the reply code on your other device': 'Richt op de antwoordcode op je andere apparaat',
  'Check that both devices show this code, then continue.':
    'Controleer of beide apparaten deze code tonen en ga dan door.',
  Cancel: 'Annuleren',
  'Pairing is not available on this device.': 'Koppelen is op dit apparaat niet mogelijk.',
  'That code did not match this pairing. Try again.':
    'Die code hoort niet bij deze koppeling. Probeer het opnieuw.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Native walletmodule niet gekoppeld. Bouw een variant (real/mock), niet alleen JS-dev.',
  'Could not create wallet: {error}': 'De wallet maken is niet gelukt: {error}',
  'Could not import that phrase: {error}': 'Die herstelzin importeren is niet gelukt: {error}',
  'Account derivation failed: {error}': 'Het account afleiden is niet gelukt: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'De walletkern gaf geen antwoord. Start de app opnieuw en probeer het nog eens.',
  Security: 'Beveiliging',
  Receive: 'Ontvangen',
  Activity: 'Activiteit',
  Transaction: 'Transactie',
  NFTs: 'NFT’s',
  NFT: 'NFT',
  Send: 'Versturen',
  Swap: 'Ruilen',
  Buy: 'Kopen',
  Bridge: 'Bridge',
  Chat: 'Chat',
  People: 'Mensen',
  Square: 'Plein',
  eTransfers: 'E-overboekingen',
  'New eTransfer': 'Nieuwe e-overboeking',
  Reissue: 'Vernieuwen',
  'Claim your funds': 'Haal je geld op',
  'Red packet': 'Geldcadeau',
  'Send a transfer': 'Overboeking sturen',
  Payments: 'Betalingen',
  Market: 'Markt',
  Wallet: 'Wallet',
  Discover: 'Ontdekken',
  Profile: 'Profiel',
  'APP LOCK': 'APPVERGRENDELING',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Sterke vergrendeling: de walletsleutel is verzegeld met de biometrie van je apparaat (klasse 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'Ontgrendelen met biometrie staat aan; de sterke verzegeling volgt als je weer ontgrendelt.',
  'No lock: anyone with this phone can open the wallet.':
    'Geen vergrendeling: iedereen met deze telefoon kan de wallet openen.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Geen STERKE biometrie op dit apparaat; gebruik een PIN-code of patroon.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Voeg een vingerafdruk toe (alleen gezichtsontgrendeling is niet genoeg: deze kluis vereist de klasse STERK), kom dan terug en kies Biometrie.',
  'Enroll fingerprint in system settings': 'Vingerafdruk toevoegen in systeeminstellingen',
  'AUTO-LOCK AFTER BACKGROUND': 'AUTOMATISCH VERGRENDELEN OP ACHTERGROND',
  Custom: 'Anders',
  'Custom {minutes}m': 'Anders: {minutes} min',
  mins: 'min',
  'Custom auto-lock minutes': 'Eigen aantal minuten voor automatisch vergrendelen',
  'Set custom auto-lock': 'Eigen tijd voor vergrendelen instellen',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Na 10 verkeerde pogingen achter elkaar wist dit apparaat de walletkluis en de vergrendeling. Je geld is niet verloren – met je herstelzin van 12 woorden kun je er weer bij. Zet dit alleen aan als je je herstelzin hebt opgeschreven.',
  'ERASE AFTER FAILED ATTEMPTS': 'WISSEN NA MISLUKTE POGINGEN',
  Never: 'Nooit',
  'Never erase': 'Nooit wissen',
  'After 10': 'Na 10',
  'Erase wallet after 10 failed attempts': 'Wallet wissen na 10 mislukte pogingen',
  'Set a lock first to use this.': 'Stel eerst een vergrendeling in om dit te gebruiken.',
  'Turn on erase-after-10?': 'Wissen na 10 pogingen aanzetten?',
  'Turn on': 'Aanzetten',
  'Enter your PIN': 'Voer je PIN-code in',
  Confirm: 'Bevestigen',
  'Draw your pattern': 'Teken je patroon',
  None: 'Geen',
  Biometric: 'Biometrie',
  PIN: 'PIN-code',
  'Draw a pattern (4+ dots)': 'Teken een patroon (4+ punten)',
  'Draw it again to confirm': 'Teken het nog eens ter bevestiging',
  'Enter a 6-8 digit PIN': 'Voer een PIN-code van 6-8 cijfers in',
  'Confirm your PIN': 'Bevestig je PIN-code',
  Save: 'Opslaan',
  'Confirm your lock to change erase-after-10':
    'Bevestig je vergrendeling om wissen na 10 pogingen te wijzigen',
  'Confirm your lock to change auto-lock':
    'Bevestig je vergrendeling om automatisch vergrendelen te wijzigen',
  'Could not copy.': 'Kopiëren is niet gelukt.',
  'Lock now': 'Nu vergrendelen',
  'Reveal your recovery phrase': 'Je herstelzin tonen',
  'Reveal your Monero recovery phrase': 'Je Monero-herstelzin tonen',
  '{method} lock active': 'Vergrendeling actief: {method}',
  'No lock set': 'Geen vergrendeling ingesteld',
  'PIN + biometric': 'PIN-code + biometrie',
  'Pattern + biometric': 'Patroon + biometrie',
  'Anyone with this phone can open the wallet': 'Iedereen met deze telefoon kan de wallet openen',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Walletsleutel verzegeld met de biometrie van je apparaat (door de hardware gecontroleerd)',
  'Seal upgrades behind your biometric on next unlock':
    'Wordt met je biometrie verzegeld als je weer ontgrendelt',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'Ontgrendelt met je PIN-code van {count} cijfers (beschermt de app; voeg biometrie toe voor een sleutel die de hardware controleert)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'Ontgrendelt met je PIN-code (beschermt de app; voeg biometrie toe voor een sleutel die de hardware controleert)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Ontgrendelt met je getekende patroon (beschermt de app; voeg biometrie toe voor een sleutel die de hardware controleert)',
  'Both steps required: your {step}, then a biometric confirm':
    'Beide stappen nodig: eerst je {step}, dan een biometrische bevestiging',
  'TWO-STEP UNLOCK': 'ONTGRENDELEN IN TWEE STAPPEN',
  '+ Require biometric too': '+ Ook biometrie vragen',
  '+ Require PIN too': '+ Ook PIN-code vragen',
  '+ Add a PIN step': '+ PIN-stap toevoegen',
  '+ Require pattern too': '+ Ook patroon vragen',
  '+ Add a pattern step': '+ Patroonstap toevoegen',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Tweestapsvergrendeling: eerst je {step}, dan één biometrische bevestiging. Beide zijn nodig – met één van de twee gaat de wallet nooit open.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'Optioneel: vraag naast de vergrendeling een tweede factor. Dan zijn beide nodig om te ontgrendelen.',
  'UPGRADE YOUR PIN': 'KIES EEN LANGERE PIN-CODE',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'Je PIN-code heeft 4 cijfers. Een PIN-code van zes cijfers is veel moeilijker te raden.',
  'Upgrade PIN': 'Langere PIN-code',
  Immediately: 'Direct',
  '1 min': '1 min',
  '5 min': '5 min',
  '15 min': '15 min',
  pattern: 'patroon',
  biometrics: 'biometrie',
  'PIN, then your fingerprint': 'PIN-code, dan je vingerafdruk',
  'pattern, then your fingerprint': 'patroon, dan je vingerafdruk',
  'Too many attempts. Try again in {seconds}s.':
    'Te veel pogingen. Probeer het over {seconds} s opnieuw.',
  'Wrong entry. Try again.': 'Verkeerde invoer. Probeer het opnieuw.',
  'Biometric Lock Active': 'Biometrische vergrendeling actief',
  'Confirm your {subject} to add the second factor':
    'Tweede factor toevoegen: bevestig je {subject}',
  'Confirm your {subject} to remove the second factor':
    'Tweede factor verwijderen: bevestig je {subject}',
  'Connect at least 4 dots.': 'Verbind minstens 4 punten.',
  'Two-Step Lock Active': 'Tweestapsvergrendeling actief',
  'Confirm your {subject} to change the lock': 'Vergrendeling wijzigen: bevestig je {subject}',
  'PINs did not match. Start again.': 'De PIN-codes komen niet overeen. Begin opnieuw.',
  'Could not save the PIN. Try again.': 'De PIN-code opslaan is niet gelukt. Probeer het opnieuw.',
  'Could not add the biometric seal; the PIN is saved.':
    'De biometrische verzegeling toevoegen is niet gelukt; de PIN-code is opgeslagen.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Ontgrendelen in twee stappen staat aan: eerst je PIN-code, dan één biometrische bevestiging.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Je wallet blijft biometrisch verzegeld: bij het ontgrendelen voer je eerst deze PIN-code in, dan volgt één biometrische bevestiging.',
  'PIN Lock Active': 'PIN-vergrendeling actief',
  'Patterns did not match. Start again.': 'De patronen komen niet overeen. Begin opnieuw.',
  'Could not save the pattern. Try again.':
    'Het patroon opslaan is niet gelukt. Probeer het opnieuw.',
  'Could not add the biometric seal; the pattern is saved.':
    'De biometrische verzegeling toevoegen is niet gelukt; het patroon is opgeslagen.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Ontgrendelen in twee stappen staat aan: eerst je patroon, dan één biometrische bevestiging.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Je wallet blijft biometrisch verzegeld: bij het ontgrendelen teken je eerst dit patroon, dan volgt één biometrische bevestiging.',
  'Pattern Lock Active': 'Patroonvergrendeling actief',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Je wallet blijft biometrisch verzegeld: bij het ontgrendelen wordt eerst deze vergrendeling gevraagd, dan één biometrische bevestiging.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'Ontgrendelen met biometrie kan op dit apparaat zo niet. Stel eerst een PIN-code of patroon in en probeer het dan opnieuw.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Geen STERKE biometrie op dit apparaat; een tweede factor heeft die nodig. Stel die hieronder in en probeer het opnieuw.',
  'Could not switch; the biometric seal stays.':
    'Wijzigen is niet gelukt; de biometrische verzegeling blijft.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Dit apparaat kan de opgeslagen walletsleutel niet meer lezen (dat gebeurt na een back-up of herstel van het systeem). Herstel hieronder met je herstelzin van 12 woorden om de wallet opnieuw te verzegelen, of houd je huidige vergrendeling. [{error}]',
  'RECOVERY PHRASE': 'HERSTELZIN',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Je 12 woorden zijn de enige manier om deze wallet te herstellen (bijvoorbeeld als je de biometrie op dit apparaat wijzigt).',
  'Reveal recovery phrase': 'Herstelzin tonen',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Deel deze woorden nooit. Wie ze heeft, kan over je geld beschikken. Schrijf ze op papier, niet digitaal.',
  Copy: 'Kopiëren',
  Copied: 'Gekopieerd',
  Hide: 'Verbergen',
  'MONERO RECOVERY PHRASE': 'MONERO-HERSTELZIN',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Je wallet heeft ook een Monero-account met een eigen herstelzin van 25 woorden. Toon die om je XMR over te zetten naar de bijbehorende opensource-app Dadu App XMR (saldo en versturen vind je daar).',
  'Reveal Monero phrase (25 words)': 'Monero-herstelzin tonen (25 woorden)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Dit is NIET je herstelzin van 12 woorden hierboven. Deze 25 woorden geven ALLEEN toegang tot je Monero (XMR). Wie ze heeft, kan over de XMR beschikken. Scan de QR-code met de bijbehorende app Dadu App XMR{address} of schrijf de woorden op papier, niet digitaal.',
  'Go back': 'Terug',
  Search: 'Zoeken',
  Notifications: 'Meldingen',
  Apps: 'Apps',
  '{count} unread': '{count} ongelezen',
  'Queued sends': 'Wachtende betalingen',
  'Queued sends waiting here.': 'Er wachten hier betalingen.',
  'You are offline.': 'Je bent offline.',
  'You can still queue sends.': 'Je kunt nog wel betalingen klaarzetten.',
  'View queued sends': 'Wachtende betalingen bekijken',
  'You are offline. You can still queue sends.':
    'Je bent offline. Je kunt nog wel betalingen klaarzetten.',
  'Lock under Profile and unlock again to retry.':
    'Vergrendel de app via Profiel en ontgrendel weer om het opnieuw te proberen.',
  'Login to your Dadr Ovadodi': 'Log in bij je Dadr Ovadodi',
  EMAIL: 'E-MAIL',
  'Dadr Ovadodi email': 'E-mailadres van je Dadr Ovadodi',
  PASSWORD: 'WACHTWOORD',
  Password: 'Wachtwoord',
  'Dadr Ovadodi password': 'Wachtwoord van je Dadr Ovadodi',
  Show: 'Tonen',
  'Hide password': 'Wachtwoord verbergen',
  'Show password': 'Wachtwoord tonen',
  'Enter your email and password.': 'Vul je e-mailadres en wachtwoord in.',
  'Logging in...': 'Inloggen…',
  Login: 'Inloggen',
  'Use passkey or web login': 'Inloggen met passkey of via web',
  'Use passkey or web login instead': 'Liever inloggen met passkey of via web',
  "Couldn't reach {host}": '{host} is niet bereikbaar',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'Inloggen hoeft niet. Je kunt de wallet nu gebruiken en later inloggen via het accountmenu.',
  'Continue without login': 'Doorgaan zonder inloggen',
  'Cancel web login': 'Inloggen via web annuleren',
  Skip: 'Overslaan',
  'Skip login': 'Inloggen overslaan',
  'Logging out of Dadr Ovadodi...': 'Uitloggen bij Dadr Ovadodi…',
  'One App. Infinite Possibilities': 'Eén app. Oneindig veel mogelijkheden',
  'Get started': 'Aan de slag',
  'Unlock with biometrics': 'Ontgrendelen met biometrie',
  'Or use PIN': 'Of PIN-code gebruiken',
  'Erase the wallet on this device?': 'De wallet op dit apparaat wissen?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Dit apparaat wist de walletkluis en de vergrendeling. Je geld is niet verloren – met je herstelzin van 12 woorden kun je er weer bij. Doe dit alleen als je je herstelzin hebt opgeschreven.',
  'Erase wallet': 'Wallet wissen',
  'Use fingerprint': 'Vingerafdruk gebruiken',
  'Use fingerprint instead': 'Liever vingerafdruk gebruiken',
  'Cancelled. Tap the fingerprint to try again.':
    'Geannuleerd. Tik op de vingerafdruk om het opnieuw te proberen.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'De beveiliging van je wallet wordt verbeterd (eenmalig). Je moet twee keer bevestigen.',
  'No app lock is set. Add one in Profile > Security.':
    'Er is geen appvergrendeling ingesteld. Voeg er een toe via Profiel > Beveiliging.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'Biometrie gewijzigd. Wis de kluis en herstel met je herstelzin',
  'Draw your pattern to unlock': 'Teken je patroon om te ontgrendelen',
  'Unlocking…': 'Ontgrendelen…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Ontgrendelen in twee stappen: eerst je invoer, dan één biometrische bevestiging.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Je wallet is biometrisch verzegeld – ontgrendelen eindigt met één biometrische bevestiging.',
  'Unlock your wallet': 'Ontgrendel je wallet',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'De biometrische bevestiging reageerde niet. Tik op Ontgrendelen om het opnieuw te proberen, of herstel met je herstelzin van 12 woorden.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}: geen reactie (het systeem bleef hangen). Probeer het opnieuw; gebeurt het weer, herstel dan met je herstelzin van 12 woorden.',
  'PIN check': 'PIN-controle',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Walletkluis gewist. Start de app opnieuw en herstel met je herstelzin van 12 woorden.',
  'Unlock blocked. Verify your lock again.':
    'Ontgrendelen geblokkeerd. Bevestig je vergrendeling opnieuw.',
  'Unlock failed': 'Ontgrendelen mislukt',
  'to {address}': 'naar {address}',
  'Contract of the token': 'Contract van het token',
  'Network fee: {fee}': 'Netwerkkosten: {fee}',
  'Solana System Program transfer · native SOL':
    'Overdracht via Solana System Program · native SOL',
  'network transfer': 'netwerkoverdracht',
  'fee {fee}': 'kosten {fee}',
  '{symbol} transfer': 'overdracht van {symbol}',
  Details: 'Details',
  'Selector {selector}': 'Functiecode {selector}',
  UNLIMITED: 'ONBEPERKT',
  '(raw)': '(ruwe waarde)',
  'Hide raw transaction details': 'Ruwe transactiegegevens verbergen',
  'Show raw transaction details': 'Ruwe transactiegegevens tonen',
  'Hide raw calldata': 'Ruwe calldata verbergen',
  'Show raw calldata': 'Ruwe calldata tonen',
  'Queue send': 'Klaarzetten',
  Approve: 'Goedkeuren',
  Reject: 'Weigeren',
  'Decoding…': 'Uitlezen…',
  'Sign and hand off': 'Ondertekenen en doorgeven',
  'Requested by {origin}': 'Gevraagd door {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Wordt verstuurd zodra je weer online bent. De netwerkkosten worden bij het versturen bepaald.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'Deze betaling kun je niet doorgeven: daarvoor zijn kostengegevens nodig van een recent moment online. De betaling wacht, niet ondertekend, tot je weer online bent.',
  'Est. network fee: {fee} (max)': 'Gesch. netwerkkosten: {fee} (max.)',
  'Network: {chain}': 'Netwerk: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    'Met ‘Ondertekenen en doorgeven’ onderteken je nu, met de kosten vastgezet op {fee}.',
  'It does not expire.': 'De betaling verloopt niet.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Wie je de betaling geeft, kan die lezen, maar verder alleen bezorgen.',
  'Typed data': 'Gestructureerde gegevens',
  'unknown domain': 'onbekend domein',
  '(chain {id})': '(netwerk {id})',
  'This signature counts on another network: {chain}.':
    'Deze handtekening geldt op een ander netwerk: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'De gemachtigde kan nu en later alles van dit token uit je wallet halen.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Met je handtekening sta je toe dat het bedrag hierboven één keer wordt uitgegeven (zonder gas). Dat gaat pas in als de bijbehorende transactie wordt verstuurd.',
  tokens: 'tokens',
  'permits {address}': 'machtigt {address}',
  'Approve signature': 'Handtekening goedkeuren',
  'Approve token permit': 'Tokenmachtiging goedkeuren',
  'Send SOL': 'SOL versturen',
  'Send {symbol}': '{symbol} versturen',
  'Approve {symbol}': '{symbol} goedkeuren',
  token: 'token',
  Withdraw: 'Opname',
  Deposit: 'Storting',
  Permit: 'Machtiging',
  'Swap tokens': 'Tokens ruilen',
  'Contract call': 'Contractaanroep',
  'Unknown transaction': 'Onbekende transactie',
  'Unrecognized transaction': 'Niet-herkende transactie',
  'Approve transaction': 'Transactie goedkeuren',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Deze functie is herkend via de openbare lijst van functies, die niemand controleert. Controleer dus altijd zelf de bestemming hieronder.',
  "Couldn't load this page": 'Deze pagina laden is niet gelukt',
  'Check your connection and try again.': 'Controleer je verbinding en probeer het opnieuw.',
  Retry: 'Opnieuw proberen',
  'Switch network': 'Netwerk wisselen',
  'Approve message': 'Bericht goedkeuren',
  'From: {chain}': 'Van: {chain}',
  'To: {chain}': 'Naar: {chain}',
  'The site asks the wallet to change its active network.':
    'De site vraagt de wallet om van actief netwerk te wisselen.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'De kosten zijn ingevuld door de pagina die dit vraagt (niet geschat): {fee}',
  'Transaction of {host}': 'Transactie van {host}',
  'Login to use': 'Eerst inloggen',
  'Open {name}: {blurb}': '{name} openen: {blurb}',
  'Queued sends and relays': 'Wachtende betalingen en bezorging',
  'Offline queue, mesh relay and nearby handoffs.':
    'Offline wachtrij, bezorgen via mesh en doorgeven in de buurt.',
  'Add or manage features': 'Functies toevoegen of beheren',
  'Turn features on or off in Profile > Advanced.':
    'Zet functies aan of uit via Profiel > Geavanceerd.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Alle Reviv-apps. Wallet-dapps maken vanzelf verbinding; in SSO-apps blijf je ingelogd.',
  'Pay anything.': 'Betaal van alles.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Plak of scan links van {host}, of bekijk het aanbod van winkels.',
  Money: 'Geld',
  eSends: 'E-overboekingen',
  'Send funds by email': 'Geld sturen per e-mail',
  'Gold packets': 'Geldcadeaus',
  'Gift links anyone can claim': 'Cadeaulinks, voor iedereen op te halen',
  'Public notes': 'Openbare posts',
  'Open the Square': 'Het plein openen',
  'To: {address}': 'Naar: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Stuur precies dit bedrag; het platform ziet de betaling op de blockchain.',
  'You have already made a payment to this address.':
    'Je hebt al een betaling aan dit adres gedaan.',
  'Pay with your wallet': 'Betalen met je wallet',
  'This app cannot send {asset} yet.': 'Deze app kan {asset} nog niet versturen.',
  Browse: 'Aanbod',
  'No listings yet': 'Nog geen aanbod',
  'Search listings': 'Zoek in het aanbod',
  Services: 'Diensten',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Diensten betaal je per vIrer. Je geeft de betaling vrij nadat de aanbieder heeft geleverd.',
  Merchants: 'Winkels',
  'No merchants found': 'Geen winkels gevonden',
  'The directory could not load. Check your connection.':
    'De lijst kon niet worden geladen. Controleer je verbinding.',
  online: 'online',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Plak of scan een betaalpagina, factuur of betaallink van {host}, of bekijk hieronder het aanbod van winkels.',
  'Scan a payment QR': 'QR-code van een betaling scannen',
  'Reading…': 'Lezen…',
  'Read the link': 'Link lezen',
  'Point at a payment QR code': 'Richt op de QR-code van een betaling',
  'That is no payment link of {host}.': 'Dat is geen betaallink van {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Die link kon niet worden gelezen. Misschien is die al betaald, verlopen of onbereikbaar.',
  '{count} more': 'nog {count}',
  'If this is a collection, the number stands for one of its pieces.':
    'Als dit een collectie is, staat het getal voor een van de stukken.',
  'The operator can take everything that you own of this collection.':
    'De gemachtigde kan alles uit je wallet halen wat je van deze collectie hebt.',
  'The app does not know this spender. Continue only if you trust it.':
    'De app kent deze gemachtigde niet. Ga alleen door als je die vertrouwt.',
  'The app does not know this function. It can do whatever the contract allows.':
    'De app kent deze functie niet. Die kan alles doen wat het contract toestaat.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Wat naar dit adres gaat, is verloren: niemand kan het daar nog weghalen.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'De details tonen maar een deel van wat deze transactie doet. Ga alleen door als je de aanvrager vertrouwt.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'De app kan deze transactie niet lezen. Ga alleen door als je weet wat die doet.',
  'less than a minute ago': 'minder dan een minuut geleden',
  'a minute ago': 'een minuut geleden',
  '{n} minutes ago': '{n} minuten geleden',
  'an hour ago': 'een uur geleden',
  '{n} hours ago': '{n} uur geleden',
  'a day ago': 'een dag geleden',
  '{n} days ago': '{n} dagen geleden',
  'Bitcoin address (bc1q, 1..., 3...)': 'Bitcoin-adres (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Vul een geldig Bitcoin-adres in (bc1q, 1... of 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'Niet genoeg bevestigde BTC voor het bedrag plus de kosten.',
  'Litecoin address (ltc1q...)': 'Litecoin-adres (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Vul een geldig native-SegWit-adres van Litecoin in (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Niet genoeg bevestigde LTC voor het bedrag plus de kosten.',
  'Dogecoin address (D...)': 'Dogecoin-adres (D...)',
  'Enter a valid Dogecoin address (D...).': 'Vul een geldig Dogecoin-adres in (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'Niet genoeg bevestigde DOGE voor het bedrag plus de kosten.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Bitcoin Cash-adres (bitcoincash:q... of q...)',
  'Enter a valid Bitcoin Cash address.': 'Vul een geldig Bitcoin Cash-adres in.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'Niet genoeg bevestigde BCH voor het bedrag plus de kosten.',
  'Voice messages need the latest build.': 'Voor spraakberichten is de nieuwste versie nodig.',
  'Could not load that voice message.': 'Dat spraakbericht kon niet worden geladen.',
  Transfer: 'Overboeking',
  'Gold packet': 'Geldcadeau',
  'Opened {k} of {n}': '{k} van {n} geopend',
  Claimed: 'Opgehaald',
  'Tap to accept': 'Tik om aan te nemen',
  'Tap to open': 'Tik om te openen',
  'Handles can’t be looked up right now. Try again later.':
    'Gebruikersnamen kunnen nu niet worden opgezocht. Probeer het later opnieuw.',
  'That does not look like a npub or a public key.': 'Dat lijkt geen npub of openbare sleutel.',
  Open: 'Openen',
  'handle@{domain} or npub': 'naam@{domain} of npub',
  'npub or public key': 'npub of openbare sleutel',
  'Voice message': 'Spraakbericht',
  Photo: 'Foto',
  'Joined the group': 'Lid geworden van de groep',
  'Public key copied': 'Openbare sleutel gekopieerd',
  Members: 'Leden',
  You: 'Jij',
  creator: 'maker',
  'Group name': 'Groepsnaam',
  'Renames reach everyone with your next message.':
    'Iedereen ziet de nieuwe naam bij je volgende bericht.',
  'Add member': 'Lid toevoegen',
  'Members reach everyone with your next message.':
    'Iedereen ziet de nieuwe leden bij je volgende bericht.',
  'Invite code': 'Uitnodigingscode',
  'Could not create the group.': 'De groep maken is niet gelukt.',
  contact: 'contact',
  'Create group': 'Groep maken',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Maximaal {count} mensen. Iedereen ziet de groep bij je eerste bericht.',
  'Already a member.': 'Is al lid.',
  'Member added.': 'Lid toegevoegd.',
  'This group is full.': 'Deze groep is vol.',
  'Open conversation': 'Gesprek openen',
  'Invalid invite code.': 'Ongeldige uitnodigingscode.',
  'Search chats': 'Zoek in chats',
  Conversations: 'Gesprekken',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'End-to-end versleuteld met sleutels die dit apparaat nooit verlaten. Relays zien alleen verzegelde enveloppen.',
  Scan: 'Scannen',
  'New group': 'Nieuwe groep',
  'Start a conversation': 'Gesprek beginnen',
  'Join a group': 'Deelnemen aan groep',
  'Paste an invite code': 'Plak een uitnodigingscode',
  'Anyone with the code can join. Members see you with your next message.':
    'Iedereen met de code kan deelnemen. De leden zien jou bij je volgende bericht.',
  Messages: 'Berichten',
  'No conversations yet': 'Nog geen gesprekken',
  'Paste a npub above to start a private chat.':
    'Plak hierboven een npub om een privéchat te beginnen.',
  "Point at a contact's or a group's QR code": 'Richt op de QR-code van een contact of groep',
  'Pinned to top': 'Bovenaan vastgezet',
  Unpinned: 'Niet meer vastgezet',
  'Chat is off - enable it in Advanced Mode.':
    'Chat staat uit – zet chat aan in de Geavanceerde modus.',
  'Unlock your wallet to chat.': 'Ontgrendel je wallet om te chatten.',
  'Copy your chat key': 'Je chatsleutel kopiëren',
  'Your chat key': 'Je chatsleutel',
  '{count} members': 'Leden: {count}',
  'Contact saved': 'Contact opgeslagen',
  'npub, handle@{domain} or public key': 'npub, naam@{domain} of openbare sleutel',
  'Contact name (optional)': 'Naam van contact (optioneel)',
  'Save contact': 'Contact opslaan',
  'Contact removed': 'Contact verwijderd',
  Rename: 'Hernoemen',
  'Copy the npub': 'npub kopiëren',
  'Remove contact': 'Contact verwijderen',
  Requests: 'Verzoeken',
  'Contact requests are coming soon.': 'Contactverzoeken komen binnenkort.',
  Contacts: 'Contacten',
  'No contacts yet': 'Nog geen contacten',
  'Add someone by their npub or chat handle.': 'Voeg iemand toe met een npub of chatnaam.',
  'Add someone by their npub.': 'Voeg iemand toe met een npub.',
  Groups: 'Groepen',
  'From your chats': 'Uit je chats',
  'Long-press to save someone to your contacts.':
    'Houd een naam ingedrukt om die bij je contacten op te slaan.',
  'Clip too long - keep it under {seconds} seconds.':
    'Opname te lang – blijf onder de {seconds} seconden.',
  'Photos need the latest build.': 'Voor foto’s is de nieuwste versie nodig.',
  'That photo is too large to send.': 'Die foto is te groot om te versturen.',
  'A photo pick is already open - close it and try again.':
    'Je bent al een foto aan het kiezen – sluit dat en probeer het opnieuw.',
  'Could not send that photo.': 'Die foto versturen is niet gelukt.',
  'No one else is in this group yet.': 'Er zit nog niemand anders in deze groep.',
  'Could not send: {error}': 'Versturen is niet gelukt: {error}',
  'That message is too long to send.': 'Dat bericht is te lang om te versturen.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Het bericht ondertekenen is niet gelukt. Ontgrendel je wallet en probeer het opnieuw.',
  'Queued - it sends when a relay connects.':
    'In de wachtrij – wordt verstuurd zodra een relay verbinding heeft.',
  'Send a photo': 'Foto versturen',
  'Record a voice message': 'Spraakbericht opnemen',
  Message: 'Bericht',
  'Queued - delivers when they are online':
    'In de wachtrij – wordt bezorgd zodra de ander online is',
  'Sending…': 'Versturen…',
  'Sent peer-to-peer': 'Rechtstreeks verstuurd',
  'Not on this device': 'Niet op dit apparaat',
  React: 'Reageren',
  Reply: 'Antwoorden',
  'Copy text': 'Tekst kopiëren',
  'Not sent yet': 'Nog niet verstuurd',
  'No messages yet': 'Nog geen berichten',
  'Say hello - only this group can read this thread.':
    'Zeg hallo – alleen deze groep kan dit gesprek lezen.',
  'Say hello - only the two of you can read this thread.':
    'Zeg hallo – alleen jullie twee kunnen dit gesprek lezen.',
  'Photo unavailable': 'Foto niet beschikbaar',
  'Stop and send': 'Stoppen en versturen',
  'tap to copy the npub': 'tik om de npub te kopiëren',
  'Group info': 'Groepsinfo',
  'Copy the peer public key': 'Openbare sleutel van de ander kopiëren',
  'Back to conversations': 'Terug naar gesprekken',
  'Voice messages need the microphone permission.':
    'Voor spraakberichten is toegang tot de microfoon nodig.',
  'The microphone is gone. What was said until now can be sent.':
    'De microfoon is weggevallen. Wat tot nu toe is gezegd, kun je versturen.',
  'Could not record.': 'Opnemen is niet gelukt.',
  'decimals must be a non-negative integer':
    'het aantal decimalen moet een geheel getal van nul of meer zijn',
  'empty amount': 'leeg bedrag',
  'negative amount': 'negatief bedrag',
  'non-numeric amount': 'bedrag is geen getal',
  'too many decimal places for this token': 'te veel decimalen voor dit token',
  'Buy crypto with your card or bank': 'Koop crypto met je kaart of bank',
  'Turn crypto into money': 'Maak geld van je crypto',
  'Trade one token for another': 'Ruil het ene token voor het andere',
  'Pay with coins and tokens': 'Betaal met munten en tokens',
  'Move tokens between chains': 'Verplaats tokens tussen netwerken',
  Account: 'Account',
  'Your account and its security': 'Je account en de beveiliging ervan',
  'Invoices, checkouts and payouts': 'Facturen, betaalpagina’s en uitbetalingen',
  Assistants: 'Assistenten',
  'Ask anything, in your language': 'Vraag wat je wilt, in je eigen taal',
  'Drafts, letters and translations': 'Teksten, brieven en vertalingen',
  'Pictures from a few words': 'Beelden uit een paar woorden',
  More: 'Meer',
  'Your mailbox': 'Je mailbox',
  'Your files, everywhere': 'Je bestanden, overal',
  'Answers and support': 'Antwoorden en hulp',
  'Your name and picture': 'Je naam en foto',
  'Your pay account': 'Je Pay-account',
  'All your payments': 'Al je betalingen',
  'Send money to an e-mail address': 'Stuur geld naar een e-mailadres',
  'Cash near you, on a map': 'Contant geld in de buurt, op de kaart',
  'Private messages': 'Privéberichten',
  'Shops and paid services': 'Winkels en betaalde diensten',
  'What people are posting': 'Wat mensen plaatsen',
  'Share money as a gift in a chat': 'Deel geld als cadeau in een chat',
  Features: 'Functies',
  Offline: 'Offline',
  'More Reviv': 'Meer van Reviv',
  'Timed out reaching Pay.': 'Pay reageerde niet op tijd.',
  'Pay failed to load.': 'Pay kon niet worden geladen.',
  'The request was ended.': 'Het verzoek is beëindigd.',
  '{title} failed': '{title} mislukt',
  '{title} submitted': '{title}: verstuurd',
  'Exchange mode': 'Soort transactie',
  'Omnichain (LayerZero)': 'Omnichain (LayerZero)',
  'You receive': 'Je ontvangt',
  '1:1 on {chain}': '1:1 op {chain}',
  Recipient: 'Ontvanger',
  'Recipient on {chain}': 'Ontvanger op {chain}',
  'Destination token': 'Te ontvangen token',
  'Choose destination token': 'Te ontvangen token kiezen',
  'No bridge route between these networks right now.':
    'Er is nu geen bridgeroute tussen deze netwerken.',
  'Checking route…': 'Route controleren…',
  'Loading tokens…': 'Tokens laden…',
  'Could not load tokens.': 'Tokens laden is niet gelukt.',
  'Retry loading tokens': 'Tokens opnieuw laden',
  'This needs an internet connection.': 'Hiervoor is een internetverbinding nodig.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'REVIV komt over ~2-5 min aan op Base. Geen bridgekosten: 1:1, je hebt alleen gas betaald.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'REVIV komt over ~7-8 min aan op Polygon, via state-sync. Geen bridgekosten: 1:1, je hebt alleen gas betaald.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Opname gestart. Haal je REVIV op Ethereum op na de Optimism-termijn van 7 dagen.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Verbrand op Polygon. Haal je REVIV op Ethereum op zodra het checkpoint er is (~30-90 min).',
  'Claim on Ethereum': 'Ophalen op Ethereum',
  'Track on LayerZero': 'Volgen op LayerZero',
  'Finish on {label}': 'Afronden op {label}',
  'Open {label}': '{label} openen',
  'REVIV arrives on {chain} in about 1-2 min.': 'REVIV komt over ongeveer 1-2 min aan op {chain}.',
  'Destination transaction': 'Transactie bij aankomst',
  'View destination transaction': 'Transactie bij aankomst bekijken',
  'Track on LI.FI': 'Volgen op LI.FI',
  'Bridge failed.': 'Bridge mislukt.',
  'Delivered to {chain}.': 'Bezorgd op {chain}.',
  '(partial fill)': '(deels uitgevoerd)',
  'Still settling — the destination leg can take longer.':
    'Wordt nog afgerond – het deel op het andere netwerk kan langer duren.',
  'Source confirmed — delivering to {chain}…': 'Verzending bevestigd – wordt bezorgd op {chain}…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'Het kan een paar minuten duren voordat het op {chain} aankomt.',
  'Canonical REVIV': 'REVIV, officiële bridge',
  'Omnichain REVIV': 'REVIV, omnichain',
  'Any token (cross-chain)': 'Elk token (tussen netwerken)',
  'You send': 'Je stuurt',
  'Recipient gets': 'Ontvanger krijgt',
  'Claim REVIV on Ethereum': 'REVIV ophalen op Ethereum',
  'Source asset': 'Te versturen munt',
  'Choose source asset, currently {symbol}': 'Kies de munt die je geeft, nu {symbol}',
  'Amount side': 'Bedrag geldt voor',
  'Destination chain': 'Naar netwerk',
  'Destination chain {chain}': 'Naar netwerk {chain}',
  'Bridge engine': 'Soort bridge',
  'Working…': 'Bezig…',
  'Review bridge': 'Bridge controleren',
  'Balance: {balance} {symbol}': 'Saldo: {balance} {symbol}',
  'Loading balance…': 'Saldo laden…',
  'Balance: unavailable': 'Saldo: niet beschikbaar',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Officiële REVIV-bridge: vastzetten en aanmaken of verbranden zonder tussenpartij, via de officiële bridges van Base en Polygon. 1:1, geen bridgekosten.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'REVIV gaat via omnichain 1:1 van netwerk naar netwerk, met LayerZero. Je betaalt de bezorgkosten plus gas.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Versturen via omnichain vraagt een verbinding, voor de actuele bezorgkosten.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Routes via {host}. Afronden tussen netwerken duurt een paar minuten.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'Een bridge rondt af op het andere netwerk nadat de eerste transactie is bevestigd. Het ontvangen bedrag is na aftrek van kosten en slippage.',
  'You pay': 'Je betaalt',
  From: 'Van',
  'You receive (est.)': 'Je ontvangt (geschat)',
  'Min received': 'Minimaal ontvangen',
  'Delivers at least': 'Levert minimaal',
  Slippage: 'Slippage',
  'Slippage tolerance': 'Toegestane slippage',
  To: 'Naar',
  'Destination gas': 'Gas op bestemming',
  Route: 'Route',
  'Est. time': 'Geschatte tijd',
  '~{minutes} min': '~{minutes} min',
  Quote: 'Koers',
  'Confirm and sign': 'Bevestigen en ondertekenen',
  'Base canonical bridge (depositERC20To)': 'Officiële Base-bridge (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Polygon PoS-bridge (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Officiële Base-bridge (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Polygon PoS-bridge (verbranden + exit)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Vastzetten en aanmaken zonder tussenpartij, via de officiële bridge. Het bedrag ligt vast op 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Opname via Optimism zonder tussenpartij: je REVIV komt op Ethereum vrij na de bezwaartermijn van 7 dagen.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Exit van Polygon zonder tussenpartij: nu verbranden, op Ethereum ophalen zodra het checkpoint er is (~30-90 min).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Als je een ERC-20-token voor het eerst stort, vraagt de app om een goedkeuring voor het bridgecontract, die daarna blijft gelden.',
  Fee: 'Kosten',
  '1:1, no bridge fee (you pay gas)': '1:1, geen bridgekosten (je betaalt gas)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Als je voor het eerst vanaf Ethereum verstuurt, vraagt de app om een goedkeuring voor het omnichaincontract, die daarna blijft gelden.',
  '1-2 min': '1-2 min',
  'Quoting fee…': 'Kosten opvragen…',
  '~2-5 min': '~2-5 min',
  '~7-8 min': '~7-8 min',
  '~7 days': '~7 dagen',
  '~30-90 min + claim': '~30-90 min + ophalen',
  'Ready to claim': 'Klaar om op te halen',
  'Checking status…': 'Status controleren…',
  'Waiting for the checkpoint': 'Wachten op het checkpoint',
  'Status unavailable, retrying': 'Status niet beschikbaar, nieuwe poging volgt',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Deze pagina blijft controleren zolang die open is. Je kunt het ook altijd afronden op de Polygon Portal; voor het ophalen is geen toestemming nodig.',
  'This page keeps checking while it is open.':
    'Deze pagina blijft controleren zolang die open is.',
  'Claim failed': 'Ophalen mislukt',
  Claim: 'Ophalen',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Verbranding {hash} is vastgelegd. De exit komt vrij zodra Polygon het checkpoint van de verbranding op Ethereum zet (is gebeurd).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Verbranding {hash} is vastgelegd. De exit komt vrij zodra Polygon het checkpoint van de verbranding op Ethereum zet, meestal binnen 10-90 minuten.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'Het bewijs is klaar. Controleer en onderteken de exit-transactie op Ethereum om je REVIV vrij te maken (je betaalt alleen gas).',
  'Review claim': 'Ophalen controleren',
  'Finish on the Polygon Portal instead': 'Liever afronden op de Polygon Portal',
  'Open the Polygon Portal': 'De Polygon Portal openen',
  Back: 'Terug',
  'This was claimed before: the tokens are on Ethereum.':
    'Dit is al eerder opgehaald: de tokens staan op Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Deze wallet kent het token op Ethereum niet.',
  'Claim {symbol}': '{symbol} ophalen',
  'No bridge route': 'Geen bridgeroute',
  'Approve broadcast, refreshing quote': 'Goedkeuring verstuurd, koers wordt ververst',
  'quoteSend returned a short payload': 'quoteSend gaf een te kort antwoord',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Deze omnichain-route rekent kosten in het ZRO-token; Dadu App betaalt de bezorging alleen in de eigen gasmunt van het netwerk.',
  'Could not get the delivery fee. Check your connection.':
    'De bezorgkosten konden niet worden opgehaald. Controleer je verbinding.',
  'Bridge {symbol}': '{symbol} via bridge',
  'Enter an amount.': 'Vul een bedrag in.',
  'Pick a destination token.': 'Kies een te ontvangen token.',
  'Source and destination are the same.': 'Herkomst en bestemming zijn hetzelfde.',
  'Enter a valid recipient address.': 'Vul een geldig adres van de ontvanger in.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Goedkeuring verstuurd, maar de nieuwe koers kwam niet. Controleer opnieuw.',
  'Could not check allowance. Check your connection.':
    'De goedkeuring kon niet worden gecontroleerd. Controleer je verbinding.',
  'Approve broadcast': 'Goedkeuring verstuurd',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'Het netwerk heeft de goedkeuring nog niet bevestigd. Probeer het over een minuut opnieuw.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Wachten tot het netwerk de goedkeuring van {symbol} bevestigt…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'De wisseldienst kwam met een andere transactie dan je had gevraagd. Probeer het opnieuw.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'De wallet kan niet controleren wat deze route afneemt en biedt die daarom niet aan. Probeer een ander token of een ander netwerk.',
  'The exchange service did not answer. Check your connection and try again.':
    'De wisseldienst gaf geen antwoord. Controleer je verbinding en probeer het opnieuw.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'Het netwerk zou deze transactie weigeren: misschien is de prijs veranderd. Controleer opnieuw.',
  'Preparing your REVIV deposit address…': 'Je stortingsadres voor REVIV wordt voorbereid…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'Aankopen met een kaart leveren ETH op Base aan je stortingsadres {address}; dat wordt automatisch omgezet in REVIV.',
  'Creating order…': 'Order maken…',
  Region: 'Regio',
  'Country, currently {country}': 'Land, nu {country}',
  Country: 'Land',
  'US state, currently {state}': 'Staat (VS), nu {state}',
  'US state': 'Staat (VS)',
  'Your {crypto} address': 'Je {crypto}-adres',
  'Checking the address…': 'Adres controleren…',
  'Use my wallet': 'Mijn wallet gebruiken',
  "Use this wallet's own address": 'Het adres van deze wallet gebruiken',
  'Could not reach the quote service.': 'De koersdienst is niet bereikbaar.',
  optimal: 'optimaal',
  'fee {amount}': 'kosten {amount}',
  Done: 'Klaar',
  'Sell order created': 'Verkooporder gemaakt',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Vul de gegevens voor de uitbetaling verder in de browser in. Je stuurt {amount} {coin} vanuit een wallet naar keuze naar het adres dat daar staat; kan de verkoop niet doorgaan, dan komt de crypto terug op je terugbetaaladres.',
  'Open payout page': 'Uitbetaalpagina openen',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Kan de verkoop niet doorgaan, dan komt de crypto terug op dit adres. Je uitbetaalgegevens vul je in bij de aanbieder.',
  'Payment in progress': 'Betaling loopt',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Rond de betaling af in de browser. De aanbieder stuurt je {crypto} rechtstreeks naar je walletadres; na bevestiging zie je het bij je saldo en bij Activiteit.',
  'Open payment page': 'Betaalpagina openen',
  'REVIV delivered': 'REVIV geleverd',
  'Watching your purchase': 'Je aankoop wordt gevolgd',
  'ETH in deposit': 'ETH op stortingsadres',
  'REVIV at your wallet': 'REVIV in je wallet',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'Je REVIV is in je wallet aangekomen. De saldo’s in de app worden zo bijgewerkt.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'Je ETH is op het stortingsadres aangekomen. Omzetten in REVIV gaat automatisch; deze pagina laat zien wanneer het er is.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Rond de betaling af in de browser. Zodra de aanbieder ETH op je stortingsadres levert, wordt het automatisch omgezet in REVIV; je hoeft hier verder niets te doen.',
  'No provider serves that US state. Try another.':
    'In die Amerikaanse staat is geen aanbieder actief. Probeer een andere.',
  'No provider serves that country yet.': 'In dat land is nog geen aanbieder actief.',
  'That coin/fiat pair is unavailable in your region.':
    'Die combinatie van munt en valuta is in jouw regio niet beschikbaar.',
  'Select a valid US state.': 'Kies een geldige Amerikaanse staat.',
  'That address looks wrong for the selected coin.':
    'Dat adres lijkt niet te kloppen voor de gekozen munt.',
  'Too many requests. Wait a moment and retry.':
    'Te veel verzoeken. Wacht even en probeer het opnieuw.',
  'No quote for that coin/amount/region. Try another.':
    'Geen koers voor deze munt, dit bedrag en deze regio. Probeer iets anders.',
  'Check the amount, region, and wallet.': 'Controleer het bedrag, de regio en de wallet.',
  'Minimum amount is {value}.': 'Het minimumbedrag is {value}.',
  'Maximum amount is {value}.': 'Het maximumbedrag is {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Geen koers beschikbaar. Probeer een ander bedrag of een andere methode.',
  'That does not look like a valid {ticker} address.': 'Dat lijkt geen geldig {ticker}-adres.',
  'Rejected by the provider as a {ticker} address.':
    'De aanbieder accepteert dit niet als {ticker}-adres.',
  'You buy': 'Je koopt',
  'Fiat amount': 'Bedrag in valuta',
  'Fiat currency, currently {currency}': 'Valuta, nu {currency}',
  'Crypto to buy, currently {crypto}': 'Te kopen crypto, nu {crypto}',
  'Fiat currency': 'Valuta',
  'Destination {crypto} address': 'Adres om {crypto} te ontvangen',
  'Address verified.': 'Adres gecontroleerd.',
  'Finding best rates…': 'Beste koersen zoeken…',
  'Payment method': 'Betaalmethode',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, je ontvangt ongeveer {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': '{crypto} kopen voor {fiat}{amount}',
  'Buy failed. Please retry.': 'Kopen mislukt. Probeer het opnieuw.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Betalingen met kaart en via de bank lopen via de pagina van de aanbieder (aankoopdienst van {host}). KYC en betaalgegevens blijven bij de aanbieder; de crypto wordt uitbetaald op het adres hierboven.',
  'You sell': 'Je verkoopt',
  'Crypto amount to sell': 'Te verkopen bedrag in crypto',
  'Payout currency, currently {currency}': 'Valuta van uitbetaling, nu {currency}',
  'Coin to sell, currently {coin}': 'Te verkopen munt, nu {coin}',
  'Payout currency': 'Valuta van uitbetaling',
  Sell: 'Verkopen',
  'Refund {crypto} address': '{crypto}-adres voor terugbetaling',
  'Refund address verified.': 'Terugbetaaladres gecontroleerd.',
  'Finding best payouts…': 'Beste uitbetalingen zoeken…',
  'Payout method': 'Uitbetaalmethode',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, je ontvangt ongeveer {amount}',
  'Sell {amount} {coin}': '{amount} {coin} verkopen',
  'Sell failed. Please retry.': 'Verkopen mislukt. Probeer het opnieuw.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Uitbetalingen naar bank en kaart lopen via de pagina van de aanbieder (verkoopdienst van {host}). KYC en uitbetaalgegevens blijven bij de aanbieder; de crypto stuur je zelf rechtstreeks vanuit je eigen wallet.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'De ruil zou meer doen dan je hebt goedgekeurd, dus er is niets ondertekend.',
  'Insufficient funds for the network fee.': 'Niet genoeg geld voor de netwerkkosten.',
  'Solana route query failed': 'Solana-route opvragen mislukt',
  'Solana swap build failed': 'Solana-ruil opbouwen mislukt',
  'The swap came in a form that this app does not sign.':
    'De ruil kwam in een vorm die deze app niet ondertekent.',
  'status unavailable': 'status niet beschikbaar',
  'No bridge route found': 'Geen bridgeroute gevonden',
  'Vending quote unavailable': 'Verkoopkoers niet beschikbaar',
  'No quote (no liquidity or unsupported pair)':
    'Geen koers (geen liquiditeit of niet-ondersteund paar)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Hoeveel de koers hooguit mag veranderen tussen opvragen en bevestigen.',
  '{pct}% slippage': '{pct}% slippage',
  'Custom slippage percent': 'Eigen percentage voor slippage',
  'Enter 0.01 to 10': 'Vul 0.01 tot 10 in',
  Apply: 'Toepassen',
  'Balance unavailable. Check your connection and try again.':
    'Saldo niet beschikbaar. Controleer je verbinding en probeer het opnieuw.',
  'Could not read the network fee. Try again.':
    'De netwerkkosten konden niet worden gelezen. Probeer het opnieuw.',
  'Insufficient {symbol} balance.': 'Je saldo in {symbol} is te laag.',
  'Amount to swap': 'Te ruilen bedrag',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'Verkopen en kopen moeten op hetzelfde netwerk zijn. Tussen netwerken gebruik je Bridge.',
  MAX: 'MAX',
  'Use maximum balance': 'Volledig saldo gebruiken',
  'Flip swap direction': 'Richting van de ruil omdraaien',
  'Choose destination asset, currently {symbol}': 'Kies de munt die je ontvangt, nu {symbol}',
  'Review swap': 'Ruil controleren',
  'You receive - choose asset': 'Je ontvangt – kies een munt',
  'You pay - choose asset': 'Je betaalt – kies een munt',
  'Loading…': 'Laden…',
  'Quotes via {host}.': 'Koersen via {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Koersen via {host}. Als je een ERC-20-token voor het eerst verkoopt, vraagt de app om een goedkeuring, die daarna blijft gelden. Inclusief {fee}% kosten van {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Koersen via {host}. Als je een ERC-20-token voor het eerst verkoopt, vraagt de app om een goedkeuring, die daarna blijft gelden.',
  'Est. network fee': 'Gesch. netwerkkosten',
  '{fee} (max)': '{fee} (max.)',
  aggregator: 'aggregator',
  Network: 'Netwerk',
  Engine: 'Methode',
  'Includes a {fee}% {host} fee': 'Inclusief {fee}% kosten van {host}',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'Het minimum is na aftrek van slippage. De koers kan nog veranderen voordat de transactie is bevestigd.',
  'Price impact': 'Prijsimpact',
  'Single-transaction approval': 'Goedkeuring in één transactie',
  'Backup route': 'Reserveroute',
  'Solana route': 'Solana-route',
  'Swap {symbol}': '{symbol} ruilen',
  'Swap on Solana': 'Ruilen op Solana',
  'You pay: {amount} {symbol}': 'Je betaalt: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Je ontvangt (geschat): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Minimaal ontvangen: {amount} {symbol}',
  'Route: {route}': 'Route: {route}',
  'Network fee is paid in SOL.': 'De netwerkkosten worden in SOL betaald.',
  'Enter an amount to swap.': 'Vul een bedrag in om te ruilen.',
  'Cross-chain swaps use Bridge, not Swap.':
    'Ruilen tussen netwerken gaat via Bridge, niet via Ruilen.',
  'Solana account unavailable. Unlock and try again.':
    'Solana-account niet beschikbaar. Ontgrendel en probeer het opnieuw.',
  'Quote expired and could not refresh. Review again.':
    'De koers is verlopen en kon niet worden ververst. Controleer opnieuw.',
  'Quote expired. Adjust and review again.': 'De koers is verlopen. Pas aan en controleer opnieuw.',
  'Approve failed': 'Goedkeuren mislukt',
  'Approve failed: {error}': 'Goedkeuren mislukt: {error}',
  'Refreshes in {seconds}s': 'Ververst over {seconds} s',
  'Refreshing…': 'Verversen…',
  idle: 'inactief',
  connecting: 'maakt verbinding',
  open: 'open',
  closed: 'gesloten',
  dead: 'uitgevallen',
  'Lightning wallet': 'Lightning-wallet',
  Lightning: 'Lightning',
  'LND node': 'LND-node',
  'Connect your Lightning node or wallet': 'Verbind je Lightning-node of -wallet',
  'Balance unknown': 'Saldo onbekend',
  'No way to the payee was found in time.':
    'Er is niet op tijd een route naar de ontvanger gevonden.',
  'There is no way to the payee.': 'Er is geen route naar de ontvanger.',
  'The payee refused the payment.': 'De ontvanger heeft de betaling geweigerd.',
  'Your node does not have enough balance.': 'Je node heeft niet genoeg saldo.',
  'The payment failed.': 'De betaling is mislukt.',
  'Invalid Lightning invoice': 'Ongeldig Lightning-betaalverzoek',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Verbind eerst je Lightning-node of -wallet (onder Wallets).',
  'My LND node': 'Mijn LND-node',
  'Nostr wallet': 'Nostr-wallet',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Je eigen Lightning-node, zonder extra software: de URL van de REST-API (https, geldig certificaat) en een invoice-macaroon. Om te betalen heb je een macaroon met betaalrechten nodig.',
  'Node URL': 'URL van de node',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon in hex (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'TLS-certificaat (optioneel, voor nodes met een eigen certificaat)',
  'Connecting...': 'Verbinden…',
  'Connect node': 'Node verbinden',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Plak een verbindingscode uit je Lightning-wallet (Alby, Zeus, coinos.io…) om op het plein te zappen.',
  'Wallet connection code': 'Verbindingscode van wallet',
  'Connect wallet': 'Wallet verbinden',
  'Node disconnected.': 'Node losgekoppeld.',
  'Wallet disconnected.': 'Wallet losgekoppeld.',
  'Your LND node': 'Je LND-node',
  'Connected wallet': 'Verbonden wallet',
  '{amount} sats · can receive {more}': '{amount} sats · kan {more} ontvangen',
  'Receive with Lightning': 'Ontvangen met Lightning',
  'Pay a Lightning invoice': 'Lightning-verzoek betalen',
  Pay: 'Betalen',
  Refresh: 'Verversen',
  Disconnect: 'Loskoppelen',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Plak of scan een Lightning-betaalverzoek (lnbc... of lightning:...).',
  'Lightning invoice': 'Lightning-betaalverzoek',
  'Scan a Lightning invoice': 'Een Lightning-betaalverzoek scannen',
  'Point at a Lightning invoice': 'Richt op een Lightning-betaalverzoek',
  Paid: 'Betaald',
  'Paying...': 'Betalen…',
  'Pay invoice': 'Verzoek betalen',
  'Paid - invoice settled': 'Betaald – verzoek voldaan',
  'Waiting for payment...': 'Wachten op betaling…',
  'Copy invoice': 'Verzoek kopiëren',
  'Invoice copied': 'Verzoek gekopieerd',
  'New invoice': 'Nieuw verzoek',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Maak een betaalverzoek op je node. De QR-code en de tekstcode werken in elke Lightning-wallet.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Maak een betaalverzoek in je wallet. De QR-code en de tekstcode werken in elke Lightning-wallet.',
  'Amount (sats)': 'Bedrag (sats)',
  'Note (optional)': 'Notitie (optioneel)',
  'Creating...': 'Maken…',
  'Create invoice': 'Verzoek maken',
  'Enter your node URL (https://...) and macaroon hex.':
    'Vul de URL van je node (https://...) en de macaroon in hex in.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Dat lijkt geen certificaat (plak het bestand tls.cert).',
  'That is not a wallet connection code.': 'Dat is geen verbindingscode van een wallet.',
  'Node connected': 'Node verbonden',
  'Connected: {name}': 'Verbonden: {name}',
  'Not a Lightning invoice (lnbc...).': 'Geen Lightning-betaalverzoek (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Dit betaalverzoek noemt geen bedrag. Vraag om een verzoek met bedrag.',
  'No answer yet. The payment may still go through.':
    'Nog geen antwoord. De betaling kan alsnog doorgaan.',
  'Enter an amount in sats.': 'Vul een bedrag in sats in.',
  'Zap {name}': 'Zap voor {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Verbind een Lightning-wallet om te zappen (het blijft jouw geld – de app betaalt alleen verzoeken die jij goedkeurt).',
  'Amount in sats': 'Bedrag in sats',
  sats: 'sats',
  'Say something (optional)': 'Zeg iets (optioneel)',
  'Sending...': 'Versturen…',
  Zap: 'Zap',
  'Zap sent': 'Zap verstuurd',
  'That lightning address cannot receive zaps.': 'Dat Lightning-adres kan geen zaps ontvangen.',
  'Amount outside what this address accepts.':
    'Dit adres accepteert dat bedrag niet: het is te hoog of te laag.',
  'No invoice came back - try again in a bit.':
    'Er kwam geen betaalverzoek terug – probeer het straks nog eens.',
  'Could not sign - unlock your wallet.': 'Ondertekenen is niet gelukt – ontgrendel je wallet.',
  'Could not reach the lightning address.': 'Het Lightning-adres is niet bereikbaar.',
  'No answer yet. The zap may still go through.': 'Nog geen antwoord. De zap kan alsnog doorgaan.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Deze telefoon kon de zap niet vastleggen, dus er is niets verstuurd. Probeer het opnieuw.',
  'Your Lightning wallet does not have enough balance.':
    'Je Lightning-wallet heeft niet genoeg saldo.',
  'The wallet refused: {reason}': 'De wallet weigerde: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'In de meshmodus geven telefoons met Dadu App ondertekende betalingen aan elkaar door, tot er een het internet bereikt.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Nodes kunnen lezen wat ze meenemen (openbare betaalgegevens) en weten dat een telefoon in de buurt het stuurde. Het kost je wat batterij en een beetje data. Er wordt niets van jou uitgegeven en betalingen kunnen niet worden veranderd.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Versleutelde chatberichten kunnen ook meereizen. Mensen in de buurt van een node die doorstuurt, kunnen zien dat er een versleuteld bericht langskwam, niet wat erin staat of wie het schreef.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Meshmodus uitgezet. Meegenomen betalingen worden verstuurd zodra deze telefoon online is.',
  'Open mesh mode': 'Meshmodus aanzetten',
  'Open for 10 minutes': '10 minuten aanzetten',
  'Mesh mode open': 'Meshmodus staat aan',
  'Close mesh mode': 'Meshmodus uitzetten',
  'Payments you carry: {count}': 'Betalingen die je meeneemt: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Aanbevolen voor nodes die al een mesh hebben: voeg in de Meshtastic-app een kanaal toe met deze naam en sleutel.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Voor een nieuwe node kun je ook deze QR-code scannen in de Meshtastic-app. Let op: importeren vervangt de hele kanaallijst van de node, ook het hoofdkanaal.',
  'Reviv channel QR': 'QR-code van het Reviv-kanaal',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Koppel deze telefoon met een Meshtastic LoRa-node. Ondertekende betalingen reizen kilometers ver over de mesh, tot een node waarvan de telefoon internet heeft ze bezorgt.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'De kanaalsleutel zit in deze app: iedereen die Dadu App installeert, kan lezen wat er over het kanaal gaat (openbare betaalgegevens). LoRa is trage radio die weinig tegelijk verstuurt. Het kost je wat batterij en een beetje data. Er wordt niets van jou uitgegeven en betalingen kunnen niet worden veranderd.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa uitgezet. Doorgegeven betalingen worden door de node uitgezonden; ontvangen betalingen worden verstuurd zodra deze telefoon online is.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Geen node gevonden. Een node kan met maar één telefoon tegelijk verbonden zijn – verbreek eerst de verbinding van de Meshtastic-app op deze telefoon en kijk of de node aanstaat.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Deze node heeft al een kanaal met de naam {name}, maar met een andere sleutel – dat heeft iemand anders gemaakt. Verwijder of hernoem het in de Meshtastic-app en koppel dan opnieuw.',
  'LoRa via a Meshtastic node': 'LoRa via een Meshtastic-node',
  'Find a node': 'Node zoeken',
  'Scanning for Meshtastic nodes…': 'Zoeken naar Meshtastic-nodes…',
  'Scan again': 'Opnieuw zoeken',
  'Add the {name} channel': 'Kanaal {name} toevoegen',
  'I added it - check again': 'Toegevoegd – controleer opnieuw',
  'Foreign {name} channel': 'Kanaal {name} van iemand anders',
  'LoRa open': 'LoRa staat aan',
  'Close LoRa': 'LoRa uitzetten',
  'Payments handed to the node: {count}': 'Betalingen aan de node gegeven: {count}',
  'Payments received: {count}': 'Betalingen ontvangen: {count}',
  'Encrypted messages handed to the node: {count}':
    'Versleutelde berichten aan de node gegeven: {count}',
  'Encrypted messages received: {count}': 'Versleutelde berichten ontvangen: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Een telefoon in de buurt heeft versleutelde berichten bij zich – zet de meshmodus aan om ze via de snellere radio uit te wisselen.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'De radiowachtrij van de node is vol – versturen is gepauzeerd. Betalingen die de node al heeft, worden nog uitgezonden.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Uitzetten verbreekt alleen de verbinding met de telefoon; betalingen die de node al heeft, reizen verder.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Tik op een node om te koppelen. De namen komen van de node; er wordt nooit iets verstuurd waaraan jij te herkennen bent.',
  'Pair with {name}': 'Koppelen met {name}',
  'Pairing…': 'Koppelen…',
  'LoRa pairing needs the Nearby devices permission.':
    'Koppelen met LoRa vraagt de toestemming ‘Apparaten in de buurt’.',
  'Waiting for nearby phones…': 'Wachten op telefoons in de buurt…',
  'Exchanging with a nearby phone…': 'Uitwisselen met een telefoon in de buurt…',
  'Cancel send': 'Betaling annuleren',
  'Removed from the queue': 'Uit de wachtrij gehaald',
  Discard: 'Weghalen',
  'Stop trying to send': 'Niet meer proberen te versturen',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Deze app is gestopt met proberen. Een andere telefoon kan de ondertekende betaling nog wel bezorgen.',
  Queued: 'In wachtrij',
  Sending: 'Wordt verstuurd',
  'Needs attention': 'Aandacht nodig',
  Waiting: 'Wacht',
  'To {address}': 'Naar {address}',
  'Fee frozen at {fee}.': 'Kosten vastgezet op {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Ondertekend – de betaling kan alsnog doorgaan, ook nadat je die hier weghaalt.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Niet ondertekend – alleen deze telefoon kan de betaling bezorgen, zodra die weer online is. Wil je een betaling aan een andere telefoon geven, kies dan bij het versturen ‘Ondertekenen en doorgeven’.',
  'Removed from the queue. The signed payment may still go through.':
    'Uit de wachtrij gehaald. De ondertekende betaling kan alsnog doorgaan.',
  'View on block explorer': 'Bekijken in blockexplorer',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Betalingen die je offline ondertekent of klaarzet, staan hier tot ze het internet bereiken – via deze telefoon zodra die weer verbinding heeft, of via een telefoon waaraan je er een doorgeeft.',
  'Signed and handed off': 'Ondertekend en doorgegeven',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Een andere telefoon kan de betaling nog bezorgen, ook als je hier stopt.',
  'Nothing queued': 'Niets in de wachtrij',
  'Sends you make while offline will wait here.': 'Betalingen die je offline doet, wachten hier.',
  'Not read yet': 'Nog niet gelezen',
  'This phone is still reading the payments that it has stored.':
    'Deze telefoon is de opgeslagen betalingen nog aan het lezen.',
  "This coin can't be sent to the address that it comes from.":
    'Deze munt kan niet worden verstuurd naar het adres waar ze vandaan komt.',
  'Invalid address. Check it for mistakes.': 'Ongeldig adres. Kijk of er een fout in staat.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Dit adres heeft een memo nodig, en die kun je hier niet toevoegen: zonder memo zou het geld verloren zijn.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'Aan dit adres heeft nog niemand betaald: de eerste betaling moet minstens {least} zijn.',
  "This wallet's key doesn't belong to its address.":
    'De sleutel van deze wallet hoort niet bij het adres.',
  'Network fee changed sharply. Review the send again.':
    'De netwerkkosten zijn sterk veranderd. Controleer de betaling opnieuw.',
  'Amount exceeds the spendable balance for this account.':
    'Het bedrag is hoger dan wat je met dit account kunt uitgeven.',
  'Algorand address (58 chars)': 'Algorand-adres (58 tekens)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'Polkadot is vernieuwd nadat deze betaling is ondertekend, dus bezorgen kan niet meer.',
  'Polkadot address (1...)': 'Polkadot-adres (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'Versturen met Sui komt in een volgende versie – ontvangen en saldo werken nu al. Je SUI staat veilig op dit adres.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Versturen en saldo vind je in de bijbehorende app Dadu App XMR. Toon je Monero-herstelzin via Profiel > Beveiliging en scan die daar.',
  'Sui address (0x...)': 'Sui-adres (0x...)',
  'Monero address (95 chars)': 'Monero-adres (95 tekens)',
  'Download: {page}': 'Downloaden: {page}',
  'Stellar address (G...)': 'Stellar-adres (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Op het Stellar-account staat nog geen geld (ontvang eerst minstens 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Dit Stellar-account bestaat nog niet, en deze app kan er geen openen.',
  'Tezos address (tz1...)': 'Tezos-adres (tz1...)',
  'TON address (EQ.../UQ...)': 'TON-adres (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (de eerste betaling activeert ook je wallet)',
  'up to {amount} TRX energy burn': 'tot {amount} TRX verbrand voor energie',
  'Tron address (T...)': 'Tron-adres (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'Het netwerk maakte een andere betaling klaar dan de jouwe, dus er is niets ondertekend.',
  'XRP address (r...)': 'XRP-adres (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Dit adres heeft een bestemmingstag nodig, en die kun je hier niet toevoegen: zonder tag zou het geld verloren zijn.',
  'Cannot sign: the token has no contract.':
    'Ondertekenen kan niet: het token heeft geen contract.',
  'Insufficient funds for the amount + fee.': 'Niet genoeg geld voor het bedrag plus de kosten.',
  'This coin has no hard-send route in this app.':
    'Betalingen met deze munt kun je in deze app niet doorgeven.',
  'This can only be sent again from where it was started.':
    'Dit kan alleen opnieuw worden verstuurd vanaf de plek waar het is begonnen.',
  'Address or .dadu domain': 'Adres of .dadu-domein',
  'Recipient address': 'Adres van ontvanger',
  'Scan address QR code': 'QR-code van adres scannen',
  Amount: 'Bedrag',
  '{label} in {symbol}': '{label} in {symbol}',
  'Amount to send': 'Te versturen bedrag',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Meer dan het laatst bekende saldo. De wallet kan sindsdien meer hebben ontvangen – de betaling wordt gecontroleerd als die naar het netwerk gaat.',
  'Balance: {balance} {symbol} (last known)': 'Saldo: {balance} {symbol} (laatst bekend)',
  'Enter a valid amount.': 'Vul een geldig bedrag in.',
  'Amount exceeds balance.': 'Het bedrag is hoger dan je saldo.',
  Sent: 'Verstuurd',
  Review: 'Controleren',
  'Checking fees…': 'Kosten controleren…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'Het netwerk is traag. Je kunt dit scherm verlaten: de app laat weten hoe het is afgelopen.',
  'Resolving {name}…': '{name} opzoeken…',
  'Could not resolve that name.': 'Bij die naam is geen adres gevonden.',
  'This needs a connection. Try again when online.':
    'Hiervoor is een verbinding nodig. Probeer het opnieuw als je online bent.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'Het bedrag is hoger dan wat je kunt uitgeven (max. {max} {symbol}).',
  'Estimated at send time': 'Wordt geschat bij het versturen',
  'An earlier payment is held up. Read the note below before you go on.':
    'Een eerdere betaling wordt opgehouden. Lees de opmerking hieronder voordat je doorgaat.',
  'Enter a valid address or ENS name.': 'Vul een geldig adres of een geldige ENS-naam in.',
  'Transaction broadcast': 'Transactie naar netwerk gestuurd',
  'Send failed: {error}': 'Versturen mislukt: {error}',
  'This payment no longer waits here.': 'Deze betaling wacht hier niet meer.',
  'Hard send needs one online visit to this wallet first.':
    'Om te kunnen doorgeven moet deze wallet eerst één keer online zijn geweest.',
  'It does not expire. A chain upgrade can retire it.':
    'De betaling verloopt niet. Een upgrade van het netwerk kan die wel ongeldig maken.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Stellar-betalingen verlopen niet. Ze wachten op het volgende volgnummer.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos koppelt elke betaling aan een recent blok, en het laatste dat deze telefoon kent, is te oud. De betaling komt in de wachtrij en wordt verstuurd zodra je weer online bent.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Ongeveer {minutes} minuten geldig. Geef de betaling snel door.',
  'Valid for 30 days.': '30 dagen geldig.',
  'This chain does not support hard sends yet.':
    'Op dit netwerk kun je betalingen nog niet doorgeven.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron geeft elke transactie een korte geldigheid, dus een offline ondertekende betaling zou al verlopen zijn voordat je die kon doorgeven. De betaling komt in de wachtrij en wordt verstuurd zodra je weer online bent.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand koppelt elke betaling aan een recent rondenummer, dus een ondertekende betaling verloopt binnen enkele minuten. De betaling komt in de wachtrij en wordt verstuurd zodra je weer online bent.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Toncoin-wallets houden een volgnummer bij dat met elk bericht verandert, dus een offline handtekening is niet betrouwbaar. De betaling komt in de wachtrij en wordt verstuurd zodra je weer online bent.',
  'This coin cannot hard-send from the Dadu App.':
    'Betalingen met deze munt kun je vanuit Dadu App niet doorgeven.',
  'Not enough confirmed funds for a hard send.':
    'Niet genoeg bevestigd saldo om een betaling door te geven.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Stand van het netwerk: {ago}. Het netwerk controleert deze betaling als die daar aankomt.',
  'This hard send could not be queued. Try again.':
    'Deze betaling kon niet in de wachtrij worden gezet. Probeer het opnieuw.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Ondertekend. Laat een Dadu App de QR-code scannen, of houd deze telefoon bij je: zodra die weer online is, wordt de betaling vanzelf verstuurd.',
  'Prepare offline slots': 'Offlineplekken voorbereiden',
  'Turn offline SOL off and reclaim the slots': 'Offline SOL uitzetten en inleg terughalen',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Er is geen offlineplek klaar. Maak één keer verbinding en bereid offlineplekken voor.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Te veel losse bedragen voor één pakket. Voeg de bedragen in de wallet eerst samen.',
  'This coin cannot send from the Dadu App.': 'Deze munt kun je vanuit Dadu App niet versturen.',
  'Hand this payment to a nearby phone?': 'Deze betaling aan een telefoon in de buurt geven?',
  'Waiting for a nearby phone…': 'Wachten op een telefoon in de buurt…',
  'Sending to the nearby phone…': 'Versturen naar de telefoon in de buurt…',
  'Delivered. The other phone decides whether to relay it.':
    'Doorgegeven. De andere telefoon beslist of die de betaling bezorgt.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'De andere telefoon ziet alleen de gegevens van de betaling, nooit iets over jou. Beide telefoons blijven maximaal 60 seconden in dit scherm.',
  'Send to a nearby phone': 'Naar telefoon in de buurt sturen',
  'Take from a nearby phone': 'Aannemen van telefoon in de buurt',
  'Looking for a nearby phone…': 'Zoeken naar een telefoon in de buurt…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Een Dadu App in de buurt biedt {count} betaling(en) aan om te bezorgen.',
  'Receiving from the nearby phone…': 'Ontvangen van de telefoon in de buurt…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Zoeken naar een telefoon in de buurt die een betaling doorgeeft? Jij bevestigt wat je bezorgt voordat er iets wordt verstuurd.',
  'Accept and receive': 'Accepteren en ontvangen',
  'Open Bluetooth settings': 'Bluetooth-instellingen openen',
  'Not now': 'Niet nu',
  'Both phones stay in this screen for up to 60 seconds.':
    'Beide telefoons blijven maximaal 60 seconden in dit scherm.',
  'Allow Nearby devices to send': 'Sta ‘Apparaten in de buurt’ toe om te sturen',
  'Allow Nearby devices to receive': 'Sta ‘Apparaten in de buurt’ toe om te ontvangen',
  'Nearby handoff needs the Nearby devices permission.':
    'Doorgeven in de buurt vraagt de toestemming ‘Apparaten in de buurt’.',
  'Nearby handoff needs Bluetooth turned on.':
    'Voor doorgeven in de buurt moet Bluetooth aanstaan.',
  'The nearby connection dropped. Nothing was delivered.':
    'De verbinding met de telefoon in de buurt viel weg. Er is niets doorgegeven.',
  'Nearby handoff needs Android 12 or newer.':
    'Voor doorgeven in de buurt is Android 12 of nieuwer nodig.',
  'This phone is already in a handoff.': 'Deze telefoon is al bezig met doorgeven.',
  'No nearby Dadu App was found.': 'Geen Dadu App in de buurt gevonden.',
  'This payment is incomplete.': 'Deze betaling is onvolledig.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'De wachtrij op deze telefoon kon niet worden gelezen, dus er is niets klaargezet.',
  'Queued to send {amount} {symbol}': 'Klaargezet om te versturen: {amount} {symbol}',
  'The send queue is full.': 'De wachtrij is vol.',
  'This send is already queued.': 'Deze betaling staat al in de wachtrij.',
  'That QR is not a Dadu App payment packet.': 'Die QR-code is geen betaalpakket van Dadu App.',
  'Relaying for others': 'Bezorgen voor anderen',
  'Signed payments you relay for someone else appear here.':
    'Ondertekende betalingen die je voor iemand anders bezorgt, staan hier.',
  'Relay a handoff': 'Betaling bezorgen',
  'Point at the QR code of a signed payment': 'Richt op de QR-code van een ondertekende betaling',
  'Kept for relaying. It sends when this phone is online.':
    'Bewaard om te bezorgen. Wordt verstuurd zodra deze telefoon online is.',
  'Already holding this payment.': 'Je hebt deze betaling al bij je.',
  'Relaying the payment now.': 'De betaling wordt nu bezorgd.',
  'Relay a signed payment?': 'Een ondertekende betaling bezorgen?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Dit is niet jouw betaling. Je bezorgt de betaling alleen; er worden geen sleutels gebruikt en er wordt niets van jou uitgegeven.',
  'Keep for later': 'Bewaren voor later',
  'Broadcast now': 'Nu naar netwerk sturen',
  'Drop it': 'Niet bezorgen',
  'chain {id}': 'netwerk {id}',
  'Amount (as reported): {amount}': 'Bedrag (volgens opgave): {amount}',
  'Asset (as reported): {symbol}': 'Munt (volgens opgave): {symbol}',
  'To (as reported): {address}': 'Naar (volgens opgave): {address}',
  'This packet is malformed and can never be delivered.':
    'Dit pakket klopt niet en kan nooit worden bezorgd.',
  'Another payment from this wallet is still waiting in the network.':
    'Een andere betaling uit deze wallet wacht nog in het netwerk.',
  'Another payment came first. Review the send again.':
    'Een andere betaling ging voor. Controleer de betaling opnieuw.',
  "The network can't tell yet what became of this payment.":
    'Het netwerk kan nog niet zeggen wat er van deze betaling is geworden.',
  'The token counts in other units. Review the send again.':
    'Het token rekent in andere eenheden. Controleer de betaling opnieuw.',
  'Amount exceeds your token balance.': 'Het bedrag is hoger dan je tokensaldo.',
  'The {symbol} account of this address belongs to somebody else.':
    'Het {symbol}-account van dit adres is van iemand anders.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, want de ontvanger heeft nog geen {symbol}-account',
  'Enter a valid Solana address (32-byte base58).':
    'Vul een geldig Solana-adres in (32 bytes, base58).',
  'Solana address (base58)': 'Solana-adres (base58)',
  'Send everything, or leave at least {least} SOL.':
    'Verstuur alles, of laat minstens {least} SOL staan.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Bij het ondertekenen van deze betaling is een bedrag verkeerd ingevoerd. De betaling moet opnieuw worden ondertekend.',
  'What this payment spends does not exist, or is spent already.':
    'Wat deze betaling uitgeeft, bestaat niet of is al uitgegeven.',
  'Amount exceeds the safe integer limit for this rail.':
    'Het bedrag is te groot om op deze manier te versturen.',
  'Network fee exceeds the send amount - refusing to sign.':
    'De netwerkkosten zijn hoger dan het bedrag – er wordt niet ondertekend.',
  'The wallet core did not answer.': 'De walletkern gaf geen antwoord.',
  'Login to your Dadr Ovadodi again': 'Opnieuw inloggen bij je Dadr Ovadodi',
  'Login again': 'Opnieuw inloggen',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Pay-tegoed, {credit} Amerikaanse dollar, {points} REVIV',
  'Pay credit card': 'Kaart met Pay-tegoed',
  'PAY CREDIT': 'PAY-TEGOED',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Niet beschikbaar',
  'Account Balance · {host}': 'Accountsaldo · {host}',
  'Reading Pay balance...': 'Pay-saldo lezen…',
  'Pay session not valid. Logout and back in, then retry.':
    'Pay-sessie ongeldig. Log uit en weer in en probeer het opnieuw.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Het Pay-saldo kon niet worden gelezen. Trek omlaag om te verversen.',
  "Couldn't reach Pay. Pull to refresh.": 'Pay is niet bereikbaar. Trek omlaag om te verversen.',
  'Recent payments': 'Recente betalingen',
  'Could not load payments': 'Betalingen laden is niet gelukt',
  'No payments yet': 'Nog geen betalingen',
  'Payments to your checkouts and payment links appear here.':
    'Betalingen via je betaalpagina’s en betaallinks staan hier.',
  'Open {host}': '{host} openen',
  'Open the full payments console': 'Volledig betalingsoverzicht openen',
  'Open the full payments console on {host}': 'Volledig betalingsoverzicht openen op {host}',
  'Payment {amount} {crypto}, {status}': 'Betaling {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Er ging iets mis met het antwoord van Pay: {error}',
  'Pay response error - please retry': 'Fout in het antwoord van Pay – probeer het opnieuw',
  'Not confirmed. Nothing was changed.': 'Niet bevestigd. Er is niets gewijzigd.',
  'Not confirmed. The wallet was not pushed.':
    'Niet bevestigd. De wallet is niet gekoppeld aan Pay.',
  'Confirm with 2FA to push wallets - try again.':
    'Bevestig met 2FA om wallets te koppelen – probeer het opnieuw.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Je Pay-sessie is verlopen (dat gebeurt na een update van de app of een dag zonder gebruik). Log opnieuw in en probeer het nog eens.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Pay is niet bereikbaar. Controleer je verbinding en probeer het opnieuw.',
  'Login to your pay account first.': 'Log eerst in bij je Pay-account.',
  'Pay is unreachable right now.': 'Pay is nu niet bereikbaar.',
  '{symbol} unpushed': '{symbol} losgekoppeld',
  'Wallets unpushed': 'Wallets losgekoppeld',
  'Wallets unpushed from pay': 'Wallets losgekoppeld van Pay',
  'Wallets pushed to pay': 'Wallets gekoppeld aan Pay',
  '{list} wallet live on pay': 'Actief bij Pay: {list}',
  '{list} wallets live on pay': 'Actief bij Pay: {list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Seintjes op de achtergrond staan uit – sta meldingen van Dadu App toe in de systeeminstellingen.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Meldingen staan aan. Push op de achtergrond heeft Google-diensten nodig – lokale meldingen en de bel werken altijd.',
  'Could not enable notifications.': 'Meldingen aanzetten is niet gelukt.',
  'Select at least one coin to share.': 'Kies minstens één munt om te delen.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Openbare sleutel gedeeld – Pay maakt nu voor elke betaling een nieuw ontvangstadres',
  'Derived receiving turned off': 'Ontvangen op afgeleide adressen uitgezet',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Exporteren is niet gelukt: {coins}. Ontgrendel je wallet en probeer het opnieuw.',
  'Share the claim code': 'Deel de ophaalcode',
  'The recipient has been emailed.': 'De ontvanger heeft een e-mail gekregen.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Deel deze code met de ontvanger (via een bericht, een telefoontje – alles behalve deze overboekingspagina). Zodra de code is ingevoerd, verstuurt je app het geld automatisch.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Je vIrer-ophaalcode is {code}. Open de link om het geld op te halen: {url}',
  'Send by SMS': 'Sturen per SMS',
  'Your vIrer claim code is {code}.': 'Je vIrer-ophaalcode is {code}.',
  'Copy code': 'Code kopiëren',
  'Code copied': 'Code gekopieerd',
  'Share code': 'Code delen',
  'Copy claim link': 'Ophaallink kopiëren',
  'Link copied': 'Link gekopieerd',
  'Could not fetch completions.': 'De af te ronden overboekingen konden niet worden opgehaald.',
  'Could not create the transfer.': 'De overboeking maken is niet gelukt.',
  'Could not look up the recipient.': 'De ontvanger opzoeken is niet gelukt.',
  'Could not load your receiving settings.': 'Je ontvangstinstellingen konden niet worden geladen.',
  'Could not reissue the transfer.': 'De overboeking vernieuwen is niet gelukt.',
  'You have received funds': 'Je hebt geld ontvangen',
  'Security code': 'Beveiligingscode',
  'Opening...': 'Openen…',
  'Open transfer': 'Overboeking openen',
  'From {sender}. Available until {date}.': 'Van {sender}. Beschikbaar tot {date}.',
  'Claim code (from the sender)': 'Ophaalcode (van de afzender)',
  'Your wallet address': 'Je walletadres',
  'Use this wallet ({address})': 'Deze wallet gebruiken ({address})',
  'Use this wallet': 'Deze wallet gebruiken',
  'Claiming...': 'Bezig…',
  'Claim funds': 'Geld ophalen',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Je ontvangt het volledige bedrag. De afzender betaalt de kosten en de netwerkkosten.',
  'Opening your transfer...': 'Je overboeking openen…',
  'Funds delivered': 'Geld bezorgd',
  'Sent to {address}': 'Verstuurd naar {address}',
  'Completing your transfer': 'Je overboeking wordt afgerond',
  'Transfer delayed': 'Overboeking vertraagd',
  "The sender's device is completing this transfer.":
    'Het apparaat van de afzender rondt deze overboeking af.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'De afzender heeft bericht gekregen om de wallet aan te vullen. Zodra dat is gebeurd, wordt dit afgerond.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Dit duurt meestal nog geen minuut. Je kunt de app sluiten; de overboeking wordt vanzelf afgerond.',
  'This transfer link is not valid.': 'Deze overboekingslink is niet geldig.',
  'This transfer expired. Ask the sender to send it again.':
    'Deze overboeking is verlopen. Vraag de afzender om die opnieuw te sturen.',
  'The sender cancelled this transfer.': 'De afzender heeft deze overboeking geannuleerd.',
  'This transfer was declined and closed.': 'Deze overboeking is geweigerd en gesloten.',
  'This transfer failed. Ask the sender to reissue it.':
    'Deze overboeking is mislukt. Vraag de afzender om die te vernieuwen.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Deze overboeking is vergrendeld na te veel verkeerde pogingen. Vraag de afzender om die te ontgrendelen.',
  'Every share of this red packet has been opened.': 'Alle delen van dit geldcadeau zijn geopend.',
  'Enter the code the sender gave you.': 'Vul de code in die je van de afzender hebt gekregen.',
  'That code is not correct.': 'Die code klopt niet.',
  'Enter the claim code the sender gave you.':
    'Vul de ophaalcode in die je van de afzender hebt gekregen.',
  'Could not claim. Please try again.': 'Ophalen is niet gelukt. Probeer het opnieuw.',
  'Could not claim. Check your connection and try again.':
    'Ophalen is niet gelukt. Controleer je verbinding en probeer het opnieuw.',
  'That share was taken - trying the next one.': 'Dat deel was al weg – we proberen het volgende.',
  'That share is cooling down - trying the next one.':
    'Dat deel is even niet beschikbaar – we proberen het volgende.',
  'Could not reach the transfer page. Check your connection.':
    'De overboekingspagina is niet bereikbaar. Controleer je verbinding.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Die ophaalcode klopte niet. Vraag de code na bij de afzender en probeer het opnieuw.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'De ophaalcode kon niet op deze telefoon worden opgeslagen, dus er is niets verstuurd.',
  'This transfer has no claim code, so it needs your approval.':
    'Deze overboeking heeft geen ophaalcode, dus jij moet die goedkeuren.',
  'Over your daily auto-release cap.': 'Boven je daglimiet voor automatisch vrijgeven.',
  'Over your tap threshold.': 'Boven je grens, dus je moet zelf tikken.',
  'Auto-release is off.': 'Automatisch vrijgeven staat uit.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Geen actuele koers voor deze munt – bevestig het bedrag voordat je het vrijgeeft.',
  '{amount} to {email}': '{amount} naar {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Vraag de ontvanger of dit echt zijn of haar adres is: niemand heeft dat bewezen.',
  'Release now': 'Nu vrijgeven',
  'New vIrer': 'Nieuwe vIrer',
  'Some transfers need your approval to release.':
    'Sommige overboekingen moet je goedkeuren voordat ze worden vrijgegeven.',
  'No eSends yet.': 'Nog geen e-overboekingen.',
  'Send funds to any email address; the recipient claims from a link.':
    'Stuur geld naar elk e-mailadres; de ontvanger haalt het op via een link.',
  'Awaiting claim': 'Wacht op ophalen',
  'Awaiting release': 'Wacht op vrijgave',
  Delivered: 'Bezorgd',
  'Needs top-up': 'Saldo te laag',
  'Wrong code': 'Verkeerde code',
  Failed: 'Mislukt',
  Expired: 'Verlopen',
  Cancelled: 'Geannuleerd',
  Declined: 'Geweigerd',
  Locked: 'Vergrendeld',
  'Send to another email': 'Naar ander e-mailadres sturen',
  'Resend email': 'E-mail opnieuw sturen',
  'Expires {date}': 'Verloopt op {date}',
  'Claim code: {code}': 'Ophaalcode: {code}',
  'Only the phone that made this transfer can release it.':
    'Alleen de telefoon waarop deze overboeking is gemaakt, kan die vrijgeven.',
  'Auto-release': 'Automatisch vrijgeven',
  'Toggle auto-release': 'Automatisch vrijgeven aan- of uitzetten',
  'ON - coded transfers sign automatically':
    'AAN – overboekingen met code worden automatisch ondertekend',
  'OFF - every release needs a tap': 'UIT – voor elke vrijgave moet je tikken',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Daglimiet: ${cap}. Voor overboekingen zonder code en alles boven de limiet moet je altijd tikken.',
  Receiving: 'Ontvangen',
  'Can senders see my saved wallet?': 'Kunnen afzenders mijn opgeslagen wallet zien?',
  'ON - senders can send straight to my saved wallet':
    'AAN – afzenders kunnen rechtstreeks naar mijn opgeslagen wallet sturen',
  'OFF - senders always use a claim link': 'UIT – afzenders gebruiken altijd een ophaallink',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'Afzenders zien je opgeslagen Dadr Ovadodi-wallet als ze naar je e-mailadres sturen. Je sleutels verlaten deze app nooit.',
  'Could not build the release.': 'De vrijgave maken is niet gelukt.',
  'Transfer released.': 'Overboeking vrijgegeven.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Een ophaalpoging is geweigerd: de code klopte niet. De ontvanger kan het opnieuw proberen.',
  'Could not release a transfer: {error}': 'Een overboeking vrijgeven is niet gelukt: {error}',
  '{count} transfer(s) released automatically.': '{count} overboeking(en) automatisch vrijgegeven.',
  'Something went wrong': 'Er ging iets mis',
  '{amount} · to {email}': '{amount} · naar {email}',
  'Reissuing...': 'Vernieuwen…',
  'Just a moment...': 'Een moment…',
  'Setting up the transfer and emailing your recipient.':
    'De overboeking wordt klaargezet en je ontvanger krijgt een e-mail.',
  'Could not reissue: {error}': 'Vernieuwen is niet gelukt: {error}',
  'Send this vIrer to another email': 'Deze vIrer naar een ander e-mailadres sturen',
  'New recipient email': 'E-mailadres van nieuwe ontvanger',
  'The old link and code stop working. Share the new code with the new recipient.':
    'De oude link en code werken dan niet meer. Deel de nieuwe code met de nieuwe ontvanger.',
  'vIrer sent': 'vIrer verstuurd',
  'Not sent - wallet balance was too low': 'Niet verstuurd – het saldo van de wallet was te laag',
  Ready: 'Staat klaar',
  'Nothing was sent.': 'Er is niets verstuurd.',
  'Back to eSends': 'Terug naar e-overboekingen',
  'Creating your vIrer': 'Je vIrer wordt gemaakt',
  'Review the transfer in the sheet': 'Controleer de overboeking in het venster',
  'Your wallet is signing the send to the chosen wallet.':
    'Je wallet ondertekent de betaling aan de gekozen wallet.',
  'From {address}': 'Van {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Er gaat niets uit je wallet tot de ontvanger het geld ophaalt en deze app de overboeking vrijgeeft.',
  'Recipient email': 'E-mailadres van ontvanger',
  Asset: 'Munt',
  'Security code (optional)': 'Beveiligingscode (optioneel)',
  '4-8 digit PIN or passphrase': 'PIN-code van 4-8 cijfers of wachtzin',
  'Memo (optional)': 'Omschrijving (optioneel)',
  'A note for the recipient': 'Een bericht voor de ontvanger',
  'Checking recipient...': 'Ontvanger controleren…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Ontvangers krijgen altijd het volledige bedrag. Er worden kosten gerekend als een overboeking wordt bezorgd.',
  'Choose how to send': 'Kies hoe je verstuurt',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} heeft opgeslagen wallets. Stuur rechtstreeks, of stuur een ophaallink die overal te openen is.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Deze ontvanger zit nog niet op Reviv en haalt het geld op via een link in de e-mail.',
  'Send as a claim link instead': 'Liever een ophaallink sturen',
  'Or enter an address directly': 'Of vul direct een adres in',
  'Enter a valid 0x address.': 'Vul een geldig 0x-adres in.',
  'Send directly to this address': 'Rechtstreeks naar dit adres sturen',
  'Invalid amount': 'Ongeldig bedrag',
  'This transfer was paid already.': 'Deze overboeking is al betaald.',
  '1 hour': '1 uur',
  '24 hours': '24 uur',
  '7 days': '7 dagen',
  '30 days': '30 dagen',
  'Expires in': 'Verloopt over',
  'This transfer is being paid. Try again in a moment.':
    'Deze overboeking wordt op dit moment betaald. Probeer het straks opnieuw.',
  'New red packet': 'Nieuw geldcadeau',
  Greeting: 'Wens',
  'Best wishes!': 'Veel geluk!',
  '{n} shares hold at most {amount}.': 'In {n} delen past hooguit {amount}.',
  'Shares (lucky draw)': 'Delen (verrassing)',
  '{n} surprise shares': '{n} verrassingsdelen',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'Het bedrag wordt in {n} verrassingsdelen gesplitst. Wie het eerst opent, krijgt een willekeurig deel.',
  'Your transfer is ready': 'Je overboeking is klaar',
  'Your red packet is ready': 'Je geldcadeau is klaar',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Elk deel is een apart verrassingsbedrag in het geldcadeau. Er gaat niets uit je wallet tot iemand er een opent.',
  'Send in chat': 'Sturen in chat',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'De code van je geldcadeau is {code}. Open de link om het op te halen: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Iedereen met deze link en code kan het ophalen. Tot dat gebeurt, gaat er niets uit je wallet.',
  'Gold packet claim QR': 'QR-code om het geldcadeau op te halen',
  'Creating your red packet': 'Je geldcadeau wordt gemaakt',
  'Setting up the gift link.': 'De cadeaulink wordt klaargezet.',
  'Could not create the red packet.': 'Het geldcadeau maken is niet gelukt.',
  'Creating share {i} of {n}...': 'Deel {i} van {n} maken…',
  'Share {i} of {n} could not be created.': 'Deel {i} van {n} kon niet worden gemaakt.',
  'The {done} created shares are safe in your vIrer list.':
    'De delen die al zijn gemaakt ({done}), staan veilig in je vIrer-lijst.',
  'share count out of range': 'aantal delen buiten bereik',
  'amount too small to split': 'bedrag te klein om te splitsen',
  'amount too large for the per-share cap': 'bedrag te groot voor de limiet per deel',
  'rng produced too few bytes': 'toevalsgenerator gaf te weinig bytes',
  'split lost dust': 'bij het splitsen ging een restje verloren',
  'Transfer sent.': 'Overboeking verstuurd.',
  'Gold packet sent.': 'Geldcadeau verstuurd.',
  "This device's biometric can't seal a wallet":
    'De biometrie van dit apparaat kan geen wallet verzegelen',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Dit apparaat heeft geen biometrie die de app kan gebruiken. Een knop komt ervoor in de plaats: iedereen kan erop drukken, dus die beschermt niets.',
  'Turn on the stand-in biometric?': 'Vervangende biometrie aanzetten?',
  'Dot {number}': 'Punt {number}',
  'Your node can’t be reached at this address.': 'Je node is op dit adres niet bereikbaar.',
  'Whoever answers there doesn’t have this certificate.':
    'Wie daar antwoordt, heeft dit certificaat niet.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'De node heeft een eigen certificaat: plak ook het bestand tls.cert.',
  'Your node didn’t answer in time.': 'Je node antwoordde niet op tijd.',
  'A message may be waiting for you.': 'Er wacht misschien een bericht op je.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Te veel mislukte pogingen. De wallet op dit apparaat is gewist. Start de app opnieuw en herstel met je herstelzin van 12 woorden.',
  'Cannot sign: {error}': 'Ondertekenen kan niet: {error}',
  'Wallet session has ended': 'De walletsessie is beëindigd',
  'The wallet core has stopped, and the wallet session with it':
    'De walletkern is gestopt, en daarmee ook de walletsessie',
  'No PIN is set': 'Er is geen PIN-code ingesteld',
  'No pattern is set': 'Er is geen patroon ingesteld',
  'Seal your wallet behind your biometric': 'Verzegel je wallet met je biometrie',
  'Set a PIN first': 'Stel eerst een PIN-code in',
  'Set a pattern first': 'Stel eerst een patroon in',
  'Wallet session has ended. Unlock again to change the lock.':
    'De walletsessie is beëindigd. Ontgrendel opnieuw om de vergrendeling te wijzigen.',
  'No biometric is enrolled on this device': 'Op dit apparaat is geen biometrie ingesteld',
  'A PIN has 6 to 8 digits': 'Een PIN-code heeft 6 tot 8 cijfers',
  'A pattern joins 4 to 9 different dots': 'Een patroon verbindt 4 tot 9 verschillende punten',
  'Cancelled by the user': 'Geannuleerd door gebruiker',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'De sleutel achter de biometrie antwoordt niet. Misschien is die ongeldig geworden.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Dit apparaat heeft nu geen biometrie. Zet die weer aan om de wallet te openen.',
  'No wallet is stored on this device': 'Er staat geen wallet op dit apparaat',
  'Invalid recovery phrase': 'Ongeldige herstelzin',
  'These words are not a recovery phrase. Check each word and their order.':
    'Deze woorden zijn geen herstelzin. Controleer elk woord en de volgorde.',
  'Word {places} is not on the list of recovery words.':
    'Woord {places} staat niet op de lijst met herstelwoorden.',
  'Words {places} are not on the list of recovery words.':
    'De woorden {places} staan niet op de lijst met herstelwoorden.',
  'Open the wallet first: it has no open session': 'Open eerst de wallet: er is geen open sessie',
  'The stored wallet key was invalidated and can no longer be read':
    'De opgeslagen walletsleutel is ongeldig geworden en kan niet meer worden gelezen',
  'A wallet is already stored on this device': 'Er staat al een wallet op dit apparaat',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Hier staat een wallet met een vergrendeling. Start de app opnieuw en ontgrendel de wallet.',
  'No wallet has been opened on this device yet': 'Op dit apparaat is nog geen wallet geopend',
  'Signed in as {email}': 'Ingelogd als {email}',
  'Login to Dadr Ovadodi': 'Inloggen bij Dadr Ovadodi',
  'Open Profile': 'Profiel openen',
  'Open your profile': 'Je profiel openen',
  'Lock wallet': 'Wallet vergrendelen',
  Logout: 'Uitloggen',
  'Logout of your Dadr Ovadodi': 'Uitloggen bij je Dadr Ovadodi',
  'Dadr Ovadodi · logs you in across Reviv apps': 'Dadr Ovadodi · logt je in bij alle Reviv-apps',
  Advanced: 'Geavanceerd',
  'Advanced Mode': 'Geavanceerde modus',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Onderdelen in een vroeg stadium en extra Reviv-apps. Aan je wallet verandert niets.',
  'Show unfeatured apps': 'Extra apps tonen',
  'Gift links anyone can claim from chat or a QR code.':
    'Cadeaulinks, voor iedereen op te halen via de chat of een QR-code.',
  'Turned on - tap the row to open.': 'Aangezet – tik op de rij om te openen.',
  Light: 'Licht',
  Dark: 'Donker',
  System: 'Systeem',
  'System theme': 'Systeemthema',
  'Theme mode': 'Thema kiezen',
  'App language': 'Taal van de app',
  'Display currency': 'Valuta in de app',
  Diagnostics: 'Diagnose',
  'Copy diagnostics': 'Diagnose kopiëren',
  Clear: 'Wissen',
  'Clear diagnostics': 'Diagnose wissen',
  Close: 'Sluiten',
  'Close diagnostics': 'Diagnose sluiten',
  'no entries': 'niets genoteerd',
  'Diagnostics copied': 'Diagnose gekopieerd',
  'Not signed in': 'Niet ingelogd',
  'Your distributed identity - keys on this device.':
    'Je decentrale identiteit – sleutels op dit apparaat.',
  'Contacts and read state sync privately across your devices.':
    'Contacten en wat je hebt gelezen, worden privé tussen je apparaten gesynchroniseerd.',
  'Add a device': 'Apparaat toevoegen',
  'Offline and relaying': 'Offline en bezorgen',
  'Security settings': 'Beveiligingsinstellingen',
  'Point at the code on your new device': 'Richt op de code op je nieuwe apparaat',
  'Move your identity to a new device. Nothing goes through any server.':
    'Verhuis je identiteit naar een nieuw apparaat. Er gaat niets via een server.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Ga alleen verder als je nieuwe apparaat dezelfde sleutel toont. Wie dat apparaat heeft, krijgt je herstelzin en kan over je geld beschikken.',
  'New device key': 'Sleutel van nieuw apparaat',
  'Add this device': 'Dit apparaat toevoegen',
  'Show this code only to your new device.': 'Laat deze code alleen aan je nieuwe apparaat zien.',
  'Both devices show this code:': 'Beide apparaten tonen deze code:',
  'Could not read your recovery phrase. Unlock and try again.':
    'Je herstelzin kon niet worden gelezen. Ontgrendel en probeer het opnieuw.',
  'Network Check': 'Netwerkcontrole',
  'Close network check': 'Netwerkcontrole sluiten',
  'Checking providers… {done}/{total}': 'Bronnen controleren… {done}/{total}',
  '{ok} of {total} providers OK': '{ok} van {total} bronnen in orde',
  working: 'werkt',
  failed: 'mislukt',
  checking: 'wordt gecontroleerd',
  '{symbol} on {chain}, {state}': '{symbol} op {chain}, {state}',
  'Check balance providers': 'Saldobronnen controleren',
  'Fresh address for every payment': 'Nieuw adres voor elke betaling',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Deel je openbare sleutel, zodat Pay nieuwe ontvangstadressen voor je betalingen maakt. Met die sleutel kan nooit geld worden verplaatst, en elk adres wordt op dit apparaat gecontroleerd.',
  'Unlock your wallet to share public keys.': 'Ontgrendel je wallet om openbare sleutels te delen.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'Geld dat op een nieuw adres aankomt, telt niet mee in het saldo van deze app en kan niet van hieruit worden verstuurd. Met een andere wallet met jouw herstelzin kan dat wel.',
  '{symbol} derived receiving': '{symbol} ontvangen op afgeleide adressen',
  'Share Public Keys': 'Openbare sleutels delen',
  Sync: 'Bijwerken',
  'Sync addresses': 'Adressen bijwerken',
  'Turn Off': 'Uitzetten',
  'Turn off derived receiving': 'Ontvangen op afgeleide adressen uitzetten',
  'address #{index}': 'adres #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Verborgen adressen die op dit apparaat niet bleken te kloppen: {count}.',
  '{count} Wallets Live': 'Actieve wallets: {count}',
  'Pushed to Pay': 'Gekoppeld aan Pay',
  'Re-push': 'Opnieuw koppelen',
  'Re-push all wallets to Pay': 'Alle wallets opnieuw aan Pay koppelen',
  'Unpush all wallets from Pay': 'Alle wallets van Pay loskoppelen',
  'Unpush all': 'Alles loskoppelen',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Je wallets zijn actief in de instellingen van Pay, onder Adressen. Het Ethereum-adres geldt voor elk EVM-netwerk.',
  'Pay account': 'Pay-account',
  'See recent payments': 'Recente betalingen bekijken',
  'recent activity': 'recente activiteit',
  'send by email': 'sturen per e-mail',
  'Top up credit': 'Tegoed opwaarderen',
  'Connecting to Pay...': 'Verbinden met Pay…',
  Derived: 'Afgeleid',
  Pushed: 'Gekoppeld',
  'Not pushed': 'Niet gekoppeld',
  'Address copied': 'Adres gekopieerd',
  '{symbol} address, tap to copy': '{symbol}-adres, tik om te kopiëren',
  'Unpush {symbol} from Pay': '{symbol} loskoppelen van Pay',
  'Push {symbol} to Pay': '{symbol} koppelen aan Pay',
  'Message notifications': 'Meldingen van berichten',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Zonder inhoud: Google ziet alleen dat er misschien een bericht wacht, nooit van wie of wat erin staat. Zet je dit uit, dan wordt dit apparaat meteen afgemeld.',
  'Confirm with 2FA': 'Bevestigen met 2FA',
  'Cancel two-factor confirmation': 'Bevestiging in twee stappen annuleren',
  'Wallets on Pay': 'Wallets bij Pay',
  'Pay session expired - push status may be stale.':
    'Pay-sessie verlopen – wat hier gekoppeld staat, kan verouderd zijn.',
  'Push Wallets to Pay': 'Wallets koppelen aan Pay',
  'Add a coin or token': 'Munt of token toevoegen',
  'Watch-Only Import': 'Alleen bekijken',
  'Custom Token (ERC-20)': 'Eigen token (ERC-20)',
  'Close {title} sheet': 'Venster sluiten: {title}',
  Loading: 'Laden',
  '{wallet}, pencil renames': '{wallet}, het potlood wijzigt de naam',
  WATCH: 'BEKIJKEN',
  'Rename wallet': 'Wallet hernoemen',
  Wallets: 'Wallets',
  'The network is slow to answer. New balances show as they arrive.':
    'Het netwerk reageert traag. Nieuwe saldo’s verschijnen zodra ze er zijn.',
  Received: 'Ontvangen',
  Time: 'Tijd',
  'Tx hash': 'Tx-hash',
  'Token contract': 'Tokencontract',
  'Recent sends, receives and trades': 'Recent verstuurd, ontvangen en geruild',
  'Loading activity…': 'Activiteit laden…',
  'History for {count} chain could not load.':
    'De geschiedenis van {count} netwerk kon niet worden geladen.',
  'History for {count} chains could not load.':
    'De geschiedenis van {count} netwerken kon niet worden geladen.',
  'Refresh activity': 'Activiteit verversen',
  'Activity unavailable': 'Activiteit niet beschikbaar',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Geen enkele blockexplorer is bereikbaar. Controleer je verbinding en ververs.',
  'No activity yet': 'Nog geen activiteit',
  'Your sends, swaps, and receives will show up here.':
    'Wat je verstuurt, ruilt en ontvangt, komt hier te staan.',
  'Contract call: {method}': 'Contractaanroep: {method}',
  'native transfer': 'overdracht van netwerkmunt',
  'contract call': 'contractaanroep',
  'Sent {symbol}': '{symbol} verstuurd',
  'Received {symbol}': '{symbol} ontvangen',
  'Token transfer': 'Tokenoverdracht',
  'Token approval': 'Tokengoedkeuring',
  'Wrap / Unwrap': 'Wrappen / unwrappen',
  'Close sheet': 'Venster sluiten',
  '{symbol} on which chains?': '{symbol} op welke netwerken?',
  'Add 1 chain': '1 netwerk toevoegen',
  'Add {count} chains': '{count} netwerken toevoegen',
  'Paste an address': 'Plak een adres',
  'coin (e.g. bitcoin)': 'munt (bijv. bitcoin)',
  Add: 'Toevoegen',
  '1 wallet - single wallet per seed': '1 wallet – één wallet per herstelzin',
  'Receive + phrase reveal in-app': 'Ontvangen + herstelzin tonen in de app',
  'Token on {chain}': 'Token op {chain}',
  Mainnet: 'Mainnet',
  '{count} wallet - adds another': '{count} wallet – voegt er een toe',
  '{count} wallets - adds another': '{count} wallets – voegt er een toe',
  'Could not derive that wallet': 'Die wallet afleiden is niet gelukt',
  'Monero is single-wallet: one address per seed.':
    'Voor Monero is er één wallet: één adres per herstelzin.',
  'Could not derive a new address for that wallet':
    'Een nieuw adres afleiden voor die wallet is niet gelukt',
  'Could not load activity': 'Activiteit laden is niet gelukt',
  'No {symbol} activity yet.': 'Nog geen activiteit met {symbol}.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    '{symbol} ontvangen, versturen, kopen, verkopen, ruilen of via een bridge verplaatsen',
  'This coin is not available on this device.': 'Deze munt is op dit apparaat niet beschikbaar.',
  "Last known balance. It won't update until your connection is live again.":
    'Laatst bekend saldo. Het wordt pas bijgewerkt als je weer verbinding hebt.',
  pending: 'onbevestigd',
  'block {number}': 'blok {number}',
  'Wallet label': 'Label van wallet',
  'Add label': 'Label toevoegen',
  'Wallet label {label}. Tap to edit.': 'Label van wallet: {label}. Tik om te bewerken.',
  'Add a wallet label': 'Label aan wallet toevoegen',
  Label: 'Label',
  'Previous wallet': 'Vorige wallet',
  'Shrink QR code': 'QR-code verkleinen',
  'Enlarge QR code': 'QR-code vergroten',
  'QR code of your {symbol} receive address including requested amount':
    'QR-code van je {symbol}-ontvangstadres met gevraagd bedrag',
  'QR code of your {symbol} receive address': 'QR-code van je {symbol}-ontvangstadres',
  'Next wallet': 'Volgende wallet',
  'Tap to shrink': 'Tik om te verkleinen',
  'Tap to enlarge': 'Tik om te vergroten',
  'Receive address {address}. Tap to copy.': 'Ontvangstadres {address}. Tik om te kopiëren.',
  'Request an amount ({symbol})': 'Vraag een bedrag ({symbol})',
  'Requested {symbol} amount': 'Gevraagd bedrag in {symbol}',
  'Current wallet {name}. Tap to switch.': 'Huidige wallet {name}. Tik om te wisselen.',
  'Current wallet': 'Huidige wallet',
  'Choose a wallet': 'Kies een wallet',
  '{count} addresses': 'Adressen: {count}',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Alleen ontvangen. Uitgeven kan met de standaardwallet van deze munt (of een afgeleide wallet met een eigen sleutel).',
  '{symbol} on {chain}': '{symbol} op {chain}',
  'Hide {symbol}': '{symbol} verbergen',
  'Detected tokens': 'Gevonden tokens',
  'Hidden tokens': 'Verborgen tokens',
  unavailable: 'niet beschikbaar',
  'Show {symbol} again': '{symbol} weer tonen',
  'Cold wallet - balance unknown': 'Offline wallet – saldo onbekend',
  'That is far more than this network costs. Enter at most {most}.':
    'Dat is veel meer dan dit netwerk kost. Vul hooguit {most} in.',
  'Enter a valid fee.': 'Vul een geldig bedrag voor de kosten in.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Deze wallet is nog nooit online geweest. Je kunt toch offline een betaling ondertekenen; de telefoon die de betaling naar het netwerk stuurt, controleert daar het saldo en de kosten.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Om tokens te versturen heb je ook {symbol} nodig voor de netwerkkosten. Zorg dat daar wat van in deze wallet staat.',
  'Max fee per gas (gwei)': 'Max. kosten per gas (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Aantal transacties: 0 (wallet gemaakt op dit apparaat).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Deze wallet is hersteld of toegevoegd, dus offline is niet bekend wat er eerder uit is verstuurd. Is er al eens iets verstuurd, vul dan het aantal transacties in dat een blockexplorer toont.',
  'Transaction count': 'Aantal transacties',
  'Enter a valid transaction count.': 'Vul een geldig aantal transacties in.',
  'Signed for handoff': 'Ondertekend om door te geven',
  'This phone will also send it when back online.':
    'Deze telefoon verstuurt de betaling ook zelf zodra die weer online is.',
  'Signed transaction QR': 'QR-code van ondertekende transactie',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Elke telefoon kan dit scannen. Er opent een pagina die de betaling bezorgt – een app is niet nodig.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Wie dit scant, kan de betaling lezen, maar verder alleen bezorgen.',
  'Transaction {id}': 'Transactie {id}',
  'Valid for another day.': 'Nog een dag geldig.',
  '{n} days': '{n} dagen',
  'Valid for another hour.': 'Nog een uur geldig.',
  '{n} hours': '{n} uur',
  'Valid for another minute.': 'Nog een minuut geldig.',
  '{n} minutes': '{n} minuten',
  'This payment has expired.': 'Deze betaling is verlopen.',
  'Valid for another {time}.': 'Nog {time} geldig.',
  '{n} seconds': '{n} seconden',
  'Account sequence': 'Volgnummer van account',
  'Enter a valid sequence number.': 'Vul een geldig volgnummer in.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Een wallet die nooit online was, kan het aantal transacties niet weten. Zoek het volgnummer op in een XRP-explorer en vul het in. De betaling verloopt niet.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Een wallet die nooit online was, kan het volgnummer niet weten. Zoek het op in een Stellar-explorer en vul het in. De betaling verloopt niet.',
  'Each slot holds {amount} SOL.': 'In elke plek zit {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Een plek is een klein account voor één vooraf betaalde betaling. Elke offlinebetaling gebruikt één plek. De SOL kun je terugkrijgen.',
  'Preparing...': 'Voorbereiden…',
  'Offline slots: {ready} of {total} ready.': 'Offlineplekken: {ready} van {total} klaar.',
  'One slot ready.': 'Eén plek klaar.',
  '{count} slots ready.': '{count} plekken klaar.',
  'Unspent outputs unknown': 'Niet-uitgegeven outputs onbekend',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Plak de niet-uitgegeven outputs, één per regel, als txid:vout:amount in {symbol}. Lees ze af in een blockexplorer op een andere telefoon.',
  'Fee rate (per virtual byte)': 'Tarief (per virtuele byte)',
  'Unspent outputs': 'Niet-uitgegeven outputs',
  '{count} outputs, {total} {symbol} total.': 'Outputs: {count}, samen {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Zonder deze gegevens kan de betaling alleen in de wachtrij tot je weer online bent.',
  'Line {n}: this output is listed twice.': 'Regel {n}: deze output staat er twee keer in.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Dat zijn meer dan 32 outputs. Plak er minder tegelijk.',
  'Enter at least one line as txid:vout:amount.': 'Vul minstens één regel in als txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Regel {n}: vul elke regel in als txid:vout:amount.',
  'Line {n}: the output id must be 64 hex characters.':
    'Regel {n}: de id van de output moet 64 hexadecimale tekens hebben.',
  'Line {n}: the output number must be a whole number.':
    'Regel {n}: het nummer van de output moet een geheel getal zijn.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Regel {n}: vul het bedrag in zoals de blockexplorer het toont.',
  'Line {n}: the amount must be greater than 0.': 'Regel {n}: het bedrag moet hoger zijn dan 0.',
  'Line {n}: that output is too large for one manual entry.':
    'Regel {n}: die output is te groot om met de hand in te voeren.',
  'Enter a valid fee rate.': 'Vul een geldig tarief in.',
  'The fee rate can be {most} at most.': 'Het tarief kan hooguit {most} zijn.',
  'Add a wallet': 'Een wallet toevoegen',
  'Add wallet': 'Wallet toevoegen',
  'Choose a coin or token, label it if you like':
    'Kies een munt of token, met een label als je wilt',
  'Could not load {count} wallet. Check your connection.':
    '{count} wallet kon niet worden geladen. Controleer je verbinding.',
  'Could not load {count} wallets. Check your connection.':
    '{count} wallets konden niet worden geladen. Controleer je verbinding.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} wallet toont het laatst bekende saldo van dit apparaat. Het wordt pas bijgewerkt als je weer verbinding hebt.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} wallets tonen het laatst bekende saldo van dit apparaat. Het wordt pas bijgewerkt als je weer verbinding hebt.',
  'Not in the total, as no price came: {coins}':
    'Niet in het totaal, want er kwam geen prijs: {coins}',
  'Label (e.g. Cold storage)': 'Label (bijv. Spaargeld)',
  'Save label': 'Label opslaan',
  'Remove from app (also unlinks from {host})': 'Verwijderen uit app (ook van {host})',
  'Remove from app': 'Verwijderen uit app',
  'The address stays valid on-chain.': 'Het adres blijft geldig op de blockchain.',
  'last known': 'laatst bekend',
  'Total balance unavailable': 'Totaalsaldo niet beschikbaar',
  'Total balance loading': 'Totaalsaldo laden',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Totaalsaldo {amount} {currency}, alle munten samen {value}, offline laatst bekend',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Totaalsaldo {amount} {currency}, alle munten samen {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Je wallets worden nog gelezen. Verschijnen ze niet, vergrendel de app dan en ontgrendel weer.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    '{symbol}-wallet, {count}, tik om te openen, houd ingedrukt om een wallet te kiezen',
  '{title} wallet, {address}, tap to open, long-press to manage':
    '{title}-wallet, {address}, tik om te openen, houd ingedrukt om te beheren',
  'Unknown collection': 'Onbekende collectie',
  'Token ID {id}': 'Token-ID {id}',
  Trait: 'Kenmerk',
  'View on explorer': 'Bekijken in explorer',
  'Hide this NFT': 'Deze NFT verbergen',
  'No NFTs found for this wallet.': 'Geen NFT’s gevonden voor deze wallet.',
  'Open NFT gallery': 'NFT-galerij openen',
  '{count} NFTs, open gallery': '{count} NFT’s, galerij openen',
  'Scanning chains…': 'Netwerken doorzoeken…',
  'No NFTs yet': 'Nog geen NFT’s',
  'NFT {name}, long-press to hide': 'NFT {name}, houd ingedrukt om te verbergen',
  'Copy address': 'Adres kopiëren',
  'Copy receive address': 'Ontvangstadres kopiëren',
  Share: 'Delen',
  'Share receive address': 'Ontvangstadres delen',
  'Receive address {address}. Tap to shorten.': 'Ontvangstadres {address}. Tik om in te korten.',
  'Receive address {address}. Tap to show the full address.':
    'Ontvangstadres {address}. Tik om het volledige adres te tonen.',
  '(no address)': '(geen adres)',
  'tap to shorten': 'tik om in te korten',
  'tap for the full address': 'tik voor het volledige adres',
  'Request a specific amount': 'Een bepaald bedrag vragen',
  'Request an amount': 'Een bedrag vragen',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Oké',
  'Set requested amount': 'Gevraagd bedrag instellen',
  'View receive address for {symbol} on the block explorer':
    'Ontvangstadres voor {symbol} bekijken in de blockexplorer',
  'Receive {symbol}': '{symbol} ontvangen',
  'One address for every EVM chain': 'Eén adres voor elk EVM-netwerk',
  'Deliver a payment for someone': 'Betaling voor iemand bezorgen',
  'Deliver a payment': 'Een betaling bezorgen',
  'Asks for {amount} {symbol}': 'Vraagt om {amount} {symbol}',
  'Clear requested amount': 'Gevraagd bedrag wissen',
  'Transaction {hash}': 'Transactie {hash}',
  'Search coins...': 'Munten zoeken…',
  'Cancel search': 'Zoeken annuleren',
  'No coins found.': 'Geen munten gevonden.',
  'Review send': 'Betaling controleren',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Je controleert de uitgelezen transactie voordat die wordt ondertekend en verstuurd.',
  'To address': 'Naar adres',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth of FIO name@domain',
  'Scan recipient QR code': 'QR-code van ontvanger scannen',
  'Select asset, current {symbol}': 'Munt kiezen, nu {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Een eerdere betaling uit deze wallet wacht op lagere netwerkkosten, en deze zou daarachter moeten wachten. Verstuur eerst die eerdere met hogere kosten: je vindt die bij de wachtende betalingen.',
  'Send with a higher fee': 'Versturen met hogere kosten',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'De prijs is verouderd. Je kunt dit annuleren tegen netwerkkosten, tenzij het netwerk het eerder aanneemt.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Je kunt de betaling ook nu met hogere kosten versturen. Het netwerk neemt er maar één van de twee.',
  'Enter a valid {name} address.': 'Vul een geldig {name}-adres in.',
  'Solana base58 address': 'Solana-adres (base58)',
  Signature: 'Handtekening',
  'This code asks for a payment on a network that the app does not know.':
    'Deze code vraagt om een betaling op een netwerk dat de app niet kent.',
  'Photo attached': 'Foto toegevoegd',
  'Uploading...': 'Uploaden…',
  'No notes with this tag yet.': 'Nog geen posts met deze tag.',
  Repost: 'Delen',
  'Show this thread': 'Dit gesprek tonen',
  reposted: 'deelde dit',
  'Claim your name': 'Claim je naam',
  'Say something on the square': 'Zeg iets op het plein',
  Post: 'Plaatsen',
  'The square is quiet.': 'Het is stil op het plein.',
  'No followed notes yet': 'Nog geen posts van wie je volgt',
  'Follow people and their public notes land here.':
    'Volg mensen en je ziet hier hun openbare posts.',
  Following: 'Gevolgd',
  'No notifications yet': 'Nog geen meldingen',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Vermeldingen, antwoorden, reacties, nieuwe volgers en berichten zie je hier.',
  'zapped you': 'stuurde je een zap',
  'mentioned you': 'noemde je',
  'replied to your note': 'antwoordde op je post',
  'reacted to your note': 'reageerde op je post',
  'reposted your note': 'deelde je post',
  'zapped your note': 'gaf je post een zap',
  'followed you': 'volgt je nu',
  '{amount} sats': '{amount} sats',
  'messaged you': 'stuurde je een bericht',
  'No notes from them yet.': 'Nog geen posts van deze persoon.',
  'Notes you have not seen yet do not show here.':
    'Posts die je nog niet hebt gezien, staan hier niet.',
  'Copy public key': 'Openbare sleutel kopiëren',
  'Edit lightning address': 'Lightning-adres bewerken',
  'View notes': 'Posts bekijken',
  Unfollow: 'Ontvolgen',
  Follow: 'Volgen',
  'Lightning address saved.': 'Lightning-adres opgeslagen.',
  'Lightning address removed.': 'Lightning-adres verwijderd.',
  'Lightning address': 'Lightning-adres',
  'Could not upload that photo.': 'Die foto uploaden is niet gelukt.',
  'Queued - it sends when the relay connects.':
    'In de wachtrij – wordt verstuurd zodra de relay verbinding heeft.',
  'Open the square once first, then try again.':
    'Open eerst één keer het plein en probeer het dan opnieuw.',
  'The square is off - enable it in the menu.': 'Het plein staat uit – zet het aan in het menu.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'Openbare posts van iedereen op {host} zie je hier. Trek omlaag om te verversen.',
  'Note deleted.': 'Post verwijderd.',
  'Delete note': 'Post verwijderen',
  'Tap again to delete': 'Tik nog eens om te verwijderen',
  Thread: 'Gesprek',
  Replies: 'Antwoorden',
  'Loading the thread...': 'Gesprek laden…',
  'No replies yet. Start the conversation.': 'Nog geen antwoorden. Begin het gesprek.',
  'Replying to {name}': 'Antwoord aan {name}',
  'Reply...': 'Antwoord…',
  'Handle claimed: {handle}': 'Gebruikersnaam geclaimd: {handle}',
  Handle: 'Gebruikersnaam',
  'Claim handle': 'Naam claimen',
  'Skip for now': 'Nu overslaan',
  'Follow a few accounts to seed your feed:': 'Volg een paar accounts om je tijdlijn te vullen:',
  'Display name': 'Weergavenaam',
  'Lightning address (optional)': 'Lightning-adres (optioneel)',
  'Your handle is your identity on the square: handle@{domain}':
    'Je gebruikersnaam is je identiteit op het plein: naam@{domain}',
  'That handle is taken.': 'Die gebruikersnaam is al bezet.',
  'You already picked a handle.': 'Je hebt al een gebruikersnaam gekozen.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'Een gebruikersnaam heeft 3-16 tekens: kleine letters en cijfers.',
  'Login first, then try again.': 'Log eerst in en probeer het dan opnieuw.',
  'Open Private chat once first, then try again.':
    'Open eerst één keer een privéchat en probeer het dan opnieuw.',
  'Could not claim that handle.': 'Die gebruikersnaam claimen is niet gelukt.',
  '0x contract address': '0x-contractadres',
  'Custom token contract address': 'Contractadres van eigen token',
  '{count} decimals': 'decimalen: {count}',
  Check: 'Controleren',
  'Search {title}': 'Zoeken: {title}',
  'Add custom token': 'Eigen token toevoegen',
  'Select asset': 'Kies een munt',
  Stablecoins: 'Stablecoins',
  'Tokenized Assets': 'Getokeniseerde activa',
  'TOTAL BALANCE': 'TOTAALSALDO',
  'Balances could not load': 'De saldo’s konden niet worden geladen',
  'Prices in {currency} could not load': 'Prijzen in {currency} konden niet worden geladen',
  '{currency} value of all assets · last known (offline)':
    'Waarde van alle munten in {currency} · laatst bekend (offline)',
  '{currency} value of all assets': 'Waarde van alle munten in {currency}',
  '{chain} chain': 'netwerk {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, niet beschikbaar',
  'last known balance {balance}, offline': 'laatst bekend saldo {balance}, offline',
  'balance {balance}': 'saldo {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Binnenkort',
  On: 'Aan',
  Off: 'Uit',
  "This text isn't the code that is needed here.": 'Deze tekst is niet de code die hier nodig is.',
  'No QR code was found in this picture.': 'In deze afbeelding is geen QR-code gevonden.',
  "This picture's code isn't the one that is needed here.":
    'De code in deze afbeelding is niet de code die hier nodig is.',
  "Or paste the code's text": 'Of plak de tekst van de code',
  "The code's text": 'De tekst van de code',
  'Choose a picture of the code': 'Kies een afbeelding van de code',
  'QR code for {value}': 'QR-code voor {value}',
  'This text is too long for a QR code.': 'Deze tekst is te lang voor een QR-code.',
  'Requesting camera…': 'Toegang tot camera vragen…',
  'Camera permission needed': 'Toegang tot camera nodig',
  'Grant camera access in Settings to scan the code.':
    'Geef in Instellingen toegang tot de camera om de code te scannen.',
  'Grant camera access in Settings to scan an address QR.':
    'Geef in Instellingen toegang tot de camera om de QR-code van een adres te scannen.',
  'Camera, scanning for a QR code': 'Camera, zoekt naar een QR-code',
  'Camera, scanning for an address QR code': 'Camera, zoekt naar de QR-code van een adres',
  'Point at an address QR code': 'Richt op de QR-code van een adres',
  'Close QR scanner': 'QR-scanner sluiten',
  'Lightning invoice expired': 'Lightning-betaalverzoek verlopen',
  'Nothing here can share this, so it was copied': 'Delen kan hier niet, dus het is gekopieerd',
  'Contract address must be a 0x… address.': 'Het contractadres moet een 0x…-adres zijn.',
  'That token is already in your list - find it in the search above.':
    'Dat token staat al in je lijst – zoek het hierboven op.',
  'Could not reach {chain} to check the contract.':
    '{chain} is niet bereikbaar om het contract te controleren.',
  'Not a valid ERC-20 contract on {chain}.': 'Geen geldig ERC-20-contract op {chain}.',
  'NFT sweep failed': 'NFT’s zoeken mislukt',
  "Can't be shown": 'Kan niet worden getoond',
  "This request can't be shown, so it was refused.":
    'Dit verzoek kan niet worden getoond en is daarom geweigerd.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Er is niets verstuurd: geen enkel blok nam deze betaling op tijd op. Je kunt die opnieuw versturen.',
  "This screen couldn't be loaded": 'Dit scherm kon niet worden geladen',
  'Restart the app to load it. Your wallet stays as it is.':
    'Start de app opnieuw om het te laden. Je wallet blijft zoals hij is.',
  Restart: 'Opnieuw starten',
  'This screen needs the internet once': 'Dit scherm heeft één keer internet nodig',
  'It opens by itself when you are back online.': 'Het opent vanzelf zodra je weer online bent.',
  'This part of the app needs the internet once.':
    'Dit deel van de app heeft één keer internet nodig.',
  'Reset vault and recover with your phrase': 'Kluis wissen en herstellen met je herstelzin',
  'Cancelled. Draw your pattern to try again.':
    'Geannuleerd. Teken je patroon om het opnieuw te proberen.',
  'Cancelled. Tap the padlock to try again.':
    'Geannuleerd. Tik op het slot om het opnieuw te proberen.',
  'Cancelled. Tap Unlock to try again.':
    'Geannuleerd. Tik op Ontgrendelen om het opnieuw te proberen.',
  'Nothing leaves your wallet': 'Er verlaat niets je wallet',
  "The app can't tell what this allows.": 'De app kan niet zien wat dit toestaat.',
  "The app can't tell what else this allows.": 'De app kan niet zien wat dit nog meer toestaat.',
  "The app can't check what you get for it.":
    'Wat je ervoor terugkrijgt, kan niet worden gecontroleerd.',
  "What arrives can't be checked.": 'Wat aankomt, kan niet worden gecontroleerd.',
  'Somebody else receives at least': 'Iemand anders ontvangt ten minste',
  'You receive at least': 'Je ontvangt ten minste',
  "You receive, by LI.FI's estimate": 'Je ontvangt, volgens de schatting van LI.FI',
  'Show the data to sign': 'Te ondertekenen gegevens tonen',
  'Hide the data to sign': 'Te ondertekenen gegevens verbergen',
  'until {time}': 'tot {time}',
  'What you get for it goes to another address than yours.':
    'Wat je ervoor terug zou krijgen, gaat naar een ander adres dan het jouwe.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'Op {chain} geeft een contract door wat aankomt. De app kan niet controleren aan wie.',
  'This network fee is more than three times what the network asks.':
    'Deze netwerkkosten zijn meer dan drie keer wat het netwerk vraagt.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Deze netwerkkosten zijn minder dan de helft van wat het netwerk vraagt. De betaling kan lang wachten en alle latere ophouden.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'De naamservers zijn het er niet over eens van wie deze naam is. Vraag de ontvanger om het adres.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Uit. De gateway kent dit apparaat nog. De app meldt het af zodra de gateway bereikbaar is.',
  'No conversation matches.': 'Geen gesprek komt overeen.',
  'Full photo follows when they are online': 'De volledige foto volgt zodra de ander online is',
  'Full photo follows once they answer': 'De volledige foto volgt zodra de ander antwoordt',
  'REVIV on its way from Base': 'REVIV onderweg van Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Je kunt het 7 dagen na de opname op Ethereum ophalen.',
  'Claimed: remove': 'Opgehaald: verwijderen',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Niemand kan al zeggen of dit betaald is. Kijk in je Lightning-wallet voordat je opnieuw betaalt: het kan dubbel betaald worden.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Nog geen antwoord: de betaling kan nog doorgaan. Opnieuw controleren start geen tweede betaling.',
  'Whoever answers there is no Lightning node.': 'Wat daar antwoordt, is geen Lightning-node.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'Deze node wordt via http bereikt: iedereen onderweg kan de macaroon lezen en ermee betalen. Verbind hem opnieuw via https.',
  'Check again': 'Opnieuw controleren',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Gebruik https: via http kan iedereen onderweg de macaroon lezen en ermee betalen.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Geen wallet reageert op deze code. Open je Lightning-wallet of maak daar een nieuwe code.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Deze telefoon kon de betaling niet opslaan, dus er is niets verstuurd. Probeer het opnieuw.',
  'Unlock your wallet first.': 'Ontgrendel eerst je wallet.',
  'Zap again': 'Opnieuw zappen',
  'Checking your earlier zap...': 'Je eerdere zap wordt gecontroleerd…',
  'Your earlier zap of {amount} sats was paid.': 'Je eerdere zap van {amount} sats is betaald.',
  'It may still go through.': 'De betaling kan nog doorgaan.',
  'It may have gone through.': 'De betaling is misschien al gedaan.',
  'It was undone; only its fee was taken.':
    'De betaling is teruggedraaid; alleen de kosten zijn afgeschreven.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Er is niets verstuurd: de wallet is vergrendeld. De betaling wordt na de volgende ontgrendeling verstuurd.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Er is niets verstuurd: de wallet is vergrendeld. Ontgrendel hem en probeer het opnieuw.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Er is niets verstuurd: de wallet waaruit je wilde betalen, is uit deze app verwijderd.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Er is niets verstuurd: de betaling kon niet op deze telefoon worden opgeslagen.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Er is niets verstuurd: de betalingen op deze telefoon konden niet worden gelezen. Probeer het opnieuw.',
  'Nothing was sent: the network did not answer. Try again.':
    'Er is niets verstuurd: het netwerk antwoordde niet. Probeer het opnieuw.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Er is niets verstuurd: de app sloot voordat deze betaling was ondertekend. Tik op ‘Opnieuw proberen’ of haal de betaling weg.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Er is niets verstuurd: dit heeft te lang gewacht en de prijs is verouderd. Begin opnieuw.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Er is niets verstuurd: deze betaling wacht op een eerdere die het netwerk niet heeft. Tik bij de eerdere op ‘Opnieuw proberen’, of haal die weg en doe een andere betaling.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Er is niets verstuurd: de termijn van deze betaling is voorbij (het pakket is verlopen).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Er is niets verstuurd: deze betaling kan niet meer worden bezorgd, omdat een andere transactie de plaats ervan heeft ingenomen.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'De betaling kan nog doorgaan: het netwerk antwoordde niet. Controleer dat voordat je opnieuw verstuurt.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'De betaling kan nog doorgaan: de app sloot tijdens het versturen. ‘Opnieuw proberen’ verstuurt dezelfde betaling, nooit een tweede.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'De betaling kan nog doorgaan: de netwerkkosten zijn boven die van deze betaling gestegen. De betaling wacht tot ze weer dalen.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'De betaling kan nog doorgaan: die wacht op een eerdere die het netwerk niet heeft. Tik bij de eerdere op ‘Opnieuw proberen’, of doe een andere betaling uit deze wallet: dan gaat ook deze door.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'De betaling kan nog doorgaan: een eerdere transactie van deze betaling is onderweg.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'De betaling is misschien al gedaan: het netwerk kent die niet meer. Bekijk je adres in de explorer voordat je de betaling weghaalt.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'De betaling is misschien al gedaan: de gegevens ervan zijn beschadigd. Bekijk eerst je adres in de explorer en haal de betaling dan weg.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'De betaling is misschien al gedaan: een andere versie van de app heeft die opgeslagen. Bekijk eerst je adres in de explorer. Tik dan op ‘Opnieuw proberen’ of haal de betaling weg.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Niemand kon zeggen of dit adres een memo nodig heeft, dus er is niets verstuurd. Probeer het later, of doe de betaling opnieuw en beslis zelf.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Niemand kon zeggen of dit adres een memo nodig heeft, en die kun je hier niet toevoegen. Als het adres van een beurs is, kan het geld verloren gaan.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Er is niets verstuurd: dit adres hoort bij een contract dat deze munt niet aanneemt.',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain} is stopgezet. Wat je daar had, kan niet meer worden verstuurd.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} houdt {percent}% van elke betaling in: de ontvanger krijgt {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Wat deze wallet bevat, kwam in zoveel kleine delen binnen dat ze niet in één betaling passen. Verstuur minder tegelijk.',
  '{amount} held for a transfer': '{amount} vastgehouden voor een overboeking',
  '{amount} to {address}': '{amount} naar {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Slechts één server bevestigde dat {name} bij dit adres hoort. Vergelijk het met de ontvanger voordat je goedkeurt.',
  'The minimum for this address is {amount}.': 'Naar dit adres moet het minstens {amount} zijn.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Met de vastgezette kosten van een doorgegeven betaling is dit meer dan deze wallet had volgens de laatste stand van het netwerk. Als er sindsdien geen geld is gekomen, krijgt wie de code als betaling aanneemt niets.',
  'Tried {count} times': '{count} keer geprobeerd',
  'Sign in as {email} so that your transfers can be paid.':
    'Log in als {email} zodat je overboekingen kunnen worden betaald.',
  'Sign in so that your transfers can be paid.':
    'Log in zodat je overboekingen kunnen worden betaald.',
  'Sign in': 'Inloggen',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay leidt nog adressen af voor {coins}. Bevestig met 2FA om dat te beëindigen.',
  'No answer yet': 'Nog geen antwoord',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'De overboeking bestaat misschien al. Je telefoon blijft ernaar zoeken: wacht even, of kijk later in je lijst. Opnieuw versturen maakt een tweede.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Deze browser heeft het bestand van de wallet verwijderd. Herstel de wallet met je herstelzin.',
  'Nothing found': 'Niets gevonden',
  'This address is in your list already.': 'Dit adres staat al in je lijst.',
  'Hidden NFTs': 'Verborgen NFT’s',
  'The relay takes no more for now. The app sends it again by itself.':
    'De relay neemt nu niets meer aan. De app verstuurt het vanzelf opnieuw.',
  'The relay refused: {reason}': 'De relay weigerde: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'De relay weigerde de datum: de klok van deze telefoon loopt verkeerd. Zet hem goed en probeer het opnieuw.',
  'Waiting for a relay': 'Wacht op een relay',
  'Is being deleted': 'Wordt verwijderd',
  'Not published': 'Niet gepubliceerd',
  Remove: 'Verwijderen',
  'Loading the square...': 'Het plein wordt geladen…',
  'The note goes once a relay is there to delete it.':
    'De post verdwijnt zodra een relay die kan verwijderen.',
  '{amount} {symbol} pending': '{amount} {symbol} onderweg',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Er is niets verstuurd: deze telefoon kon de overboeking niet opslaan. Probeer het opnieuw.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Er is niets verstuurd: er is te weinig voor het bedrag en de netwerkkosten.',
  'Nothing was sent: the network refused this payment.':
    'Er is niets verstuurd: het netwerk weigerde deze betaling.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'De betaling kan nog doorgaan, maar de prijs is verouderd: annuleer de betaling of haal die weg voordat je een nieuwe doet.',
  'The network has it after all: {payment}': 'Toch bij het netwerk aangekomen: {payment}',
  "You aren't in this group.": 'Je zit niet in deze groep.',
  'This transfer was changed on another phone of yours.':
    'Deze overboeking is op een andere telefoon van je gewijzigd.',
  '{symbol} added to your wallets.': '{symbol} toegevoegd aan je wallets.',
  'Its queued sends will not be sent.':
    'De wachtende betalingen van deze wallet worden niet verstuurd.',
  'Waiting payments': 'Wachtende betalingen',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Je bent uitgelogd, omdat {email} op een van de webpagina’s had ingelogd.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Vergeten? Met je herstelzin krijg je de wallet terug zodra de gegevens van deze app zijn verwijderd (in een browser: de sitegegevens). Anders is er geen weg terug.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Het verplaatst meer tokens dan er getoond kunnen worden, en kan daarom niet worden goedgekeurd. Tokens te veel: {count}.',
  'as a fee, which has no limit': 'als kosten, zonder limiet',
  'Sign in to {host}': 'Inloggen bij {host}',
  'Read on': 'Verder lezen',
  '{amount} shares of {symbol}': '{amount} aandelen van {symbol}',
  '{count} pieces of {name}': '{count} stuks van {name}',
  'All of {name}': 'Alles van {name}',
  'only together with this transaction': 'alleen samen met deze transactie',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI zegt dat het op jouw adres aankomt. De app kan dat niet controleren.',
  'If it does not arrive, the money goes to another address than yours.':
    'Als het niet aankomt, gaat het geld naar een ander adres dan het jouwe.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Een andere pagina vraagt hierom. Wie de handtekening heeft, kan daar je account gebruiken.',
  'The merchant sees the payment once the network has confirmed it.':
    'De winkel ziet de betaling zodra het netwerk die heeft bevestigd.',
  'View the order': 'Bestelling bekijken',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Je contacten nemen te veel ruimte in en bereiken je andere telefoons niet meer. Maak namen korter of verwijder er een paar.',
  'LI.FI promises at least': 'LI.FI belooft minstens',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'De relay van je Lightning-wallet weigerde het verzoek. Er is niets verstuurd.',
  'Handed to another phone: {amount}': 'Aan een andere telefoon doorgegeven: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Je betalingen die te lang zijn voor de radio: {count}. Geef ze in plaats daarvan door in de meshmodus.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'De betaling kan nog doorgaan: eerst komt een eerdere betaling uit dezelfde wallet, die op lagere netwerkkosten wacht. Heb je die eerdere in een andere app gedaan, verhoog dan daar de kosten.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Niemand kon zeggen of dit adres een memo nodig heeft, dus heeft deze telefoon de betaling niet verstuurd. Probeer het later, of doe de betaling opnieuw en beslis zelf.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Niemand kon zeggen of dit adres een bestemmingstag nodig heeft, die hier niet kan worden toegevoegd. Als het van een beurs is, kan het geld verloren gaan.',
  'First, this earlier payment has to go through: {payment}.':
    'Eerst moet je eerdere betaling van {payment} doorgaan.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Bij deze wallet wachten al zoveel ondertekende betalingen als mogelijk is: {payments}. De volgende kan worden ondertekend zodra een daarvan is verstuurd.',
  'The nearby connection dropped. It may have arrived.':
    'De verbinding met de telefoon in de buurt viel weg. Misschien is het aangekomen.',
  'Unsigned - only this phone can deliver it when back online.':
    'Niet ondertekend – alleen deze telefoon kan de betaling bezorgen, zodra die weer online is.',
  'Not confirmed yet': 'Nog niet bevestigd',
  'The sender has to open the app to complete this transfer.':
    'De afzender moet de app openen om deze overboeking af te ronden.',
  'You discarded the payment of this transfer.':
    'Je hebt de betaling van deze overboeking weggehaald.',
  'Cancel transfer': 'Overboeking annuleren',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Misschien heeft een andere telefoon van je deze overboeking al betaald. Annuleer die alleen als geen enkele telefoon dat heeft gedaan.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'De betaling die je weghaalde, is misschien toch doorgegaan. Bekijk eerst je adres in de explorer.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Dit browservenster kan geen wallet bewaren. Open de app in een gewoon venster, niet in een privévenster.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Deze telefoon is vol. Tot je ruimte vrijmaakt, kan er niets nieuws worden opgeslagen.',
  'Once removed, it comes back when more arrives.':
    'Eenmaal weggehaald komt het terug als er meer binnenkomt.',
  'Unknown coin': 'Onbekende munt',
  'Show {count} more': 'Nog {count} tonen',
  'The app does not know the token that you receive. It may be worth nothing.':
    'De app kent het token niet dat je ontvangt. Misschien is het niets waard.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} is hier niet te koop. Je kunt een andere munt kiezen.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} kun je hier niet verkopen. Je kunt een andere munt kiezen.',
  'The wallet was locked meanwhile.': 'De wallet is intussen vergrendeld.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'De betaling kan nog doorgaan: het netwerk antwoordde niet. De betaling wordt vanzelf verstuurd zodra het netwerk terug is en je wallet ontgrendeld is.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Dit adres hoort bij een token, niet bij een persoon: wat je erheen stuurt, is verloren.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Als een andere telefoon deze betaling heeft, doe dan nu een andere betaling uit deze wallet: dan kan de oude niet meer doorgaan.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Als een andere telefoon deze betaling heeft, zet dan offline SOL uit waar je SOL verstuurt: dan kan de betaling niet meer doorgaan.',
  'Cancel the earlier payment': 'Eerdere betaling annuleren',
  'You sent this yourself. If you claim it, nobody else can.':
    'Dit heb je zelf gestuurd. Als jij het ophaalt, kan niemand anders dat meer.',
  'Enter a valid email address.': 'Vul een geldig e-mailadres in.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} heeft geen eigen wallet nodig. Ontvang het op je {host}-adres.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Alleen EVM-netwerken. Andere munten tonen hun betalingen op hun eigen pagina.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Dit adres volg je alleen. Geld dat hierheen gaat, kun je met deze app niet uitgeven.',
  'The total includes the addresses that you only watch.':
    'Het totaal telt ook adressen mee die je alleen volgt.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'De wachtende betalingen van deze wallet worden van hieruit niet verstuurd, maar ondertekende kunnen nog doorgaan.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Alleen EVM-netwerken. Andere munten, zoals BTC, verstuur je vanaf hun eigen pagina.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Als dat niet lukt, kun je de eerdere betaling hier tegen netwerkkosten annuleren: dan gaat deze door.',
  'This code asks for another coin or token than this page sends.':
    'Deze code vraagt om een andere munt of token dan deze pagina verstuurt.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Deze code vraagt om iets dat je hier niet kunt toevoegen. Misschien wordt de betaling dan niet bijgeschreven. Vraag de ontvanger om een gewoon adres.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Deze browser kan de wallet verwijderen als je hier zeven dagen niet bent geweest. Zet Dadu App op je beginscherm en herstel de wallet daar met je herstelzin.',
  'Anybody can take this': 'Iedereen kan hierover beschikken',
  'If it does not arrive, {address} gets it': 'Als het niet aankomt, krijgt {address} het',
  '{address} can no longer take this': '{address} kan hier niet meer over beschikken',
  '{address} can take this': '{address} kan hierover beschikken',
  'It arrives on {chain} after a claim': 'Komt aan op {chain} zodra je het ophaalt',
  'It arrives on {chain}': 'Komt aan op {chain}',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {count} stuks van {kinds} soorten',
  '{amount} more': '{amount} meer',
  coins: 'munten',
  'This is about money of another address: {address}':
    'Dit gaat over geld van een ander adres: {address}',
  'This signature counts on every network.': 'Deze handtekening geldt op elk netwerk.',
  'No sound device was found.': 'Er is geen audioapparaat gevonden.',
  'Another app is using the microphone.': 'Een andere app gebruikt de microfoon.',
  "This swap does more than swap, so it can't be approved.":
    'Deze ruil doet meer dan alleen ruilen en kan daarom niet worden goedgekeurd.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Een ander betaalverzoek met dezelfde betalingshash is al betaald of wordt nu betaald. Vraag om een nieuw verzoek.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'De betaling kan nog doorgaan: die wacht op een eerdere die je hebt gestopt. Doe een andere betaling uit deze wallet: dan gaat ook deze door.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Er is niets verstuurd: deze betaling kost veel meer gas dan normaal, dus jij moet die goedkeuren.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'De explorer toonde de transacties niet waarmee dit geld is binnengekomen. Zonder die transacties kunnen de kosten niet worden gecontroleerd, dus er is niets ondertekend. Probeer het later opnieuw.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'De explorer noemt een verkeerde waarde voor dit geld. Daardoor zouden de kosten hoger zijn dan getoond. Er is niets ondertekend. Probeer het later opnieuw.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'De kosten hiervan gaan van je wachtende betaling af: het bedrag daarvan wordt {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Er is niets geannuleerd: het netwerk nam de kleinere betaling niet aan.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Deze wallet bevat meer, maar in te veel delen voor één betaling. Verstuur de rest daarna.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Latere betalingen uit deze wallet wachten op deze: {payments}. Als je deze stopt, doe dan daarna een andere betaling uit deze wallet: dan gaan ook de wachtende door.',
  'Keep it': 'Laten staan',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay stuurt nog geld naar een wallet die niet in deze app zit: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'Er is geen {symbol} op {network} voor de netwerkkosten. Vul dat aan, anders moet de overboeking wachten.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'De ontvanger wil je overboeking van {amount} ophalen. Alleen de telefoon waarop die is gemaakt, kan het geld sturen: open de app daar.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'De ontvanger wil je overboeking van {amount} ophalen, maar die kan nog niet worden betaald.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'De laatste betaling van deze overboeking is teruggedraaid; alleen de kosten zijn afgeschreven. Dat kan weer gebeuren.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Deze betaling kost veel meer gas dan normaal. Bekijk de netwerkkosten voordat je goedkeurt.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Je hebt {amount} verstuurd. Geef dit bedrag alleen vrij als je weet waarom het anders is.',
  'Add {symbol} on {network} for the network fee.':
    'Vul {symbol} op {network} aan voor de netwerkkosten.',
  'Add {symbol} on {network} for the amount.': 'Vul {symbol} op {network} aan voor het bedrag.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Vul {symbol} op {network} aan voor het bedrag en de kosten.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Deze app toont één adres per munt. Geld op andere adressen is veilig, maar alleen de wallet die je eerder gebruikte, toont het: stuur het van daar hierheen.',
  'wrote in {group}': 'schreef in {group}',
  'No camera was found.': 'Er is geen camera gevonden.',
  'Another app is using the camera.': 'Een andere app gebruikt de camera.',
  'Paste the text of the code, or choose a picture of it.':
    'Plak de tekst van de code of kies er een afbeelding van.',
};

/** Texts that are the same in English and Dutch. */
export const SAME: readonly string[] = [
  'Bridge',
  'Chat',
  'Wallet',
  '1 min',
  '5 min',
  '15 min',
  'Apps',
  'Details',
  'tokens',
  'token',
  'online',
  'contact',
  'Account',
  'Offline',
  'Omnichain (LayerZero)',
  'Slippage',
  'Route',
  '~{minutes} min',
  '1-2 min',
  '~2-5 min',
  '~7-8 min',
  '{pct}% slippage',
  'MAX',
  'aggregator',
  'Route: {route}',
  'open',
  'sats',
  'Zap',
  '{label} in {symbol}',
  '{points} REVIV',
  'Wallets',
  'Mainnet',
  'Label',
  '{amount} sats',
  'Stablecoins',
];
