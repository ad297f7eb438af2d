// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to German. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Einige gespeicherte Daten waren nicht lesbar und wurden beiseitegelegt.',
  'Dadu App hit an error': 'Fehler in Dadu App',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Text unten lange drücken, alles auswählen, kopieren und in den Chat einfügen:',
  'Try again': 'Erneut versuchen',
  'Dadu App is open in another window': 'Dadu App ist in einem anderen Fenster offen',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Es kann immer nur ein Fenster Ihre Wallet nutzen. Wenn Sie hier weitermachen, wird das andere gesperrt.',
  'Use it here': 'Hier verwenden',
  Pattern: 'Muster',
  'Delete digit': 'Ziffer löschen',
  Unlock: 'Entsperren',
  '{count} digits entered of {total}': '{count} von {total} Ziffern eingegeben',
  '{count} digits entered': 'Eingegebene Ziffern: {count}',
  'Create your wallet': 'Wallet erstellen',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Diese 12 Wörter sind der EINZIGE Weg, diese Wallet wiederherzustellen. Schreiben Sie sie auf und bewahren Sie sie sicher auf. Wir können sie nicht für Sie wiederherstellen. Wer diese Wörter kennt, hat die Kontrolle über Ihr Geld.',
  Continue: 'Weiter',
  'Recovery phrase hidden while the app is in the background.':
    'Die Wiederherstellungsphrase ist verborgen, solange die App im Hintergrund ist.',
  'Show again': 'Wieder anzeigen',
  'Show recovery phrase again': 'Wiederherstellungsphrase wieder anzeigen',
  'I have written down my recovery phrase':
    'Ich habe meine Wiederherstellungsphrase aufgeschrieben',
  'I already have a recovery phrase': 'Ich habe schon eine Wiederherstellungsphrase',
  'Import an existing recovery phrase': 'Vorhandene Wiederherstellungsphrase importieren',
  'Pair with your other device': 'Mit Ihrem anderen Gerät koppeln',
  'Import your wallet': 'Wallet importieren',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Geben Sie Ihre Wiederherstellungsphrase aus 12 oder 24 Wörtern genau so ein, wie Sie sie aufgeschrieben haben. Sie verlässt dieses Gerät nie.',
  'word word word ...': 'Wort Wort Wort …',
  'Recovery phrase': 'Wiederherstellungsphrase',
  Import: 'Importieren',
  'Back to new wallet': 'Zurück zur neuen Wallet',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Zeigen Sie diesen Code Ihrem bisherigen Gerät und scannen Sie dann den Code, den es Ihnen zeigt. Ihre Wallet und Ihre Kontakte ziehen um – nichts läuft über einen Server.',
  'Scan the reply code': 'Antwortcode scannen',
  'Point at the reply code on your other device':
    'Kamera auf den Antwortcode Ihres anderen Geräts richten',
  'Check that both devices show this code, then continue.':
    'Prüfen Sie, ob beide Geräte diesen Code zeigen, und fahren Sie dann fort.',
  Cancel: 'Abbrechen',
  'Pairing is not available on this device.': 'Koppeln ist auf diesem Gerät nicht möglich.',
  'That code did not match this pairing. Try again.':
    'Der Code passt nicht zu dieser Kopplung. Bitte erneut versuchen.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Natives Wallet-Modul nicht eingebunden. Bauen Sie eine Variante (real/mock), nicht nur JS.',
  'Could not create wallet: {error}': 'Wallet konnte nicht erstellt werden: {error}',
  'Could not import that phrase: {error}': 'Die Phrase konnte nicht importiert werden: {error}',
  'Account derivation failed: {error}': 'Konto konnte nicht abgeleitet werden: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'Der Wallet-Kern hat nicht geantwortet. Bitte App neu starten und erneut versuchen.',
  Security: 'Sicherheit',
  Receive: 'Empfangen',
  Activity: 'Aktivität',
  Transaction: 'Transaktion',
  NFTs: 'NFTs',
  NFT: 'NFT',
  Send: 'Senden',
  Swap: 'Tauschen',
  Buy: 'Kaufen',
  Bridge: 'Bridge',
  Chat: 'Chat',
  People: 'Leute',
  Square: 'Platz',
  eTransfers: 'E-Überweisungen',
  'New eTransfer': 'Neue E-Überweisung',
  Reissue: 'Neu ausstellen',
  'Claim your funds': 'Geld abholen',
  'Red packet': 'Geldgeschenk',
  'Send a transfer': 'Überweisung senden',
  Payments: 'Zahlungen',
  Market: 'Markt',
  Wallet: 'Wallet',
  Discover: 'Entdecken',
  Profile: 'Profil',
  'APP LOCK': 'APP-SPERRE',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Starke Sperre: Der Wallet-Schlüssel ist durch die Biometrie Ihres Geräts versiegelt (Klasse 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'Entsperren per Biometrie ist an; die starke Versiegelung folgt beim nächsten Entsperren.',
  'No lock: anyone with this phone can open the wallet.':
    'Keine Sperre: Jeder, der dieses Telefon hat, kann die Wallet öffnen.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Keine STARKE Biometrie auf diesem Gerät; nutzen Sie PIN oder Muster.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Richten Sie einen Fingerabdruck ein (nicht nur Gesichtserkennung: Dieser Tresor verlangt die Klasse STARK), kommen Sie dann zurück und wählen Sie „Biometrie“.',
  'Enroll fingerprint in system settings': 'Fingerabdruck in den Systemeinstellungen einrichten',
  'AUTO-LOCK AFTER BACKGROUND': 'AUTOMATISCH SPERREN IM HINTERGRUND',
  Custom: 'Eigene',
  'Custom {minutes}m': 'Eigene: {minutes} Min.',
  mins: 'Min.',
  'Custom auto-lock minutes': 'Eigene Minutenzahl bis zur automatischen Sperre',
  'Set custom auto-lock': 'Eigene Zeit für die automatische Sperre festlegen',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Nach 10 falschen Eingaben in Folge löscht dieses Gerät den Wallet-Tresor und die Sperre. Ihr Geld ist nicht verloren – es bleibt mit Ihrer Wiederherstellungsphrase aus 12 Wörtern wiederherstellbar. Schalten Sie dies nur ein, wenn Sie Ihre Phrase aufgeschrieben haben.',
  'ERASE AFTER FAILED ATTEMPTS': 'NACH FEHLVERSUCHEN LÖSCHEN',
  Never: 'Nie',
  'Never erase': 'Nie löschen',
  'After 10': 'Nach 10',
  'Erase wallet after 10 failed attempts': 'Wallet nach 10 Fehlversuchen löschen',
  'Set a lock first to use this.': 'Richten Sie dafür zuerst eine Sperre ein.',
  'Turn on erase-after-10?': 'Löschen nach 10 Fehlversuchen einschalten?',
  'Turn on': 'Einschalten',
  'Enter your PIN': 'PIN eingeben',
  Confirm: 'Bestätigen',
  'Draw your pattern': 'Muster zeichnen',
  None: 'Keine',
  Biometric: 'Biometrie',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Muster zeichnen (4+ Punkte)',
  'Draw it again to confirm': 'Zur Bestätigung noch einmal zeichnen',
  'Enter a 6-8 digit PIN': 'PIN mit 6-8 Ziffern eingeben',
  'Confirm your PIN': 'PIN bestätigen',
  Save: 'Speichern',
  'Confirm your lock to change erase-after-10':
    'Sperre bestätigen, um das Löschen nach 10 Fehlversuchen zu ändern',
  'Confirm your lock to change auto-lock':
    'Sperre bestätigen, um die automatische Sperre zu ändern',
  'Could not copy.': 'Kopieren nicht möglich.',
  'Lock now': 'Jetzt sperren',
  'Reveal your recovery phrase': 'Ihre Wiederherstellungsphrase anzeigen',
  'Reveal your Monero recovery phrase': 'Ihre Monero-Wiederherstellungsphrase anzeigen',
  '{method} lock active': 'Sperre aktiv: {method}',
  'No lock set': 'Keine Sperre eingerichtet',
  'PIN + biometric': 'PIN + Biometrie',
  'Pattern + biometric': 'Muster + Biometrie',
  'Anyone with this phone can open the wallet':
    'Jeder, der dieses Telefon hat, kann die Wallet öffnen',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Wallet-Schlüssel durch die Biometrie Ihres Geräts versiegelt (von der Hardware geprüft)',
  'Seal upgrades behind your biometric on next unlock':
    'Die Versiegelung durch Ihre Biometrie folgt beim nächsten Entsperren',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'Entsperrt mit Ihrer {count}-stelligen PIN (sperrt die App; für einen von der Hardware geprüften Schlüssel Biometrie hinzufügen)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'Entsperrt mit Ihrer PIN (sperrt die App; für einen von der Hardware geprüften Schlüssel Biometrie hinzufügen)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Entsperrt mit Ihrem Muster (sperrt die App; für einen von der Hardware geprüften Schlüssel Biometrie hinzufügen)',
  'Both steps required: your {step}, then a biometric confirm':
    'Beide Schritte nötig: zuerst {step}, dann Bestätigung per Biometrie',
  'TWO-STEP UNLOCK': 'ZWEISTUFIG ENTSPERREN',
  '+ Require biometric too': '+ Zusätzlich Biometrie',
  '+ Require PIN too': '+ Zusätzlich PIN',
  '+ Add a PIN step': '+ PIN-Schritt hinzufügen',
  '+ Require pattern too': '+ Zusätzlich Muster',
  '+ Add a pattern step': '+ Muster-Schritt hinzufügen',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Zweistufige Sperre: zuerst {step}, dann eine Bestätigung per Biometrie. Beides ist nötig – ein Faktor allein kann die Wallet nie öffnen.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'Optional: zusätzlich zur Sperre einen zweiten Faktor verlangen. Zum Entsperren ist dann beides nötig.',
  'UPGRADE YOUR PIN': 'STÄRKERE PIN',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'Ihre PIN hat 4 Ziffern. Sechsstellige PINs sind viel schwerer zu erraten.',
  'Upgrade PIN': 'PIN verlängern',
  Immediately: 'Sofort',
  '1 min': '1 Min.',
  '5 min': '5 Min.',
  '15 min': '15 Min.',
  pattern: 'Muster',
  biometrics: 'Biometrie',
  'PIN, then your fingerprint': 'PIN, dann Fingerabdruck',
  'pattern, then your fingerprint': 'Muster, dann Fingerabdruck',
  'Too many attempts. Try again in {seconds}s.':
    'Zu viele Versuche. In {seconds} s erneut versuchen.',
  'Wrong entry. Try again.': 'Falsche Eingabe. Bitte erneut versuchen.',
  'Biometric Lock Active': 'Biometrie-Sperre aktiv',
  'Confirm your {subject} to add the second factor':
    'Zum Hinzufügen des zweiten Faktors bestätigen: {subject}',
  'Confirm your {subject} to remove the second factor':
    'Zum Entfernen des zweiten Faktors bestätigen: {subject}',
  'Connect at least 4 dots.': 'Verbinden Sie mindestens 4 Punkte.',
  'Two-Step Lock Active': 'Zweistufige Sperre aktiv',
  'Confirm your {subject} to change the lock': 'Zum Ändern der Sperre bestätigen: {subject}',
  'PINs did not match. Start again.': 'Die PINs stimmen nicht überein. Beginnen Sie von vorn.',
  'Could not save the PIN. Try again.':
    'Die PIN konnte nicht gespeichert werden. Bitte erneut versuchen.',
  'Could not add the biometric seal; the PIN is saved.':
    'Die Versiegelung per Biometrie ist fehlgeschlagen; die PIN ist gespeichert.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Zweistufiges Entsperren ist an: zuerst Ihre PIN, dann eine Bestätigung per Biometrie.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Ihre Wallet bleibt durch Biometrie versiegelt: Beim Entsperren wird diese PIN verlangt, dann eine Bestätigung per Biometrie.',
  'PIN Lock Active': 'PIN-Sperre aktiv',
  'Patterns did not match. Start again.':
    'Die Muster stimmen nicht überein. Beginnen Sie von vorn.',
  'Could not save the pattern. Try again.':
    'Das Muster konnte nicht gespeichert werden. Bitte erneut versuchen.',
  'Could not add the biometric seal; the pattern is saved.':
    'Die Versiegelung per Biometrie ist fehlgeschlagen; das Muster ist gespeichert.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Zweistufiges Entsperren ist an: zuerst Ihr Muster, dann eine Bestätigung per Biometrie.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Ihre Wallet bleibt durch Biometrie versiegelt: Beim Entsperren wird dieses Muster verlangt, dann eine Bestätigung per Biometrie.',
  'Pattern Lock Active': 'Muster-Sperre aktiv',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Ihre Wallet bleibt durch Biometrie versiegelt: Beim Entsperren wird diese Sperre verlangt, dann eine Bestätigung per Biometrie.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'Entsperren per Biometrie ist auf diesem Gerät so nicht möglich. Richten Sie zuerst eine PIN oder ein Muster ein und versuchen Sie es dann erneut.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Keine STARKE Biometrie auf diesem Gerät; ein zweiter Faktor braucht eine. Richten Sie sie unten ein und versuchen Sie es dann erneut.',
  'Could not switch; the biometric seal stays.':
    'Umstellen nicht möglich; die Versiegelung per Biometrie bleibt.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Dieses Gerät kann den gespeicherten Wallet-Schlüssel nicht mehr lesen (das passiert, wenn das System gesichert oder wiederhergestellt wurde). Stellen Sie die Wallet unten mit Ihrer Phrase aus 12 Wörtern wieder her, um sie neu zu versiegeln, oder behalten Sie Ihre jetzige Sperre. [{error}]',
  'RECOVERY PHRASE': 'WIEDERHERSTELLUNGSPHRASE',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Ihre 12 Wörter sind der einzige Weg, diese Wallet wiederherzustellen (zum Beispiel, wenn Sie die Biometrie auf diesem Gerät neu einrichten).',
  'Reveal recovery phrase': 'Phrase anzeigen',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Geben Sie diese Wörter nie weiter. Wer sie hat, hat die Kontrolle über Ihr Geld. Schreiben Sie sie auf Papier auf.',
  Copy: 'Kopieren',
  Copied: 'Kopiert',
  Hide: 'Verbergen',
  'MONERO RECOVERY PHRASE': 'MONERO-WIEDERHERSTELLUNGSPHRASE',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Ihre Wallet enthält ein Monero-Konto mit einer eigenen Phrase aus 25 Wörtern. Zeigen Sie sie an, um XMR in die quelloffene Begleit-App Dadu App XMR zu übernehmen (Guthaben und Senden gibt es dort).',
  'Reveal Monero phrase (25 words)': 'Monero-Phrase anzeigen (25 Wörter)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Das ist NICHT Ihre Phrase aus 12 Wörtern von oben. Diese 25 Wörter gelten NUR für Ihr Monero (XMR). Wer sie hat, hat die Kontrolle über die XMR. Scannen Sie den QR-Code mit der Begleit-App Dadu App XMR{address} oder schreiben Sie die Wörter auf Papier auf.',
  'Go back': 'Zurück',
  Search: 'Suchen',
  Notifications: 'Mitteilungen',
  Apps: 'Apps',
  '{count} unread': '{count} ungelesen',
  'Queued sends': 'Vorgemerkte Zahlungen',
  'Queued sends waiting here.': 'Vorgemerkte Zahlungen warten hier.',
  'You are offline.': 'Sie sind offline.',
  'You can still queue sends.': 'Zahlungen lassen sich trotzdem vormerken.',
  'View queued sends': 'Vorgemerkte ansehen',
  'You are offline. You can still queue sends.':
    'Sie sind offline. Zahlungen lassen sich trotzdem vormerken.',
  'Lock under Profile and unlock again to retry.':
    'Sperren Sie die App unter „Profil“ und entsperren Sie sie wieder, um es erneut zu versuchen.',
  'Login to your Dadr Ovadodi': 'Bei Ihrem Dadr Ovadodi anmelden',
  EMAIL: 'E-MAIL',
  'Dadr Ovadodi email': 'E-Mail für Dadr Ovadodi',
  PASSWORD: 'PASSWORT',
  Password: 'Passwort',
  'Dadr Ovadodi password': 'Passwort für Dadr Ovadodi',
  Show: 'Anzeigen',
  'Hide password': 'Passwort verbergen',
  'Show password': 'Passwort anzeigen',
  'Enter your email and password.': 'Geben Sie E-Mail und Passwort ein.',
  'Logging in...': 'Anmeldung läuft…',
  Login: 'Anmelden',
  'Use passkey or web login': 'Mit Passkey oder im Web anmelden',
  'Use passkey or web login instead': 'Stattdessen mit Passkey oder im Web anmelden',
  "Couldn't reach {host}": '{host} ist nicht erreichbar',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'Die Anmeldung ist freiwillig. Sie können die Wallet jetzt nutzen und sich später über das Kontomenü anmelden.',
  'Continue without login': 'Ohne Anmeldung weiter',
  'Cancel web login': 'Web-Anmeldung abbrechen',
  Skip: 'Überspringen',
  'Skip login': 'Anmeldung überspringen',
  'Logging out of Dadr Ovadodi...': 'Abmeldung von Dadr Ovadodi läuft…',
  'One App. Infinite Possibilities': 'Eine App. Unendliche Möglichkeiten',
  'Get started': 'Los geht’s',
  'Unlock with biometrics': 'Mit Biometrie entsperren',
  'Or use PIN': 'Oder PIN verwenden',
  'Erase the wallet on this device?': 'Wallet auf diesem Gerät löschen?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Dieses Gerät löscht den Wallet-Tresor und die Sperre. Ihr Geld ist nicht verloren – es bleibt mit Ihrer Wiederherstellungsphrase aus 12 Wörtern wiederherstellbar. Tun Sie dies nur, wenn Sie Ihre Phrase aufgeschrieben haben.',
  'Erase wallet': 'Wallet löschen',
  'Use fingerprint': 'Fingerabdruck verwenden',
  'Use fingerprint instead': 'Stattdessen Fingerabdruck verwenden',
  'Cancelled. Tap the fingerprint to try again.':
    'Abgebrochen. Tippen Sie auf den Fingerabdruck, um es erneut zu versuchen.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Die Wallet wird besser gesichert (einmalig). Es folgen zwei Abfragen.',
  'No app lock is set. Add one in Profile > Security.':
    'Keine App-Sperre eingerichtet. Das geht unter Profil > Sicherheit.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'Biometrie geändert. Tresor zurücksetzen und mit der Phrase wiederherstellen',
  'Draw your pattern to unlock': 'Zum Entsperren Muster zeichnen',
  'Unlocking…': 'Wird entsperrt…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Zweistufig entsperren: zuerst Ihre Eingabe, dann eine Bestätigung per Biometrie.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Ihre Wallet ist durch Biometrie versiegelt – das Entsperren endet mit einer Bestätigung per Biometrie.',
  'Unlock your wallet': 'Wallet entsperren',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'Die Bestätigung per Biometrie hat nicht reagiert. Tippen Sie noch einmal auf „Entsperren“ oder stellen Sie die Wallet mit Ihrer Phrase aus 12 Wörtern wieder her.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}: keine Reaktion (nativer Aufruf hängt). Bitte erneut versuchen; wenn es wieder passiert, stellen Sie die Wallet mit Ihrer Phrase aus 12 Wörtern wieder her.',
  'PIN check': 'PIN-Prüfung',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Wallet-Tresor zurückgesetzt. Starten Sie die App neu und stellen Sie die Wallet dann mit Ihrer Phrase aus 12 Wörtern wieder her.',
  'Unlock blocked. Verify your lock again.':
    'Entsperren blockiert. Bitte Sperre noch einmal bestätigen.',
  'Unlock failed': 'Entsperren fehlgeschlagen',
  'to {address}': 'an {address}',
  'Contract of the token': 'Contract des Tokens',
  'Network fee: {fee}': 'Netzwerkgebühr: {fee}',
  'Solana System Program transfer · native SOL':
    'Übertragung über das Solana System Program · natives SOL',
  'network transfer': 'Netzwerk-Übertragung',
  'fee {fee}': 'Gebühr {fee}',
  '{symbol} transfer': '{symbol}-Übertragung',
  Details: 'Details',
  'Selector {selector}': 'Selektor {selector}',
  UNLIMITED: 'UNBEGRENZT',
  '(raw)': '(roh)',
  'Hide raw transaction details': 'Rohdaten der Transaktion ausblenden',
  'Show raw transaction details': 'Rohdaten der Transaktion anzeigen',
  'Hide raw calldata': 'Calldata ausblenden',
  'Show raw calldata': 'Calldata anzeigen',
  'Queue send': 'Vormerken',
  Approve: 'Genehmigen',
  Reject: 'Ablehnen',
  'Decoding…': 'Wird gelesen…',
  'Sign and hand off': 'Signieren und weitergeben',
  'Requested by {origin}': 'Angefragt von {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Wird gesendet, sobald Sie wieder online sind. Die Netzwerkgebühr wird erst beim Senden festgelegt.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'Weitergeben geht bei dieser Zahlung nicht: Dafür braucht es Gebührendaten von einer Verbindung vor kurzer Zeit. Die Zahlung wartet unsigniert, bis Sie wieder online sind.',
  'Est. network fee: {fee} (max)': 'Netzwerkgebühr ca. {fee} (max.)',
  'Network: {chain}': 'Netzwerk: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '„Signieren und weitergeben“ signiert jetzt und legt die Gebühr auf {fee} fest.',
  'It does not expire.': 'Die Zahlung läuft nicht ab.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Wer die Zahlung von Ihnen bekommt, kann sie lesen, aber nur zustellen.',
  'Typed data': 'Typisierte Daten',
  'unknown domain': 'unbekannte Domain',
  '(chain {id})': '(Chain {id})',
  'This signature counts on another network: {chain}.':
    'Diese Signatur gilt in einem anderen Netzwerk: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'Der Berechtigte kann Ihrer Wallet alle Token dieser Art entnehmen, jetzt und später.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Mit der Signatur darf der Betrag oben einmal ausgegeben werden (ohne Gas). Wirksam wird das erst, wenn die zugehörige Transaktion gesendet wird.',
  tokens: 'Token',
  'permits {address}': 'genehmigt für {address}',
  'Approve signature': 'Signatur genehmigen',
  'Approve token permit': 'Token-Genehmigung signieren',
  'Send SOL': 'SOL senden',
  'Send {symbol}': '{symbol} senden',
  'Approve {symbol}': '{symbol} genehmigen',
  token: 'Token',
  Withdraw: 'Auszahlung',
  Deposit: 'Einzahlung',
  Permit: 'Genehmigung',
  'Swap tokens': 'Token tauschen',
  'Contract call': 'Contract-Aufruf',
  'Unknown transaction': 'Unbekannte Transaktion',
  'Unrecognized transaction': 'Nicht erkannte Transaktion',
  'Approve transaction': 'Transaktion genehmigen',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Diese Funktion wurde über das öffentliche Verzeichnis der Funktionssignaturen erkannt, dessen Einträge niemand prüft. Prüfen Sie trotzdem das Ziel unten.',
  "Couldn't load this page": 'Diese Seite konnte nicht geladen werden',
  'Check your connection and try again.': 'Prüfen Sie Ihre Verbindung und versuchen Sie es erneut.',
  Retry: 'Erneut versuchen',
  'Switch network': 'Netzwerk wechseln',
  'Approve message': 'Nachricht genehmigen',
  'From: {chain}': 'Von: {chain}',
  'To: {chain}': 'Zu: {chain}',
  'The site asks the wallet to change its active network.':
    'Die Seite bittet die Wallet, das aktive Netzwerk zu wechseln.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'Die Gebühr hat die anfragende Seite festgelegt (nicht geschätzt): {fee}',
  'Transaction of {host}': 'Transaktion von {host}',
  'Login to use': 'Zum Nutzen anmelden',
  'Open {name}: {blurb}': '{name} öffnen: {blurb}',
  'Queued sends and relays': 'Vorgemerkte Zahlungen und Weitergabe',
  'Offline queue, mesh relay and nearby handoffs.':
    'Offline-Warteschlange, Weiterleitung per Mesh und Weitergabe in der Nähe.',
  'Add or manage features': 'Funktionen hinzufügen oder verwalten',
  'Turn features on or off in Profile > Advanced.':
    'Funktionen unter Profil > Erweitert ein- oder ausschalten.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Alle Reviv-Apps. Wallet-Dapps verbinden sich von selbst; in SSO-Apps bleiben Sie angemeldet.',
  'Pay anything.': 'Alles bezahlen.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Links von {host} einfügen oder scannen, oder in Angeboten von Händlern stöbern.',
  Money: 'Geld',
  eSends: 'E-Überweisungen',
  'Send funds by email': 'Geld per E-Mail senden',
  'Gold packets': 'Geldgeschenke',
  'Gift links anyone can claim': 'Per Link verschenken, jeder kann abholen',
  'Public notes': 'Öffentliche Beiträge',
  'Open the Square': 'Zum Platz',
  'To: {address}': 'Ziel: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Senden Sie genau diesen Betrag; die Plattform erkennt die Zahlung auf der Blockchain.',
  'You have already made a payment to this address.':
    'Sie haben an diese Adresse schon einmal gezahlt.',
  'Pay with your wallet': 'Mit Ihrer Wallet zahlen',
  'This app cannot send {asset} yet.': 'Diese App kann {asset} noch nicht senden.',
  Browse: 'Stöbern',
  'No listings yet': 'Noch keine Angebote',
  'Search listings': 'Angebote suchen',
  Services: 'Dienste',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Dienste werden per vIrer bezahlt. Sie geben die Zahlung frei, nachdem der Anbieter geliefert hat.',
  Merchants: 'Händler',
  'No merchants found': 'Keine Händler gefunden',
  'The directory could not load. Check your connection.':
    'Das Verzeichnis konnte nicht geladen werden. Prüfen Sie Ihre Verbindung.',
  online: 'online',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Fügen Sie einen Checkout-, Rechnungs- oder Zahlungslink von {host} ein, scannen Sie ihn oder stöbern Sie unten in den Angeboten der Händler.',
  'Scan a payment QR': 'Zahlungs-QR scannen',
  'Reading…': 'Wird gelesen…',
  'Read the link': 'Link lesen',
  'Point at a payment QR code': 'Kamera auf einen Zahlungs-QR-Code richten',
  'That is no payment link of {host}.': 'Das ist kein Zahlungslink von {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Der Link war nicht lesbar. Vielleicht ist er bezahlt, abgelaufen oder nicht erreichbar.',
  '{count} more': 'noch {count}',
  'If this is a collection, the number stands for one of its pieces.':
    'Falls das eine Sammlung ist, steht die Zahl für eines ihrer Stücke.',
  'The operator can take everything that you own of this collection.':
    'Der Berechtigte kann alles nehmen, was Sie aus dieser Sammlung besitzen.',
  'The app does not know this spender. Continue only if you trust it.':
    'Die App kennt diesen Berechtigten nicht. Fahren Sie nur fort, wenn Sie ihm vertrauen.',
  'The app does not know this function. It can do whatever the contract allows.':
    'Die App kennt diese Funktion nicht. Sie kann alles tun, was der Contract erlaubt.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Was an diese Adresse geht, ist verloren: Niemand kann es von dort ausgeben.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'Die Details zeigen nur einen Teil dessen, was diese Transaktion tut. Fahren Sie nur fort, wenn Sie dem vertrauen, der sie anfragt.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'Die App kann diese Transaktion nicht lesen. Fahren Sie nur fort, wenn Sie wissen, was sie tut.',
  'less than a minute ago': 'vor weniger als einer Minute',
  'a minute ago': 'vor einer Minute',
  '{n} minutes ago': 'vor {n} Minuten',
  'an hour ago': 'vor einer Stunde',
  '{n} hours ago': 'vor {n} Stunden',
  'a day ago': 'vor einem Tag',
  '{n} days ago': 'vor {n} Tagen',
  'Bitcoin address (bc1q, 1..., 3...)': 'Bitcoin-Adresse (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Geben Sie eine gültige Bitcoin-Adresse ein (bc1q, 1... oder 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'Nicht genug bestätigte BTC für Betrag + Gebühr.',
  'Litecoin address (ltc1q...)': 'Litecoin-Adresse (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Geben Sie eine gültige native SegWit-Adresse für Litecoin ein (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Nicht genug bestätigte LTC für Betrag + Gebühr.',
  'Dogecoin address (D...)': 'Dogecoin-Adresse (D...)',
  'Enter a valid Dogecoin address (D...).': 'Geben Sie eine gültige Dogecoin-Adresse ein (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'Nicht genug bestätigte DOGE für Betrag + Gebühr.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Bitcoin-Cash-Adresse (bitcoincash:q... oder q...)',
  'Enter a valid Bitcoin Cash address.': 'Geben Sie eine gültige Bitcoin-Cash-Adresse ein.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'Nicht genug bestätigte BCH für Betrag + Gebühr.',
  'Voice messages need the latest build.': 'Sprachnachrichten brauchen die neueste App-Version.',
  'Could not load that voice message.': 'Die Sprachnachricht konnte nicht geladen werden.',
  Transfer: 'Überweisung',
  'Gold packet': 'Geldgeschenk',
  'Opened {k} of {n}': '{k} von {n} geöffnet',
  Claimed: 'Abgeholt',
  'Tap to accept': 'Zum Annehmen tippen',
  'Tap to open': 'Zum Öffnen tippen',
  'Handles can’t be looked up right now. Try again later.':
    'Nutzernamen lassen sich gerade nicht nachschlagen. Bitte später erneut versuchen.',
  'That does not look like a npub or a public key.':
    'Das sieht nicht nach einem npub oder öffentlichen Schlüssel aus.',
  Open: 'Öffnen',
  'handle@{domain} or npub': 'name@{domain} oder npub',
  'npub or public key': 'npub oder öffentlicher Schlüssel',
  'Voice message': 'Sprachnachricht',
  Photo: 'Foto',
  'Joined the group': 'Gruppe beigetreten',
  'Public key copied': 'Öffentlicher Schlüssel kopiert',
  Members: 'Mitglieder',
  You: 'Sie',
  creator: 'Ersteller',
  'Group name': 'Gruppenname',
  'Renames reach everyone with your next message.':
    'Den neuen Namen sehen alle mit Ihrer nächsten Nachricht.',
  'Add member': 'Mitglied hinzufügen',
  'Members reach everyone with your next message.':
    'Wer neu dabei ist, erfahren alle mit Ihrer nächsten Nachricht.',
  'Invite code': 'Einladungscode',
  'Could not create the group.': 'Die Gruppe konnte nicht erstellt werden.',
  contact: 'Kontakt',
  'Create group': 'Gruppe erstellen',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Bis zu {count} Personen. Die Gruppe erscheint bei allen mit Ihrer ersten Nachricht.',
  'Already a member.': 'Ist schon Mitglied.',
  'Member added.': 'Mitglied hinzugefügt.',
  'This group is full.': 'Diese Gruppe ist voll.',
  'Open conversation': 'Chat öffnen',
  'Invalid invite code.': 'Ungültiger Einladungscode.',
  'Search chats': 'Chats durchsuchen',
  Conversations: 'Chats',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Ende-zu-Ende-verschlüsselt, mit Schlüsseln, die dieses Gerät nie verlassen. Relays sehen immer nur versiegelte Umschläge.',
  Scan: 'Scannen',
  'New group': 'Neue Gruppe',
  'Start a conversation': 'Chat beginnen',
  'Join a group': 'Gruppe beitreten',
  'Paste an invite code': 'Einladungscode einfügen',
  'Anyone with the code can join. Members see you with your next message.':
    'Mit dem Code kann jeder beitreten. Die Mitglieder sehen Sie mit Ihrer nächsten Nachricht.',
  Messages: 'Nachrichten',
  'No conversations yet': 'Noch keine Chats',
  'Paste a npub above to start a private chat.':
    'Fügen Sie oben einen npub ein, um einen privaten Chat zu beginnen.',
  "Point at a contact's or a group's QR code":
    'Kamera auf den QR-Code eines Kontakts oder einer Gruppe richten',
  'Pinned to top': 'Oben angeheftet',
  Unpinned: 'Nicht mehr angeheftet',
  'Chat is off - enable it in Advanced Mode.':
    'Der Chat ist aus – Sie können ihn im Erweiterten Modus einschalten.',
  'Unlock your wallet to chat.': 'Entsperren Sie Ihre Wallet, um zu chatten.',
  'Copy your chat key': 'Ihren Chat-Schlüssel kopieren',
  'Your chat key': 'Ihr Chat-Schlüssel',
  '{count} members': 'Mitglieder: {count}',
  'Contact saved': 'Kontakt gespeichert',
  'npub, handle@{domain} or public key': 'npub, name@{domain} oder öffentlicher Schlüssel',
  'Contact name (optional)': 'Name des Kontakts (optional)',
  'Save contact': 'Kontakt speichern',
  'Contact removed': 'Kontakt entfernt',
  Rename: 'Umbenennen',
  'Copy the npub': 'npub kopieren',
  'Remove contact': 'Kontakt entfernen',
  Requests: 'Anfragen',
  'Contact requests are coming soon.': 'Kontaktanfragen kommen bald.',
  Contacts: 'Kontakte',
  'No contacts yet': 'Noch keine Kontakte',
  'Add someone by their npub or chat handle.':
    'Fügen Sie jemanden per npub oder Chat-Nutzername hinzu.',
  'Add someone by their npub.': 'Fügen Sie jemanden per npub hinzu.',
  Groups: 'Gruppen',
  'From your chats': 'Aus Ihren Chats',
  'Long-press to save someone to your contacts.':
    'Lange drücken, um jemanden in Ihren Kontakten zu speichern.',
  'Clip too long - keep it under {seconds} seconds.':
    'Aufnahme zu lang – sie muss kürzer als {seconds} Sekunden sein.',
  'Photos need the latest build.': 'Fotos brauchen die neueste App-Version.',
  'That photo is too large to send.': 'Das Foto ist zu groß zum Senden.',
  'A photo pick is already open - close it and try again.':
    'Es ist schon eine Fotoauswahl offen – schließen Sie sie und versuchen Sie es erneut.',
  'Could not send that photo.': 'Das Foto konnte nicht gesendet werden.',
  'No one else is in this group yet.': 'In dieser Gruppe ist noch niemand sonst.',
  'Could not send: {error}': 'Senden nicht möglich: {error}',
  'That message is too long to send.': 'Die Nachricht ist zu lang zum Senden.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Die Nachricht konnte nicht signiert werden. Entsperren Sie Ihre Wallet und versuchen Sie es erneut.',
  'Queued - it sends when a relay connects.':
    'Wartet – wird gesendet, sobald ein Relay verbunden ist.',
  'Send a photo': 'Foto senden',
  'Record a voice message': 'Sprachnachricht aufnehmen',
  Message: 'Nachricht',
  'Queued - delivers when they are online':
    'Wartet – kommt an, sobald die andere Person online ist',
  'Sending…': 'Wird gesendet…',
  'Sent peer-to-peer': 'Direkt gesendet',
  'Not on this device': 'Nicht auf diesem Gerät',
  React: 'Reagieren',
  Reply: 'Antworten',
  'Copy text': 'Text kopieren',
  'Not sent yet': 'Noch nicht gesendet',
  'No messages yet': 'Noch keine Nachrichten',
  'Say hello - only this group can read this thread.':
    'Sagen Sie Hallo – nur diese Gruppe kann diesen Chat lesen.',
  'Say hello - only the two of you can read this thread.':
    'Sagen Sie Hallo – nur Sie beide können diesen Chat lesen.',
  'Photo unavailable': 'Foto nicht verfügbar',
  'Stop and send': 'Beenden und senden',
  'tap to copy the npub': 'zum Kopieren des npub tippen',
  'Group info': 'Gruppeninfo',
  'Copy the peer public key': 'Öffentlichen Schlüssel der anderen Person kopieren',
  'Back to conversations': 'Zurück zu den Chats',
  'Voice messages need the microphone permission.':
    'Sprachnachrichten brauchen die Mikrofon-Berechtigung.',
  'The microphone is gone. What was said until now can be sent.':
    'Das Mikrofon ist nicht mehr verfügbar. Was bis jetzt gesagt wurde, lässt sich senden.',
  'Could not record.': 'Aufnehmen nicht möglich.',
  'decimals must be a non-negative integer':
    'Die Zahl der Dezimalstellen darf weder negativ noch gebrochen sein',
  'empty amount': 'kein Betrag',
  'negative amount': 'negativer Betrag',
  'non-numeric amount': 'Der Betrag ist keine Zahl',
  'too many decimal places for this token': 'zu viele Dezimalstellen für diesen Token',
  'Buy crypto with your card or bank': 'Krypto mit Karte oder Bankkonto kaufen',
  'Turn crypto into money': 'Krypto zu Geld machen',
  'Trade one token for another': 'Einen Token gegen einen anderen tauschen',
  'Pay with coins and tokens': 'Mit Coins und Token bezahlen',
  'Move tokens between chains': 'Token zwischen Chains bewegen',
  Account: 'Konto',
  'Your account and its security': 'Ihr Konto und seine Sicherheit',
  'Invoices, checkouts and payouts': 'Rechnungen, Checkouts und Auszahlungen',
  Assistants: 'Assistenten',
  'Ask anything, in your language': 'Alles fragen, in Ihrer Sprache',
  'Drafts, letters and translations': 'Entwürfe, Briefe und Übersetzungen',
  'Pictures from a few words': 'Bilder aus ein paar Worten',
  More: 'Mehr',
  'Your mailbox': 'Ihr Postfach',
  'Your files, everywhere': 'Ihre Dateien, überall',
  'Answers and support': 'Antworten und Hilfe',
  'Your name and picture': 'Ihr Name und Ihr Bild',
  'Your pay account': 'Ihr Pay-Konto',
  'All your payments': 'Alle Ihre Zahlungen',
  'Send money to an e-mail address': 'Geld an eine E-Mail-Adresse senden',
  'Cash near you, on a map': 'Bargeld in Ihrer Nähe, auf einer Karte',
  'Private messages': 'Private Nachrichten',
  'Shops and paid services': 'Läden und bezahlte Dienste',
  'What people are posting': 'Was die Leute schreiben',
  'Share money as a gift in a chat': 'Geld im Chat verschenken',
  Features: 'Funktionen',
  Offline: 'Offline',
  'More Reviv': 'Mehr von Reviv',
  'Timed out reaching Pay.': 'Pay hat nicht rechtzeitig geantwortet.',
  'Pay failed to load.': 'Pay konnte nicht geladen werden.',
  'The request was ended.': 'Die Anfrage wurde beendet.',
  '{title} failed': '{title} fehlgeschlagen',
  '{title} submitted': '{title}: abgeschickt',
  'Exchange mode': 'Art des Handels',
  'Omnichain (LayerZero)': 'Omnichain (LayerZero)',
  'You receive': 'Sie erhalten',
  '1:1 on {chain}': '1:1 auf {chain}',
  Recipient: 'Empfänger',
  'Recipient on {chain}': 'Empfänger auf {chain}',
  'Destination token': 'Zieltoken',
  'Choose destination token': 'Zieltoken wählen',
  'No bridge route between these networks right now.':
    'Zwischen diesen Netzwerken gibt es gerade keine Bridge-Route.',
  'Checking route…': 'Route wird geprüft…',
  'Loading tokens…': 'Token werden geladen…',
  'Could not load tokens.': 'Token konnten nicht geladen werden.',
  'Retry loading tokens': 'Token erneut laden',
  'This needs an internet connection.': 'Dafür ist eine Internetverbindung nötig.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'REVIV kommt in ~2-5 Min. auf Base an. Keine Bridge-Gebühr: 1:1, Sie haben nur Gas bezahlt.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'REVIV kommt per State-Sync in ~7-8 Min. auf Polygon an. Keine Bridge-Gebühr: 1:1, Sie haben nur Gas bezahlt.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Auszahlung eingeleitet. Holen Sie Ihre REVIV auf Ethereum ab, wenn die 7 Tage Wartezeit von Optimism vorbei sind.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Auf Polygon verbrannt. Holen Sie Ihre REVIV auf Ethereum ab, sobald der Checkpoint da ist (~30-90 Min.).',
  'Claim on Ethereum': 'Auf Ethereum abholen',
  'Track on LayerZero': 'Auf LayerZero verfolgen',
  'Finish on {label}': 'Auf {label} abschließen',
  'Open {label}': '{label} öffnen',
  'REVIV arrives on {chain} in about 1-2 min.': 'REVIV kommt in etwa 1-2 Min. auf {chain} an.',
  'Destination transaction': 'Zieltransaktion',
  'View destination transaction': 'Zieltransaktion ansehen',
  'Track on LI.FI': 'Auf LI.FI verfolgen',
  'Bridge failed.': 'Bridge fehlgeschlagen.',
  'Delivered to {chain}.': 'Auf {chain} zugestellt.',
  '(partial fill)': '(teilweise ausgeführt)',
  'Still settling — the destination leg can take longer.':
    'Noch nicht abgeschlossen – der Teil auf der Ziel-Chain kann länger dauern.',
  'Source confirmed — delivering to {chain}…':
    'Ausgangstransaktion bestätigt – Zustellung auf {chain} läuft…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'Bis zur Gutschrift auf {chain} können ein paar Minuten vergehen.',
  'Canonical REVIV': 'REVIV kanonisch',
  'Omnichain REVIV': 'REVIV Omnichain',
  'Any token (cross-chain)': 'Jeder Token (zwischen Chains)',
  'You send': 'Sie senden',
  'Recipient gets': 'Empfänger erhält',
  'Claim REVIV on Ethereum': 'REVIV auf Ethereum abholen',
  'Source asset': 'Ausgangswährung',
  'Choose source asset, currently {symbol}': 'Ausgangswährung wählen, aktuell {symbol}',
  'Amount side': 'Wofür der Betrag gilt',
  'Destination chain': 'Ziel-Chain',
  'Destination chain {chain}': 'Ziel-Chain {chain}',
  'Bridge engine': 'Art der Bridge',
  'Working…': 'Moment…',
  'Review bridge': 'Bridge prüfen',
  'Balance: {balance} {symbol}': 'Guthaben: {balance} {symbol}',
  'Loading balance…': 'Guthaben wird geladen…',
  'Balance: unavailable': 'Guthaben: nicht verfügbar',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Kanonische REVIV-Bridge: sperren und prägen oder verbrennen über die offiziellen Bridges von Base und Polygon, ohne Mittelsmann. 1:1, keine Bridge-Gebühr.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'REVIV Omnichain wechselt die Chain 1:1 über LayerZero. Sie zahlen die Zustellgebühr und Gas.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Für Omnichain ist eine Verbindung nötig, um die aktuelle Zustellgebühr abzufragen.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Routen über {host}. Die Abwicklung zwischen Chains dauert ein paar Minuten.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'Die Gutschrift auf der Ziel-Chain kommt, nachdem die Ausgangstransaktion bestätigt ist. Der Betrag, den Sie erhalten, gilt nach Abzug von Gebühren + Slippage.',
  'You pay': 'Sie zahlen',
  From: 'Von',
  'You receive (est.)': 'Sie erhalten (ca.)',
  'Min received': 'Sie erhalten mind.',
  'Delivers at least': 'Zugestellt mind.',
  Slippage: 'Slippage',
  'Slippage tolerance': 'Slippage-Toleranz',
  To: 'Ziel',
  'Destination gas': 'Gas am Ziel',
  Route: 'Route',
  'Est. time': 'Dauer ca.',
  '~{minutes} min': '~{minutes} Min.',
  Quote: 'Angebot',
  'Confirm and sign': 'Bestätigen und signieren',
  'Base canonical bridge (depositERC20To)': 'Kanonische Base-Bridge (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Polygon-PoS-Bridge (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Kanonische Base-Bridge (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Polygon-PoS-Bridge (Burn + Exit)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Sperren und Prägen über die offizielle kanonische Bridge, ohne Mittelsmann. Der Betrag steht fest bei 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Auszahlung über Optimism ohne Mittelsmann: Ihre REVIV werden nach 7 Tagen Einspruchsfrist auf Ethereum frei.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Polygon-Ausstieg ohne Mittelsmann: jetzt verbrennen, auf Ethereum abholen, sobald der Checkpoint da ist (~30-90 Min.).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Bei der ersten Einzahlung eines ERC-20-Tokens fragt die App nach einer Genehmigung für den Bridge-Contract, die danach bestehen bleibt.',
  Fee: 'Gebühr',
  '1:1, no bridge fee (you pay gas)': '1:1, keine Bridge-Gebühr (Sie zahlen Gas)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Beim ersten Senden ab Ethereum fragt die App nach einer Genehmigung für den Omnichain-Contract, die danach bestehen bleibt.',
  '1-2 min': '1-2 Min.',
  'Quoting fee…': 'Gebühr wird abgefragt…',
  '~2-5 min': '~2-5 Min.',
  '~7-8 min': '~7-8 Min.',
  '~7 days': '~7 Tage',
  '~30-90 min + claim': '~30-90 Min. + Abholen',
  'Ready to claim': 'Bereit zum Abholen',
  'Checking status…': 'Status wird geprüft…',
  'Waiting for the checkpoint': 'Warten auf den Checkpoint',
  'Status unavailable, retrying': 'Status nicht verfügbar, neuer Versuch läuft',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Diese Seite prüft weiter, solange sie offen ist. Sie können den Vorgang auch jederzeit im Polygon Portal abschließen; das Abholen braucht keine Erlaubnis.',
  'This page keeps checking while it is open.': 'Diese Seite prüft weiter, solange sie offen ist.',
  'Claim failed': 'Abholen fehlgeschlagen',
  Claim: 'Abholen',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Burn {hash} ist erfasst. Der Ausstieg wird frei, wenn Polygon den Checkpoint des Burns an Ethereum meldet (ist geschehen).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Burn {hash} ist erfasst. Der Ausstieg wird frei, wenn Polygon den Checkpoint des Burns an Ethereum meldet, meist innerhalb von 10-90 Minuten.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'Der Nachweis ist erstellt. Prüfen und signieren Sie die Ausstiegstransaktion auf Ethereum, um Ihre REVIV freizugeben (Sie zahlen nur Gas).',
  'Review claim': 'Abholung prüfen',
  'Finish on the Polygon Portal instead': 'Stattdessen im Polygon Portal abschließen',
  'Open the Polygon Portal': 'Polygon Portal öffnen',
  Back: 'Zurück',
  'This was claimed before: the tokens are on Ethereum.':
    'Das wurde schon abgeholt: Die Token sind auf Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Diese Wallet kennt den Token auf Ethereum nicht.',
  'Claim {symbol}': '{symbol} abholen',
  'No bridge route': 'Keine Bridge-Route',
  'Approve broadcast, refreshing quote': 'Genehmigung gesendet, Angebot wird aktualisiert',
  'quoteSend returned a short payload': 'quoteSend lieferte zu wenig Daten',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Diese Omnichain-Route verlangt eine Gebühr in ZRO-Token; Dadu App zahlt die Zustellung nur in nativem Gas.',
  'Could not get the delivery fee. Check your connection.':
    'Die Zustellgebühr war nicht abrufbar. Prüfen Sie Ihre Verbindung.',
  'Bridge {symbol}': '{symbol} per Bridge senden',
  'Enter an amount.': 'Geben Sie einen Betrag ein.',
  'Pick a destination token.': 'Wählen Sie einen Zieltoken.',
  'Source and destination are the same.': 'Ausgang und Ziel sind gleich.',
  'Enter a valid recipient address.': 'Geben Sie eine gültige Empfängeradresse ein.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Genehmigung gesendet, aber es kam kein neues Angebot. Bitte erneut prüfen.',
  'Could not check allowance. Check your connection.':
    'Die Genehmigung konnte nicht geprüft werden. Prüfen Sie Ihre Verbindung.',
  'Approve broadcast': 'Genehmigung gesendet',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'Das Netzwerk hat die Genehmigung noch nicht bestätigt. Bitte in einer Minute erneut versuchen.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Das Netzwerk muss die Genehmigung für {symbol} noch bestätigen…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'Der Tauschdienst hat mit einem anderen Handel geantwortet als dem, den Sie wollten. Bitte erneut versuchen.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'Die Wallet kann nicht prüfen, was diese Route entnimmt. Deshalb wird sie nicht angeboten. Versuchen Sie einen anderen Token oder eine andere Chain.',
  'The exchange service did not answer. Check your connection and try again.':
    'Der Tauschdienst hat nicht geantwortet. Prüfen Sie Ihre Verbindung und versuchen Sie es erneut.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'Das Netzwerk würde diesen Handel ablehnen: Der Kurs kann sich bewegt haben. Prüfen Sie ihn noch einmal.',
  'Preparing your REVIV deposit address…': 'Ihre REVIV-Einzahlungsadresse wird vorbereitet…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'Kartenkäufe liefern ETH auf Base an Ihre Einzahlungsadresse {address}; daraus wird automatisch REVIV.',
  'Creating order…': 'Auftrag wird erstellt…',
  Region: 'Region',
  'Country, currently {country}': 'Land, aktuell {country}',
  Country: 'Land',
  'US state, currently {state}': 'US-Bundesstaat, aktuell {state}',
  'US state': 'US-Bundesstaat',
  'Your {crypto} address': 'Ihre {crypto}-Adresse',
  'Checking the address…': 'Adresse wird geprüft…',
  'Use my wallet': 'Meine Wallet verwenden',
  "Use this wallet's own address": 'Die Adresse dieser Wallet verwenden',
  'Could not reach the quote service.': 'Der Angebotsdienst war nicht erreichbar.',
  optimal: 'optimal',
  'fee {amount}': 'Gebühr {amount}',
  Done: 'Fertig',
  'Sell order created': 'Verkaufsauftrag erstellt',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Ergänzen Sie die Auszahlungsdaten im Browser. Sie senden {amount} {coin} von einer beliebigen Wallet an die Adresse, die dort steht; kommt der Verkauf nicht zustande, gehen die Coins an Ihre Rückzahlungsadresse zurück.',
  'Open payout page': 'Auszahlungsseite öffnen',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Kommt der Verkauf nicht zustande, gehen die Coins an diese Adresse zurück. Ihre Auszahlungsdaten fragt der Anbieter ab.',
  'Payment in progress': 'Zahlung läuft',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Schließen Sie die Zahlung im Browser ab. Der Anbieter sendet {crypto} direkt an Ihre Wallet-Adresse; nach der Bestätigung sehen Sie es beim Guthaben und unter „Aktivität“.',
  'Open payment page': 'Zahlungsseite öffnen',
  'REVIV delivered': 'REVIV geliefert',
  'Watching your purchase': 'Ihr Kauf wird verfolgt',
  'ETH in deposit': 'ETH in der Einzahlung',
  'REVIV at your wallet': 'REVIV in Ihrer Wallet',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'Ihre REVIV sind in Ihrer Wallet angekommen. Das Guthaben ist bald in der ganzen App aktuell.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'Ihre ETH sind an der Einzahlungsadresse angekommen. Der Umtausch in REVIV läuft automatisch; diese Seite zeigt, sobald er fertig ist.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Schließen Sie die Zahlung im Browser ab. Sobald der Anbieter ETH an Ihre Einzahlungsadresse liefert, wird daraus automatisch REVIV; hier ist nichts weiter zu tun.',
  'No provider serves that US state. Try another.':
    'Kein Anbieter bedient diesen US-Bundesstaat. Versuchen Sie einen anderen.',
  'No provider serves that country yet.': 'Noch kein Anbieter bedient dieses Land.',
  'That coin/fiat pair is unavailable in your region.':
    'Diese Kombination aus Coin und Landeswährung gibt es in Ihrer Region nicht.',
  'Select a valid US state.': 'Wählen Sie einen gültigen US-Bundesstaat.',
  'That address looks wrong for the selected coin.':
    'Die Adresse scheint nicht zum gewählten Coin zu passen.',
  'Too many requests. Wait a moment and retry.':
    'Zu viele Anfragen. Warten Sie einen Moment und versuchen Sie es erneut.',
  'No quote for that coin/amount/region. Try another.':
    'Kein Angebot für diese Kombination aus Coin, Betrag und Region. Versuchen Sie eine andere.',
  'Check the amount, region, and wallet.': 'Prüfen Sie Betrag, Region und Wallet.',
  'Minimum amount is {value}.': 'Der Mindestbetrag ist {value}.',
  'Maximum amount is {value}.': 'Der Höchstbetrag ist {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Kein Angebot verfügbar. Versuchen Sie einen anderen Betrag oder eine andere Zahlungsart.',
  'That does not look like a valid {ticker} address.':
    'Das sieht nicht nach einer gültigen {ticker}-Adresse aus.',
  'Rejected by the provider as a {ticker} address.':
    'Der Anbieter lehnt das als {ticker}-Adresse ab.',
  'You buy': 'Sie kaufen',
  'Fiat amount': 'Betrag in Landeswährung',
  'Fiat currency, currently {currency}': 'Landeswährung, aktuell {currency}',
  'Crypto to buy, currently {crypto}': 'Coin zum Kaufen, aktuell {crypto}',
  'Fiat currency': 'Landeswährung',
  'Destination {crypto} address': '{crypto}-Zieladresse',
  'Address verified.': 'Adresse geprüft.',
  'Finding best rates…': 'Beste Kurse werden gesucht…',
  'Payment method': 'Zahlungsart',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, Sie erhalten etwa {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': '{crypto} für {fiat}{amount} kaufen',
  'Buy failed. Please retry.': 'Kauf fehlgeschlagen. Bitte erneut versuchen.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Karten- und Bankzahlungen laufen auf der Seite des Anbieters (Kauf über {host}). KYC und Zahlungsdaten bleiben beim Anbieter; die Coins gehen an die Adresse oben.',
  'You sell': 'Sie verkaufen',
  'Crypto amount to sell': 'Betrag zum Verkaufen, in Coins',
  'Payout currency, currently {currency}': 'Auszahlungswährung, aktuell {currency}',
  'Coin to sell, currently {coin}': 'Coin zum Verkaufen, aktuell {coin}',
  'Payout currency': 'Auszahlungswährung',
  Sell: 'Verkaufen',
  'Refund {crypto} address': '{crypto}-Rückzahlungsadresse',
  'Refund address verified.': 'Rückzahlungsadresse geprüft.',
  'Finding best payouts…': 'Beste Auszahlungen werden gesucht…',
  'Payout method': 'Auszahlungsart',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, Sie erhalten etwa {amount}',
  'Sell {amount} {coin}': '{amount} {coin} verkaufen',
  'Sell failed. Please retry.': 'Verkauf fehlgeschlagen. Bitte erneut versuchen.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Auszahlungen auf Bankkonto und Karte laufen auf der Seite des Anbieters (Verkauf über {host}). KYC und Auszahlungsdaten bleiben beim Anbieter; die Coins senden Sie direkt aus Ihrer eigenen Wallet.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'Der Tausch würde mehr tun, als Sie erlaubt haben, deshalb wurde nichts signiert.',
  'Insufficient funds for the network fee.': 'Das Guthaben reicht nicht für die Netzwerkgebühr.',
  'Solana route query failed': 'Solana-Route konnte nicht abgefragt werden',
  'Solana swap build failed': 'Solana-Tausch konnte nicht erstellt werden',
  'The swap came in a form that this app does not sign.':
    'Der Tausch kam in einer Form, die diese App nicht signiert.',
  'status unavailable': 'Status nicht verfügbar',
  'No bridge route found': 'Keine Bridge-Route gefunden',
  'Vending quote unavailable': 'Verkaufsangebot nicht verfügbar',
  'No quote (no liquidity or unsupported pair)':
    'Kein Angebot (keine Liquidität, oder das Paar wird nicht unterstützt)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'So stark darf sich der Kurs zwischen Angebot und Bestätigung höchstens ändern.',
  '{pct}% slippage': '{pct} % Slippage',
  'Custom slippage percent': 'Eigene Slippage in Prozent',
  'Enter 0.01 to 10': 'Geben Sie 0.01 bis 10 ein',
  Apply: 'Übernehmen',
  'Balance unavailable. Check your connection and try again.':
    'Guthaben nicht verfügbar. Prüfen Sie Ihre Verbindung und versuchen Sie es erneut.',
  'Could not read the network fee. Try again.':
    'Die Netzwerkgebühr war nicht abrufbar. Bitte erneut versuchen.',
  'Insufficient {symbol} balance.': 'Nicht genug {symbol}-Guthaben.',
  'Amount to swap': 'Betrag zum Tauschen',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'Verkauf und Kauf müssen auf derselben Chain sein. Zwischen Chains geht es mit „Bridge“.',
  MAX: 'MAX',
  'Use maximum balance': 'Gesamtes Guthaben verwenden',
  'Flip swap direction': 'Tauschrichtung umkehren',
  'Choose destination asset, currently {symbol}': 'Zielwährung wählen, aktuell {symbol}',
  'Review swap': 'Tausch prüfen',
  'You receive - choose asset': 'Sie erhalten – Währung wählen',
  'You pay - choose asset': 'Sie zahlen – Währung wählen',
  'Loading…': 'Wird geladen…',
  'Quotes via {host}.': 'Angebote über {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Angebote über {host}. Beim ersten Verkauf eines ERC-20-Tokens fragt die App nach einer Genehmigung, die danach bestehen bleibt. Enthält {fee} % Gebühr von {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Angebote über {host}. Beim ersten Verkauf eines ERC-20-Tokens fragt die App nach einer Genehmigung, die danach bestehen bleibt.',
  'Est. network fee': 'Netzwerkgebühr ca.',
  '{fee} (max)': '{fee} (max.)',
  aggregator: 'Aggregator',
  Network: 'Netzwerk',
  Engine: 'Verfahren',
  'Includes a {fee}% {host} fee': 'Enthält {fee} % Gebühr von {host}',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'Der Mindestbetrag gilt nach Slippage. Der Kurs kann sich ändern, bevor die Transaktion bestätigt ist.',
  'Price impact': 'Preiseinfluss',
  'Single-transaction approval': 'Genehmigung in einer Transaktion',
  'Backup route': 'Ersatzroute',
  'Solana route': 'Solana-Route',
  'Swap {symbol}': '{symbol} tauschen',
  'Swap on Solana': 'Auf Solana tauschen',
  'You pay: {amount} {symbol}': 'Sie zahlen: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Sie erhalten (ca.): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Sie erhalten mind.: {amount} {symbol}',
  'Route: {route}': 'Route: {route}',
  'Network fee is paid in SOL.': 'Die Netzwerkgebühr wird in SOL bezahlt.',
  'Enter an amount to swap.': 'Geben Sie einen Betrag zum Tauschen ein.',
  'Cross-chain swaps use Bridge, not Swap.':
    'Zwischen Chains tauschen Sie mit „Bridge“, nicht mit „Tauschen“.',
  'Solana account unavailable. Unlock and try again.':
    'Solana-Konto nicht verfügbar. Bitte entsperren und erneut versuchen.',
  'Quote expired and could not refresh. Review again.':
    'Das Angebot ist abgelaufen, und es kam kein neues. Bitte erneut prüfen.',
  'Quote expired. Adjust and review again.':
    'Das Angebot ist abgelaufen. Bitte anpassen und erneut prüfen.',
  'Approve failed': 'Genehmigung fehlgeschlagen',
  'Approve failed: {error}': 'Genehmigung fehlgeschlagen: {error}',
  'Refreshes in {seconds}s': 'Neu in {seconds} s',
  'Refreshing…': 'Wird aktualisiert…',
  idle: 'inaktiv',
  connecting: 'verbindet',
  open: 'verbunden',
  closed: 'getrennt',
  dead: 'ausgefallen',
  'Lightning wallet': 'Lightning-Wallet',
  Lightning: 'Lightning',
  'LND node': 'LND-Node',
  'Connect your Lightning node or wallet': 'Lightning-Node oder Wallet verbinden',
  'Balance unknown': 'Guthaben unbekannt',
  'No way to the payee was found in time.':
    'Es wurde nicht rechtzeitig ein Weg zum Empfänger gefunden.',
  'There is no way to the payee.': 'Es gibt keinen Weg zum Empfänger.',
  'The payee refused the payment.': 'Der Empfänger hat die Zahlung abgelehnt.',
  'Your node does not have enough balance.': 'Ihr Node hat nicht genug Guthaben.',
  'The payment failed.': 'Die Zahlung ist fehlgeschlagen.',
  'Invalid Lightning invoice': 'Ungültige Lightning-Rechnung',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Verbinden Sie zuerst Ihren Lightning-Node oder Ihre Wallet (Abschnitt „Wallets“).',
  'My LND node': 'Mein LND-Node',
  'Nostr wallet': 'Nostr-Wallet',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Ihr eigener Lightning-Node, ohne Software dazwischen: die URL seiner REST-API (https, gültiges Zertifikat) und ein Invoice-Macaroon. Zum Bezahlen muss das Macaroon Zahlungen erlauben.',
  'Node URL': 'URL des Nodes',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon als Hex (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'TLS-Zertifikat (optional, für selbst signierte Nodes)',
  'Connecting...': 'Wird verbunden…',
  'Connect node': 'Node verbinden',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Fügen Sie einen Wallet-Verbindungscode aus Ihrer Lightning-Wallet ein (Alby, Zeus, coinos.io…), um auf dem Platz Zaps zu senden.',
  'Wallet connection code': 'Wallet-Verbindungscode',
  'Connect wallet': 'Wallet verbinden',
  'Node disconnected.': 'Node getrennt.',
  'Wallet disconnected.': 'Wallet getrennt.',
  'Your LND node': 'Ihr LND-Node',
  'Connected wallet': 'Verbundene Wallet',
  '{amount} sats · can receive {more}': '{amount} sats · Empfang bis {more}',
  'Receive with Lightning': 'Mit Lightning empfangen',
  'Pay a Lightning invoice': 'Lightning-Rechnung bezahlen',
  Pay: 'Bezahlen',
  Refresh: 'Aktualisieren',
  Disconnect: 'Trennen',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Fügen Sie eine Lightning-Rechnung ein oder scannen Sie sie (lnbc... oder lightning:...).',
  'Lightning invoice': 'Lightning-Rechnung',
  'Scan a Lightning invoice': 'Lightning-Rechnung scannen',
  'Point at a Lightning invoice': 'Kamera auf eine Lightning-Rechnung richten',
  Paid: 'Bezahlt',
  'Paying...': 'Wird bezahlt…',
  'Pay invoice': 'Rechnung bezahlen',
  'Paid - invoice settled': 'Bezahlt – Rechnung beglichen',
  'Waiting for payment...': 'Warten auf Zahlung…',
  'Copy invoice': 'Rechnung kopieren',
  'Invoice copied': 'Rechnung kopiert',
  'New invoice': 'Neue Rechnung',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Erstellen Sie eine Rechnung auf Ihrem Node. QR und Code funktionieren in jeder Lightning-Wallet.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Erstellen Sie eine Rechnung in Ihrer Wallet. QR und Code funktionieren in jeder Lightning-Wallet.',
  'Amount (sats)': 'Betrag (sats)',
  'Note (optional)': 'Notiz (optional)',
  'Creating...': 'Wird erstellt…',
  'Create invoice': 'Rechnung erstellen',
  'Enter your node URL (https://...) and macaroon hex.':
    'Geben Sie die URL Ihres Nodes (https://...) und das Macaroon als Hex ein.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Das sieht nicht nach einem Zertifikat aus (fügen Sie die Datei tls.cert ein).',
  'That is not a wallet connection code.': 'Das ist kein Wallet-Verbindungscode.',
  'Node connected': 'Node verbunden',
  'Connected: {name}': 'Verbunden: {name}',
  'Not a Lightning invoice (lnbc...).': 'Keine Lightning-Rechnung (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Diese Rechnung nennt keinen Betrag. Lassen Sie sich eine mit Betrag geben.',
  'No answer yet. The payment may still go through.':
    'Noch keine Antwort. Die Zahlung kann noch durchgehen.',
  'Enter an amount in sats.': 'Geben Sie einen Betrag in sats ein.',
  'Zap {name}': 'Zap an {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Verbinden Sie eine Lightning-Wallet, um Zaps zu senden (es bleibt Ihr Geld – die App bezahlt nur Rechnungen, die Sie genehmigen).',
  'Amount in sats': 'Betrag in sats',
  sats: 'sats',
  'Say something (optional)': 'Etwas dazu sagen (optional)',
  'Sending...': 'Wird gesendet…',
  Zap: 'Zap',
  'Zap sent': 'Zap gesendet',
  'That lightning address cannot receive zaps.':
    'Diese Lightning-Adresse kann keine Zaps empfangen.',
  'Amount outside what this address accepts.':
    'Diese Adresse nimmt keine Beträge in dieser Höhe an.',
  'No invoice came back - try again in a bit.':
    'Es kam keine Rechnung zurück – versuchen Sie es gleich noch einmal.',
  'Could not sign - unlock your wallet.': 'Signieren nicht möglich – entsperren Sie Ihre Wallet.',
  'Could not reach the lightning address.': 'Die Lightning-Adresse war nicht erreichbar.',
  'No answer yet. The zap may still go through.':
    'Noch keine Antwort. Der Zap kann noch durchgehen.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Dieses Telefon konnte den Zap nicht vermerken, deshalb wurde nichts gesendet. Bitte erneut versuchen.',
  'Your Lightning wallet does not have enough balance.':
    'Ihre Lightning-Wallet hat nicht genug Guthaben.',
  'The wallet refused: {reason}': 'Die Wallet hat abgelehnt: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'Im Mesh-Modus geben Telefone mit Dadu App signierte Zahlungen an Telefone in der Nähe weiter, bis eines das Internet erreicht.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Telefone können lesen, was sie weitertragen (öffentliche Zahlungsdaten), und wissen, dass es von einem Telefon in der Nähe kam. Akku und etwas Datenvolumen werden verbraucht. Von Ihrem Geld wird nichts ausgegeben, und Zahlungen lassen sich nicht verändern.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Auch verschlüsselte Chat-Nachrichten können in dieser Zeit mitreisen. Wer in der Nähe eines weitergebenden Telefons ist, kann sehen, dass eine verschlüsselte Nachricht vorbeikam, aber nicht, was darin steht oder von wem sie ist.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Mesh-Modus beendet. Mitgenommene Zahlungen werden gesendet, sobald dieses Telefon online ist.',
  'Open mesh mode': 'Mesh-Modus starten',
  'Open for 10 minutes': 'Für 10 Minuten starten',
  'Mesh mode open': 'Mesh-Modus aktiv',
  'Close mesh mode': 'Mesh-Modus beenden',
  'Payments you carry: {count}': 'Mitgenommene Zahlungen: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Empfohlen für Nodes, die schon zu einem Mesh gehören: Fügen Sie in der Meshtastic-App einen Kanal mit diesem Namen und Schlüssel hinzu.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Für einen neuen Node scannen Sie stattdessen diesen QR-Code mit der Meshtastic-App. Achtung: Der Import ersetzt die ganze Kanalliste des Nodes, auch den Hauptkanal.',
  'Reviv channel QR': 'QR-Code des Reviv-Kanals',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Koppeln Sie dieses Telefon mit einem LoRa-Node von Meshtastic. Signierte Zahlungen wandern kilometerweit durch das Mesh, bis ein Node sie weiterleitet, dessen Telefon Internet hat.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Der Kanalschlüssel steckt in dieser App: Jeder, der Dadu App installiert, kann lesen, was der Kanal überträgt (öffentliche Zahlungsdaten). LoRa ist langsamer Funk für kleine Datenmengen. Akku und etwas Datenvolumen werden verbraucht. Von Ihrem Geld wird nichts ausgegeben, und Zahlungen lassen sich nicht verändern.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa beendet. Übergebene Zahlungen funkt der Node weiter; empfangene Zahlungen werden gesendet, sobald dieses Telefon online ist.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Kein Node gefunden. Ein Node nimmt nur eine Telefonverbindung zugleich an – trennen Sie zuerst die Meshtastic-App auf diesem Telefon und prüfen Sie, ob der Node eingeschaltet ist.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Dieser Node hat schon einen Kanal namens {name} mit einem anderen Schlüssel – jemand anders hat ihn angelegt. Entfernen Sie ihn in der Meshtastic-App oder benennen Sie ihn dort um, und koppeln Sie dann erneut.',
  'LoRa via a Meshtastic node': 'LoRa über einen Meshtastic-Node',
  'Find a node': 'Node suchen',
  'Scanning for Meshtastic nodes…': 'Meshtastic-Nodes werden gesucht…',
  'Scan again': 'Erneut suchen',
  'Add the {name} channel': 'Kanal {name} hinzufügen',
  'I added it - check again': 'Hinzugefügt – erneut prüfen',
  'Foreign {name} channel': 'Fremder Kanal {name}',
  'LoRa open': 'LoRa aktiv',
  'Close LoRa': 'LoRa beenden',
  'Payments handed to the node: {count}': 'An den Node übergebene Zahlungen: {count}',
  'Payments received: {count}': 'Empfangene Zahlungen: {count}',
  'Encrypted messages handed to the node: {count}':
    'An den Node übergebene verschlüsselte Nachrichten: {count}',
  'Encrypted messages received: {count}': 'Empfangene verschlüsselte Nachrichten: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Ein Telefon in der Nähe hat verschlüsselte Nachrichten – starten Sie den Mesh-Modus, um sie über den schnelleren Funk auszutauschen.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'Die Funk-Warteschlange des Nodes ist voll – das Senden pausiert. Schon übergebene Zahlungen werden weiter gefunkt.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Beenden trennt nur das Telefon; Zahlungen, die der Node schon hat, sind weiter unterwegs.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Zum Koppeln auf einen Node tippen. Die Namen kommen vom Node; nie wird etwas gesendet, woran man Sie erkennt.',
  'Pair with {name}': 'Mit {name} koppeln',
  'Pairing…': 'Wird gekoppelt…',
  'LoRa pairing needs the Nearby devices permission.':
    'Das Koppeln mit LoRa braucht die Berechtigung „Geräte in der Nähe“.',
  'Waiting for nearby phones…': 'Warten auf Telefone in der Nähe…',
  'Exchanging with a nearby phone…': 'Austausch mit einem Telefon in der Nähe…',
  'Cancel send': 'Zahlung abbrechen',
  'Removed from the queue': 'Aus der Warteschlange entfernt',
  Discard: 'Verwerfen',
  'Stop trying to send': 'Nicht mehr versuchen',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Diese App versucht es nicht mehr. Ein anderes Telefon kann die signierte Zahlung noch zustellen.',
  Queued: 'Vorgemerkt',
  Sending: 'Wird gesendet',
  'Needs attention': 'Bitte prüfen',
  Waiting: 'Wartet',
  'To {address}': 'An {address}',
  'Fee frozen at {fee}.': 'Gebühr festgelegt auf {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Signiert – die Zahlung kann noch durchgehen, auch wenn Sie sie hier verwerfen.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Nicht signiert – nur dieses Telefon kann die Zahlung zustellen, wenn es wieder online ist. Um eine Zahlung an ein anderes Telefon zu geben, wählen Sie beim Senden „Signieren und weitergeben“.',
  'Removed from the queue. The signed payment may still go through.':
    'Aus der Warteschlange entfernt. Die signierte Zahlung kann noch durchgehen.',
  'View on block explorer': 'Im Block-Explorer ansehen',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Zahlungen, die Sie offline signieren oder vormerken, bleiben hier, bis sie das Internet erreichen – über dieses Telefon, wenn es wieder verbunden ist, oder über jedes Telefon, dem Sie eine weitergeben.',
  'Signed and handed off': 'Signiert und weitergegeben',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Ein anderes Telefon kann die Zahlung noch zustellen, auch wenn Sie sie hier stoppen.',
  'Nothing queued': 'Nichts vorgemerkt',
  'Sends you make while offline will wait here.': 'Zahlungen, die Sie offline machen, warten hier.',
  'Not read yet': 'Noch nicht gelesen',
  'This phone is still reading the payments that it has stored.':
    'Dieses Telefon liest noch die Zahlungen, die es gespeichert hat.',
  "This coin can't be sent to the address that it comes from.":
    'Dieser Coin kann nicht an die Adresse gesendet werden, von der er kommt.',
  'Invalid address. Check it for mistakes.': 'Ungültige Adresse. Prüfen Sie sie auf Fehler.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Diese Adresse braucht ein Memo, das sich hier nicht angeben lässt: Ohne Memo wäre das Geld verloren.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'An diese Adresse hat noch niemand gezahlt: Die erste Zahlung muss mindestens {least} betragen.',
  "This wallet's key doesn't belong to its address.":
    'Der Schlüssel dieser Wallet gehört nicht zu ihrer Adresse.',
  'Network fee changed sharply. Review the send again.':
    'Die Netzwerkgebühr hat sich stark geändert. Prüfen Sie die Zahlung noch einmal.',
  'Amount exceeds the spendable balance for this account.':
    'Der Betrag übersteigt das verfügbare Guthaben dieses Kontos.',
  'Algorand address (58 chars)': 'Algorand-Adresse (58 Zeichen)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'Polkadot wurde aktualisiert, nachdem diese Zahlung signiert war; sie kann deshalb nicht mehr zugestellt werden.',
  'Polkadot address (1...)': 'Polkadot-Adresse (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'Das Senden mit Sui kommt in einer späteren Version – Empfangen und Guthaben gehen schon jetzt. Ihre SUI sind an dieser Adresse sicher.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Senden und Guthaben gibt es in der Begleit-App Dadu App XMR. Zeigen Sie Ihre Monero-Phrase unter Profil > Sicherheit an und scannen Sie sie dort.',
  'Sui address (0x...)': 'Sui-Adresse (0x...)',
  'Monero address (95 chars)': 'Monero-Adresse (95 Zeichen)',
  'Download: {page}': 'Herunterladen: {page}',
  'Stellar address (G...)': 'Stellar-Adresse (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Stellar-Konto noch ohne Guthaben (empfangen Sie zuerst mindestens 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Dieses Stellar-Konto gibt es noch nicht, und diese App kann keines eröffnen.',
  'Tezos address (tz1...)': 'Tezos-Adresse (tz1...)',
  'TON address (EQ.../UQ...)': 'TON-Adresse (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (die erste Zahlung richtet auch Ihre Wallet ein)',
  'up to {amount} TRX energy burn': 'bis zu {amount} TRX für Energie',
  'Tron address (T...)': 'Tron-Adresse (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'Das Netzwerk hat eine andere Zahlung vorbereitet als Ihre, deshalb wurde nichts signiert.',
  'XRP address (r...)': 'XRP-Adresse (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Diese Adresse braucht ein Destination-Tag, das sich hier nicht angeben lässt: Ohne es wäre das Geld verloren.',
  'Cannot sign: the token has no contract.':
    'Signieren nicht möglich: Der Token hat keinen Contract.',
  'Insufficient funds for the amount + fee.': 'Das Guthaben reicht nicht für Betrag + Gebühr.',
  'This coin has no hard-send route in this app.':
    'Dieser Coin lässt sich in dieser App nicht weitergeben.',
  'This can only be sent again from where it was started.':
    'Das lässt sich nur dort noch einmal senden, wo es begonnen wurde.',
  'Address or .dadu domain': 'Adresse oder .dadu-Domain',
  'Recipient address': 'Empfängeradresse',
  'Scan address QR code': 'QR-Code der Adresse scannen',
  Amount: 'Betrag',
  '{label} in {symbol}': '{label} in {symbol}',
  'Amount to send': 'Betrag zum Senden',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Mehr als das zuletzt bekannte Guthaben. Vielleicht hat die Wallet seitdem mehr empfangen – die Zahlung wird geprüft, wenn sie ans Netzwerk geht.',
  'Balance: {balance} {symbol} (last known)': 'Guthaben: {balance} {symbol} (zuletzt bekannt)',
  'Enter a valid amount.': 'Geben Sie einen gültigen Betrag ein.',
  'Amount exceeds balance.': 'Der Betrag übersteigt das Guthaben.',
  Sent: 'Gesendet',
  Review: 'Prüfen',
  'Checking fees…': 'Gebühren werden geprüft…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'Das Netzwerk ist langsam. Sie können diesen Bildschirm verlassen: Die App sagt Ihnen, wie es ausgegangen ist.',
  'Resolving {name}…': '{name} wird nachgeschlagen…',
  'Could not resolve that name.': 'Zu diesem Namen konnte keine Adresse ermittelt werden.',
  'This needs a connection. Try again when online.':
    'Dafür ist eine Verbindung nötig. Versuchen Sie es erneut, wenn Sie online sind.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'Der Betrag übersteigt Ihr verfügbares Guthaben (max. {max} {symbol}).',
  'Estimated at send time': 'Wird beim Senden geschätzt',
  'An earlier payment is held up. Read the note below before you go on.':
    'Eine frühere Zahlung hängt fest. Lesen Sie den Hinweis unten, bevor Sie fortfahren.',
  'Enter a valid address or ENS name.': 'Geben Sie eine gültige Adresse oder einen ENS-Namen ein.',
  'Transaction broadcast': 'Transaktion ans Netzwerk übergeben',
  'Send failed: {error}': 'Senden fehlgeschlagen: {error}',
  'This payment no longer waits here.': 'Diese Zahlung wartet hier nicht mehr.',
  'Hard send needs one online visit to this wallet first.':
    'Zum Weitergeben muss diese Wallet zuerst einmal online gewesen sein.',
  'It does not expire. A chain upgrade can retire it.':
    'Die Zahlung läuft nicht ab. Ein Upgrade der Chain kann sie ungültig machen.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Stellar-Zahlungen laufen nicht ab. Sie warten auf die nächste Sequenznummer.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos bindet jede Zahlung an einen aktuellen Block, und der letzte, den dieses Telefon kennt, ist zu alt. Die Zahlung wird stattdessen vorgemerkt und gesendet, sobald Sie wieder online sind.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Etwa {minutes} Minuten gültig. Geben Sie die Zahlung bald weiter.',
  'Valid for 30 days.': '30 Tage gültig.',
  'This chain does not support hard sends yet.':
    'Diese Chain unterstützt das Weitergeben noch nicht.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron gibt jeder Transaktion eine kurze Frist; eine offline signierte Zahlung wäre abgelaufen, bevor sie weitergegeben werden kann. Sie wird stattdessen vorgemerkt und gesendet, sobald Sie wieder online sind.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand bindet jede Zahlung an eine aktuelle Rundennummer; eine signierte Zahlung verfällt deshalb in wenigen Minuten. Sie wird stattdessen vorgemerkt und gesendet, sobald Sie wieder online sind.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Toncoin-Wallets führen eine Sequenznummer, die sich mit jeder Nachricht ändert; auf eine offline erstellte Signatur ist deshalb kein Verlass. Die Zahlung wird stattdessen vorgemerkt und gesendet, sobald Sie wieder online sind.',
  'This coin cannot hard-send from the Dadu App.':
    'Dieser Coin lässt sich aus Dadu App nicht weitergeben.',
  'Not enough confirmed funds for a hard send.':
    'Nicht genug bestätigtes Guthaben zum Weitergeben.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Stand der Chain: {ago}. Das Netzwerk prüft diese Zahlung, wenn sie bei ihm ankommt.',
  'This hard send could not be queued. Try again.':
    'Diese Zahlung zum Weitergeben konnte nicht vorgemerkt werden. Bitte erneut versuchen.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Signiert. Geben Sie den QR an ein beliebiges Telefon mit Dadu App weiter, oder behalten Sie dieses Telefon bei sich: Es sendet die Zahlung von selbst, sobald es wieder online ist.',
  'Prepare offline slots': 'Offline-Slots vorbereiten',
  'Turn offline SOL off and reclaim the slots': 'Offline-SOL ausschalten und Slots zurückholen',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Kein Offline-Slot ist bereit. Gehen Sie einmal online und bereiten Sie Offline-Slots vor.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Zu viele Einzelbeträge für ein Zahlungspaket. Fassen Sie das Guthaben der Wallet zuerst zusammen.',
  'This coin cannot send from the Dadu App.': 'Dieser Coin lässt sich aus Dadu App nicht senden.',
  'Hand this payment to a nearby phone?': 'Diese Zahlung an ein Telefon in der Nähe geben?',
  'Waiting for a nearby phone…': 'Warten auf ein Telefon in der Nähe…',
  'Sending to the nearby phone…': 'Wird an das Telefon in der Nähe gesendet…',
  'Delivered. The other phone decides whether to relay it.':
    'Übergeben. Das andere Telefon entscheidet, ob es die Zahlung weiterleitet.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'Das andere Telefon sieht nur die Daten der Zahlung, nie etwas über Sie. Beide Telefone bleiben bis zu 60 Sekunden auf diesem Bildschirm.',
  'Send to a nearby phone': 'An ein Telefon in der Nähe senden',
  'Take from a nearby phone': 'Von einem Telefon in der Nähe holen',
  'Looking for a nearby phone…': 'Telefon in der Nähe wird gesucht…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Ein Telefon mit Dadu App in der Nähe bietet Zahlungen zum Zustellen an: {count}.',
  'Receiving from the nearby phone…': 'Empfang vom Telefon in der Nähe…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Nach einem Telefon in der Nähe suchen, das eine Zahlung weitergibt? Sie bestätigen, was Sie weiterleiten, bevor etwas gesendet wird.',
  'Accept and receive': 'Annehmen und empfangen',
  'Open Bluetooth settings': 'Bluetooth-Einstellungen öffnen',
  'Not now': 'Nicht jetzt',
  'Both phones stay in this screen for up to 60 seconds.':
    'Beide Telefone bleiben bis zu 60 Sekunden auf diesem Bildschirm.',
  'Allow Nearby devices to send': '„Geräte in der Nähe“ zum Senden erlauben',
  'Allow Nearby devices to receive': '„Geräte in der Nähe“ zum Empfangen erlauben',
  'Nearby handoff needs the Nearby devices permission.':
    'Die Weitergabe in der Nähe braucht die Berechtigung „Geräte in der Nähe“.',
  'Nearby handoff needs Bluetooth turned on.':
    'Für die Weitergabe in der Nähe muss Bluetooth eingeschaltet sein.',
  'The nearby connection dropped. Nothing was delivered.':
    'Die Verbindung zum Telefon in der Nähe ist abgebrochen. Es wurde nichts übergeben.',
  'Nearby handoff needs Android 12 or newer.':
    'Die Weitergabe in der Nähe braucht Android 12 oder neuer.',
  'This phone is already in a handoff.': 'Dieses Telefon ist schon bei einer Weitergabe.',
  'No nearby Dadu App was found.': 'Kein Telefon mit Dadu App in der Nähe gefunden.',
  'This payment is incomplete.': 'Diese Zahlung ist unvollständig.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'Die Warteschlange war auf diesem Telefon nicht lesbar, deshalb wurde nichts vorgemerkt.',
  'Queued to send {amount} {symbol}': 'Zum Senden vorgemerkt: {amount} {symbol}',
  'The send queue is full.': 'Die Warteschlange ist voll.',
  'This send is already queued.': 'Diese Zahlung ist schon vorgemerkt.',
  'That QR is not a Dadu App payment packet.':
    'Dieser QR-Code ist kein Zahlungspaket von Dadu App.',
  'Relaying for others': 'Weiterleiten für andere',
  'Signed payments you relay for someone else appear here.':
    'Signierte Zahlungen, die Sie für jemand anderen weiterleiten, erscheinen hier.',
  'Relay a handoff': 'Zahlung weiterleiten',
  'Point at the QR code of a signed payment':
    'Kamera auf den QR-Code einer signierten Zahlung richten',
  'Kept for relaying. It sends when this phone is online.':
    'Zum Weiterleiten behalten. Wird gesendet, sobald dieses Telefon online ist.',
  'Already holding this payment.': 'Diese Zahlung ist schon auf diesem Telefon.',
  'Relaying the payment now.': 'Die Zahlung wird jetzt weitergeleitet.',
  'Relay a signed payment?': 'Signierte Zahlung weiterleiten?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Das ist nicht Ihre Zahlung. Sie stellen sie nur zu; es werden keine Schlüssel benutzt, und von Ihrem Geld wird nichts ausgegeben.',
  'Keep for later': 'Für später behalten',
  'Broadcast now': 'Jetzt senden',
  'Drop it': 'Verwerfen',
  'chain {id}': 'Chain {id}',
  'Amount (as reported): {amount}': 'Betrag (laut Angabe): {amount}',
  'Asset (as reported): {symbol}': 'Währung (laut Angabe): {symbol}',
  'To (as reported): {address}': 'Ziel (laut Angabe): {address}',
  'This packet is malformed and can never be delivered.':
    'Dieses Zahlungspaket ist fehlerhaft und kann nie zugestellt werden.',
  'Another payment from this wallet is still waiting in the network.':
    'Eine andere Zahlung aus dieser Wallet wartet noch im Netzwerk.',
  'Another payment came first. Review the send again.':
    'Eine andere Zahlung war schneller. Prüfen Sie Ihre Zahlung noch einmal.',
  "The network can't tell yet what became of this payment.":
    'Das Netzwerk kann noch nicht sagen, was aus dieser Zahlung geworden ist.',
  'The token counts in other units. Review the send again.':
    'Der Token zählt in anderen Einheiten. Prüfen Sie die Zahlung noch einmal.',
  'Amount exceeds your token balance.': 'Der Betrag übersteigt Ihr Token-Guthaben.',
  'The {symbol} account of this address belongs to somebody else.':
    'Das {symbol}-Konto dieser Adresse gehört jemand anderem.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, weil der Empfänger noch kein {symbol}-Konto hat',
  'Enter a valid Solana address (32-byte base58).':
    'Geben Sie eine gültige Solana-Adresse ein (32 Byte, base58).',
  'Solana address (base58)': 'Solana-Adresse (base58)',
  'Send everything, or leave at least {least} SOL.':
    'Senden Sie alles oder lassen Sie mindestens {least} SOL übrig.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Beim Signieren dieser Zahlung wurde ein Betrag falsch eingegeben. Sie muss neu signiert werden.',
  'What this payment spends does not exist, or is spent already.':
    'Was diese Zahlung ausgeben will, gibt es nicht, oder es ist schon ausgegeben.',
  'Amount exceeds the safe integer limit for this rail.':
    'Der Betrag ist größer, als sich hier sicher rechnen lässt.',
  'Network fee exceeds the send amount - refusing to sign.':
    'Die Netzwerkgebühr ist höher als der Betrag – es wird nicht signiert.',
  'The wallet core did not answer.': 'Der Wallet-Kern hat nicht geantwortet.',
  'Login to your Dadr Ovadodi again': 'Erneut bei Ihrem Dadr Ovadodi anmelden',
  'Login again': 'Erneut anmelden',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Pay-Guthaben, {credit} US-Dollar, {points} REVIV',
  'Pay credit card': 'Karte mit Pay-Guthaben',
  'PAY CREDIT': 'PAY-GUTHABEN',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Nicht verfügbar',
  'Account Balance · {host}': 'Kontoguthaben · {host}',
  'Reading Pay balance...': 'Pay-Guthaben wird gelesen…',
  'Pay session not valid. Logout and back in, then retry.':
    'Die Pay-Sitzung ist ungültig. Melden Sie sich ab und wieder an, und versuchen Sie es dann erneut.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Pay-Guthaben nicht lesbar. Zum Aktualisieren nach unten ziehen.',
  "Couldn't reach Pay. Pull to refresh.":
    'Pay ist nicht erreichbar. Zum Aktualisieren nach unten ziehen.',
  'Recent payments': 'Letzte Zahlungen',
  'Could not load payments': 'Zahlungen konnten nicht geladen werden',
  'No payments yet': 'Noch keine Zahlungen',
  'Payments to your checkouts and payment links appear here.':
    'Zahlungen an Ihre Checkouts und Zahlungslinks erscheinen hier.',
  'Open {host}': '{host} öffnen',
  'Open the full payments console': 'Die ganze Zahlungsübersicht öffnen',
  'Open the full payments console on {host}': 'Die ganze Zahlungsübersicht auf {host} öffnen',
  'Payment {amount} {crypto}, {status}': 'Zahlung {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Beim Verarbeiten der Antwort von Pay ist etwas schiefgegangen: {error}',
  'Pay response error - please retry': 'Fehler in der Antwort von Pay – bitte erneut versuchen',
  'Not confirmed. Nothing was changed.': 'Nicht bestätigt. Es wurde nichts geändert.',
  'Not confirmed. The wallet was not pushed.': 'Nicht bestätigt. Die Wallet wurde nicht verknüpft.',
  'Confirm with 2FA to push wallets - try again.':
    'Bestätigen Sie mit 2FA, um Wallets zu verknüpfen – bitte erneut versuchen.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Ihre Pay-Sitzung ist abgelaufen (das passiert nach App-Updates oder einem Tag ohne Nutzung). Melden Sie sich erneut an und versuchen Sie es noch einmal.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Pay war nicht erreichbar. Prüfen Sie Ihre Verbindung und versuchen Sie es erneut.',
  'Login to your pay account first.': 'Melden Sie sich zuerst bei Ihrem Pay-Konto an.',
  'Pay is unreachable right now.': 'Pay ist gerade nicht erreichbar.',
  '{symbol} unpushed': '{symbol} von Pay getrennt',
  'Wallets unpushed': 'Wallets von Pay getrennt',
  'Wallets unpushed from pay': 'Wallets von Pay getrennt',
  'Wallets pushed to pay': 'Wallet-Adressen mit Pay verknüpft',
  '{list} wallet live on pay': 'Wallet bei Pay aktiv: {list}',
  '{list} wallets live on pay': 'Wallets bei Pay aktiv: {list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Hinweise im Hintergrund sind aus – erlauben Sie Mitteilungen für Dadu App in den Systemeinstellungen.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Mitteilungen sind an. Push im Hintergrund braucht Google-Dienste – lokale Mitteilungen und die Glocke funktionieren immer.',
  'Could not enable notifications.': 'Mitteilungen konnten nicht eingeschaltet werden.',
  'Select at least one coin to share.': 'Wählen Sie mindestens einen Coin zum Teilen.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Öffentlicher Schlüssel geteilt – Pay erzeugt jetzt für jede Zahlung eine neue Empfangsadresse',
  'Derived receiving turned off': 'Abgeleitete Empfangsadressen ausgeschaltet',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Export nicht möglich: {coins}. Entsperren Sie Ihre Wallet und versuchen Sie es erneut.',
  'Share the claim code': 'Abholcode weitergeben',
  'The recipient has been emailed.': 'Der Empfänger hat eine E-Mail bekommen.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Geben Sie dem Empfänger diesen Code (per Nachricht oder Anruf – nur nicht über diese Überweisungsseite). Sobald er ihn eingibt, schließt Ihre App das Senden automatisch ab.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Der Abholcode für vIrer ist {code}. Zum Abholen den Link öffnen: {url}',
  'Send by SMS': 'Per SMS senden',
  'Your vIrer claim code is {code}.': 'Der Abholcode für vIrer ist {code}.',
  'Copy code': 'Code kopieren',
  'Code copied': 'Code kopiert',
  'Share code': 'Code teilen',
  'Copy claim link': 'Abhol-Link kopieren',
  'Link copied': 'Link kopiert',
  'Could not fetch completions.': 'Anstehende Freigaben waren nicht abrufbar.',
  'Could not create the transfer.': 'Die Überweisung konnte nicht erstellt werden.',
  'Could not look up the recipient.': 'Der Empfänger konnte nicht geprüft werden.',
  'Could not load your receiving settings.':
    'Ihre Empfangseinstellungen konnten nicht geladen werden.',
  'Could not reissue the transfer.': 'Die Überweisung konnte nicht neu ausgestellt werden.',
  'You have received funds': 'Sie haben Geld erhalten',
  'Security code': 'Sicherheitscode',
  'Opening...': 'Wird geöffnet…',
  'Open transfer': 'Überweisung öffnen',
  'From {sender}. Available until {date}.': 'Von {sender}. Verfügbar bis {date}.',
  'Claim code (from the sender)': 'Abholcode (vom Absender)',
  'Your wallet address': 'Ihre Wallet-Adresse',
  'Use this wallet ({address})': 'Diese Wallet verwenden ({address})',
  'Use this wallet': 'Diese Wallet verwenden',
  'Claiming...': 'Moment…',
  'Claim funds': 'Geld abholen',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Sie erhalten den vollen Betrag. Der Absender zahlt die Gebühr und die Netzwerkkosten.',
  'Opening your transfer...': 'Ihre Überweisung wird geöffnet…',
  'Funds delivered': 'Geld zugestellt',
  'Sent to {address}': 'An {address} gesendet',
  'Completing your transfer': 'Ihre Überweisung wird abgeschlossen',
  'Transfer delayed': 'Überweisung verzögert',
  "The sender's device is completing this transfer.":
    'Das Gerät des Absenders schließt diese Überweisung ab.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'Der Absender wurde benachrichtigt, dass er seine Wallet aufladen muss. Sobald er das tut, wird die Überweisung abgeschlossen.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Das dauert meist weniger als eine Minute. Sie können die App schließen; die Überweisung wird von selbst abgeschlossen.',
  'This transfer link is not valid.': 'Dieser Überweisungslink ist ungültig.',
  'This transfer expired. Ask the sender to send it again.':
    'Diese Überweisung ist abgelaufen. Bitten Sie den Absender, sie noch einmal zu senden.',
  'The sender cancelled this transfer.': 'Der Absender hat diese Überweisung abgebrochen.',
  'This transfer was declined and closed.': 'Diese Überweisung wurde abgelehnt und geschlossen.',
  'This transfer failed. Ask the sender to reissue it.':
    'Diese Überweisung ist fehlgeschlagen. Bitten Sie den Absender, sie neu auszustellen.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Diese Überweisung wurde nach zu vielen falschen Versuchen gesperrt. Bitten Sie den Absender, sie zu entsperren.',
  'Every share of this red packet has been opened.':
    'Alle Anteile dieses Geldgeschenks sind schon geöffnet.',
  'Enter the code the sender gave you.': 'Geben Sie den Code ein, den Sie vom Absender haben.',
  'That code is not correct.': 'Der Code ist nicht richtig.',
  'Enter the claim code the sender gave you.':
    'Geben Sie den Abholcode ein, den Sie vom Absender haben.',
  'Could not claim. Please try again.': 'Abholen nicht möglich. Bitte erneut versuchen.',
  'Could not claim. Check your connection and try again.':
    'Abholen nicht möglich. Prüfen Sie Ihre Verbindung und versuchen Sie es erneut.',
  'That share was taken - trying the next one.':
    'Dieser Anteil war schon vergeben – der nächste wird versucht.',
  'That share is cooling down - trying the next one.':
    'Dieser Anteil ist kurz gesperrt – der nächste wird versucht.',
  'Could not reach the transfer page. Check your connection.':
    'Die Überweisungsseite war nicht erreichbar. Prüfen Sie Ihre Verbindung.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Der Abholcode war nicht richtig. Klären Sie ihn mit dem Absender und versuchen Sie es erneut.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'Der Abholcode konnte auf diesem Telefon nicht gespeichert werden, deshalb wurde nichts gesendet.',
  'This transfer has no claim code, so it needs your approval.':
    'Diese Überweisung hat keinen Abholcode, deshalb müssen Sie sie genehmigen.',
  'Over your daily auto-release cap.': 'Über Ihrem Tageslimit für die automatische Freigabe.',
  'Over your tap threshold.': 'Über dem Betrag, ab dem Sie selbst freigeben.',
  'Auto-release is off.': 'Die automatische Freigabe ist aus.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Kein aktueller Kurs für diese Währung – prüfen Sie den Betrag, bevor Sie freigeben.',
  '{amount} to {email}': '{amount} an {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Fragen Sie den Empfänger, ob diese Adresse ihm gehört: Niemand hat das nachgewiesen.',
  'Release now': 'Jetzt freigeben',
  'New vIrer': 'Neuer vIrer',
  'Some transfers need your approval to release.':
    'Einige Überweisungen brauchen Ihre Genehmigung, bevor sie freigegeben werden.',
  'No eSends yet.': 'Noch keine E-Überweisungen.',
  'Send funds to any email address; the recipient claims from a link.':
    'Senden Sie Geld an eine beliebige E-Mail-Adresse; der Empfänger holt es über einen Link ab.',
  'Awaiting claim': 'Noch nicht abgeholt',
  'Awaiting release': 'Wartet auf Freigabe',
  Delivered: 'Zugestellt',
  'Needs top-up': 'Aufladen nötig',
  'Wrong code': 'Falscher Code',
  Failed: 'Fehlgeschlagen',
  Expired: 'Abgelaufen',
  Cancelled: 'Abgebrochen',
  Declined: 'Abgelehnt',
  Locked: 'Gesperrt',
  'Send to another email': 'An andere E-Mail senden',
  'Resend email': 'E-Mail erneut senden',
  'Expires {date}': 'Gültig bis {date}',
  'Claim code: {code}': 'Abholcode: {code}',
  'Only the phone that made this transfer can release it.':
    'Nur das Telefon, das diese Überweisung erstellt hat, kann sie freigeben.',
  'Auto-release': 'Automatische Freigabe',
  'Toggle auto-release': 'Automatische Freigabe umschalten',
  'ON - coded transfers sign automatically':
    'AN – Überweisungen mit Code werden automatisch signiert',
  'OFF - every release needs a tap': 'AUS – jede Freigabe müssen Sie antippen',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Tageslimit: ${cap}. Überweisungen ohne Code und alles über dem Limit müssen Sie immer antippen.',
  Receiving: 'Empfangen',
  'Can senders see my saved wallet?': 'Dürfen Absender meine gespeicherte Wallet sehen?',
  'ON - senders can send straight to my saved wallet':
    'AN – Absender können direkt an meine gespeicherte Wallet senden',
  'OFF - senders always use a claim link': 'AUS – Absender nutzen immer einen Abhol-Link',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'Absender sehen Ihre bei Dadr Ovadodi gespeicherte Wallet, wenn sie an Ihre E-Mail senden. Ihre Schlüssel verlassen diese App nie.',
  'Could not build the release.': 'Die Freigabe konnte nicht erstellt werden.',
  'Transfer released.': 'Überweisung freigegeben.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Ein Abholversuch wurde abgelehnt: Der Code stimmte nicht. Der Empfänger kann es noch einmal versuchen.',
  'Could not release a transfer: {error}':
    'Eine Überweisung konnte nicht freigegeben werden: {error}',
  '{count} transfer(s) released automatically.': 'Automatisch freigegebene Überweisungen: {count}.',
  'Something went wrong': 'Etwas ist schiefgegangen',
  '{amount} · to {email}': '{amount} · an {email}',
  'Reissuing...': 'Wird neu ausgestellt…',
  'Just a moment...': 'Einen Moment…',
  'Setting up the transfer and emailing your recipient.':
    'Die Überweisung wird eingerichtet, und der Empfänger bekommt eine E-Mail.',
  'Could not reissue: {error}': 'Neu ausstellen nicht möglich: {error}',
  'Send this vIrer to another email': 'Diesen vIrer an eine andere E-Mail senden',
  'New recipient email': 'Neue E-Mail des Empfängers',
  'The old link and code stop working. Share the new code with the new recipient.':
    'Der alte Link und der alte Code gelten nicht mehr. Geben Sie dem neuen Empfänger den neuen Code.',
  'vIrer sent': 'vIrer gesendet',
  'Not sent - wallet balance was too low':
    'Nicht gesendet – das Guthaben der Wallet war zu niedrig',
  Ready: 'Bereit',
  'Nothing was sent.': 'Es wurde nichts gesendet.',
  'Back to eSends': 'Zu E-Überweisungen',
  'Creating your vIrer': 'Ihr vIrer wird erstellt',
  'Review the transfer in the sheet': 'Prüfen Sie die Überweisung im Fenster unten',
  'Your wallet is signing the send to the chosen wallet.':
    'Ihre Wallet signiert die Zahlung an die gewählte Wallet.',
  'From {address}': 'Von {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Nichts verlässt Ihre Wallet, bis der Empfänger das Geld abholt und diese App die Überweisung freigibt.',
  'Recipient email': 'E-Mail des Empfängers',
  Asset: 'Währung',
  'Security code (optional)': 'Sicherheitscode (optional)',
  '4-8 digit PIN or passphrase': 'PIN mit 4-8 Ziffern oder Passphrase',
  'Memo (optional)': 'Notiz (optional)',
  'A note for the recipient': 'Eine Notiz für den Empfänger',
  'Checking recipient...': 'Empfänger wird geprüft…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Empfänger erhalten immer den vollen Betrag. Gebühren fallen an, wenn eine Überweisung zugestellt wird.',
  'Choose how to send': 'Wie möchten Sie senden?',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} hat gespeicherte Wallets. Senden Sie direkt, oder senden Sie einen Abhol-Link, der sich überall öffnen lässt.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Dieser Empfänger ist noch nicht bei Reviv. Er holt das Geld über einen Link in seiner E-Mail ab.',
  'Send as a claim link instead': 'Stattdessen Abhol-Link senden',
  'Or enter an address directly': 'Oder Adresse direkt eingeben',
  'Enter a valid 0x address.': 'Geben Sie eine gültige 0x-Adresse ein.',
  'Send directly to this address': 'Direkt an diese Adresse senden',
  'Invalid amount': 'Ungültiger Betrag',
  'This transfer was paid already.': 'Diese Überweisung wurde schon bezahlt.',
  '1 hour': '1 Stunde',
  '24 hours': '24 Stunden',
  '7 days': '7 Tage',
  '30 days': '30 Tage',
  'Expires in': 'Gültig für',
  'This transfer is being paid. Try again in a moment.':
    'Diese Überweisung wird gerade bezahlt. Bitte gleich noch einmal versuchen.',
  'New red packet': 'Neues Geldgeschenk',
  Greeting: 'Gruß',
  'Best wishes!': 'Alles Gute!',
  '{n} shares hold at most {amount}.': 'Anteile: {n}, zusammen höchstens {amount}.',
  'Shares (lucky draw)': 'Anteile (Zufallsbeträge)',
  '{n} surprise shares': 'Anteile mit Zufallsbetrag: {n}',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'Der Betrag wird zufällig auf {n} Anteile verteilt. Wer zuerst öffnet, bekommt irgendeinen davon.',
  'Your transfer is ready': 'Ihre Überweisung ist bereit',
  'Your red packet is ready': 'Ihr Geldgeschenk ist bereit',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Jeder Anteil ist ein eigener Überraschungsbetrag im Geldgeschenk. Nichts verlässt Ihre Wallet, bis jemand einen öffnet.',
  'Send in chat': 'Im Chat senden',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'Der Code für das Geldgeschenk ist {code}. Zum Abholen den Link öffnen: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Mit diesem Link und Code kann es jeder abholen. Nichts verlässt Ihre Wallet, bis das jemand tut.',
  'Gold packet claim QR': 'QR-Code zum Abholen des Geldgeschenks',
  'Creating your red packet': 'Ihr Geldgeschenk wird erstellt',
  'Setting up the gift link.': 'Der Geschenklink wird eingerichtet.',
  'Could not create the red packet.': 'Das Geldgeschenk konnte nicht erstellt werden.',
  'Creating share {i} of {n}...': 'Anteil {i} von {n} wird erstellt…',
  'Share {i} of {n} could not be created.': 'Anteil {i} von {n} konnte nicht erstellt werden.',
  'The {done} created shares are safe in your vIrer list.':
    'Die schon erstellten Anteile ({done}) sind sicher in Ihrer vIrer-Liste.',
  'share count out of range': 'Zahl der Anteile nicht möglich',
  'amount too small to split': 'Betrag zu klein zum Aufteilen',
  'amount too large for the per-share cap': 'Betrag zu groß für die Obergrenze je Anteil',
  'rng produced too few bytes': 'Der Zufallsgenerator lieferte zu wenige Bytes',
  'split lost dust': 'Beim Aufteilen ging ein Rest verloren',
  'Transfer sent.': 'Überweisung gesendet.',
  'Gold packet sent.': 'Geldgeschenk gesendet.',
  "This device's biometric can't seal a wallet":
    'Die Biometrie dieses Geräts kann keine Wallet versiegeln',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Dieses Gerät hat keine Biometrie, die die App nutzen kann. Stattdessen gibt es einen Knopf: Jeder kann ihn drücken, er schützt also nichts.',
  'Turn on the stand-in biometric?': 'Ersatz für Biometrie einschalten?',
  'Dot {number}': 'Punkt {number}',
  'Your node can’t be reached at this address.':
    'Ihr Node ist unter dieser Adresse nicht erreichbar.',
  'Whoever answers there doesn’t have this certificate.':
    'Wer dort antwortet, hat dieses Zertifikat nicht.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'Der Node hat ein eigenes Zertifikat: Fügen Sie auch die Datei tls.cert ein.',
  'Your node didn’t answer in time.': 'Ihr Node hat nicht rechtzeitig geantwortet.',
  'A message may be waiting for you.': 'Vielleicht wartet eine neue Nachricht.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Zu viele Fehlversuche. Die Wallet auf diesem Gerät wurde gelöscht. Starten Sie die App neu und stellen Sie die Wallet mit Ihrer Phrase aus 12 Wörtern wieder her.',
  'Cannot sign: {error}': 'Signieren nicht möglich: {error}',
  'Wallet session has ended': 'Die Wallet-Sitzung ist beendet',
  'The wallet core has stopped, and the wallet session with it':
    'Der Wallet-Kern wurde beendet, und mit ihm die Wallet-Sitzung',
  'No PIN is set': 'Keine PIN eingerichtet',
  'No pattern is set': 'Kein Muster eingerichtet',
  'Seal your wallet behind your biometric': 'Wallet durch Ihre Biometrie versiegeln',
  'Set a PIN first': 'Richten Sie zuerst eine PIN ein',
  'Set a pattern first': 'Richten Sie zuerst ein Muster ein',
  'Wallet session has ended. Unlock again to change the lock.':
    'Die Wallet-Sitzung ist beendet. Entsperren Sie erneut, um die Sperre zu ändern.',
  'No biometric is enrolled on this device': 'Auf diesem Gerät ist keine Biometrie eingerichtet',
  'A PIN has 6 to 8 digits': 'Eine PIN hat 6 bis 8 Ziffern',
  'A pattern joins 4 to 9 different dots': 'Ein Muster verbindet 4 bis 9 verschiedene Punkte',
  'Cancelled by the user': 'Vom Nutzer abgebrochen',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'Der Schlüssel hinter der Biometrie antwortet nicht. Vielleicht ist er ungültig geworden.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Dieses Gerät hat jetzt keine Biometrie. Schalten Sie sie wieder ein, um die Wallet zu öffnen.',
  'No wallet is stored on this device': 'Auf diesem Gerät ist keine Wallet gespeichert',
  'Invalid recovery phrase': 'Ungültige Wiederherstellungsphrase',
  'These words are not a recovery phrase. Check each word and their order.':
    'Diese Wörter sind keine Wiederherstellungsphrase. Prüfen Sie jedes Wort und die Reihenfolge.',
  'Word {places} is not on the list of recovery words.':
    'Wort {places} steht nicht auf der Liste der Wiederherstellungswörter.',
  'Words {places} are not on the list of recovery words.':
    'Die Wörter {places} stehen nicht auf der Liste der Wiederherstellungswörter.',
  'Open the wallet first: it has no open session':
    'Öffnen Sie zuerst die Wallet: Sie hat keine offene Sitzung',
  'The stored wallet key was invalidated and can no longer be read':
    'Der gespeicherte Wallet-Schlüssel ist ungültig geworden und nicht mehr lesbar',
  'A wallet is already stored on this device': 'Auf diesem Gerät ist schon eine Wallet gespeichert',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Hier ist eine Wallet mit Sperre gespeichert. Starten Sie die App neu und entsperren Sie die Wallet.',
  'No wallet has been opened on this device yet':
    'Auf diesem Gerät wurde noch keine Wallet geöffnet',
  'Signed in as {email}': 'Angemeldet als {email}',
  'Login to Dadr Ovadodi': 'Bei Dadr Ovadodi anmelden',
  'Open Profile': 'Profil öffnen',
  'Open your profile': 'Ihr Profil öffnen',
  'Lock wallet': 'Wallet sperren',
  Logout: 'Abmelden',
  'Logout of your Dadr Ovadodi': 'Von Ihrem Dadr Ovadodi abmelden',
  'Dadr Ovadodi · logs you in across Reviv apps':
    'Dadr Ovadodi · meldet Sie in allen Reviv-Apps an',
  Advanced: 'Erweitert',
  'Advanced Mode': 'Erweiterter Modus',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Frühe Module und weitere Reviv-Apps. An Ihrer Wallet ändert sich nichts.',
  'Show unfeatured apps': 'Weitere Apps anzeigen',
  'Gift links anyone can claim from chat or a QR code.':
    'Geldgeschenke per Link, die jeder im Chat oder per QR-Code abholen kann.',
  'Turned on - tap the row to open.': 'Eingeschaltet – zum Öffnen auf die Zeile tippen.',
  Light: 'Hell',
  Dark: 'Dunkel',
  System: 'System',
  'System theme': 'Darstellung',
  'Theme mode': 'Farbschema',
  'App language': 'App-Sprache',
  'Display currency': 'Anzeigewährung',
  Diagnostics: 'Diagnose',
  'Copy diagnostics': 'Diagnose kopieren',
  Clear: 'Leeren',
  'Clear diagnostics': 'Diagnose leeren',
  Close: 'Schließen',
  'Close diagnostics': 'Diagnose schließen',
  'no entries': 'keine Einträge',
  'Diagnostics copied': 'Diagnose kopiert',
  'Not signed in': 'Nicht angemeldet',
  'Your distributed identity - keys on this device.':
    'Ihre dezentrale Identität – Schlüssel auf diesem Gerät.',
  'Contacts and read state sync privately across your devices.':
    'Kontakte und Lesestand werden privat zwischen Ihren Geräten abgeglichen.',
  'Add a device': 'Gerät hinzufügen',
  'Offline and relaying': 'Offline und Weiterleitung',
  'Security settings': 'Sicherheitseinstellungen',
  'Point at the code on your new device': 'Kamera auf den Code Ihres neuen Geräts richten',
  'Move your identity to a new device. Nothing goes through any server.':
    'Nehmen Sie Ihre Identität auf ein neues Gerät mit. Nichts läuft über einen Server.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Fahren Sie nur fort, wenn Ihr neues Gerät denselben Schlüssel zeigt. Wer dieses Gerät hat, erhält Ihre Wiederherstellungsphrase und verfügt über Ihr Geld.',
  'New device key': 'Schlüssel des neuen Geräts',
  'Add this device': 'Dieses Gerät hinzufügen',
  'Show this code only to your new device.': 'Zeigen Sie diesen Code nur Ihrem neuen Gerät.',
  'Both devices show this code:': 'Beide Geräte zeigen diesen Code:',
  'Could not read your recovery phrase. Unlock and try again.':
    'Ihre Wiederherstellungsphrase war nicht lesbar. Bitte entsperren und erneut versuchen.',
  'Network Check': 'Netzwerkprüfung',
  'Close network check': 'Netzwerkprüfung schließen',
  'Checking providers… {done}/{total}': 'Anbieter werden geprüft… {done}/{total}',
  '{ok} of {total} providers OK': '{ok} von {total} Anbietern in Ordnung',
  working: 'funktioniert',
  failed: 'fehlgeschlagen',
  checking: 'wird geprüft',
  '{symbol} on {chain}, {state}': '{symbol} auf {chain}, {state}',
  'Check balance providers': 'Guthaben-Anbieter prüfen',
  'Fresh address for every payment': 'Neue Adresse für jede Zahlung',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Teilen Sie Ihren öffentlichen Schlüssel, damit Pay neue Empfangsadressen für Ihre Zahlungen erzeugt. Geld bewegen kann er nie, und jede Adresse wird auf diesem Gerät geprüft.',
  'Unlock your wallet to share public keys.':
    'Entsperren Sie Ihre Wallet, um öffentliche Schlüssel zu teilen.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'Geld, das an einer neuen Adresse ankommt, erscheint nicht im Guthaben dieser App und lässt sich von hier nicht senden. Eine andere Wallet-App mit Ihrer Wiederherstellungsphrase kann beides.',
  '{symbol} derived receiving': '{symbol}: abgeleitete Empfangsadressen',
  'Share Public Keys': 'Öffentliche Schlüssel teilen',
  Sync: 'Abgleichen',
  'Sync addresses': 'Adressen abgleichen',
  'Turn Off': 'Ausschalten',
  'Turn off derived receiving': 'Abgeleitete Empfangsadressen ausschalten',
  'address #{index}': 'Adresse #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Ausgeblendete Adressen, die dieses Gerät nicht bestätigen konnte: {count}.',
  '{count} Wallets Live': 'Aktive Wallets: {count}',
  'Pushed to Pay': 'Mit Pay verknüpft',
  'Re-push': 'Neu verknüpfen',
  'Re-push all wallets to Pay': 'Alle Wallets neu mit Pay verknüpfen',
  'Unpush all wallets from Pay': 'Alle Wallets von Pay trennen',
  'Unpush all': 'Alle trennen',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Ihre Wallets sind in den Einstellungen von Pay aktiv, unter „Adressen“. Die Ethereum-Adresse gilt für alle EVM-Chains.',
  'Pay account': 'Pay-Konto',
  'See recent payments': 'Letzte Zahlungen ansehen',
  'recent activity': 'letzte Aktivität',
  'send by email': 'per E-Mail senden',
  'Top up credit': 'Guthaben aufladen',
  'Connecting to Pay...': 'Verbindung zu Pay…',
  Derived: 'Abgeleitet',
  Pushed: 'Verknüpft',
  'Not pushed': 'Nicht verknüpft',
  'Address copied': 'Adresse kopiert',
  '{symbol} address, tap to copy': '{symbol}-Adresse, zum Kopieren tippen',
  'Unpush {symbol} from Pay': '{symbol} von Pay trennen',
  'Push {symbol} to Pay': '{symbol} mit Pay verknüpfen',
  'Message notifications': 'Mitteilungen bei Nachrichten',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Ohne Inhalt: Google erfährt nur, dass vielleicht eine Nachricht wartet, nie von wem oder worüber. Ausschalten entfernt dieses Gerät sofort.',
  'Confirm with 2FA': 'Mit 2FA bestätigen',
  'Cancel two-factor confirmation': 'Zwei-Faktor-Bestätigung abbrechen',
  'Wallets on Pay': 'Wallets bei Pay',
  'Pay session expired - push status may be stale.':
    'Pay-Sitzung abgelaufen – was als verknüpft gilt, ist vielleicht veraltet.',
  'Push Wallets to Pay': 'Wallets mit Pay verknüpfen',
  'Add a coin or token': 'Coin oder Token hinzufügen',
  'Watch-Only Import': 'Nur zum Ansehen',
  'Custom Token (ERC-20)': 'Eigener Token (ERC-20)',
  'Close {title} sheet': 'Fenster schließen: {title}',
  Loading: 'Wird geladen',
  '{wallet}, pencil renames': '{wallet}, Stift zum Umbenennen',
  WATCH: 'ANSICHT',
  'Rename wallet': 'Wallet umbenennen',
  Wallets: 'Wallets',
  'The network is slow to answer. New balances show as they arrive.':
    'Das Netzwerk antwortet langsam. Neue Guthaben erscheinen, sobald sie eintreffen.',
  Received: 'Empfangen',
  Time: 'Zeit',
  'Tx hash': 'Tx-Hash',
  'Token contract': 'Token-Contract',
  'Recent sends, receives and trades': 'Zuletzt gesendet, empfangen und getauscht',
  'Loading activity…': 'Aktivität wird geladen…',
  'History for {count} chain could not load.':
    'Der Verlauf von {count} Chain konnte nicht geladen werden.',
  'History for {count} chains could not load.':
    'Der Verlauf von {count} Chains konnte nicht geladen werden.',
  'Refresh activity': 'Aktivität aktualisieren',
  'Activity unavailable': 'Aktivität nicht verfügbar',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Kein Chain-Explorer war erreichbar. Prüfen Sie Ihre Verbindung und aktualisieren Sie.',
  'No activity yet': 'Noch keine Aktivität',
  'Your sends, swaps, and receives will show up here.':
    'Was Sie senden, tauschen und empfangen, erscheint hier.',
  'Contract call: {method}': 'Contract-Aufruf: {method}',
  'native transfer': 'native Übertragung',
  'contract call': 'Contract-Aufruf',
  'Sent {symbol}': '{symbol} gesendet',
  'Received {symbol}': '{symbol} empfangen',
  'Token transfer': 'Token-Übertragung',
  'Token approval': 'Token-Genehmigung',
  'Wrap / Unwrap': 'Wrap / Unwrap',
  'Close sheet': 'Fenster schließen',
  '{symbol} on which chains?': '{symbol} auf welchen Chains?',
  'Add 1 chain': '1 Chain hinzufügen',
  'Add {count} chains': '{count} Chains hinzufügen',
  'Paste an address': 'Adresse einfügen',
  'coin (e.g. bitcoin)': 'Coin (z. B. bitcoin)',
  Add: 'Hinzufügen',
  '1 wallet - single wallet per seed': '1 Wallet – nur eine Wallet pro Phrase',
  'Receive + phrase reveal in-app': 'In der App: Empfangen + Phrase anzeigen',
  'Token on {chain}': 'Token auf {chain}',
  Mainnet: 'Hauptnetz',
  '{count} wallet - adds another': '{count} Wallet – fügt noch eine hinzu',
  '{count} wallets - adds another': '{count} Wallets – fügt noch eine hinzu',
  'Could not derive that wallet': 'Die Wallet konnte nicht abgeleitet werden',
  'Monero is single-wallet: one address per seed.':
    'Monero hat nur eine Wallet: eine Adresse pro Phrase.',
  'Could not derive a new address for that wallet':
    'Für diese Wallet konnte keine neue Adresse abgeleitet werden',
  'Could not load activity': 'Aktivität konnte nicht geladen werden',
  'No {symbol} activity yet.': 'Noch keine {symbol}-Aktivität.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    '{symbol} empfangen, senden, kaufen, verkaufen, tauschen oder per Bridge senden',
  'This coin is not available on this device.': 'Diesen Coin gibt es auf diesem Gerät nicht.',
  "Last known balance. It won't update until your connection is live again.":
    'Zuletzt bekanntes Guthaben. Es wird erst aktualisiert, wenn Ihre Verbindung wieder steht.',
  pending: 'ausstehend',
  'block {number}': 'Block {number}',
  'Wallet label': 'Name der Wallet',
  'Add label': 'Namen hinzufügen',
  'Wallet label {label}. Tap to edit.': 'Wallet-Name {label}. Zum Bearbeiten tippen.',
  'Add a wallet label': 'Wallet-Namen hinzufügen',
  Label: 'Name',
  'Previous wallet': 'Vorherige Wallet',
  'Shrink QR code': 'QR-Code verkleinern',
  'Enlarge QR code': 'QR-Code vergrößern',
  'QR code of your {symbol} receive address including requested amount':
    'QR-Code Ihrer {symbol}-Empfangsadresse mit angefordertem Betrag',
  'QR code of your {symbol} receive address': 'QR-Code Ihrer {symbol}-Empfangsadresse',
  'Next wallet': 'Nächste Wallet',
  'Tap to shrink': 'Zum Verkleinern tippen',
  'Tap to enlarge': 'Zum Vergrößern tippen',
  'Receive address {address}. Tap to copy.': 'Empfangsadresse {address}. Zum Kopieren tippen.',
  'Request an amount ({symbol})': 'Betrag anfordern ({symbol})',
  'Requested {symbol} amount': 'Angeforderter Betrag in {symbol}',
  'Current wallet {name}. Tap to switch.': 'Aktuelle Wallet {name}. Zum Wechseln tippen.',
  'Current wallet': 'Aktuelle Wallet',
  'Choose a wallet': 'Wallet wählen',
  '{count} addresses': 'Adressen: {count}',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Nur zum Empfangen. Zum Ausgeben brauchen Sie die Standard-Wallet dieses Coins (oder eine abgeleitete Wallet mit eigenem Schlüssel).',
  '{symbol} on {chain}': '{symbol} auf {chain}',
  'Hide {symbol}': '{symbol} ausblenden',
  'Detected tokens': 'Gefundene Token',
  'Hidden tokens': 'Ausgeblendete Token',
  unavailable: 'nicht verfügbar',
  'Show {symbol} again': '{symbol} wieder anzeigen',
  'Cold wallet - balance unknown': 'Offline-Wallet – Guthaben unbekannt',
  'That is far more than this network costs. Enter at most {most}.':
    'Das ist weit mehr, als dieses Netzwerk kostet. Geben Sie höchstens {most} ein.',
  'Enter a valid fee.': 'Geben Sie eine gültige Gebühr ein.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Diese Wallet war noch nie online. Sie können trotzdem offline eine Zahlung signieren; das Telefon, das sie ans Netzwerk sendet, prüft dort Guthaben und Gebühr.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Zum Senden von Token ist auch {symbol} für die Netzwerkgebühr nötig. Sorgen Sie dafür, dass diese Wallet etwas davon hat.',
  'Max fee per gas (gwei)': 'Max. Gebühr pro Gas (Gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Transaktionszahl: 0 (Wallet auf diesem Gerät erstellt).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Diese Wallet wurde wiederhergestellt oder hinzugefügt; ob sie früher gesendet hat, ist offline nicht bekannt. Falls ja, geben Sie ihre Transaktionszahl aus einem Block-Explorer ein.',
  'Transaction count': 'Transaktionszahl',
  'Enter a valid transaction count.': 'Geben Sie eine gültige Transaktionszahl ein.',
  'Signed for handoff': 'Zum Weitergeben signiert',
  'This phone will also send it when back online.':
    'Dieses Telefon sendet die Zahlung auch selbst, sobald es wieder online ist.',
  'Signed transaction QR': 'QR der signierten Transaktion',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Jedes Telefon kann das scannen. Es öffnet sich eine Seite, die die Zahlung zustellt – ohne App.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Wer das scannt, kann die Zahlung lesen, aber nur zustellen.',
  'Transaction {id}': 'Transaktion {id}',
  'Valid for another day.': 'Noch einen Tag gültig.',
  '{n} days': '{n} Tage',
  'Valid for another hour.': 'Noch eine Stunde gültig.',
  '{n} hours': '{n} Stunden',
  'Valid for another minute.': 'Noch eine Minute gültig.',
  '{n} minutes': '{n} Minuten',
  'This payment has expired.': 'Diese Zahlung ist abgelaufen.',
  'Valid for another {time}.': 'Noch {time} gültig.',
  '{n} seconds': '{n} s',
  'Account sequence': 'Kontosequenz',
  'Enter a valid sequence number.': 'Geben Sie eine gültige Sequenznummer ein.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Eine Wallet, die nie online war, kann ihre Transaktionszahl nicht kennen. Lesen Sie die Sequenznummer in einem beliebigen XRP-Explorer ab und geben Sie sie ein. Die Zahlung läuft nicht ab.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Eine Wallet, die nie online war, kann ihre Sequenznummer nicht kennen. Lesen Sie sie in einem beliebigen Stellar-Explorer ab und geben Sie sie ein. Die Zahlung läuft nicht ab.',
  'Each slot holds {amount} SOL.': 'Jeder Slot enthält {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Ein Slot ist ein kleines Konto, das für eine Zahlung im Voraus bezahlt ist. Jede Offline-Zahlung verbraucht einen Slot. Die SOL lassen sich zurückholen.',
  'Preparing...': 'Wird vorbereitet…',
  'Offline slots: {ready} of {total} ready.': 'Offline-Slots: {ready} von {total} bereit.',
  'One slot ready.': 'Ein Slot bereit.',
  '{count} slots ready.': '{count} Slots bereit.',
  'Unspent outputs unknown': 'Nicht ausgegebene Outputs unbekannt',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Fügen Sie die nicht ausgegebenen Outputs ein, einen pro Zeile, als txid:vout:amount in {symbol}. Lesen Sie sie auf einem anderen Telefon in einem beliebigen Block-Explorer ab.',
  'Fee rate (per virtual byte)': 'Gebührensatz (pro virtuellem Byte)',
  'Unspent outputs': 'Nicht ausgegebene Outputs',
  '{count} outputs, {total} {symbol} total.': 'Outputs: {count}, zusammen {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Ohne sie kann die Zahlung nur vorgemerkt werden, bis Sie wieder online sind.',
  'Line {n}: this output is listed twice.': 'Zeile {n}: Dieser Output steht zweimal in der Liste.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Das sind mehr als 32 Outputs. Fügen Sie weniger auf einmal ein.',
  'Enter at least one line as txid:vout:amount.':
    'Geben Sie mindestens eine Zeile als txid:vout:amount ein.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Zeile {n}: Geben Sie jede Zeile als txid:vout:amount ein.',
  'Line {n}: the output id must be 64 hex characters.':
    'Zeile {n}: Die Output-ID muss 64 Hex-Zeichen haben.',
  'Line {n}: the output number must be a whole number.':
    'Zeile {n}: Die Output-Nummer muss eine ganze Zahl sein.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Zeile {n}: Geben Sie den Betrag so ein, wie der Explorer ihn zeigt.',
  'Line {n}: the amount must be greater than 0.': 'Zeile {n}: Der Betrag muss größer als 0 sein.',
  'Line {n}: that output is too large for one manual entry.':
    'Zeile {n}: Dieser Output ist zu groß für eine Eingabe von Hand.',
  'Enter a valid fee rate.': 'Geben Sie einen gültigen Gebührensatz ein.',
  'The fee rate can be {most} at most.': 'Der Gebührensatz darf höchstens {most} sein.',
  'Add a wallet': 'Eine Wallet hinzufügen',
  'Add wallet': 'Wallet hinzufügen',
  'Choose a coin or token, label it if you like': 'Coin oder Token wählen, auf Wunsch benennen',
  'Could not load {count} wallet. Check your connection.':
    '{count} Wallet konnte nicht geladen werden. Prüfen Sie Ihre Verbindung.',
  'Could not load {count} wallets. Check your connection.':
    '{count} Wallets konnten nicht geladen werden. Prüfen Sie Ihre Verbindung.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} Wallet zeigt das auf diesem Gerät zuletzt bekannte Guthaben. Es wird erst aktualisiert, wenn Ihre Verbindung wieder steht.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} Wallets zeigen das auf diesem Gerät zuletzt bekannte Guthaben. Es wird erst aktualisiert, wenn Ihre Verbindung wieder steht.',
  'Not in the total, as no price came: {coins}': 'Nicht in der Summe, weil der Kurs fehlt: {coins}',
  'Label (e.g. Cold storage)': 'Name (z. B. Ersparnisse)',
  'Save label': 'Namen speichern',
  'Remove from app (also unlinks from {host})': 'Aus der App entfernen (auch von {host})',
  'Remove from app': 'Aus der App entfernen',
  'The address stays valid on-chain.': 'Die Adresse bleibt auf der Blockchain gültig.',
  'last known': 'zuletzt bekannt',
  'Total balance unavailable': 'Gesamtguthaben nicht verfügbar',
  'Total balance loading': 'Gesamtguthaben wird geladen',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Gesamtguthaben {amount} {currency}, Wert aller Währungen {value}, zuletzt bekannt, offline',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Gesamtguthaben {amount} {currency}, Wert aller Währungen {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Ihre Wallets werden noch gelesen. Wenn sie nicht erscheinen, sperren Sie die App und entsperren Sie sie wieder.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    'Wallet {symbol}, {count}, zum Öffnen tippen, zum Wählen einer Wallet lange drücken',
  '{title} wallet, {address}, tap to open, long-press to manage':
    'Wallet {title}, {address}, zum Öffnen tippen, zum Verwalten lange drücken',
  'Unknown collection': 'Unbekannte Sammlung',
  'Token ID {id}': 'Token-ID {id}',
  Trait: 'Merkmal',
  'View on explorer': 'Im Explorer ansehen',
  'Hide this NFT': 'Dieses NFT ausblenden',
  'No NFTs found for this wallet.': 'Für diese Wallet wurden keine NFTs gefunden.',
  'Open NFT gallery': 'NFT-Galerie öffnen',
  '{count} NFTs, open gallery': 'NFTs: {count}, Galerie öffnen',
  'Scanning chains…': 'Chains werden durchsucht…',
  'No NFTs yet': 'Noch keine NFTs',
  'NFT {name}, long-press to hide': 'NFT {name}, zum Ausblenden lange drücken',
  'Copy address': 'Adresse kopieren',
  'Copy receive address': 'Empfangsadresse kopieren',
  Share: 'Teilen',
  'Share receive address': 'Empfangsadresse teilen',
  'Receive address {address}. Tap to shorten.': 'Empfangsadresse {address}. Zum Kürzen tippen.',
  'Receive address {address}. Tap to show the full address.':
    'Empfangsadresse {address}. Zum Anzeigen der ganzen Adresse tippen.',
  '(no address)': '(keine Adresse)',
  'tap to shorten': 'zum Kürzen tippen',
  'tap for the full address': 'tippen für ganze Adresse',
  'Request a specific amount': 'Einen bestimmten Betrag anfordern',
  'Request an amount': 'Betrag anfordern',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Festlegen',
  'Set requested amount': 'Angeforderten Betrag festlegen',
  'View receive address for {symbol} on the block explorer':
    '{symbol}-Empfangsadresse im Block-Explorer ansehen',
  'Receive {symbol}': '{symbol} empfangen',
  'One address for every EVM chain': 'Eine Adresse für alle EVM-Chains',
  'Deliver a payment for someone': 'Zahlung für jemanden zustellen',
  'Deliver a payment': 'Zahlung zustellen',
  'Asks for {amount} {symbol}': 'Angefordert: {amount} {symbol}',
  'Clear requested amount': 'Angeforderten Betrag löschen',
  'Transaction {hash}': 'Transaktion {hash}',
  'Search coins...': 'Coins suchen…',
  'Cancel search': 'Suche abbrechen',
  'No coins found.': 'Keine Coins gefunden.',
  'Review send': 'Zahlung prüfen',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Sie prüfen die Transaktion in lesbarer Form, bevor sie signiert und ans Netzwerk gesendet wird.',
  'To address': 'Zieladresse',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth oder FIO name@domain',
  'Scan recipient QR code': 'QR-Code des Empfängers scannen',
  'Select asset, current {symbol}': 'Währung wählen, aktuell {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Eine frühere Zahlung aus dieser Wallet wartet auf niedrigere Netzwerkgebühren, und diese würde dahinter warten. Senden Sie zuerst die frühere mit einer höheren Gebühr: Sie finden sie bei den vorgemerkten Zahlungen.',
  'Send with a higher fee': 'Mit höherer Gebühr senden',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'Der Preis ist veraltet. Sie können das gegen eine Netzwerkgebühr abbrechen, sofern das Netzwerk es nicht vorher annimmt.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Sie können die Zahlung auch jetzt mit einer höheren Gebühr senden. Das Netzwerk nimmt nur eine der beiden an.',
  'Enter a valid {name} address.': 'Geben Sie eine gültige {name}-Adresse ein.',
  'Solana base58 address': 'Solana-Adresse (base58)',
  Signature: 'Signatur',
  'This code asks for a payment on a network that the app does not know.':
    'Dieser Code verlangt eine Zahlung in einem Netzwerk, das die App nicht kennt.',
  'Photo attached': 'Foto angehängt',
  'Uploading...': 'Wird hochgeladen…',
  'No notes with this tag yet.': 'Noch keine Beiträge mit diesem Schlagwort.',
  Repost: 'Teilen',
  'Show this thread': 'Diese Diskussion anzeigen',
  reposted: 'hat geteilt',
  'Claim your name': 'Namen sichern',
  'Say something on the square': 'Etwas auf dem Platz sagen',
  Post: 'Posten',
  'The square is quiet.': 'Auf dem Platz ist es still.',
  'No followed notes yet': 'Noch keine Beiträge hier',
  'Follow people and their public notes land here.':
    'Folgen Sie Leuten, dann erscheinen deren öffentliche Beiträge hier.',
  Following: 'Folge ich',
  'No notifications yet': 'Noch keine Mitteilungen',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Erwähnungen, Antworten, Reaktionen, neue Follower und neue Nachrichten erscheinen hier.',
  'zapped you': 'hat Ihnen einen Zap geschickt',
  'mentioned you': 'hat Sie erwähnt',
  'replied to your note': 'hat auf Ihren Beitrag geantwortet',
  'reacted to your note': 'hat auf Ihren Beitrag reagiert',
  'reposted your note': 'hat Ihren Beitrag geteilt',
  'zapped your note': 'hat Ihnen für Ihren Beitrag einen Zap geschickt',
  'followed you': 'folgt Ihnen jetzt',
  '{amount} sats': '{amount} sats',
  'messaged you': 'hat Ihnen geschrieben',
  'No notes from them yet.': 'Hier sind noch keine Beiträge.',
  'Notes you have not seen yet do not show here.':
    'Beiträge, die Sie noch nicht gesehen haben, erscheinen hier nicht.',
  'Copy public key': 'Öffentlichen Schlüssel kopieren',
  'Edit lightning address': 'Lightning-Adresse bearbeiten',
  'View notes': 'Beiträge ansehen',
  Unfollow: 'Entfolgen',
  Follow: 'Folgen',
  'Lightning address saved.': 'Lightning-Adresse gespeichert.',
  'Lightning address removed.': 'Lightning-Adresse entfernt.',
  'Lightning address': 'Lightning-Adresse',
  'Could not upload that photo.': 'Das Foto konnte nicht hochgeladen werden.',
  'Queued - it sends when the relay connects.':
    'Wartet – wird gesendet, sobald das Relay verbunden ist.',
  'Open the square once first, then try again.':
    'Öffnen Sie zuerst einmal den Platz und versuchen Sie es dann erneut.',
  'The square is off - enable it in the menu.':
    'Der Platz ist aus – Sie können ihn im Menü einschalten.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'Öffentliche Beiträge von allen auf {host} erscheinen hier. Zum Aktualisieren nach unten ziehen.',
  'Note deleted.': 'Beitrag gelöscht.',
  'Delete note': 'Beitrag löschen',
  'Tap again to delete': 'Zum Löschen noch einmal tippen',
  Thread: 'Diskussion',
  Replies: 'Antworten',
  'Loading the thread...': 'Diskussion wird geladen…',
  'No replies yet. Start the conversation.': 'Noch keine Antworten. Machen Sie den Anfang.',
  'Replying to {name}': 'Antwort an {name}',
  'Reply...': 'Antworten…',
  'Handle claimed: {handle}': 'Nutzername gesichert: {handle}',
  Handle: 'Nutzername',
  'Claim handle': 'Namen sichern',
  'Skip for now': 'Vorerst überspringen',
  'Follow a few accounts to seed your feed:':
    'Folgen Sie ein paar Konten, damit sich Ihr Feed füllt:',
  'Display name': 'Anzeigename',
  'Lightning address (optional)': 'Lightning-Adresse (optional)',
  'Your handle is your identity on the square: handle@{domain}':
    'Ihr Nutzername ist Ihre Identität auf dem Platz: name@{domain}',
  'That handle is taken.': 'Der Nutzername ist vergeben.',
  'You already picked a handle.': 'Sie haben schon einen Nutzernamen gewählt.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'Nutzernamen haben 3-16 Zeichen: Kleinbuchstaben und Ziffern.',
  'Login first, then try again.': 'Melden Sie sich zuerst an und versuchen Sie es dann erneut.',
  'Open Private chat once first, then try again.':
    'Öffnen Sie zuerst einmal den privaten Chat und versuchen Sie es dann erneut.',
  'Could not claim that handle.': 'Der Nutzername konnte nicht gesichert werden.',
  '0x contract address': '0x-Contract-Adresse',
  'Custom token contract address': 'Contract-Adresse des eigenen Tokens',
  '{count} decimals': 'Dezimalstellen: {count}',
  Check: 'Prüfen',
  'Search {title}': 'Suchen: {title}',
  'Add custom token': 'Eigenen Token hinzufügen',
  'Select asset': 'Währung wählen',
  Stablecoins: 'Stablecoins',
  'Tokenized Assets': 'Tokenisierte Werte',
  'TOTAL BALANCE': 'GESAMTGUTHABEN',
  'Balances could not load': 'Guthaben konnten nicht geladen werden',
  'Prices in {currency} could not load': 'Kurse in {currency} konnten nicht geladen werden',
  '{currency} value of all assets · last known (offline)':
    'Gesamtwert in {currency} · zuletzt bekannt (offline)',
  '{currency} value of all assets': 'Gesamtwert in {currency}',
  '{chain} chain': 'Chain {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, nicht verfügbar',
  'last known balance {balance}, offline': 'zuletzt bekanntes Guthaben {balance}, offline',
  'balance {balance}': 'Guthaben {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Kommt bald',
  On: 'An',
  Off: 'Aus',
  "This text isn't the code that is needed here.":
    'Dieser Text ist nicht der Code, der hier gebraucht wird.',
  'No QR code was found in this picture.': 'In diesem Bild wurde kein QR-Code gefunden.',
  "This picture's code isn't the one that is needed here.":
    'Der Code in diesem Bild ist nicht der, der hier gebraucht wird.',
  "Or paste the code's text": 'Oder den Text des Codes einfügen',
  "The code's text": 'Der Text des Codes',
  'Choose a picture of the code': 'Bild des Codes wählen',
  'QR code for {value}': 'QR-Code für {value}',
  'This text is too long for a QR code.': 'Dieser Text ist zu lang für einen QR-Code.',
  'Requesting camera…': 'Kamera wird angefragt…',
  'Camera permission needed': 'Kamera-Berechtigung nötig',
  'Grant camera access in Settings to scan the code.':
    'Erlauben Sie den Kamerazugriff in den Einstellungen, um den Code zu scannen.',
  'Grant camera access in Settings to scan an address QR.':
    'Erlauben Sie den Kamerazugriff in den Einstellungen, um den QR-Code einer Adresse zu scannen.',
  'Camera, scanning for a QR code': 'Kamera, sucht einen QR-Code',
  'Camera, scanning for an address QR code': 'Kamera, sucht den QR-Code einer Adresse',
  'Point at an address QR code': 'Kamera auf den QR-Code einer Adresse richten',
  'Close QR scanner': 'QR-Scanner schließen',
  'Lightning invoice expired': 'Lightning-Rechnung abgelaufen',
  'Nothing here can share this, so it was copied':
    'Hier lässt sich das nicht teilen, deshalb wurde es kopiert',
  'Contract address must be a 0x… address.': 'Die Contract-Adresse muss eine 0x…-Adresse sein.',
  'That token is already in your list - find it in the search above.':
    'Dieser Token ist schon in Ihrer Liste – Sie finden ihn oben mit der Suche.',
  'Could not reach {chain} to check the contract.':
    'Der Contract konnte nicht geprüft werden: {chain} war nicht erreichbar.',
  'Not a valid ERC-20 contract on {chain}.': 'Kein gültiger ERC-20-Contract auf {chain}.',
  'NFT sweep failed': 'NFT-Suche fehlgeschlagen',
  "Can't be shown": 'Kann nicht angezeigt werden',
  "This request can't be shown, so it was refused.":
    'Diese Anfrage kann nicht angezeigt werden und wurde deshalb abgelehnt.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Es wurde nichts gesendet: Kein Block hat diese Zahlung rechtzeitig aufgenommen. Sie können sie erneut senden.',
  "This screen couldn't be loaded": 'Diese Seite konnte nicht geladen werden',
  'Restart the app to load it. Your wallet stays as it is.':
    'Starten Sie die App neu, um sie zu laden. Ihre Wallet bleibt, wie sie ist.',
  Restart: 'Neu starten',
  'This screen needs the internet once': 'Diese Seite braucht einmal Internet',
  'It opens by itself when you are back online.':
    'Sie öffnet sich von selbst, sobald Sie wieder online sind.',
  'This part of the app needs the internet once.': 'Dieser Teil der App braucht einmal Internet.',
  'Reset vault and recover with your phrase':
    'Tresor zurücksetzen und mit der Phrase wiederherstellen',
  'Cancelled. Draw your pattern to try again.':
    'Abgebrochen. Zeichnen Sie Ihr Muster, um es erneut zu versuchen.',
  'Cancelled. Tap the padlock to try again.':
    'Abgebrochen. Tippen Sie auf das Schloss, um es erneut zu versuchen.',
  'Cancelled. Tap Unlock to try again.':
    'Abgebrochen. Tippen Sie auf „Entsperren“, um es erneut zu versuchen.',
  'Nothing leaves your wallet': 'Nichts verlässt Ihre Wallet',
  "The app can't tell what this allows.": 'Die App kann nicht erkennen, was das erlaubt.',
  "The app can't tell what else this allows.":
    'Die App kann nicht erkennen, was das sonst noch erlaubt.',
  "The app can't check what you get for it.": 'Was Sie dafür bekommen, lässt sich nicht prüfen.',
  "What arrives can't be checked.": 'Was ankommt, lässt sich nicht prüfen.',
  'Somebody else receives at least': 'Jemand anderes erhält mindestens',
  'You receive at least': 'Sie erhalten mindestens',
  "You receive, by LI.FI's estimate": 'Sie erhalten, nach Schätzung von LI.FI',
  'Show the data to sign': 'Zu signierende Daten anzeigen',
  'Hide the data to sign': 'Zu signierende Daten ausblenden',
  'until {time}': 'bis {time}',
  'What you get for it goes to another address than yours.':
    'Was Sie dafür bekommen sollten, geht an eine fremde Adresse.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'Auf {chain} leitet ein Contract weiter, was ankommt. Die App kann nicht prüfen, an wen.',
  'This network fee is more than three times what the network asks.':
    'Diese Netzwerkgebühr ist mehr als dreimal so hoch, wie das Netzwerk verlangt.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Diese Netzwerkgebühr ist weniger als halb so hoch, wie das Netzwerk verlangt. Die Zahlung kann lange warten und alle späteren aufhalten.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'Die Namensserver sind sich nicht einig, wem dieser Name gehört. Bitten Sie den Empfänger um seine Adresse.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Aus. Das Gateway kennt dieses Gerät noch. Die App meldet es ab, sobald das Gateway erreichbar ist.',
  'No conversation matches.': 'Keine Unterhaltung passt dazu.',
  'Full photo follows when they are online': 'Das ganze Foto folgt, sobald die Person online ist',
  'Full photo follows once they answer': 'Das ganze Foto folgt, sobald die Person antwortet',
  'REVIV on its way from Base': 'REVIV unterwegs von Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Sie können die REVIV 7 Tage nach der Auszahlung auf Ethereum abholen.',
  'Claimed: remove': 'Abgeholt: entfernen',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Noch kann niemand sagen, ob das bezahlt wurde. Sehen Sie in Ihrer Lightning-Wallet nach, bevor Sie noch einmal zahlen: Es könnte doppelt bezahlt werden.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Noch keine Antwort: Die Zahlung kann noch durchgehen. Noch einmal nachzusehen löst keine zweite Zahlung aus.',
  'Whoever answers there is no Lightning node.': 'Wer dort antwortet, ist kein Lightning-Node.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'Dieser Node wird über http erreicht: Jeder auf dem Weg kann das Macaroon lesen und damit bezahlen. Verbinden Sie ihn neu über https.',
  'Check again': 'Noch einmal nachsehen',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Nutzen Sie https: Über http könnte jeder auf dem Weg das Macaroon lesen und damit bezahlen.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Auf diesen Code antwortet keine Wallet. Öffnen Sie Ihre Lightning-Wallet oder erstellen Sie dort einen neuen Code.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Diese Zahlung konnte auf diesem Telefon nicht gespeichert werden, deshalb wurde nichts gesendet. Versuchen Sie es erneut.',
  'Unlock your wallet first.': 'Entsperren Sie zuerst Ihre Wallet.',
  'Zap again': 'Noch einmal zappen',
  'Checking your earlier zap...': 'Ihr früherer Zap wird geprüft…',
  'Your earlier zap of {amount} sats was paid.':
    'Ihr früherer Zap über {amount} Sats wurde bezahlt.',
  'It may still go through.': 'Die Zahlung kann noch durchgehen.',
  'It may have gone through.': 'Die Zahlung ist vielleicht schon durchgegangen.',
  'It was undone; only its fee was taken.':
    'Die Zahlung wurde rückgängig gemacht; nur die Gebühr wurde abgebucht.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Es wurde nichts gesendet: Die Wallet ist gesperrt. Die Zahlung wird nach dem nächsten Entsperren gesendet.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Es wurde nichts gesendet: Die Wallet ist gesperrt. Entsperren Sie sie und versuchen Sie es erneut.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Es wurde nichts gesendet: Die sendende Wallet wurde aus dieser App entfernt.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Es wurde nichts gesendet: Die Zahlung konnte auf diesem Telefon nicht gespeichert werden.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Es wurde nichts gesendet: Die Zahlungen auf diesem Telefon konnten nicht gelesen werden. Versuchen Sie es erneut.',
  'Nothing was sent: the network did not answer. Try again.':
    'Es wurde nichts gesendet: Das Netzwerk hat nicht geantwortet. Versuchen Sie es erneut.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Es wurde nichts gesendet: Die App wurde geschlossen, bevor diese Zahlung signiert war. Tippen Sie auf „Erneut versuchen“, oder verwerfen Sie sie.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Es wurde nichts gesendet: Das hat zu lange gewartet, und der Preis ist veraltet. Bitte fangen Sie neu an.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Es wurde nichts gesendet: Diese Zahlung wartet auf eine frühere, die das Netzwerk nicht hat. Tippen Sie bei der früheren auf „Erneut versuchen“, oder verwerfen Sie sie und machen Sie eine andere Zahlung.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Es wurde nichts gesendet: Die Frist für diese Zahlung ist vorbei (das Zahlungspaket ist abgelaufen).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Es wurde nichts gesendet: Diese Zahlung kann nicht mehr zugestellt werden, da eine andere Transaktion ihren Platz eingenommen hat.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Die Zahlung kann noch durchgehen: Das Netzwerk hat nicht geantwortet. Prüfen Sie das, bevor Sie erneut senden.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Die Zahlung kann noch durchgehen: Die App wurde während des Sendens geschlossen. „Erneut versuchen“ sendet dieselbe Zahlung, nie eine zweite.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Die Zahlung kann noch durchgehen: Die Netzwerkgebühren sind über die Gebühr dieser Zahlung gestiegen. Sie wartet, bis die Gebühren wieder sinken.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Die Zahlung kann noch durchgehen: Sie wartet auf eine frühere, die das Netzwerk nicht hat. Tippen Sie bei der früheren auf „Erneut versuchen“, oder machen Sie eine beliebige andere Zahlung aus dieser Wallet: Dann geht auch die wartende durch.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Die Zahlung kann noch durchgehen: Eine frühere Transaktion dieser Zahlung ist unterwegs.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Die Zahlung ist vielleicht schon durchgegangen: Das Netzwerk kennt sie nicht mehr. Sehen Sie im Explorer unter Ihrer Adresse nach, bevor Sie die Zahlung verwerfen.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Die Zahlung ist vielleicht schon durchgegangen: Der Eintrag dieser Zahlung ist beschädigt. Sehen Sie im Explorer unter Ihrer Adresse nach, und verwerfen Sie die Zahlung erst dann.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Die Zahlung ist vielleicht schon durchgegangen: Eine andere Version der App hat sie gespeichert. Sehen Sie zuerst im Explorer unter Ihrer Adresse nach. Tippen Sie dann auf „Erneut versuchen“, oder verwerfen Sie die Zahlung.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Niemand konnte sagen, ob diese Adresse ein Memo braucht, also wurde nichts gesendet. Versuchen Sie es später, oder machen Sie die Zahlung neu und entscheiden Sie selbst.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Niemand konnte sagen, ob diese Adresse ein Memo braucht, das hier nicht angegeben werden kann. Gehört sie einer Börse, könnte das Geld verloren sein.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Es wurde nichts gesendet: Diese Adresse gehört zu einem Contract, der diesen Coin nicht annimmt.',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain} wurde abgeschaltet. Was Sie dort hatten, kann nicht mehr gesendet werden.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} behält {percent} % jeder Zahlung ein: Der Empfänger erhält {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Das Guthaben dieser Wallet kam in so vielen kleinen Teilen, dass sie nicht in eine Zahlung passen. Senden Sie weniger auf einmal.',
  '{amount} held for a transfer': '{amount} für eine Überweisung zurückgehalten',
  '{amount} to {address}': '{amount} an {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Nur ein Server hat bestätigt, dass {name} zu dieser Adresse gehört. Vergleichen Sie sie mit dem Empfänger, bevor Sie genehmigen.',
  'The minimum for this address is {amount}.':
    'An diese Adresse müssen es mindestens {amount} sein.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Mit der festgelegten Gebühr einer weitergegebenen Zahlung ist das mehr, als diese Wallet laut letztem Stand des Netzwerks hatte. Ist seither kein Geld gekommen, bekommt nichts, wer den Code als Zahlung annimmt.',
  'Tried {count} times': '{count}-mal versucht',
  'Sign in as {email} so that your transfers can be paid.':
    'Melden Sie sich als {email} an, damit Ihre Überweisungen ausgezahlt werden können.',
  'Sign in so that your transfers can be paid.':
    'Melden Sie sich an, damit Ihre Überweisungen ausgezahlt werden können.',
  'Sign in': 'Anmelden',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay leitet noch Adressen für {coins} ab. Bestätigen Sie mit 2FA, um das zu beenden.',
  'No answer yet': 'Noch keine Antwort',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'Die Überweisung gibt es vielleicht schon. Ihr Telefon sucht weiter danach: Bitte warten Sie, oder sehen Sie später in Ihrer Liste nach. Erneut zu senden ergäbe eine zweite.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Dieser Browser hat die Datei der Wallet gelöscht. Stellen Sie die Wallet mit Ihrer Phrase wieder her.',
  'Nothing found': 'Nichts gefunden',
  'This address is in your list already.': 'Diese Adresse ist schon in Ihrer Liste.',
  'Hidden NFTs': 'Ausgeblendete NFTs',
  'The relay takes no more for now. The app sends it again by itself.':
    'Das Relay nimmt gerade nichts mehr an. Die App sendet es von selbst noch einmal.',
  'The relay refused: {reason}': 'Das Relay hat abgelehnt: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'Das Relay hat das Datum abgelehnt: Die Uhr dieses Telefons geht falsch. Stellen Sie sie richtig und versuchen Sie es erneut.',
  'Waiting for a relay': 'Wartet auf ein Relay',
  'Is being deleted': 'Wird gelöscht',
  'Not published': 'Nicht veröffentlicht',
  Remove: 'Entfernen',
  'Loading the square...': 'Der Platz wird geladen…',
  'The note goes once a relay is there to delete it.':
    'Der Beitrag verschwindet, sobald ein Relay ihn löschen kann.',
  '{amount} {symbol} pending': '{amount} {symbol} ausstehend',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Es wurde nichts gesendet: Die Überweisung konnte auf diesem Telefon nicht gespeichert werden. Versuchen Sie es erneut.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Es wurde nichts gesendet: Es reicht nicht für den Betrag und die Netzwerkgebühr.',
  'Nothing was sent: the network refused this payment.':
    'Es wurde nichts gesendet: Das Netzwerk hat diese Zahlung abgelehnt.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Die Zahlung kann noch durchgehen, aber ihr Preis ist veraltet: Brechen Sie sie ab oder verwerfen Sie sie, bevor Sie eine neue machen.',
  'The network has it after all: {payment}': 'Doch beim Netzwerk angekommen: {payment}',
  "You aren't in this group.": 'Sie sind nicht in dieser Gruppe.',
  'This transfer was changed on another phone of yours.':
    'Diese Überweisung wurde auf einem anderen Ihrer Telefone geändert.',
  '{symbol} added to your wallets.': '{symbol} ist jetzt bei Ihren Wallets.',
  'Its queued sends will not be sent.':
    'Die vorgemerkten Zahlungen dieser Wallet werden nicht gesendet.',
  'Waiting payments': 'Wartende Zahlungen',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Sie wurden abgemeldet, weil sich {email} auf einer der Webseiten angemeldet hatte.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Vergessen? Ihre Wiederherstellungsphrase stellt die Wallet wieder her, sobald die Daten dieser App gelöscht sind (im Browser: die Websitedaten). Nichts anderes bringt sie zurück.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Es bewegt mehr Token, als angezeigt werden können, und kann deshalb nicht genehmigt werden. Weitere Token: {count}.',
  'as a fee, which has no limit': 'als Gebühr ohne Obergrenze',
  'Sign in to {host}': 'Bei {host} anmelden',
  'Read on': 'Weiterlesen',
  '{amount} shares of {symbol}': '{amount} Anteile von {symbol}',
  '{count} pieces of {name}': '{count} Stück von {name}',
  'All of {name}': 'Alles von {name}',
  'only together with this transaction': 'nur zusammen mit dieser Transaktion',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'Laut LI.FI kommt es bei Ihrer Adresse an. Die App kann das nicht prüfen.',
  'If it does not arrive, the money goes to another address than yours.':
    'Falls es nicht ankommt, geht das Geld an eine fremde Adresse.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Eine andere Seite verlangt das. Wer die Signatur hat, kann dort Ihr Konto benutzen.',
  'The merchant sees the payment once the network has confirmed it.':
    'Der Händler sieht die Zahlung, sobald das Netzwerk sie bestätigt hat.',
  'View the order': 'Bestellung ansehen',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Ihre Kontakte brauchen zu viel Platz und erreichen Ihre anderen Telefone nicht mehr. Kürzen Sie Namen, oder entfernen Sie einige.',
  'LI.FI promises at least': 'LI.FI verspricht mindestens',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'Das Relay Ihrer Lightning-Wallet hat die Anfrage abgelehnt. Es wurde nichts gesendet.',
  'Handed to another phone: {amount}': 'An ein anderes Telefon weitergegeben: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Ihre Zahlungen, die für den Funk zu lang sind: {count}. Geben Sie sie stattdessen im Mesh-Modus weiter.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Die Zahlung kann noch durchgehen: Eine frühere Zahlung aus derselben Wallet kommt zuerst und wartet auf niedrigere Netzwerkgebühren. Haben Sie die frühere in einer anderen App gemacht, erhöhen Sie dort ihre Gebühr.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Niemand konnte sagen, ob diese Adresse ein Memo braucht, deshalb hat dieses Telefon die Zahlung nicht gesendet. Versuchen Sie es später, oder machen Sie die Zahlung neu und entscheiden Sie selbst.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Niemand konnte sagen, ob diese Adresse ein Destination-Tag braucht, das hier nicht angegeben werden kann. Gehört sie einer Börse, könnte das Geld verloren sein.',
  'First, this earlier payment has to go through: {payment}.':
    'Zuerst muss Ihre frühere Zahlung von {payment} durchgehen.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Bei dieser Wallet warten schon so viele signierte Zahlungen wie möglich: {payments}. Die nächste können Sie signieren, sobald eine davon gesendet ist.',
  'The nearby connection dropped. It may have arrived.':
    'Die Verbindung zum Telefon in der Nähe ist abgebrochen. Es ist vielleicht angekommen.',
  'Unsigned - only this phone can deliver it when back online.':
    'Nicht signiert – nur dieses Telefon kann die Zahlung zustellen, wenn es wieder online ist.',
  'Not confirmed yet': 'Noch nicht bestätigt',
  'The sender has to open the app to complete this transfer.':
    'Der Absender muss die App öffnen, um diese Überweisung abzuschließen.',
  'You discarded the payment of this transfer.':
    'Sie haben die Zahlung dieser Überweisung verworfen.',
  'Cancel transfer': 'Überweisung abbrechen',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Ein anderes Telefon von Ihnen hat diese Überweisung vielleicht schon bezahlt. Brechen Sie sie nur ab, wenn keines sie bezahlt hat.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'Die Zahlung, die Sie verworfen haben, ist vielleicht doch noch durchgegangen. Sehen Sie zuerst im Explorer unter Ihrer Adresse nach.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Dieses Browserfenster kann keine Wallet aufbewahren. Öffnen Sie die App in einem normalen Fenster, nicht in einem privaten.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Dieses Telefon ist voll. Bis Sie Platz schaffen, kann nichts Neues gespeichert werden.',
  'Once removed, it comes back when more arrives.':
    'Nach dem Entfernen erscheint es wieder, sobald mehr eintrifft.',
  'Unknown coin': 'Unbekannter Coin',
  'Show {count} more': '{count} weitere anzeigen',
  'The app does not know the token that you receive. It may be worth nothing.':
    'Die App kennt den Token nicht, den Sie erhalten. Er ist vielleicht nichts wert.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} kann man hier nicht kaufen. Sie können einen anderen Coin wählen.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} kann man hier nicht verkaufen. Sie können einen anderen Coin wählen.',
  'The wallet was locked meanwhile.': 'Die Wallet wurde inzwischen gesperrt.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Die Zahlung kann noch durchgehen: Das Netzwerk hat nicht geantwortet. Sie wird von selbst gesendet, sobald das Netzwerk wieder da und Ihre Wallet entsperrt ist.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Diese Adresse gehört einem Token und keinem Menschen: Was dorthin geht, wäre verloren.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Falls ein anderes Telefon diese Zahlung hat, machen Sie jetzt irgendeine andere Zahlung aus dieser Wallet: Dann kann die alte nicht mehr durchgehen.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Falls ein anderes Telefon diese Zahlung hat, schalten Sie Offline-SOL dort aus, wo Sie SOL senden: Dann kann sie nicht mehr durchgehen.',
  'Cancel the earlier payment': 'Frühere Zahlung abbrechen',
  'You sent this yourself. If you claim it, nobody else can.':
    'Das haben Sie selbst gesendet. Wenn Sie es abholen, kann es niemand sonst mehr.',
  'Enter a valid email address.': 'Geben Sie eine gültige E-Mail-Adresse ein.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} braucht keine eigene Wallet. Empfangen Sie es an Ihrer {host}-Adresse.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Nur EVM-Netzwerke. Andere Coins zeigen ihre Zahlungen auf ihrer eigenen Seite.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Diese Adresse beobachten Sie nur. Geld, das hierher geht, können Sie mit dieser App nicht ausgeben.',
  'The total includes the addresses that you only watch.':
    'Die Summe enthält auch Adressen, die Sie nur beobachten.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'Die vorgemerkten Zahlungen dieser Wallet werden von hier nicht gesendet, signierte können aber noch durchgehen.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Nur EVM-Netzwerke. Andere Coins wie BTC senden Sie auf deren eigener Seite.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Wenn das nicht geht, können Sie die frühere Zahlung hier gegen eine Netzwerkgebühr abbrechen: Dann geht diese durch.',
  'This code asks for another coin or token than this page sends.':
    'Dieser Code verlangt einen anderen Coin oder Token, als diese Seite sendet.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Dieser Code verlangt etwas, das sich hier nicht angeben lässt. Die Zahlung würde vielleicht nicht gutgeschrieben. Bitten Sie den Empfänger um eine einfache Adresse.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Dieser Browser löscht die Wallet vielleicht, wenn Sie sieben Tage nicht hier waren. Legen Sie Dadu App auf Ihren Home-Bildschirm, und stellen Sie die Wallet dort mit Ihrer Phrase wieder her.',
  'Anybody can take this': 'Jeder kann das abbuchen',
  'If it does not arrive, {address} gets it': 'Falls es nicht ankommt, geht es an {address}',
  '{address} can no longer take this': '{address} kann das nicht mehr abbuchen',
  '{address} can take this': '{address} kann das abbuchen',
  'It arrives on {chain} after a claim': 'Kommt auf {chain} an, sobald Sie es abholen',
  'It arrives on {chain}': 'Kommt auf {chain} an',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {count} Stück von {kinds} Sorten',
  '{amount} more': '{amount} mehr',
  coins: 'Coins',
  'This is about money of another address: {address}':
    'Hier geht es um das Geld einer anderen Adresse: {address}',
  'This signature counts on every network.': 'Diese Signatur gilt in jedem Netzwerk.',
  'No sound device was found.': 'Es wurde kein Audiogerät gefunden.',
  'Another app is using the microphone.': 'Eine andere App verwendet gerade das Mikrofon.',
  "This swap does more than swap, so it can't be approved.":
    'Dieser Tausch tut mehr, als nur zu tauschen, und kann deshalb nicht genehmigt werden.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Eine andere Rechnung mit demselben Zahlungs-Hash wurde schon bezahlt oder wird gerade bezahlt. Bitten Sie um eine neue Rechnung.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Die Zahlung kann noch durchgehen: Sie wartet auf eine frühere, die Sie gestoppt haben. Machen Sie eine beliebige andere Zahlung aus dieser Wallet: Dann geht auch die wartende durch.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Es wurde nichts gesendet: Diese Zahlung braucht viel mehr Gas als üblich, deshalb müssen Sie sie genehmigen.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'Der Explorer hat die Transaktionen nicht gezeigt, mit denen dieses Geld kam. Ohne sie lässt sich die Gebühr nicht prüfen, deshalb wurde nichts signiert. Versuchen Sie es später erneut.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'Der Explorer nennt für dieses Geld einen falschen Wert. Dadurch wäre die Gebühr höher als angezeigt. Es wurde nichts signiert. Versuchen Sie es später erneut.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'Die Gebühr dafür geht von Ihrer wartenden Zahlung ab: Deren Betrag sinkt auf {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Es wurde nichts abgebrochen: Das Netzwerk hat die kleinere Zahlung nicht angenommen.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Diese Wallet enthält mehr, aber in zu vielen Teilen für eine Zahlung. Senden Sie den Rest danach.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Spätere Zahlungen aus dieser Wallet warten auf diese: {payments}. Wenn Sie diese stoppen, machen Sie danach eine beliebige andere Zahlung aus dieser Wallet: Dann gehen auch die wartenden durch.',
  'Keep it': 'Behalten',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay sendet noch Geld an eine Wallet, die nicht in dieser App ist: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'Für die Netzwerkgebühr fehlt {symbol} auf {network}. Laden Sie etwas auf, sonst muss die Überweisung warten.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'Der Empfänger will Ihre Überweisung von {amount} abholen. Nur das Telefon, das sie erstellt hat, kann sie auszahlen: Öffnen Sie dort die App.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'Der Empfänger will Ihre Überweisung von {amount} abholen, aber sie kann noch nicht ausgezahlt werden.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'Die letzte Zahlung dieser Überweisung wurde rückgängig gemacht; nur die Gebühr wurde abgebucht. Das kann wieder passieren.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Diese Zahlung braucht viel mehr Gas als üblich. Sehen Sie sich die Netzwerkgebühr an, bevor Sie genehmigen.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Sie haben {amount} gesendet. Geben Sie diesen Betrag nur frei, wenn Sie wissen, warum er abweicht.',
  'Add {symbol} on {network} for the network fee.':
    'Laden Sie {symbol} auf {network} für die Netzwerkgebühr auf.',
  'Add {symbol} on {network} for the amount.':
    'Laden Sie {symbol} auf {network} für den Betrag auf.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Laden Sie {symbol} auf {network} für den Betrag und die Gebühr auf.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Diese App zeigt von jedem Coin eine Adresse. Geld auf anderen Adressen ist sicher, aber nur Ihre bisherige Wallet zeigt es: Senden Sie es von dort hierher.',
  'wrote in {group}': 'hat in {group} geschrieben',
  'No camera was found.': 'Es wurde keine Kamera gefunden.',
  'Another app is using the camera.': 'Eine andere App verwendet gerade die Kamera.',
  'Paste the text of the code, or choose a picture of it.':
    'Fügen Sie den Text des Codes ein, oder wählen Sie ein Bild davon.',
};

/** Texts that are the same in English and German. */
export const SAME: readonly string[] = [
  'Bridge',
  'Chat',
  'Wallet',
  'Apps',
  'Details',
  'online',
  'Offline',
  'Omnichain (LayerZero)',
  'Slippage',
  'Route',
  'Region',
  'optimal',
  'MAX',
  'Route: {route}',
  'sats',
  'Zap',
  '{label} in {symbol}',
  '{points} REVIV',
  'System',
  'Wallets',
  'Wrap / Unwrap',
  '{amount} sats',
  'Stablecoins',
];
