// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Italian. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Alcuni dati salvati non erano leggibili e sono stati messi da parte.',
  'Dadu App hit an error': 'Errore in Dadu App',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Tieni premuto il testo qui sotto, seleziona tutto, copialo e incollalo in chat:',
  'Try again': 'Riprova',
  'Dadu App is open in another window': 'Dadu App è aperta in un’altra finestra',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Solo una finestra alla volta può usare il tuo wallet. Se continui qui, l’altra si blocca.',
  'Use it here': 'Usa qui',
  Pattern: 'Sequenza',
  'Delete digit': 'Cancella cifra',
  Unlock: 'Sblocca',
  '{count} digits entered of {total}': 'Cifre inserite: {count} di {total}',
  '{count} digits entered': 'Cifre inserite: {count}',
  'Create your wallet': 'Crea il tuo wallet',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Queste 12 parole sono l’UNICO modo per recuperare questo wallet. Scrivile e conservale al sicuro. Noi non possiamo recuperarle per te. Chiunque abbia queste parole controlla i tuoi fondi.',
  Continue: 'Continua',
  'Recovery phrase hidden while the app is in the background.':
    'La frase di recupero resta nascosta mentre l’app è in background.',
  'Show again': 'Mostra di nuovo',
  'Show recovery phrase again': 'Mostra di nuovo la frase di recupero',
  'I have written down my recovery phrase': 'Ho scritto la mia frase di recupero',
  'I already have a recovery phrase': 'Ho già una frase di recupero',
  'Import an existing recovery phrase': 'Importa una frase di recupero esistente',
  'Pair with your other device': 'Associa all’altro tuo dispositivo',
  'Import your wallet': 'Importa il tuo wallet',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Inserisci la tua frase di recupero di 12 o 24 parole esattamente come l’hai scritta. Non lascia mai questo dispositivo.',
  'word word word ...': 'parola parola parola …',
  'Recovery phrase': 'Frase di recupero',
  Import: 'Importa',
  'Back to new wallet': 'Torna al nuovo wallet',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Mostra questo codice all’altro tuo dispositivo, poi scansiona il codice che compare lì. Il tuo wallet e i tuoi contatti passano qui: nulla transita da un server.',
  'Scan the reply code': 'Scansiona il codice di risposta',
  'Point at the reply code on your other device':
    'Inquadra il codice di risposta sull’altro dispositivo',
  'Check that both devices show this code, then continue.':
    'Verifica che entrambi i dispositivi mostrino questo codice, poi continua.',
  Cancel: 'Annulla',
  'Pairing is not available on this device.':
    'L’associazione non è disponibile su questo dispositivo.',
  'That code did not match this pairing. Try again.':
    'Il codice non corrisponde a questa associazione. Riprova.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Modulo nativo del wallet non collegato. Compila una variante (real/mock), non solo JS.',
  'Could not create wallet: {error}': 'Impossibile creare il wallet: {error}',
  'Could not import that phrase: {error}': 'Impossibile importare la frase: {error}',
  'Account derivation failed: {error}': 'Derivazione degli account non riuscita: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'Il nucleo del wallet non ha risposto. Riavvia l’app e riprova.',
  Security: 'Sicurezza',
  Receive: 'Ricevi',
  Activity: 'Attività',
  Transaction: 'Transazione',
  NFTs: 'NFT',
  NFT: 'NFT',
  Send: 'Invia',
  Swap: 'Scambio',
  Buy: 'Compra',
  Bridge: 'Bridge',
  Chat: 'Chat',
  People: 'Persone',
  Square: 'Piazza',
  eTransfers: 'Denaro via email',
  'New eTransfer': 'Nuovo denaro via email',
  Reissue: 'Nuovo destinatario',
  'Claim your funds': 'Riscatta i tuoi fondi',
  'Red packet': 'Busta regalo',
  'Send a transfer': 'Invia un trasferimento',
  Payments: 'Pagamenti',
  Market: 'Mercato',
  Wallet: 'Wallet',
  Discover: 'Scopri',
  Profile: 'Profilo',
  'APP LOCK': 'BLOCCO DELL’APP',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Blocco forte: la chiave del wallet è sigillata con la biometria del dispositivo (classe 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'Lo sblocco biometrico è attivo; il sigillo forte si aggiorna al prossimo sblocco.',
  'No lock: anyone with this phone can open the wallet.':
    'Nessun blocco: chiunque abbia questo telefono può aprire il wallet.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Nessuna biometria FORTE su questo dispositivo; usa un PIN o una sequenza.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Registra un’impronta (lo sblocco col volto non basta: questa cassaforte richiede la classe FORTE), poi torna qui e scegli Biometria.',
  'Enroll fingerprint in system settings': 'Registra un’impronta nelle impostazioni di sistema',
  'AUTO-LOCK AFTER BACKGROUND': 'BLOCCO AUTOMATICO IN BACKGROUND',
  Custom: 'Altro',
  'Custom {minutes}m': 'Altro: {minutes} min',
  mins: 'min',
  'Custom auto-lock minutes': 'Minuti personalizzati per il blocco automatico',
  'Set custom auto-lock': 'Imposta un blocco automatico personalizzato',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Dopo 10 inserimenti errati di fila, questo dispositivo cancella la cassaforte del wallet e il blocco. I tuoi fondi non sono persi: restano recuperabili con la tua frase di recupero di 12 parole. Attiva questa opzione solo se hai la frase per iscritto.',
  'ERASE AFTER FAILED ATTEMPTS': 'CANCELLA DOPO TENTATIVI FALLITI',
  Never: 'Mai',
  'Never erase': 'Non cancellare mai',
  'After 10': 'Dopo 10',
  'Erase wallet after 10 failed attempts': 'Cancella il wallet dopo 10 tentativi falliti',
  'Set a lock first to use this.': 'Per usare questa opzione imposta prima un blocco.',
  'Turn on erase-after-10?': 'Attivare la cancellazione dopo 10 errori?',
  'Turn on': 'Attiva',
  'Enter your PIN': 'Inserisci il tuo PIN',
  Confirm: 'Conferma',
  'Draw your pattern': 'Disegna la tua sequenza',
  None: 'Nessuno',
  Biometric: 'Biometria',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Disegna una sequenza (4+ punti)',
  'Draw it again to confirm': 'Disegnala di nuovo per confermare',
  'Enter a 6-8 digit PIN': 'Inserisci un PIN di 6-8 cifre',
  'Confirm your PIN': 'Conferma il tuo PIN',
  Save: 'Salva',
  'Confirm your lock to change erase-after-10':
    'Conferma il blocco per modificare la cancellazione dopo 10 errori',
  'Confirm your lock to change auto-lock': 'Conferma il blocco per modificare il blocco automatico',
  'Could not copy.': 'Impossibile copiare.',
  'Lock now': 'Blocca ora',
  'Reveal your recovery phrase': 'Mostra la tua frase di recupero',
  'Reveal your Monero recovery phrase': 'Mostra la tua frase di recupero Monero',
  '{method} lock active': 'Blocco attivo: {method}',
  'No lock set': 'Nessun blocco impostato',
  'PIN + biometric': 'PIN + biometria',
  'Pattern + biometric': 'Sequenza + biometria',
  'Anyone with this phone can open the wallet':
    'Chiunque abbia questo telefono può aprire il wallet',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Chiave del wallet sigillata con la biometria del dispositivo (verificata dall’hardware)',
  'Seal upgrades behind your biometric on next unlock':
    'Il sigillo passa alla biometria al prossimo sblocco',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'Si sblocca con il tuo PIN di {count} cifre (protegge l’app; aggiungi la biometria per una chiave verificata dall’hardware)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'Si sblocca con il tuo PIN (protegge l’app; aggiungi la biometria per una chiave verificata dall’hardware)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Si sblocca con la sequenza che disegni (protegge l’app; aggiungi la biometria per una chiave verificata dall’hardware)',
  'Both steps required: your {step}, then a biometric confirm':
    'Servono entrambi i passaggi: {step}, poi conferma biometrica',
  'TWO-STEP UNLOCK': 'SBLOCCO IN DUE PASSAGGI',
  '+ Require biometric too': '+ Richiedi anche la biometria',
  '+ Require PIN too': '+ Richiedi anche il PIN',
  '+ Add a PIN step': '+ Aggiungi un PIN',
  '+ Require pattern too': '+ Richiedi anche la sequenza',
  '+ Add a pattern step': '+ Aggiungi una sequenza',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Blocco in due passaggi: prima {step}, poi una conferma biometrica. Servono entrambi: un solo fattore non può mai aprire il wallet.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'Facoltativo: richiedi un secondo fattore oltre al blocco. Per sbloccare serviranno entrambi.',
  'UPGRADE YOUR PIN': 'AGGIORNA IL TUO PIN',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'Il tuo PIN ha 4 cifre. I PIN di sei cifre sono molto più difficili da indovinare.',
  'Upgrade PIN': 'Aggiorna PIN',
  Immediately: 'Subito',
  '1 min': '1 min',
  '5 min': '5 min',
  '15 min': '15 min',
  pattern: 'sequenza',
  biometrics: 'biometria',
  'PIN, then your fingerprint': 'PIN, poi impronta',
  'pattern, then your fingerprint': 'sequenza, poi impronta',
  'Too many attempts. Try again in {seconds}s.': 'Troppi tentativi. Riprova tra {seconds} s.',
  'Wrong entry. Try again.': 'Inserimento errato. Riprova.',
  'Biometric Lock Active': 'Blocco biometrico attivo',
  'Confirm your {subject} to add the second factor':
    'Per aggiungere il secondo fattore conferma: {subject}',
  'Confirm your {subject} to remove the second factor':
    'Per rimuovere il secondo fattore conferma: {subject}',
  'Connect at least 4 dots.': 'Collega almeno 4 punti.',
  'Two-Step Lock Active': 'Blocco in due passaggi attivo',
  'Confirm your {subject} to change the lock': 'Per cambiare il blocco conferma: {subject}',
  'PINs did not match. Start again.': 'I PIN non corrispondono. Ricomincia.',
  'Could not save the PIN. Try again.': 'Impossibile salvare il PIN. Riprova.',
  'Could not add the biometric seal; the PIN is saved.':
    'Impossibile aggiungere il sigillo biometrico; il PIN è salvato.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Sblocco in due passaggi attivo: prima il PIN, poi una conferma biometrica.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Il tuo wallet resta sigillato con la biometria: per sbloccarlo serviranno questo PIN e poi una conferma biometrica.',
  'PIN Lock Active': 'Blocco con PIN attivo',
  'Patterns did not match. Start again.': 'Le sequenze non corrispondono. Ricomincia.',
  'Could not save the pattern. Try again.': 'Impossibile salvare la sequenza. Riprova.',
  'Could not add the biometric seal; the pattern is saved.':
    'Impossibile aggiungere il sigillo biometrico; la sequenza è salvata.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Sblocco in due passaggi attivo: prima la sequenza, poi una conferma biometrica.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Il tuo wallet resta sigillato con la biometria: per sbloccarlo serviranno questa sequenza e poi una conferma biometrica.',
  'Pattern Lock Active': 'Blocco con sequenza attivo',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Il tuo wallet resta sigillato con la biometria: per aprirlo serviranno questo blocco e poi una conferma biometrica.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'Lo sblocco biometrico non è disponibile su questo dispositivo così com’è. Imposta prima un PIN o una sequenza, poi riprova.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Nessuna biometria FORTE su questo dispositivo, ma il secondo fattore la richiede. Registrala qui sotto, poi riprova.',
  'Could not switch; the biometric seal stays.':
    'Impossibile cambiare; il sigillo biometrico resta.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Questo dispositivo non riesce più a leggere la chiave del wallet che aveva salvato (succede dopo un backup o un ripristino del sistema). Recupera qui sotto con la tua frase di 12 parole per sigillare di nuovo il wallet, oppure mantieni il blocco attuale. [{error}]',
  'RECOVERY PHRASE': 'FRASE DI RECUPERO',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Le tue 12 parole sono l’unico modo per recuperare questo wallet (per esempio se cambi la biometria registrata su questo dispositivo).',
  'Reveal recovery phrase': 'Mostra la frase di recupero',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Non condividere mai queste parole. Chiunque le abbia controlla i tuoi fondi. Scrivile su carta.',
  Copy: 'Copia',
  Copied: 'Copiato',
  Hide: 'Nascondi',
  'MONERO RECOVERY PHRASE': 'FRASE DI RECUPERO MONERO',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Il tuo wallet contiene un account Monero con una sua frase di 25 parole. Mostrala per portare gli XMR nell’app complementare open source Dadu App XMR (saldi e invii si trovano lì).',
  'Reveal Monero phrase (25 words)': 'Mostra la frase Monero (25 parole)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Questa NON è la tua frase di 12 parole qui sopra. Queste 25 parole controllano SOLO i tuoi Monero (XMR). Chiunque le abbia controlla gli XMR. Scansiona il QR con l’app complementare Dadu App XMR{address} oppure scrivile su carta.',
  'Go back': 'Indietro',
  Search: 'Cerca',
  Notifications: 'Notifiche',
  Apps: 'App',
  '{count} unread': '{count} da leggere',
  'Queued sends': 'Invii in coda',
  'Queued sends waiting here.': 'Ci sono invii in coda.',
  'You are offline.': 'Sei offline.',
  'You can still queue sends.': 'Puoi comunque mettere in coda invii.',
  'View queued sends': 'Vedi invii in coda',
  'You are offline. You can still queue sends.':
    'Sei offline. Puoi comunque mettere in coda invii.',
  'Lock under Profile and unlock again to retry.':
    'Per riprovare, blocca il wallet da Profilo e sbloccalo.',
  'Login to your Dadr Ovadodi': 'Accedi al tuo Dadr Ovadodi',
  EMAIL: 'EMAIL',
  'Dadr Ovadodi email': 'Email Dadr Ovadodi',
  PASSWORD: 'PASSWORD',
  Password: 'Password',
  'Dadr Ovadodi password': 'Password Dadr Ovadodi',
  Show: 'Mostra',
  'Hide password': 'Nascondi password',
  'Show password': 'Mostra password',
  'Enter your email and password.': 'Inserisci email e password.',
  'Logging in...': 'Accesso in corso…',
  Login: 'Accedi',
  'Use passkey or web login': 'Usa passkey o accesso web',
  'Use passkey or web login instead': 'Usa invece passkey o accesso web',
  "Couldn't reach {host}": 'Impossibile raggiungere {host}',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'L’accesso è facoltativo. Puoi usare subito il wallet e accedere più tardi dal menu dell’account.',
  'Continue without login': 'Continua senza accedere',
  'Cancel web login': 'Annulla accesso web',
  Skip: 'Salta',
  'Skip login': 'Salta accesso',
  'Logging out of Dadr Ovadodi...': 'Uscita da Dadr Ovadodi…',
  'One App. Infinite Possibilities': 'Un’app. Infinite possibilità',
  'Get started': 'Inizia',
  'Unlock with biometrics': 'Sblocca con la biometria',
  'Or use PIN': 'Oppure usa il PIN',
  'Erase the wallet on this device?': 'Cancellare il wallet da questo dispositivo?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Questo dispositivo cancella la cassaforte del wallet e il blocco. I tuoi fondi non sono persi: restano recuperabili con la tua frase di recupero di 12 parole. Procedi solo se hai la frase per iscritto.',
  'Erase wallet': 'Cancella wallet',
  'Use fingerprint': 'Usa l’impronta',
  'Use fingerprint instead': 'Usa invece l’impronta',
  'Cancelled. Tap the fingerprint to try again.': 'Annullato. Tocca l’impronta per riprovare.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Aggiornamento della sicurezza del wallet (una sola volta). Seguono due richieste.',
  'No app lock is set. Add one in Profile > Security.':
    'Nessun blocco dell’app impostato. Aggiungine uno in Profilo > Sicurezza.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'La biometria è cambiata. Azzera la cassaforte e recupera con la tua frase',
  'Draw your pattern to unlock': 'Disegna la tua sequenza per sbloccare',
  'Unlocking…': 'Sblocco…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Sblocco in due passaggi: prima il blocco che hai scelto, poi una conferma biometrica.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Il tuo wallet è sigillato con la biometria: lo sblocco si completa con una conferma biometrica.',
  'Unlock your wallet': 'Sblocca il tuo wallet',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'La conferma biometrica non ha risposto. Tocca Sblocca per riprovare oppure recupera con la tua frase di 12 parole.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}: nessuna risposta (chiamata nativa bloccata). Riprova; se si ripete, recupera con la tua frase di 12 parole.',
  'PIN check': 'Verifica del PIN',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Cassaforte del wallet azzerata. Riavvia l’app, poi recupera con la tua frase di 12 parole.',
  'Unlock blocked. Verify your lock again.': 'Sblocco impedito. Verifica di nuovo il blocco.',
  'Unlock failed': 'Sblocco non riuscito',
  'to {address}': 'a {address}',
  'Contract of the token': 'Contratto del token',
  'Network fee: {fee}': 'Commissione di rete: {fee}',
  'Solana System Program transfer · native SOL': 'Trasferimento Solana System Program · SOL nativi',
  'network transfer': 'trasferimento di rete',
  'fee {fee}': 'commissione {fee}',
  '{symbol} transfer': 'Trasferimento {symbol}',
  Details: 'Dettagli',
  'Selector {selector}': 'Selettore {selector}',
  UNLIMITED: 'ILLIMITATO',
  '(raw)': '(grezzo)',
  'Hide raw transaction details': 'Nascondi i dati grezzi della transazione',
  'Show raw transaction details': 'Mostra i dati grezzi della transazione',
  'Hide raw calldata': 'Nascondi i dati grezzi della chiamata',
  'Show raw calldata': 'Mostra i dati grezzi della chiamata',
  'Queue send': 'Metti in coda',
  Approve: 'Approva',
  Reject: 'Rifiuta',
  'Decoding…': 'Decodifica…',
  'Sign and hand off': 'Firma e affida',
  'Requested by {origin}': 'Richiesto da {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Partirà quando sarai di nuovo online. La commissione di rete si stabilisce al momento dell’invio.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'Questo invio non si può affidare a un altro telefono: servono dati sulle commissioni salvati durante una connessione recente. Attende senza firma finché non sarai di nuovo online.',
  'Est. network fee: {fee} (max)': 'Commissione di rete stimata: {fee} (max)',
  'Network: {chain}': 'Rete: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '“Firma e affida” firma subito, con la commissione fissata a {fee}.',
  'It does not expire.': 'Non scade.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Chi lo prende in carico può leggere il pagamento, ma può solo consegnarlo.',
  'Typed data': 'Dati strutturati',
  'unknown domain': 'dominio sconosciuto',
  '(chain {id})': '(rete {id})',
  'This signature counts on another network: {chain}.':
    'Questa firma vale su un’altra rete: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'L’indirizzo autorizzato può prendere dal tuo wallet tutto ciò che hai di questo token, ora e in futuro.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Firmando autorizzi una sola spesa dell’importo qui sopra (senza gas). Diventa attiva solo quando viene inviata la transazione collegata.',
  tokens: 'token',
  'permits {address}': 'autorizza {address}',
  'Approve signature': 'Approva firma',
  'Approve token permit': 'Approva autorizzazione token',
  'Send SOL': 'Invia SOL',
  'Send {symbol}': 'Invia {symbol}',
  'Approve {symbol}': 'Approva {symbol}',
  token: 'token',
  Withdraw: 'Prelievo',
  Deposit: 'Deposito',
  Permit: 'Autorizzazione',
  'Swap tokens': 'Scambio di token',
  'Contract call': 'Chiamata a un contratto',
  'Unknown transaction': 'Transazione sconosciuta',
  'Unrecognized transaction': 'Transazione non riconosciuta',
  'Approve transaction': 'Approva transazione',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Questa funzione è stata identificata tramite l’elenco pubblico delle firme di funzioni, che nessuno verifica. Controlla comunque la destinazione qui sotto.',
  "Couldn't load this page": 'Impossibile caricare questa pagina',
  'Check your connection and try again.': 'Controlla la connessione e riprova.',
  Retry: 'Riprova',
  'Switch network': 'Cambia rete',
  'Approve message': 'Approva messaggio',
  'From: {chain}': 'Da: {chain}',
  'To: {chain}': 'A: {chain}',
  'The site asks the wallet to change its active network.':
    'Il sito chiede al wallet di cambiare la rete attiva.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'I valori della commissione sono stati impostati dalla pagina che fa la richiesta (non sono una stima): {fee}',
  'Transaction of {host}': 'Transazione di {host}',
  'Login to use': 'Accedi per usare',
  'Open {name}: {blurb}': 'Apri {name}: {blurb}',
  'Queued sends and relays': 'Invii in coda e consegne',
  'Offline queue, mesh relay and nearby handoffs.':
    'Coda offline, rete mesh e scambi tra telefoni vicini.',
  'Add or manage features': 'Aggiungi o gestisci funzioni',
  'Turn features on or off in Profile > Advanced.':
    'Attiva o disattiva le funzioni in Profilo > Avanzate.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Tutte le app Reviv. Le dapp si collegano al wallet da sole; nelle app SSO l’accesso resta attivo.',
  'Pay anything.': 'Paga qualsiasi cosa.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Incolla o scansiona link di {host}, oppure sfoglia gli annunci degli esercenti.',
  Money: 'Denaro',
  eSends: 'Denaro via email',
  'Send funds by email': 'Invia fondi via email',
  'Gold packets': 'Buste regalo',
  'Gift links anyone can claim': 'Link regalo che chiunque può riscattare',
  'Public notes': 'Post pubblici',
  'Open the Square': 'Apri la Piazza',
  'To: {address}': 'A: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Invia esattamente questo importo; la piattaforma rileva il pagamento sulla blockchain.',
  'You have already made a payment to this address.':
    'Hai già fatto un pagamento a questo indirizzo.',
  'Pay with your wallet': 'Paga con il tuo wallet',
  'This app cannot send {asset} yet.': 'Questa app non può ancora inviare {asset}.',
  Browse: 'Sfoglia',
  'No listings yet': 'Ancora nessun annuncio',
  'Search listings': 'Cerca negli annunci',
  Services: 'Servizi',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'I servizi si pagano con vIrer. Tu sblocchi il pagamento dopo che il fornitore ha consegnato.',
  Merchants: 'Esercenti',
  'No merchants found': 'Nessun esercente trovato',
  'The directory could not load. Check your connection.':
    'Impossibile caricare l’elenco. Controlla la connessione.',
  online: 'online',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Incolla o scansiona una pagina di pagamento, una fattura o un link di pagamento di {host}, oppure sfoglia gli annunci degli esercenti qui sotto.',
  'Scan a payment QR': 'Scansiona un QR di pagamento',
  'Reading…': 'Lettura…',
  'Read the link': 'Leggi il link',
  'Point at a payment QR code': 'Inquadra un codice QR di pagamento',
  'That is no payment link of {host}.': 'Non è un link di pagamento di {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Impossibile leggere il link. Potrebbe essere già pagato, scaduto o irraggiungibile.',
  '{count} more': 'Altri: {count}',
  'If this is a collection, the number stands for one of its pieces.':
    'Se è una collezione, il numero indica uno dei suoi pezzi.',
  'The operator can take everything that you own of this collection.':
    'L’operatore può prendere tutto ciò che possiedi di questa collezione.',
  'The app does not know this spender. Continue only if you trust it.':
    'L’app non conosce questo indirizzo autorizzato. Continua solo se ti fidi.',
  'The app does not know this function. It can do whatever the contract allows.':
    'L’app non conosce questa funzione. Può fare tutto ciò che il contratto consente.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Ciò che invii a questo indirizzo è perso: da lì nessuno può spenderlo.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'I dettagli mostrano solo una parte di ciò che fa questa transazione. Continua solo se ti fidi di chi la chiede.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'L’app non riesce a leggere questa transazione. Continua solo se sai cosa fa.',
  'less than a minute ago': 'meno di un minuto fa',
  'a minute ago': 'un minuto fa',
  '{n} minutes ago': '{n} minuti fa',
  'an hour ago': 'un’ora fa',
  '{n} hours ago': '{n} ore fa',
  'a day ago': 'un giorno fa',
  '{n} days ago': '{n} giorni fa',
  'Bitcoin address (bc1q, 1..., 3...)': 'Indirizzo Bitcoin (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Inserisci un indirizzo Bitcoin valido (bc1q, 1..., o 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'I BTC confermati non bastano per importo e commissione.',
  'Litecoin address (ltc1q...)': 'Indirizzo Litecoin (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Inserisci un indirizzo Litecoin SegWit nativo valido (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Gli LTC confermati non bastano per importo e commissione.',
  'Dogecoin address (D...)': 'Indirizzo Dogecoin (D...)',
  'Enter a valid Dogecoin address (D...).': 'Inserisci un indirizzo Dogecoin valido (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'I DOGE confermati non bastano per importo e commissione.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Indirizzo Bitcoin Cash (bitcoincash:q... o q...)',
  'Enter a valid Bitcoin Cash address.': 'Inserisci un indirizzo Bitcoin Cash valido.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'I BCH confermati non bastano per importo e commissione.',
  'Voice messages need the latest build.':
    'Per i messaggi vocali serve l’ultima versione dell’app.',
  'Could not load that voice message.': 'Impossibile caricare il messaggio vocale.',
  Transfer: 'Trasferimento',
  'Gold packet': 'Busta regalo',
  'Opened {k} of {n}': 'Aperte: {k} di {n}',
  Claimed: 'Riscattato',
  'Tap to accept': 'Tocca per accettare',
  'Tap to open': 'Tocca per aprire',
  'Handles can’t be looked up right now. Try again later.':
    'Al momento non è possibile cercare nomi utente. Riprova più tardi.',
  'That does not look like a npub or a public key.': 'Non sembra una npub né una chiave pubblica.',
  Open: 'Apri',
  'handle@{domain} or npub': 'nome@{domain} o npub',
  'npub or public key': 'npub o chiave pubblica',
  'Voice message': 'Messaggio vocale',
  Photo: 'Foto',
  'Joined the group': 'Ingresso nel gruppo',
  'Public key copied': 'Chiave pubblica copiata',
  Members: 'Membri',
  You: 'Tu',
  creator: 'creatore',
  'Group name': 'Nome del gruppo',
  'Renames reach everyone with your next message.':
    'Il nuovo nome arriva a tutti con il tuo prossimo messaggio.',
  'Add member': 'Aggiungi membro',
  'Members reach everyone with your next message.':
    'I nuovi membri arrivano a tutti con il tuo prossimo messaggio.',
  'Invite code': 'Codice d’invito',
  'Could not create the group.': 'Impossibile creare il gruppo.',
  contact: 'contatto',
  'Create group': 'Crea gruppo',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Fino a {count} persone. Il gruppo arriva a tutti con il tuo primo messaggio.',
  'Already a member.': 'È già nel gruppo.',
  'Member added.': 'Membro aggiunto.',
  'This group is full.': 'Questo gruppo è al completo.',
  'Open conversation': 'Apri conversazione',
  'Invalid invite code.': 'Codice d’invito non valido.',
  'Search chats': 'Cerca nelle chat',
  Conversations: 'Conversazioni',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Cifratura end-to-end con chiavi che non lasciano mai questo dispositivo. I relay vedono sempre e solo buste sigillate.',
  Scan: 'Scansiona',
  'New group': 'Nuovo gruppo',
  'Start a conversation': 'Inizia una conversazione',
  'Join a group': 'Unisciti a un gruppo',
  'Paste an invite code': 'Incolla un codice d’invito',
  'Anyone with the code can join. Members see you with your next message.':
    'Chiunque abbia il codice può unirsi. I membri ti vedono con il tuo prossimo messaggio.',
  Messages: 'Messaggi',
  'No conversations yet': 'Ancora nessuna conversazione',
  'Paste a npub above to start a private chat.':
    'Incolla una npub qui sopra per iniziare una chat privata.',
  "Point at a contact's or a group's QR code":
    'Inquadra il codice QR di un contatto o di un gruppo',
  'Pinned to top': 'Fissata in alto',
  Unpinned: 'Non più fissata',
  'Chat is off - enable it in Advanced Mode.':
    'La chat è disattivata: attivala in Modalità avanzata.',
  'Unlock your wallet to chat.': 'Sblocca il wallet per usare la chat.',
  'Copy your chat key': 'Copia la tua chiave chat',
  'Your chat key': 'La tua chiave chat',
  '{count} members': 'Membri: {count}',
  'Contact saved': 'Contatto salvato',
  'npub, handle@{domain} or public key': 'npub, nome@{domain} o chiave pubblica',
  'Contact name (optional)': 'Nome del contatto (facoltativo)',
  'Save contact': 'Salva contatto',
  'Contact removed': 'Contatto rimosso',
  Rename: 'Rinomina',
  'Copy the npub': 'Copia la npub',
  'Remove contact': 'Rimuovi contatto',
  Requests: 'Richieste',
  'Contact requests are coming soon.': 'Le richieste di contatto arriveranno presto.',
  Contacts: 'Contatti',
  'No contacts yet': 'Ancora nessun contatto',
  'Add someone by their npub or chat handle.':
    'Aggiungi qualcuno con la sua npub o il suo nome utente.',
  'Add someone by their npub.': 'Aggiungi qualcuno con la sua npub.',
  Groups: 'Gruppi',
  'From your chats': 'Dalle tue chat',
  'Long-press to save someone to your contacts.':
    'Tieni premuto su una persona per salvarla nei contatti.',
  'Clip too long - keep it under {seconds} seconds.':
    'Registrazione troppo lunga: resta sotto i {seconds} secondi.',
  'Photos need the latest build.': 'Per le foto serve l’ultima versione dell’app.',
  'That photo is too large to send.': 'La foto è troppo grande per l’invio.',
  'A photo pick is already open - close it and try again.':
    'La selezione delle foto è già aperta: chiudila e riprova.',
  'Could not send that photo.': 'Impossibile inviare la foto.',
  'No one else is in this group yet.': 'In questo gruppo non c’è ancora nessun altro.',
  'Could not send: {error}': 'Impossibile inviare: {error}',
  'That message is too long to send.': 'Il messaggio è troppo lungo per l’invio.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Impossibile firmare il messaggio. Sblocca il wallet e riprova.',
  'Queued - it sends when a relay connects.': 'In coda: parte appena si collega un relay.',
  'Send a photo': 'Invia una foto',
  'Record a voice message': 'Registra un messaggio vocale',
  Message: 'Messaggio',
  'Queued - delivers when they are online': 'In coda: arriva quando l’altra persona è online',
  'Sending…': 'Invio…',
  'Sent peer-to-peer': 'Inviato da telefono a telefono',
  'Not on this device': 'Non su questo dispositivo',
  React: 'Reagisci',
  Reply: 'Rispondi',
  'Copy text': 'Copia testo',
  'Not sent yet': 'Non ancora inviato',
  'No messages yet': 'Ancora nessun messaggio',
  'Say hello - only this group can read this thread.':
    'Scrivi un saluto: solo questo gruppo può leggere la conversazione.',
  'Say hello - only the two of you can read this thread.':
    'Scrivi un saluto: solo voi due potete leggere la conversazione.',
  'Photo unavailable': 'Foto non disponibile',
  'Stop and send': 'Ferma e invia',
  'tap to copy the npub': 'tocca per copiare la npub',
  'Group info': 'Info gruppo',
  'Copy the peer public key': 'Copia la chiave pubblica dell’altra persona',
  'Back to conversations': 'Torna alle conversazioni',
  'Voice messages need the microphone permission.':
    'Per i messaggi vocali serve il permesso di usare il microfono.',
  'The microphone is gone. What was said until now can be sent.':
    'Il microfono non è più disponibile. Puoi inviare ciò che hai detto finora.',
  'Could not record.': 'Impossibile registrare.',
  'decimals must be a non-negative integer':
    'i decimali devono essere un numero intero non negativo',
  'empty amount': 'importo vuoto',
  'negative amount': 'importo negativo',
  'non-numeric amount': 'importo non numerico',
  'too many decimal places for this token': 'troppe cifre decimali per questo token',
  'Buy crypto with your card or bank': 'Compra cripto con carta o banca',
  'Turn crypto into money': 'Trasforma cripto in denaro',
  'Trade one token for another': 'Scambia un token con un altro',
  'Pay with coins and tokens': 'Paga con criptovalute e token',
  'Move tokens between chains': 'Sposta token tra reti diverse',
  Account: 'Account',
  'Your account and its security': 'Il tuo account e la sua sicurezza',
  'Invoices, checkouts and payouts': 'Fatture, pagine di pagamento e accrediti',
  Assistants: 'Assistenti',
  'Ask anything, in your language': 'Chiedi qualsiasi cosa, nella tua lingua',
  'Drafts, letters and translations': 'Bozze, lettere e traduzioni',
  'Pictures from a few words': 'Immagini da poche parole',
  More: 'Altro',
  'Your mailbox': 'La tua casella di posta',
  'Your files, everywhere': 'I tuoi file, ovunque',
  'Answers and support': 'Risposte e assistenza',
  'Your name and picture': 'Il tuo nome e la tua foto',
  'Your pay account': 'Il tuo conto Pay',
  'All your payments': 'Tutti i tuoi pagamenti',
  'Send money to an e-mail address': 'Invia denaro a un indirizzo email',
  'Cash near you, on a map': 'Contanti vicino a te, su una mappa',
  'Private messages': 'Messaggi privati',
  'Shops and paid services': 'Negozi e servizi a pagamento',
  'What people are posting': 'Cosa pubblicano gli altri',
  'Share money as a gift in a chat': 'Regala denaro in una chat',
  Features: 'Funzioni',
  Offline: 'Offline',
  'More Reviv': 'Altro da Reviv',
  'Timed out reaching Pay.': 'Pay non ha risposto in tempo.',
  'Pay failed to load.': 'Impossibile caricare Pay.',
  'The request was ended.': 'La richiesta è stata interrotta.',
  '{title} failed': '{title} non riuscito',
  '{title} submitted': '{title} inviato',
  'Exchange mode': 'Modalità di scambio',
  'Omnichain (LayerZero)': 'Omnichain (LayerZero)',
  'You receive': 'Ricevi',
  '1:1 on {chain}': '1:1 su {chain}',
  Recipient: 'Destinatario',
  'Recipient on {chain}': 'Destinatario su {chain}',
  'Destination token': 'Token di destinazione',
  'Choose destination token': 'Scegli il token di destinazione',
  'No bridge route between these networks right now.':
    'Al momento nessun percorso di bridge tra queste reti.',
  'Checking route…': 'Verifica del percorso…',
  'Loading tokens…': 'Caricamento dei token…',
  'Could not load tokens.': 'Impossibile caricare i token.',
  'Retry loading tokens': 'Riprova a caricare i token',
  'This needs an internet connection.': 'Serve una connessione a internet.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'I REVIV arrivano su Base in ~2-5 min. Nessuna commissione di bridge: 1:1, hai pagato solo il gas.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'I REVIV arrivano su Polygon in ~7-8 min tramite state-sync. Nessuna commissione di bridge: 1:1, hai pagato solo il gas.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Prelievo avviato. Riscatta i tuoi REVIV su Ethereum dopo i 7 giorni di attesa di Optimism.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Bruciati su Polygon. Riscatta i tuoi REVIV su Ethereum appena arriva il checkpoint (~30-90 min).',
  'Claim on Ethereum': 'Riscatta su Ethereum',
  'Track on LayerZero': 'Segui su LayerZero',
  'Finish on {label}': 'Completa su {label}',
  'Open {label}': 'Apri {label}',
  'REVIV arrives on {chain} in about 1-2 min.': 'I REVIV arrivano su {chain} in circa 1-2 min.',
  'Destination transaction': 'Transazione di destinazione',
  'View destination transaction': 'Vedi la transazione di destinazione',
  'Track on LI.FI': 'Segui su LI.FI',
  'Bridge failed.': 'Bridge non riuscito.',
  'Delivered to {chain}.': 'Consegnato su {chain}.',
  '(partial fill)': '(eseguito in parte)',
  'Still settling — the destination leg can take longer.':
    'Ancora in corso: l’arrivo a destinazione può richiedere più tempo.',
  'Source confirmed — delivering to {chain}…': 'Partenza confermata: consegna su {chain}…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'L’accredito su {chain} può richiedere qualche minuto.',
  'Canonical REVIV': 'REVIV canonico',
  'Omnichain REVIV': 'REVIV omnichain',
  'Any token (cross-chain)': 'Qualsiasi token (tra reti)',
  'You send': 'Tu invii',
  'Recipient gets': 'Il destinatario riceve',
  'Claim REVIV on Ethereum': 'Riscatta REVIV su Ethereum',
  'Source asset': 'Asset di partenza',
  'Choose source asset, currently {symbol}': 'Scegli l’asset di partenza, ora {symbol}',
  'Amount side': 'Quale importo indicare',
  'Destination chain': 'Rete di destinazione',
  'Destination chain {chain}': 'Rete di destinazione {chain}',
  'Bridge engine': 'Tipo di bridge',
  'Working…': 'In corso…',
  'Review bridge': 'Controlla il bridge',
  'Balance: {balance} {symbol}': 'Saldo: {balance} {symbol}',
  'Loading balance…': 'Caricamento del saldo…',
  'Balance: unavailable': 'Saldo: non disponibile',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Bridge canonico di REVIV: i token vengono bloccati e coniati, o bruciati, senza doversi fidare di terzi, tramite i bridge ufficiali di Base e Polygon. 1:1, nessuna commissione di bridge.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'REVIV omnichain si sposta 1:1 tra le reti tramite LayerZero. Paghi la commissione di consegna più il gas.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Gli invii omnichain richiedono una connessione per conoscere la commissione di consegna attuale.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Percorso tramite {host}. Il passaggio tra reti richiede qualche minuto.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'Il bridge si completa sulla rete di destinazione dopo la conferma della transazione di partenza. L’importo ricevuto è al netto di commissioni e slippage.',
  'You pay': 'Paghi',
  From: 'Da',
  'You receive (est.)': 'Ricevi (stima)',
  'Min received': 'Minimo ricevuto',
  'Delivers at least': 'Consegna almeno',
  Slippage: 'Slippage',
  'Slippage tolerance': 'Tolleranza di slippage',
  To: 'A',
  'Destination gas': 'Gas a destinazione',
  Route: 'Percorso',
  'Est. time': 'Tempo stimato',
  '~{minutes} min': '~{minutes} min',
  Quote: 'Quotazione',
  'Confirm and sign': 'Conferma e firma',
  'Base canonical bridge (depositERC20To)': 'Bridge canonico di Base (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Bridge PoS di Polygon (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Bridge canonico di Base (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Bridge PoS di Polygon (burn + exit)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'I token vengono bloccati e coniati tramite il bridge canonico ufficiale, senza doversi fidare di terzi. L’importo è fisso a 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Prelievo Optimism, senza doversi fidare di terzi: i tuoi REVIV si sbloccano su Ethereum dopo i 7 giorni previsti per le contestazioni.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Uscita da Polygon, senza doversi fidare di terzi: bruci ora e riscatti su Ethereum appena arriva il checkpoint (~30-90 min).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Al primo deposito di un token ERC-20 l’app chiede un’approvazione per il contratto del bridge, che resta valida anche dopo.',
  Fee: 'Commissione',
  '1:1, no bridge fee (you pay gas)': '1:1, nessuna commissione di bridge (paghi il gas)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Al primo invio da Ethereum l’app chiede un’approvazione per il contratto omnichain, che resta valida anche dopo.',
  '1-2 min': '1-2 min',
  'Quoting fee…': 'Calcolo della commissione…',
  '~2-5 min': '~2-5 min',
  '~7-8 min': '~7-8 min',
  '~7 days': '~7 giorni',
  '~30-90 min + claim': '~30-90 min + riscatto',
  'Ready to claim': 'Pronto per il riscatto',
  'Checking status…': 'Verifica dello stato…',
  'Waiting for the checkpoint': 'In attesa del checkpoint',
  'Status unavailable, retrying': 'Stato non disponibile, nuovo tentativo',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Questa pagina continua a verificare finché è aperta. Puoi anche completare sul Polygon Portal in qualsiasi momento; il riscatto non richiede permessi.',
  'This page keeps checking while it is open.':
    'Questa pagina continua a verificare finché è aperta.',
  'Claim failed': 'Riscatto non riuscito',
  Claim: 'Riscatto',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Token bruciati ({hash}). L’uscita si sblocca quando Polygon pubblica su Ethereum il relativo checkpoint (arrivato).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Token bruciati ({hash}). L’uscita si sblocca quando Polygon pubblica su Ethereum il relativo checkpoint, di solito entro 10-90 minuti.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'La prova è pronta. Controlla e firma la transazione di uscita su Ethereum per sbloccare i tuoi REVIV (paghi solo il gas).',
  'Review claim': 'Controlla il riscatto',
  'Finish on the Polygon Portal instead': 'Completa invece sul Polygon Portal',
  'Open the Polygon Portal': 'Apri il Polygon Portal',
  Back: 'Indietro',
  'This was claimed before: the tokens are on Ethereum.':
    'Il riscatto era già avvenuto: i token sono su Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Questo wallet non conosce il token su Ethereum.',
  'Claim {symbol}': 'Riscatta {symbol}',
  'No bridge route': 'Nessun percorso di bridge',
  'Approve broadcast, refreshing quote': 'Approvazione trasmessa, aggiornamento della quotazione',
  'quoteSend returned a short payload': 'quoteSend ha restituito dati incompleti',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Questo percorso omnichain chiede una commissione in token ZRO; la Dadu App paga la consegna solo con il gas nativo.',
  'Could not get the delivery fee. Check your connection.':
    'Impossibile ottenere la commissione di consegna. Controlla la connessione.',
  'Bridge {symbol}': 'Bridge di {symbol}',
  'Enter an amount.': 'Inserisci un importo.',
  'Pick a destination token.': 'Scegli un token di destinazione.',
  'Source and destination are the same.': 'Partenza e destinazione coincidono.',
  'Enter a valid recipient address.': 'Inserisci un indirizzo valido per il destinatario.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Approvazione trasmessa, ma l’aggiornamento della quotazione non è riuscito. Controlla di nuovo.',
  'Could not check allowance. Check your connection.':
    'Impossibile verificare l’autorizzazione. Controlla la connessione.',
  'Approve broadcast': 'Approvazione trasmessa',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'La rete non ha ancora confermato l’approvazione. Riprova tra un minuto.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'In attesa che la rete confermi l’approvazione di {symbol}…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'Il servizio di scambio ha risposto con un’operazione diversa da quella che hai chiesto. Riprova.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'Il wallet non può verificare che cosa preleva questo percorso, quindi non viene proposto. Prova con un altro token o un’altra rete.',
  'The exchange service did not answer. Check your connection and try again.':
    'Il servizio di scambio non ha risposto. Controlla la connessione e riprova.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'La rete rifiuterebbe questa operazione: il prezzo potrebbe essere cambiato. Controllala di nuovo.',
  'Preparing your REVIV deposit address…': 'Preparazione del tuo indirizzo di deposito REVIV…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'Gli acquisti con carta consegnano ETH su Base al tuo deposito {address}; la conversione in REVIV è automatica.',
  'Creating order…': 'Creazione dell’ordine…',
  Region: 'Area geografica',
  'Country, currently {country}': 'Paese, ora {country}',
  Country: 'Paese',
  'US state, currently {state}': 'Stato USA, ora {state}',
  'US state': 'Stato USA',
  'Your {crypto} address': 'Il tuo indirizzo {crypto}',
  'Checking the address…': 'Verifica dell’indirizzo…',
  'Use my wallet': 'Usa il mio wallet',
  "Use this wallet's own address": 'Usa l’indirizzo di questo wallet',
  'Could not reach the quote service.': 'Impossibile raggiungere il servizio delle quotazioni.',
  optimal: 'migliore',
  'fee {amount}': 'commissione {amount}',
  Done: 'Fine',
  'Sell order created': 'Ordine di vendita creato',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Completa nel browser i dati per l’accredito. Invii {amount} {coin} all’indirizzo mostrato lì, da qualsiasi wallet; se la vendita non può concludersi, le cripto tornano al tuo indirizzo di rimborso.',
  'Open payout page': 'Apri la pagina di accredito',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Se la vendita non può concludersi, le cripto tornano a questo indirizzo. I dati per l’accredito li raccoglie il fornitore.',
  'Payment in progress': 'Pagamento in corso',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Completa il pagamento nel browser. Il fornitore invia i tuoi {crypto} direttamente all’indirizzo del tuo wallet; una volta confermati compariranno nei saldi e in Attività.',
  'Open payment page': 'Apri la pagina di pagamento',
  'REVIV delivered': 'REVIV consegnati',
  'Watching your purchase': 'Monitoraggio del tuo acquisto',
  'ETH in deposit': 'ETH nel deposito',
  'REVIV at your wallet': 'REVIV nel tuo wallet',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'I tuoi REVIV sono arrivati nel tuo wallet. I saldi nell’app si aggiornano a breve.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'I tuoi ETH hanno raggiunto il deposito. La conversione in REVIV è automatica; questa pagina mostra quando arrivano.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Completa il pagamento nel browser. Quando il fornitore consegna gli ETH al tuo deposito, vengono convertiti in REVIV automaticamente; qui non devi fare altro.',
  'No provider serves that US state. Try another.':
    'Nessun fornitore serve quello stato USA. Provane un altro.',
  'No provider serves that country yet.': 'Nessun fornitore serve ancora quel paese.',
  'That coin/fiat pair is unavailable in your region.':
    'Questa combinazione di criptovaluta e valuta non è disponibile nella tua area.',
  'Select a valid US state.': 'Seleziona uno stato USA valido.',
  'That address looks wrong for the selected coin.':
    'L’indirizzo sembra sbagliato per la criptovaluta scelta.',
  'Too many requests. Wait a moment and retry.': 'Troppe richieste. Aspetta un momento e riprova.',
  'No quote for that coin/amount/region. Try another.':
    'Nessuna quotazione per questa combinazione di criptovaluta, importo e area. Provane un’altra.',
  'Check the amount, region, and wallet.': 'Controlla importo, area e wallet.',
  'Minimum amount is {value}.': 'L’importo minimo è {value}.',
  'Maximum amount is {value}.': 'L’importo massimo è {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Quotazione non disponibile. Prova un altro importo o metodo.',
  'That does not look like a valid {ticker} address.': 'Non sembra un indirizzo {ticker} valido.',
  'Rejected by the provider as a {ticker} address.':
    'Il fornitore non lo accetta come indirizzo {ticker}.',
  'You buy': 'Compri',
  'Fiat amount': 'Importo in valuta',
  'Fiat currency, currently {currency}': 'Valuta, ora {currency}',
  'Crypto to buy, currently {crypto}': 'Criptovaluta da comprare, ora {crypto}',
  'Fiat currency': 'Valuta',
  'Destination {crypto} address': 'Indirizzo {crypto} di destinazione',
  'Address verified.': 'Indirizzo verificato.',
  'Finding best rates…': 'Ricerca dei tassi migliori…',
  'Payment method': 'Metodo di pagamento',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, ricevi circa {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': 'Compra {crypto} con {fiat}{amount}',
  'Buy failed. Please retry.': 'Acquisto non riuscito. Riprova.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'I pagamenti con carta e banca avvengono sulla pagina del fornitore (acquisto tramite {host}). KYC e dati di pagamento restano al fornitore; le cripto arrivano all’indirizzo qui sopra.',
  'You sell': 'Vendi',
  'Crypto amount to sell': 'Importo in cripto da vendere',
  'Payout currency, currently {currency}': 'Valuta di accredito, ora {currency}',
  'Coin to sell, currently {coin}': 'Criptovaluta da vendere, ora {coin}',
  'Payout currency': 'Valuta di accredito',
  Sell: 'Vendi',
  'Refund {crypto} address': 'Indirizzo {crypto} di rimborso',
  'Refund address verified.': 'Indirizzo di rimborso verificato.',
  'Finding best payouts…': 'Ricerca degli accrediti migliori…',
  'Payout method': 'Metodo di accredito',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, ricevi circa {amount}',
  'Sell {amount} {coin}': 'Vendi {amount} {coin}',
  'Sell failed. Please retry.': 'Vendita non riuscita. Riprova.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Gli accrediti su banca e carta avvengono sulla pagina del fornitore (vendita tramite {host}). KYC e dati per l’accredito restano al fornitore; le cripto le invii tu direttamente dal tuo wallet.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'Lo scambio farebbe più di quanto hai accettato, quindi non è stato firmato nulla.',
  'Insufficient funds for the network fee.': 'Fondi insufficienti per la commissione di rete.',
  'Solana route query failed': 'Ricerca del percorso Solana non riuscita',
  'Solana swap build failed': 'Preparazione dello scambio Solana non riuscita',
  'The swap came in a form that this app does not sign.':
    'Lo scambio è arrivato in una forma che questa app non firma.',
  'status unavailable': 'stato non disponibile',
  'No bridge route found': 'Nessun percorso di bridge trovato',
  'Vending quote unavailable': 'Quotazione di vendita non disponibile',
  'No quote (no liquidity or unsupported pair)':
    'Nessuna quotazione (liquidità assente o coppia non supportata)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Variazione massima del tasso che accetti tra quotazione e conferma.',
  '{pct}% slippage': 'Slippage {pct}%',
  'Custom slippage percent': 'Percentuale di slippage personalizzata',
  'Enter 0.01 to 10': 'Inserisci da 0.01 a 10',
  Apply: 'Applica',
  'Balance unavailable. Check your connection and try again.':
    'Saldo non disponibile. Controlla la connessione e riprova.',
  'Could not read the network fee. Try again.':
    'Impossibile leggere la commissione di rete. Riprova.',
  'Insufficient {symbol} balance.': 'Saldo {symbol} insufficiente.',
  'Amount to swap': 'Importo da scambiare',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'Vendita e acquisto devono essere sulla stessa rete. Tra reti diverse si usa Bridge.',
  MAX: 'MAX',
  'Use maximum balance': 'Usa il saldo massimo',
  'Flip swap direction': 'Inverti lo scambio',
  'Choose destination asset, currently {symbol}': 'Scegli l’asset di destinazione, ora {symbol}',
  'Review swap': 'Controlla lo scambio',
  'You receive - choose asset': 'Ricevi: scegli l’asset',
  'You pay - choose asset': 'Paghi: scegli l’asset',
  'Loading…': 'Caricamento…',
  'Quotes via {host}.': 'Quotazioni tramite {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Quotazioni tramite {host}. Alla prima vendita di un token ERC-20 l’app chiede un’approvazione, che resta valida anche dopo. Include una commissione {host} del {fee}%.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Quotazioni tramite {host}. Alla prima vendita di un token ERC-20 l’app chiede un’approvazione, che resta valida anche dopo.',
  'Est. network fee': 'Commissione di rete stimata',
  '{fee} (max)': '{fee} (max)',
  aggregator: 'aggregatore',
  Network: 'Rete',
  Engine: 'Metodo',
  'Includes a {fee}% {host} fee': 'Include una commissione {host} del {fee}%',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'Il minimo ricevuto tiene conto dello slippage. Il tasso può variare prima che la transazione sia confermata.',
  'Price impact': 'Impatto sul prezzo',
  'Single-transaction approval': 'Approvazione in un’unica transazione',
  'Backup route': 'Percorso di riserva',
  'Solana route': 'Percorso Solana',
  'Swap {symbol}': 'Scambio di {symbol}',
  'Swap on Solana': 'Scambio su Solana',
  'You pay: {amount} {symbol}': 'Paghi: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Ricevi (stima): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Minimo ricevuto: {amount} {symbol}',
  'Route: {route}': 'Percorso: {route}',
  'Network fee is paid in SOL.': 'La commissione di rete si paga in SOL.',
  'Enter an amount to swap.': 'Inserisci un importo da scambiare.',
  'Cross-chain swaps use Bridge, not Swap.':
    'Per gli scambi tra reti diverse usa Bridge, non Scambio.',
  'Solana account unavailable. Unlock and try again.':
    'Account Solana non disponibile. Sblocca e riprova.',
  'Quote expired and could not refresh. Review again.':
    'Quotazione scaduta e non aggiornabile. Controlla di nuovo.',
  'Quote expired. Adjust and review again.': 'Quotazione scaduta. Modifica e controlla di nuovo.',
  'Approve failed': 'Approvazione non riuscita',
  'Approve failed: {error}': 'Approvazione non riuscita: {error}',
  'Refreshes in {seconds}s': 'Si aggiorna tra {seconds} s',
  'Refreshing…': 'Aggiornamento…',
  idle: 'in attesa',
  connecting: 'in connessione',
  open: 'online',
  closed: 'chiuso',
  dead: 'non raggiungibile',
  'Lightning wallet': 'Wallet Lightning',
  Lightning: 'Lightning',
  'LND node': 'Nodo LND',
  'Connect your Lightning node or wallet': 'Collega il tuo nodo o wallet Lightning',
  'Balance unknown': 'Saldo sconosciuto',
  'No way to the payee was found in time.':
    'Nessun percorso verso il destinatario trovato in tempo.',
  'There is no way to the payee.': 'Non esiste un percorso verso il destinatario.',
  'The payee refused the payment.': 'Il destinatario ha rifiutato il pagamento.',
  'Your node does not have enough balance.': 'Il tuo nodo non ha saldo sufficiente.',
  'The payment failed.': 'Il pagamento non è riuscito.',
  'Invalid Lightning invoice': 'Fattura Lightning non valida',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Collega prima il tuo nodo o wallet Lightning (sezione Wallet).',
  'My LND node': 'Il mio nodo LND',
  'Nostr wallet': 'Wallet Nostr',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Il tuo nodo Lightning, senza altro software in mezzo: l’URL della sua API REST (https, certificato valido) e un macaroon per le fatture. Per pagare serve un macaroon con permesso di pagamento.',
  'Node URL': 'URL del nodo',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon esadecimale (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'Certificato TLS (facoltativo, per nodi con certificato autofirmato)',
  'Connecting...': 'Collegamento…',
  'Connect node': 'Collega nodo',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Incolla un codice di collegamento del tuo wallet Lightning (Alby, Zeus, coinos.io...) per inviare zap in Piazza.',
  'Wallet connection code': 'Codice di collegamento del wallet',
  'Connect wallet': 'Collega wallet',
  'Node disconnected.': 'Nodo scollegato.',
  'Wallet disconnected.': 'Wallet scollegato.',
  'Your LND node': 'Il tuo nodo LND',
  'Connected wallet': 'Wallet collegato',
  '{amount} sats · can receive {more}': '{amount} sats · puoi ricevere {more}',
  'Receive with Lightning': 'Ricevi con Lightning',
  'Pay a Lightning invoice': 'Paga una fattura Lightning',
  Pay: 'Paga',
  Refresh: 'Aggiorna',
  Disconnect: 'Scollega',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Incolla o scansiona una fattura Lightning (lnbc... o lightning:...).',
  'Lightning invoice': 'Fattura Lightning',
  'Scan a Lightning invoice': 'Scansiona una fattura Lightning',
  'Point at a Lightning invoice': 'Inquadra una fattura Lightning',
  Paid: 'Pagato',
  'Paying...': 'Pagamento…',
  'Pay invoice': 'Paga fattura',
  'Paid - invoice settled': 'Fattura pagata',
  'Waiting for payment...': 'In attesa del pagamento…',
  'Copy invoice': 'Copia fattura',
  'Invoice copied': 'Fattura copiata',
  'New invoice': 'Nuova fattura',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Crea una fattura sul tuo nodo. QR e codice funzionano in qualsiasi wallet Lightning.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Crea una fattura sul tuo wallet. QR e codice funzionano in qualsiasi wallet Lightning.',
  'Amount (sats)': 'Importo (sats)',
  'Note (optional)': 'Nota (facoltativa)',
  'Creating...': 'Creazione…',
  'Create invoice': 'Crea fattura',
  'Enter your node URL (https://...) and macaroon hex.':
    'Inserisci l’URL del nodo (https://...) e il macaroon esadecimale.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Non sembra un certificato (incolla il file tls.cert).',
  'That is not a wallet connection code.': 'Non è un codice di collegamento di un wallet.',
  'Node connected': 'Nodo collegato',
  'Connected: {name}': 'Collegato: {name}',
  'Not a Lightning invoice (lnbc...).': 'Non è una fattura Lightning (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Questa fattura non indica un importo. Chiedine una che lo indichi.',
  'No answer yet. The payment may still go through.':
    'Ancora nessuna risposta. Il pagamento potrebbe ancora andare a buon fine.',
  'Enter an amount in sats.': 'Inserisci un importo in sats.',
  'Zap {name}': 'Zap a {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Collega un wallet Lightning per inviare zap (il denaro resta tuo: l’app paga solo le fatture che approvi).',
  'Amount in sats': 'Importo in sats',
  sats: 'sats',
  'Say something (optional)': 'Scrivi qualcosa (facoltativo)',
  'Sending...': 'Invio…',
  Zap: 'Zap',
  'Zap sent': 'Zap inviato',
  'That lightning address cannot receive zaps.': 'Questo indirizzo Lightning non può ricevere zap.',
  'Amount outside what this address accepts.':
    'Importo fuori dai limiti accettati da questo indirizzo.',
  'No invoice came back - try again in a bit.': 'Nessuna fattura ricevuta: riprova tra poco.',
  'Could not sign - unlock your wallet.': 'Impossibile firmare: sblocca il wallet.',
  'Could not reach the lightning address.': 'Impossibile raggiungere l’indirizzo Lightning.',
  'No answer yet. The zap may still go through.':
    'Ancora nessuna risposta. Lo zap potrebbe ancora andare a buon fine.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Questo telefono non è riuscito ad annotare lo zap, quindi non è stato inviato nulla. Riprova.',
  'Your Lightning wallet does not have enough balance.':
    'Il tuo wallet Lightning non ha saldo sufficiente.',
  'The wallet refused: {reason}': 'Il wallet ha rifiutato: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'La modalità mesh fa passare i pagamenti firmati tra Dadu App vicine finché una non raggiunge internet.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'I nodi possono leggere ciò che trasportano (dati di pagamento pubblici) e sanno che arriva da un telefono vicino. Si consumano batteria e pochi dati. Nulla di tuo viene speso e i pagamenti non possono essere modificati.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Anche i messaggi di chat cifrati possono viaggiare così. Chi è vicino a un nodo che inoltra può vedere che è passato un messaggio cifrato, non cosa dice né chi l’ha scritto.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Modalità mesh chiusa. I pagamenti trasportati partono quando questo telefono è online.',
  'Open mesh mode': 'Apri la modalità mesh',
  'Open for 10 minutes': 'Apri per 10 minuti',
  'Mesh mode open': 'Modalità mesh aperta',
  'Close mesh mode': 'Chiudi la modalità mesh',
  'Payments you carry: {count}': 'Pagamenti che trasporti: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Consigliato per i nodi che hanno già una rete mesh: nell’app Meshtastic aggiungi un canale con questo nome e questa chiave.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Per un nodo nuovo, scansiona invece questo QR nell’app Meshtastic. Attenzione: l’importazione sostituisce l’intero elenco dei canali del nodo, compreso quello primario.',
  'Reviv channel QR': 'QR del canale Reviv',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Associa questo telefono a un nodo LoRa Meshtastic. I pagamenti firmati percorrono chilometri sulla rete mesh finché non li consegna un nodo il cui telefono è connesso a internet.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'La chiave del canale è inclusa in questa app: chiunque installi la Dadu App può leggere ciò che il canale trasporta (dati di pagamento pubblici). LoRa è una radio lenta, a bassa velocità. Si consumano batteria e pochi dati. Nulla di tuo viene speso e i pagamenti non possono essere modificati.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa chiuso. I pagamenti passati al nodo vengono trasmessi da lì; quelli ricevuti partono quando questo telefono è online.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Nessun nodo trovato. Un nodo accetta un solo telefono alla volta: scollega prima l’app Meshtastic su questo telefono e verifica che il nodo sia acceso.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Questo nodo ha già un canale chiamato {name} con una chiave diversa: l’ha creato qualcun altro. Rimuovilo o rinominalo nell’app Meshtastic, poi ripeti l’associazione.',
  'LoRa via a Meshtastic node': 'LoRa tramite un nodo Meshtastic',
  'Find a node': 'Trova un nodo',
  'Scanning for Meshtastic nodes…': 'Ricerca di nodi Meshtastic…',
  'Scan again': 'Cerca di nuovo',
  'Add the {name} channel': 'Aggiungi il canale {name}',
  'I added it - check again': 'L’ho aggiunto: verifica di nuovo',
  'Foreign {name} channel': 'Canale {name} di altri',
  'LoRa open': 'LoRa aperto',
  'Close LoRa': 'Chiudi LoRa',
  'Payments handed to the node: {count}': 'Pagamenti passati al nodo: {count}',
  'Payments received: {count}': 'Pagamenti ricevuti: {count}',
  'Encrypted messages handed to the node: {count}': 'Messaggi cifrati passati al nodo: {count}',
  'Encrypted messages received: {count}': 'Messaggi cifrati ricevuti: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Un telefono vicino ha messaggi cifrati in attesa: apri la modalità mesh per scambiarli con la radio più veloce.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'La coda radio del nodo è piena: invio in pausa. I pagamenti già passati continuano a essere trasmessi.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Chiudendo si interrompe solo il collegamento con il telefono; i pagamenti già passati al nodo continuano a viaggiare.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Tocca un nodo per associarlo. I nomi arrivano dal nodo; non viene mai inviato nulla che ti identifichi.',
  'Pair with {name}': 'Associa a {name}',
  'Pairing…': 'Associazione…',
  'LoRa pairing needs the Nearby devices permission.':
    'Per associare un nodo LoRa serve il permesso Dispositivi nelle vicinanze.',
  'Waiting for nearby phones…': 'In attesa di telefoni vicini…',
  'Exchanging with a nearby phone…': 'Scambio con un telefono vicino…',
  'Cancel send': 'Annulla invio',
  'Removed from the queue': 'Rimosso dalla coda',
  Discard: 'Scarta',
  'Stop trying to send': 'Smetti di provare a inviare',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Questa app ha smesso di provare. Il pagamento firmato potrebbe ancora essere consegnato da un altro telefono.',
  Queued: 'In coda',
  Sending: 'Invio in corso',
  'Needs attention': 'Da controllare',
  Waiting: 'In attesa',
  'To {address}': 'A {address}',
  'Fee frozen at {fee}.': 'Commissione fissata a {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Firmato: potrebbe ancora andare a buon fine, anche dopo che l’hai scartato qui.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Non firmato: solo questo telefono può consegnarlo quando torna online. Per affidare un pagamento a un altro telefono, scegli “Firma e affida” al momento dell’invio.',
  'Removed from the queue. The signed payment may still go through.':
    'Rimosso dalla coda. Il pagamento firmato potrebbe ancora andare a buon fine.',
  'View on block explorer': 'Vedi sul block explorer',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Gli invii che firmi o metti in coda mentre sei offline restano qui finché non raggiungono internet: tramite questo telefono quando si ricollega, o tramite qualsiasi telefono a cui ne affidi uno.',
  'Signed and handed off': 'Firmati e affidati',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Potrebbe ancora essere consegnato da un altro telefono; interrompere qui non lo annulla.',
  'Nothing queued': 'Nulla in coda',
  'Sends you make while offline will wait here.':
    'Gli invii che fai mentre sei offline attenderanno qui.',
  'Not read yet': 'Non ancora letto',
  'This phone is still reading the payments that it has stored.':
    'Questo telefono sta ancora leggendo i pagamenti che ha salvato.',
  "This coin can't be sent to the address that it comes from.":
    'Questa criptovaluta non può essere inviata all’indirizzo da cui proviene.',
  'Invalid address. Check it for mistakes.':
    'Indirizzo non valido. Controlla che non ci siano errori.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Questo indirizzo richiede un memo, che qui non si può aggiungere: senza, il denaro andrebbe perso.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'Nessuno ha ancora pagato questo indirizzo: il primo pagamento deve essere di almeno {least}.',
  "This wallet's key doesn't belong to its address.":
    'La chiave di questo wallet non corrisponde al suo indirizzo.',
  'Network fee changed sharply. Review the send again.':
    'La commissione di rete è cambiata molto. Controlla di nuovo l’invio.',
  'Amount exceeds the spendable balance for this account.':
    'L’importo supera il saldo spendibile di questo account.',
  'Algorand address (58 chars)': 'Indirizzo Algorand (58 caratteri)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'Polkadot è stato aggiornato dopo la firma di questo pagamento, che quindi non può più essere consegnato.',
  'Polkadot address (1...)': 'Indirizzo Polkadot (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'L’invio di Sui arriverà in una prossima versione: ricezione e saldi funzionano già. I tuoi SUI sono al sicuro a questo indirizzo.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Invii e saldi si trovano nell’app complementare Dadu App XMR. Mostra la tua frase Monero in Profilo > Sicurezza e scansionala lì.',
  'Sui address (0x...)': 'Indirizzo Sui (0x...)',
  'Monero address (95 chars)': 'Indirizzo Monero (95 caratteri)',
  'Download: {page}': 'Scarica: {page}',
  'Stellar address (G...)': 'Indirizzo Stellar (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Account Stellar non ancora attivato (ricevi prima almeno 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Questo account Stellar non esiste ancora, e questa app non può aprirne uno.',
  'Tezos address (tz1...)': 'Indirizzo Tezos (tz1...)',
  'TON address (EQ.../UQ...)': 'Indirizzo TON (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (il primo invio attiva anche il tuo wallet)',
  'up to {amount} TRX energy burn': 'fino a {amount} TRX bruciati per l’energia',
  'Tron address (T...)': 'Indirizzo Tron (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'La rete ha preparato un pagamento diverso dal tuo, quindi non è stato firmato nulla.',
  'XRP address (r...)': 'Indirizzo XRP (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Questo indirizzo richiede un tag di destinazione, che qui non si può aggiungere: senza, il denaro andrebbe perso.',
  'Cannot sign: the token has no contract.': 'Impossibile firmare: il token non ha un contratto.',
  'Insufficient funds for the amount + fee.': 'Fondi insufficienti per importo e commissione.',
  'This coin has no hard-send route in this app.':
    'Questa app non può firmare offline gli invii di questa criptovaluta.',
  'This can only be sent again from where it was started.':
    'Si può inviare di nuovo solo da dove è stato avviato.',
  'Address or .dadu domain': 'Indirizzo o dominio .dadu',
  'Recipient address': 'Indirizzo del destinatario',
  'Scan address QR code': 'Scansiona il codice QR dell’indirizzo',
  Amount: 'Importo',
  '{label} in {symbol}': '{label} in {symbol}',
  'Amount to send': 'Importo da inviare',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Supera l’ultimo saldo noto. Nel frattempo il wallet potrebbe aver ricevuto altro: il pagamento viene verificato quando è trasmesso.',
  'Balance: {balance} {symbol} (last known)': 'Saldo: {balance} {symbol} (ultimo noto)',
  'Enter a valid amount.': 'Inserisci un importo valido.',
  'Amount exceeds balance.': 'L’importo supera il saldo.',
  Sent: 'Inviato',
  Review: 'Controlla',
  'Checking fees…': 'Verifica delle commissioni…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'La rete è lenta. Puoi lasciare questa schermata: l’app ti dirà com’è andata.',
  'Resolving {name}…': 'Ricerca di {name}…',
  'Could not resolve that name.': 'Impossibile trovare l’indirizzo di questo nome.',
  'This needs a connection. Try again when online.':
    'Serve una connessione. Riprova quando sei online.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'L’importo supera il tuo saldo spendibile (max {max} {symbol}).',
  'Estimated at send time': 'Stimata al momento dell’invio',
  'An earlier payment is held up. Read the note below before you go on.':
    'Un pagamento precedente è fermo. Leggi la nota qui sotto prima di proseguire.',
  'Enter a valid address or ENS name.': 'Inserisci un indirizzo o un nome ENS valido.',
  'Transaction broadcast': 'Transazione trasmessa',
  'Send failed: {error}': 'Invio non riuscito: {error}',
  'This payment no longer waits here.': 'Questo pagamento non è più in attesa qui.',
  'Hard send needs one online visit to this wallet first.':
    'Per firmare offline, questo wallet deve prima essere stato online una volta.',
  'It does not expire. A chain upgrade can retire it.':
    'Non scade. Un aggiornamento della rete può renderlo non più valido.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'I pagamenti Stellar non scadono. Attendono il numero di sequenza successivo.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos lega ogni pagamento a un blocco recente, e l’ultimo che questo telefono conosce è troppo vecchio. Il pagamento va in coda e parte appena torni online.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Valido per circa {minutes} minuti. Affidalo presto.',
  'Valid for 30 days.': 'Valido per 30 giorni.',
  'This chain does not support hard sends yet.':
    'Questa rete non permette ancora gli invii firmati offline.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron dà a ogni transazione una scadenza breve, quindi un pagamento firmato offline scadrebbe prima di poter essere affidato. Va in coda e parte appena torni online.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand lega ogni pagamento a un numero di round recente, quindi un pagamento firmato scade in pochi minuti. Va in coda e parte appena torni online.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'I wallet Toncoin usano un numero di sequenza che cambia a ogni messaggio, quindi una firma offline non è affidabile. Il pagamento va in coda e parte appena torni online.',
  'This coin cannot hard-send from the Dadu App.':
    'La Dadu App non può firmare offline gli invii di questa criptovaluta.',
  'Not enough confirmed funds for a hard send.':
    'Fondi confermati insufficienti per un invio firmato offline.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Ultimo stato noto della rete: {ago}. La rete verifica questo pagamento quando viene trasmesso.',
  'This hard send could not be queued. Try again.':
    'Impossibile mettere in coda questo invio firmato offline. Riprova.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Firmato. Mostra il QR a una qualsiasi Dadu App, oppure tieni vicino questo telefono: l’invio parte da solo quando torna online.',
  'Prepare offline slots': 'Prepara slot offline',
  'Turn offline SOL off and reclaim the slots': 'Disattiva SOL offline e recupera gli slot',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Nessuno slot offline è pronto. Connettiti una volta e prepara gli slot offline.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Troppi input per un solo pagamento firmato offline. Consolida prima il wallet.',
  'This coin cannot send from the Dadu App.': 'La Dadu App non può inviare questa criptovaluta.',
  'Hand this payment to a nearby phone?': 'Affidare questo pagamento a un telefono vicino?',
  'Waiting for a nearby phone…': 'In attesa di un telefono vicino…',
  'Sending to the nearby phone…': 'Invio al telefono vicino…',
  'Delivered. The other phone decides whether to relay it.':
    'Ricevuto dall’altro telefono, che decide se consegnarlo alla rete.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'L’altro telefono vede solo i byte del pagamento, mai nulla su di te. Entrambi i telefoni restano su questa schermata per un massimo di 60 secondi.',
  'Send to a nearby phone': 'Invia a un telefono vicino',
  'Take from a nearby phone': 'Ricevi da un telefono vicino',
  'Looking for a nearby phone…': 'Ricerca di un telefono vicino…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Una Dadu App vicina propone pagamenti da consegnare: {count}.',
  'Receiving from the nearby phone…': 'Ricezione dal telefono vicino…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Cercare un telefono vicino con un pagamento da affidare? Confermi tu cosa consegnare prima che venga inviato qualcosa.',
  'Accept and receive': 'Accetta e ricevi',
  'Open Bluetooth settings': 'Apri le impostazioni Bluetooth',
  'Not now': 'Non ora',
  'Both phones stay in this screen for up to 60 seconds.':
    'Entrambi i telefoni restano su questa schermata per un massimo di 60 secondi.',
  'Allow Nearby devices to send': 'Consenti Dispositivi nelle vicinanze per inviare',
  'Allow Nearby devices to receive': 'Consenti Dispositivi nelle vicinanze per ricevere',
  'Nearby handoff needs the Nearby devices permission.':
    'Per affidare pagamenti ai telefoni vicini serve il permesso Dispositivi nelle vicinanze.',
  'Nearby handoff needs Bluetooth turned on.':
    'Per affidare pagamenti ai telefoni vicini il Bluetooth deve essere attivo.',
  'The nearby connection dropped. Nothing was delivered.':
    'La connessione con il telefono vicino è caduta. Non è stato consegnato nulla.',
  'Nearby handoff needs Android 12 or newer.':
    'Per affidare pagamenti ai telefoni vicini serve Android 12 o successivo.',
  'This phone is already in a handoff.': 'Questo telefono sta già scambiando un pagamento.',
  'No nearby Dadu App was found.': 'Nessuna Dadu App trovata nelle vicinanze.',
  'This payment is incomplete.': 'Questo pagamento è incompleto.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'Impossibile leggere la coda di invio su questo telefono, quindi non è stato messo in coda nulla.',
  'Queued to send {amount} {symbol}': 'In coda per l’invio: {amount} {symbol}',
  'The send queue is full.': 'La coda di invio è piena.',
  'This send is already queued.': 'Questo invio è già in coda.',
  'That QR is not a Dadu App payment packet.':
    'Questo QR non è un pagamento firmato della Dadu App.',
  'Relaying for others': 'Consegne per altri',
  'Signed payments you relay for someone else appear here.':
    'I pagamenti firmati che consegni per qualcun altro compaiono qui.',
  'Relay a handoff': 'Consegna un pagamento',
  'Point at the QR code of a signed payment': 'Inquadra il codice QR di un pagamento firmato',
  'Kept for relaying. It sends when this phone is online.':
    'Conservato per la consegna. Parte quando questo telefono è online.',
  'Already holding this payment.': 'Hai già questo pagamento da consegnare.',
  'Relaying the payment now.': 'Consegna del pagamento in corso.',
  'Relay a signed payment?': 'Consegnare un pagamento firmato?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Questo pagamento non è tuo. Lo consegni soltanto; non vengono usate chiavi e nulla di tuo viene speso.',
  'Keep for later': 'Tieni per dopo',
  'Broadcast now': 'Trasmetti ora',
  'Drop it': 'Scarta',
  'chain {id}': 'rete {id}',
  'Amount (as reported): {amount}': 'Importo (dichiarato): {amount}',
  'Asset (as reported): {symbol}': 'Asset (dichiarato): {symbol}',
  'To (as reported): {address}': 'A (dichiarato): {address}',
  'This packet is malformed and can never be delivered.':
    'Questo pagamento firmato è malformato e non potrà mai essere consegnato.',
  'Another payment from this wallet is still waiting in the network.':
    'Un altro pagamento da questo wallet è ancora in attesa nella rete.',
  'Another payment came first. Review the send again.':
    'Un altro pagamento è arrivato prima. Controlla di nuovo l’invio.',
  "The network can't tell yet what became of this payment.":
    'La rete non sa ancora dire che fine ha fatto questo pagamento.',
  'The token counts in other units. Review the send again.':
    'Il token usa altre unità. Controlla di nuovo l’invio.',
  'Amount exceeds your token balance.': 'L’importo supera il tuo saldo di token.',
  'The {symbol} account of this address belongs to somebody else.':
    'L’account {symbol} di questo indirizzo appartiene a qualcun altro.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, perché il destinatario non ha ancora un account {symbol}',
  'Enter a valid Solana address (32-byte base58).':
    'Inserisci un indirizzo Solana valido (base58, 32 byte).',
  'Solana address (base58)': 'Indirizzo Solana (base58)',
  'Send everything, or leave at least {least} SOL.':
    'Invia tutto, oppure lascia almeno {least} SOL.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Alla firma di questo pagamento un importo era sbagliato. Il pagamento va firmato di nuovo.',
  'What this payment spends does not exist, or is spent already.':
    'Ciò che questo pagamento spende non esiste, o è già stato speso.',
  'Amount exceeds the safe integer limit for this rail.':
    'L’importo supera il limite di interi sicuri per questo canale.',
  'Network fee exceeds the send amount - refusing to sign.':
    'La commissione di rete supera l’importo da inviare: firma rifiutata.',
  'The wallet core did not answer.': 'Il nucleo del wallet non ha risposto.',
  'Login to your Dadr Ovadodi again': 'Accedi di nuovo al tuo Dadr Ovadodi',
  'Login again': 'Accedi di nuovo',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Credito Pay, {credit} dollari USA, {points} REVIV',
  'Pay credit card': 'Scheda del credito Pay',
  'PAY CREDIT': 'CREDITO PAY',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Non disponibile',
  'Account Balance · {host}': 'Saldo del conto · {host}',
  'Reading Pay balance...': 'Lettura del saldo Pay…',
  'Pay session not valid. Logout and back in, then retry.':
    'Sessione Pay non valida. Esci, accedi di nuovo e riprova.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Impossibile leggere il saldo Pay. Trascina giù per aggiornare.',
  "Couldn't reach Pay. Pull to refresh.":
    'Impossibile raggiungere Pay. Trascina giù per aggiornare.',
  'Recent payments': 'Pagamenti recenti',
  'Could not load payments': 'Impossibile caricare i pagamenti',
  'No payments yet': 'Ancora nessun pagamento',
  'Payments to your checkouts and payment links appear here.':
    'I pagamenti alle tue pagine e ai tuoi link di pagamento compaiono qui.',
  'Open {host}': 'Apri {host}',
  'Open the full payments console': 'Apri la console completa dei pagamenti',
  'Open the full payments console on {host}': 'Apri la console completa dei pagamenti su {host}',
  'Payment {amount} {crypto}, {status}': 'Pagamento di {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Si è verificato un problema con la risposta di Pay: {error}',
  'Pay response error - please retry': 'Errore nella risposta di Pay: riprova',
  'Not confirmed. Nothing was changed.': 'Non confermato. Non è stato modificato nulla.',
  'Not confirmed. The wallet was not pushed.': 'Non confermato. Il wallet non è stato collegato.',
  'Confirm with 2FA to push wallets - try again.':
    'Conferma con 2FA per collegare i wallet: riprova.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'La tua sessione Pay è scaduta (succede dopo gli aggiornamenti dell’app o un giorno di inattività). Accedi di nuovo e riprova.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Impossibile raggiungere Pay. Controlla la connessione e riprova.',
  'Login to your pay account first.': 'Accedi prima al tuo conto Pay.',
  'Pay is unreachable right now.': 'Al momento Pay è irraggiungibile.',
  '{symbol} unpushed': '{symbol} scollegato',
  'Wallets unpushed': 'Wallet scollegati',
  'Wallets unpushed from pay': 'Wallet scollegati da Pay',
  'Wallets pushed to pay': 'Wallet collegati a Pay',
  '{list} wallet live on pay': 'Wallet {list} attivo su Pay',
  '{list} wallets live on pay': 'Wallet {list} attivi su Pay',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Gli avvisi in background sono disattivati: consenti le notifiche per Dadu App nelle impostazioni di sistema.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Notifiche attive. Quelle push in background richiedono i servizi Google; le notifiche locali e la campanella funzionano sempre.',
  'Could not enable notifications.': 'Impossibile attivare le notifiche.',
  'Select at least one coin to share.': 'Seleziona almeno una criptovaluta da condividere.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Chiave pubblica condivisa: ora Pay genera un nuovo indirizzo di ricezione per ogni pagamento',
  'Derived receiving turned off': 'Indirizzi di ricezione derivati disattivati',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Impossibile esportare {coins}. Sblocca il wallet e riprova.',
  'Share the claim code': 'Comunica il codice di riscatto',
  'The recipient has been emailed.': 'Il destinatario è stato avvisato via email.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Comunica questo codice al destinatario (messaggio, chiamata: qualsiasi via tranne questa pagina di trasferimento). Quando lo inserisce, la tua app completa l’invio automaticamente.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Il tuo codice di riscatto vIrer è {code}. Apri il link per riscattare: {url}',
  'Send by SMS': 'Invia per SMS',
  'Your vIrer claim code is {code}.': 'Il tuo codice di riscatto vIrer è {code}.',
  'Copy code': 'Copia codice',
  'Code copied': 'Codice copiato',
  'Share code': 'Condividi codice',
  'Copy claim link': 'Copia link di riscatto',
  'Link copied': 'Link copiato',
  'Could not fetch completions.': 'Impossibile recuperare i trasferimenti da completare.',
  'Could not create the transfer.': 'Impossibile creare il trasferimento.',
  'Could not look up the recipient.': 'Impossibile cercare il destinatario.',
  'Could not load your receiving settings.':
    'Impossibile caricare le tue impostazioni di ricezione.',
  'Could not reissue the transfer.': 'Impossibile reinviare il trasferimento.',
  'You have received funds': 'Hai ricevuto dei fondi',
  'Security code': 'Codice di sicurezza',
  'Opening...': 'Apertura…',
  'Open transfer': 'Apri trasferimento',
  'From {sender}. Available until {date}.': 'Da {sender}. Disponibile fino al {date}.',
  'Claim code (from the sender)': 'Codice di riscatto (dal mittente)',
  'Your wallet address': 'L’indirizzo del tuo wallet',
  'Use this wallet ({address})': 'Usa questo wallet ({address})',
  'Use this wallet': 'Usa questo wallet',
  'Claiming...': 'Un momento…',
  'Claim funds': 'Riscatta fondi',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Ricevi l’intero importo. Il mittente paga la commissione e il costo di rete.',
  'Opening your transfer...': 'Apertura del tuo trasferimento…',
  'Funds delivered': 'Fondi consegnati',
  'Sent to {address}': 'Inviati a {address}',
  'Completing your transfer': 'Completamento del tuo trasferimento',
  'Transfer delayed': 'Trasferimento in ritardo',
  "The sender's device is completing this transfer.":
    'Il dispositivo del mittente sta completando questo trasferimento.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'Il mittente è stato avvisato di ricaricare il suo wallet. Il trasferimento si completerà appena lo fa.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Di solito richiede meno di un minuto. Puoi chiudere l’app; il trasferimento si completa da solo.',
  'This transfer link is not valid.': 'Questo link di trasferimento non è valido.',
  'This transfer expired. Ask the sender to send it again.':
    'Questo trasferimento è scaduto. Chiedi al mittente di inviarlo di nuovo.',
  'The sender cancelled this transfer.': 'Il mittente ha annullato questo trasferimento.',
  'This transfer was declined and closed.': 'Questo trasferimento è stato rifiutato e chiuso.',
  'This transfer failed. Ask the sender to reissue it.':
    'Questo trasferimento non è riuscito. Chiedi al mittente di reinviarlo.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Questo trasferimento è stato bloccato dopo troppi tentativi errati. Chiedi al mittente di sbloccarlo.',
  'Every share of this red packet has been opened.':
    'Tutte le parti di questa busta regalo sono già state aperte.',
  'Enter the code the sender gave you.': 'Inserisci il codice che ti ha dato il mittente.',
  'That code is not correct.': 'Il codice non è corretto.',
  'Enter the claim code the sender gave you.':
    'Inserisci il codice di riscatto che ti ha dato il mittente.',
  'Could not claim. Please try again.': 'Impossibile riscattare. Riprova.',
  'Could not claim. Check your connection and try again.':
    'Impossibile riscattare. Controlla la connessione e riprova.',
  'That share was taken - trying the next one.':
    'Quella parte è già stata presa: si prova con la successiva.',
  'That share is cooling down - trying the next one.':
    'Quella parte è momentaneamente in pausa: si prova con la successiva.',
  'Could not reach the transfer page. Check your connection.':
    'Impossibile raggiungere la pagina del trasferimento. Controlla la connessione.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Il codice di riscatto non era corretto. Verificalo con il mittente e riprova.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'Impossibile salvare il codice di riscatto su questo telefono, quindi non è stato inviato nulla.',
  'This transfer has no claim code, so it needs your approval.':
    'Questo trasferimento non ha un codice di riscatto, quindi serve la tua approvazione.',
  'Over your daily auto-release cap.':
    'Supera il tuo limite giornaliero per lo sblocco automatico.',
  'Over your tap threshold.': 'Supera la soglia oltre la quale serve la tua conferma.',
  'Auto-release is off.': 'Lo sblocco automatico è disattivato.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Nessun tasso aggiornato per questo asset: conferma l’importo prima di sbloccarlo.',
  '{amount} to {email}': '{amount} a {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Chiedi al destinatario se questo indirizzo è suo: nessuno lo ha dimostrato.',
  'Release now': 'Sblocca ora',
  'New vIrer': 'Nuovo vIrer',
  'Some transfers need your approval to release.':
    'Alcuni trasferimenti richiedono la tua approvazione per essere sbloccati.',
  'No eSends yet.': 'Ancora nessun denaro via email.',
  'Send funds to any email address; the recipient claims from a link.':
    'Invia fondi a qualsiasi indirizzo email; il destinatario li riscatta da un link.',
  'Awaiting claim': 'Da riscattare',
  'Awaiting release': 'Da sbloccare',
  Delivered: 'Consegnato',
  'Needs top-up': 'Serve una ricarica',
  'Wrong code': 'Codice errato',
  Failed: 'Non riuscito',
  Expired: 'Scaduto',
  Cancelled: 'Annullato',
  Declined: 'Rifiutato',
  Locked: 'Bloccato',
  'Send to another email': 'Invia a un’altra email',
  'Resend email': 'Reinvia email',
  'Expires {date}': 'Scade il {date}',
  'Claim code: {code}': 'Codice di riscatto: {code}',
  'Only the phone that made this transfer can release it.':
    'Solo il telefono che ha creato questo trasferimento può sbloccarlo.',
  'Auto-release': 'Sblocco automatico',
  'Toggle auto-release': 'Attiva o disattiva lo sblocco automatico',
  'ON - coded transfers sign automatically':
    'ATTIVO: i trasferimenti con codice si firmano da soli',
  'OFF - every release needs a tap': 'DISATTIVATO: ogni sblocco richiede un tocco',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Limite giornaliero: ${cap}. I trasferimenti senza codice e tutto ciò che supera il limite richiedono sempre un tocco.',
  Receiving: 'Ricezione',
  'Can senders see my saved wallet?': 'I mittenti possono vedere il mio wallet salvato?',
  'ON - senders can send straight to my saved wallet':
    'ATTIVO: i mittenti possono inviare direttamente al mio wallet salvato',
  'OFF - senders always use a claim link':
    'DISATTIVATO: i mittenti usano sempre un link di riscatto',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'I mittenti vedono il wallet salvato nel tuo Dadr Ovadodi quando inviano alla tua email. Le tue chiavi non lasciano mai questa app.',
  'Could not build the release.': 'Impossibile preparare lo sblocco.',
  'Transfer released.': 'Trasferimento sbloccato.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Un riscatto è stato rifiutato: il codice non corrispondeva. Il destinatario può riprovare.',
  'Could not release a transfer: {error}': 'Impossibile sbloccare un trasferimento: {error}',
  '{count} transfer(s) released automatically.':
    'Trasferimenti sbloccati automaticamente: {count}.',
  'Something went wrong': 'Qualcosa è andato storto',
  '{amount} · to {email}': '{amount} · a {email}',
  'Reissuing...': 'Reinvio…',
  'Just a moment...': 'Un momento…',
  'Setting up the transfer and emailing your recipient.':
    'Preparazione del trasferimento e invio dell’email al destinatario.',
  'Could not reissue: {error}': 'Impossibile reinviare: {error}',
  'Send this vIrer to another email': 'Invia questo vIrer a un’altra email',
  'New recipient email': 'Email del nuovo destinatario',
  'The old link and code stop working. Share the new code with the new recipient.':
    'Il vecchio link e il vecchio codice smettono di funzionare. Comunica il nuovo codice al nuovo destinatario.',
  'vIrer sent': 'vIrer inviato',
  'Not sent - wallet balance was too low': 'Non inviato: il saldo del wallet era troppo basso',
  Ready: 'Pronto',
  'Nothing was sent.': 'Non è stato inviato nulla.',
  'Back to eSends': 'Torna a Denaro via email',
  'Creating your vIrer': 'Creazione del tuo vIrer',
  'Review the transfer in the sheet': 'Controlla il trasferimento nel riquadro',
  'Your wallet is signing the send to the chosen wallet.':
    'Il tuo wallet sta firmando l’invio al wallet scelto.',
  'From {address}': 'Da {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Nulla lascia il tuo wallet finché il destinatario non riscatta e questa app non sblocca il trasferimento.',
  'Recipient email': 'Email del destinatario',
  Asset: 'Asset',
  'Security code (optional)': 'Codice di sicurezza (facoltativo)',
  '4-8 digit PIN or passphrase': 'PIN di 4-8 cifre o password',
  'Memo (optional)': 'Nota (facoltativa)',
  'A note for the recipient': 'Una nota per il destinatario',
  'Checking recipient...': 'Verifica del destinatario…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'I destinatari ricevono sempre l’intero importo. Le commissioni si applicano quando un trasferimento viene consegnato.',
  'Choose how to send': 'Scegli come inviare',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} ha dei wallet salvati. Invia direttamente, oppure manda un link di riscatto che si apre ovunque.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Questo destinatario non è ancora su Reviv. Riscatterà da un link nell’email.',
  'Send as a claim link instead': 'Invia invece un link di riscatto',
  'Or enter an address directly': 'Oppure inserisci direttamente un indirizzo',
  'Enter a valid 0x address.': 'Inserisci un indirizzo 0x valido.',
  'Send directly to this address': 'Invia direttamente a questo indirizzo',
  'Invalid amount': 'Importo non valido',
  'This transfer was paid already.': 'Questo trasferimento è già stato pagato.',
  '1 hour': '1 ora',
  '24 hours': '24 ore',
  '7 days': '7 giorni',
  '30 days': '30 giorni',
  'Expires in': 'Scade tra',
  'This transfer is being paid. Try again in a moment.':
    'Il pagamento di questo trasferimento è in corso. Riprova tra un momento.',
  'New red packet': 'Nuova busta regalo',
  Greeting: 'Augurio',
  'Best wishes!': 'Tanti auguri!',
  '{n} shares hold at most {amount}.':
    'Importo massimo con questo numero di parti ({n}): {amount}.',
  'Shares (lucky draw)': 'Parti (a sorte)',
  '{n} surprise shares': 'Parti a sorpresa: {n}',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'L’importo si divide in {n} parti a sorpresa. Chi apre per primo ne riceve una a caso.',
  'Your transfer is ready': 'Il tuo trasferimento è pronto',
  'Your red packet is ready': 'La tua busta regalo è pronta',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Ogni parte è un importo a sorpresa a sé nella busta. Nulla lascia il tuo wallet finché qualcuno non ne apre una.',
  'Send in chat': 'Invia in chat',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'Il codice della tua busta regalo è {code}. Apri il link per riscattarla: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Chiunque abbia questo link e questo codice può riscattare il denaro. Fino ad allora nulla lascia il tuo wallet.',
  'Gold packet claim QR': 'QR di riscatto della busta regalo',
  'Creating your red packet': 'Creazione della tua busta regalo',
  'Setting up the gift link.': 'Preparazione del link regalo.',
  'Could not create the red packet.': 'Impossibile creare la busta regalo.',
  'Creating share {i} of {n}...': 'Creazione della parte {i} di {n}…',
  'Share {i} of {n} could not be created.': 'Impossibile creare la parte {i} di {n}.',
  'The {done} created shares are safe in your vIrer list.':
    'Le parti già create ({done}) sono al sicuro nel tuo elenco vIrer.',
  'share count out of range': 'numero di parti fuori dai limiti',
  'amount too small to split': 'importo troppo piccolo da dividere',
  'amount too large for the per-share cap': 'importo troppo grande per il limite di ogni parte',
  'rng produced too few bytes': 'il generatore casuale ha prodotto troppo pochi byte',
  'split lost dust': 'la divisione ha perso una frazione dell’importo',
  'Transfer sent.': 'Trasferimento inviato.',
  'Gold packet sent.': 'Busta regalo inviata.',
  "This device's biometric can't seal a wallet":
    'La biometria di questo dispositivo non può sigillare un wallet',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Questo dispositivo non ha una biometria che l’app possa usare. Al suo posto c’è un pulsante: chiunque può premerlo, quindi non protegge nulla.',
  'Turn on the stand-in biometric?': 'Attivare il pulsante al posto della biometria?',
  'Dot {number}': 'Punto {number}',
  'Your node can’t be reached at this address.':
    'Impossibile raggiungere il tuo nodo a questo indirizzo.',
  'Whoever answers there doesn’t have this certificate.':
    'Chi risponde lì non ha questo certificato.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'Il certificato del nodo è autofirmato: incolla anche il file tls.cert.',
  'Your node didn’t answer in time.': 'Il tuo nodo non ha risposto in tempo.',
  'A message may be waiting for you.': 'Potrebbe esserci un messaggio per te.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Troppi tentativi falliti. Il wallet su questo dispositivo è stato cancellato. Riavvia l’app e recupera con la tua frase di 12 parole.',
  'Cannot sign: {error}': 'Impossibile firmare: {error}',
  'Wallet session has ended': 'La sessione del wallet è terminata',
  'The wallet core has stopped, and the wallet session with it':
    'Il nucleo del wallet si è fermato e con lui la sessione del wallet',
  'No PIN is set': 'Nessun PIN impostato',
  'No pattern is set': 'Nessuna sequenza impostata',
  'Seal your wallet behind your biometric': 'Sigilla il wallet con la tua biometria',
  'Set a PIN first': 'Imposta prima un PIN',
  'Set a pattern first': 'Imposta prima una sequenza',
  'Wallet session has ended. Unlock again to change the lock.':
    'La sessione del wallet è terminata. Sblocca di nuovo per cambiare il blocco.',
  'No biometric is enrolled on this device': 'Nessuna biometria registrata su questo dispositivo',
  'A PIN has 6 to 8 digits': 'Un PIN ha da 6 a 8 cifre',
  'A pattern joins 4 to 9 different dots': 'Una sequenza unisce da 4 a 9 punti diversi',
  'Cancelled by the user': 'Annullato dall’utente',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'La chiave protetta dalla biometria non risponde. Potrebbe essere stata invalidata.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Ora questo dispositivo non ha una biometria. Riattivala per aprire il wallet.',
  'No wallet is stored on this device': 'Nessun wallet è salvato su questo dispositivo',
  'Invalid recovery phrase': 'Frase di recupero non valida',
  'These words are not a recovery phrase. Check each word and their order.':
    'Queste parole non sono una frase di recupero. Controlla ogni parola e il loro ordine.',
  'Word {places} is not on the list of recovery words.':
    'La parola {places} non è nell’elenco delle parole di recupero.',
  'Words {places} are not on the list of recovery words.':
    'Le parole {places} non sono nell’elenco delle parole di recupero.',
  'Open the wallet first: it has no open session':
    'Apri prima il wallet: non ha una sessione aperta',
  'The stored wallet key was invalidated and can no longer be read':
    'La chiave salvata del wallet è stata invalidata e non si può più leggere',
  'A wallet is already stored on this device': 'Un wallet è già salvato su questo dispositivo',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Qui è salvato un wallet con un blocco. Riavvia l’app e sbloccalo.',
  'No wallet has been opened on this device yet':
    'Su questo dispositivo non è ancora stato aperto nessun wallet',
  'Signed in as {email}': 'Accesso effettuato come {email}',
  'Login to Dadr Ovadodi': 'Accedi a Dadr Ovadodi',
  'Open Profile': 'Apri Profilo',
  'Open your profile': 'Apri il tuo profilo',
  'Lock wallet': 'Blocca wallet',
  Logout: 'Esci',
  'Logout of your Dadr Ovadodi': 'Esci dal tuo Dadr Ovadodi',
  'Dadr Ovadodi · logs you in across Reviv apps': 'Dadr Ovadodi · un solo accesso per le app Reviv',
  Advanced: 'Avanzate',
  'Advanced Mode': 'Modalità avanzata',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Moduli in anteprima e app Reviv non in evidenza. Per il tuo wallet non cambia nulla.',
  'Show unfeatured apps': 'Mostra le app non in evidenza',
  'Gift links anyone can claim from chat or a QR code.':
    'Link regalo che chiunque può riscattare da una chat o da un codice QR.',
  'Turned on - tap the row to open.': 'Attivata: tocca la riga per aprire.',
  Light: 'Chiaro',
  Dark: 'Scuro',
  System: 'Sistema',
  'System theme': 'Tema',
  'Theme mode': 'Modalità del tema',
  'App language': 'Lingua dell’app',
  'Display currency': 'Valuta mostrata',
  Diagnostics: 'Diagnostica',
  'Copy diagnostics': 'Copia diagnostica',
  Clear: 'Svuota',
  'Clear diagnostics': 'Svuota diagnostica',
  Close: 'Chiudi',
  'Close diagnostics': 'Chiudi diagnostica',
  'no entries': 'nessuna voce',
  'Diagnostics copied': 'Diagnostica copiata',
  'Not signed in': 'Accesso non effettuato',
  'Your distributed identity - keys on this device.':
    'La tua identità distribuita: le chiavi sono su questo dispositivo.',
  'Contacts and read state sync privately across your devices.':
    'Contatti e stato di lettura si sincronizzano in privato tra i tuoi dispositivi.',
  'Add a device': 'Aggiungi un dispositivo',
  'Offline and relaying': 'Offline e consegne',
  'Security settings': 'Impostazioni di sicurezza',
  'Point at the code on your new device': 'Inquadra il codice sul tuo nuovo dispositivo',
  'Move your identity to a new device. Nothing goes through any server.':
    'Sposta la tua identità su un nuovo dispositivo. Nulla transita da un server.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Continua solo se il tuo nuovo dispositivo mostra la stessa chiave. Chi ha quel dispositivo riceve la tua frase di recupero e controlla i tuoi fondi.',
  'New device key': 'Chiave del nuovo dispositivo',
  'Add this device': 'Aggiungi questo dispositivo',
  'Show this code only to your new device.': 'Mostra questo codice solo al tuo nuovo dispositivo.',
  'Both devices show this code:': 'Entrambi i dispositivi mostrano questo codice:',
  'Could not read your recovery phrase. Unlock and try again.':
    'Impossibile leggere la tua frase di recupero. Sblocca e riprova.',
  'Network Check': 'Verifica di rete',
  'Close network check': 'Chiudi la verifica di rete',
  'Checking providers… {done}/{total}': 'Verifica dei fornitori… {done}/{total}',
  '{ok} of {total} providers OK': 'Fornitori OK: {ok} di {total}',
  working: 'funziona',
  failed: 'non riuscito',
  checking: 'in verifica',
  '{symbol} on {chain}, {state}': '{symbol} su {chain}, {state}',
  'Check balance providers': 'Verifica i fornitori dei saldi',
  'Fresh address for every payment': 'Indirizzo nuovo per ogni pagamento',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Condividi la tua chiave pubblica così Pay genera nuovi indirizzi di ricezione per i tuoi pagamenti. Non può mai spostare fondi, e ogni indirizzo viene verificato su questo dispositivo.',
  'Unlock your wallet to share public keys.':
    'Sblocca il wallet per condividere le chiavi pubbliche.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'Il denaro che arriva a un indirizzo nuovo non compare nel saldo di questa app e non si può inviare da qui. Un altro wallet con la tua frase di recupero può farlo.',
  '{symbol} derived receiving': 'Indirizzi di ricezione derivati {symbol}',
  'Share Public Keys': 'Condividi chiavi pubbliche',
  Sync: 'Sincronizza',
  'Sync addresses': 'Sincronizza gli indirizzi',
  'Turn Off': 'Disattiva',
  'Turn off derived receiving': 'Disattiva gli indirizzi di ricezione derivati',
  'address #{index}': 'indirizzo #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Indirizzi nascosti perché non verificati su questo dispositivo: {count}.',
  '{count} Wallets Live': 'Wallet attivi: {count}',
  'Pushed to Pay': 'Collegati a Pay',
  'Re-push': 'Ricollega',
  'Re-push all wallets to Pay': 'Ricollega tutti i wallet a Pay',
  'Unpush all wallets from Pay': 'Scollega tutti i wallet da Pay',
  'Unpush all': 'Scollega tutti',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'I tuoi wallet sono attivi nelle impostazioni di Pay, alla voce Indirizzi. L’indirizzo Ethereum vale per ogni rete EVM.',
  'Pay account': 'Conto Pay',
  'See recent payments': 'Vedi i pagamenti recenti',
  'recent activity': 'attività recente',
  'send by email': 'invia fondi',
  'Top up credit': 'Ricarica credito',
  'Connecting to Pay...': 'Connessione a Pay…',
  Derived: 'Derivato',
  Pushed: 'Collegato',
  'Not pushed': 'Non collegato',
  'Address copied': 'Indirizzo copiato',
  '{symbol} address, tap to copy': 'Indirizzo {symbol}, tocca per copiare',
  'Unpush {symbol} from Pay': 'Scollega {symbol} da Pay',
  'Push {symbol} to Pay': 'Collega {symbol} a Pay',
  'Message notifications': 'Notifiche dei messaggi',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Senza contenuti: Google sa solo che potrebbe esserci un messaggio, mai di chi o cosa. Disattivandole, questo dispositivo viene rimosso all’istante.',
  'Confirm with 2FA': 'Conferma con 2FA',
  'Cancel two-factor confirmation': 'Annulla la conferma a due fattori',
  'Wallets on Pay': 'Wallet su Pay',
  'Pay session expired - push status may be stale.':
    'Sessione Pay scaduta: lo stato dei collegamenti potrebbe non essere aggiornato.',
  'Push Wallets to Pay': 'Collega wallet a Pay',
  'Add a coin or token': 'Aggiungi criptovaluta o token',
  'Watch-Only Import': 'Importa in sola lettura',
  'Custom Token (ERC-20)': 'Token personalizzato (ERC-20)',
  'Close {title} sheet': 'Chiudi il riquadro {title}',
  Loading: 'Caricamento',
  '{wallet}, pencil renames': '{wallet}, la matita lo rinomina',
  WATCH: 'LETTURA',
  'Rename wallet': 'Rinomina wallet',
  Wallets: 'Wallet',
  'The network is slow to answer. New balances show as they arrive.':
    'La rete è lenta a rispondere. I nuovi saldi compaiono appena arrivano.',
  Received: 'Ricevuto',
  Time: 'Data',
  'Tx hash': 'Hash transazione',
  'Token contract': 'Contratto del token',
  'Recent sends, receives and trades': 'Invii, ricezioni e scambi recenti',
  'Loading activity…': 'Caricamento delle attività…',
  'History for {count} chain could not load.': 'Impossibile caricare lo storico di {count} rete.',
  'History for {count} chains could not load.': 'Impossibile caricare lo storico di {count} reti.',
  'Refresh activity': 'Aggiorna le attività',
  'Activity unavailable': 'Attività non disponibili',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Impossibile raggiungere gli explorer delle reti. Controlla la connessione e aggiorna.',
  'No activity yet': 'Ancora nessuna attività',
  'Your sends, swaps, and receives will show up here.':
    'Invii, scambi e ricezioni compariranno qui.',
  'Contract call: {method}': 'Chiamata a un contratto: {method}',
  'native transfer': 'trasferimento nativo',
  'contract call': 'chiamata a un contratto',
  'Sent {symbol}': '{symbol} inviati',
  'Received {symbol}': '{symbol} ricevuti',
  'Token transfer': 'Trasferimento di token',
  'Token approval': 'Approvazione di token',
  'Wrap / Unwrap': 'Wrap / Unwrap',
  'Close sheet': 'Chiudi il riquadro',
  '{symbol} on which chains?': '{symbol} su quali reti?',
  'Add 1 chain': 'Aggiungi 1 rete',
  'Add {count} chains': 'Aggiungi {count} reti',
  'Paste an address': 'Incolla un indirizzo',
  'coin (e.g. bitcoin)': 'criptovaluta (es. bitcoin)',
  Add: 'Aggiungi',
  '1 wallet - single wallet per seed': '1 wallet: uno solo per frase di recupero',
  'Receive + phrase reveal in-app': 'Ricezione e frase di recupero nell’app',
  'Token on {chain}': 'Token su {chain}',
  Mainnet: 'Rete principale',
  '{count} wallet - adds another': '{count} wallet: se ne aggiunge un altro',
  '{count} wallets - adds another': '{count} wallet: se ne aggiunge un altro',
  'Could not derive that wallet': 'Impossibile derivare il wallet',
  'Monero is single-wallet: one address per seed.':
    'Monero ha un solo wallet: un indirizzo per ogni frase di recupero.',
  'Could not derive a new address for that wallet':
    'Impossibile derivare un nuovo indirizzo per questo wallet',
  'Could not load activity': 'Impossibile caricare le attività',
  'No {symbol} activity yet.': 'Ancora nessuna attività {symbol}.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    'Ricevi, invia, compra, vendi o scambia {symbol}, oppure usa il bridge',
  'This coin is not available on this device.':
    'Questa criptovaluta non è disponibile su questo dispositivo.',
  "Last known balance. It won't update until your connection is live again.":
    'Ultimo saldo noto. Non si aggiorna finché la connessione non è di nuovo attiva.',
  pending: 'in attesa',
  'block {number}': 'blocco {number}',
  'Wallet label': 'Etichetta del wallet',
  'Add label': 'Aggiungi etichetta',
  'Wallet label {label}. Tap to edit.': 'Etichetta del wallet: {label}. Tocca per modificare.',
  'Add a wallet label': 'Aggiungi un’etichetta al wallet',
  Label: 'Etichetta',
  'Previous wallet': 'Wallet precedente',
  'Shrink QR code': 'Rimpicciolisci il codice QR',
  'Enlarge QR code': 'Ingrandisci il codice QR',
  'QR code of your {symbol} receive address including requested amount':
    'Codice QR del tuo indirizzo di ricezione {symbol} con l’importo richiesto',
  'QR code of your {symbol} receive address': 'Codice QR del tuo indirizzo di ricezione {symbol}',
  'Next wallet': 'Wallet successivo',
  'Tap to shrink': 'Tocca per rimpicciolire',
  'Tap to enlarge': 'Tocca per ingrandire',
  'Receive address {address}. Tap to copy.': 'Indirizzo di ricezione {address}. Tocca per copiare.',
  'Request an amount ({symbol})': 'Richiedi un importo ({symbol})',
  'Requested {symbol} amount': 'Importo {symbol} richiesto',
  'Current wallet {name}. Tap to switch.': 'Wallet attuale: {name}. Tocca per cambiare.',
  'Current wallet': 'Wallet attuale',
  'Choose a wallet': 'Scegli un wallet',
  '{count} addresses': 'Indirizzi: {count}',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Solo ricezione. Per spendere serve il wallet predefinito di questa criptovaluta (o un wallet derivato con una propria chiave).',
  '{symbol} on {chain}': '{symbol} su {chain}',
  'Hide {symbol}': 'Nascondi {symbol}',
  'Detected tokens': 'Token rilevati',
  'Hidden tokens': 'Token nascosti',
  unavailable: 'non disponibile',
  'Show {symbol} again': 'Mostra di nuovo {symbol}',
  'Cold wallet - balance unknown': 'Wallet offline: saldo sconosciuto',
  'That is far more than this network costs. Enter at most {most}.':
    'È molto più di quanto costa questa rete. Inserisci al massimo {most}.',
  'Enter a valid fee.': 'Inserisci una commissione valida.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Questo wallet non è mai stato online. Puoi comunque firmare un pagamento offline; il telefono che lo trasmette verifica saldo e commissione sulla rete.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Per inviare token serve anche {symbol} per la commissione di rete. Assicurati che questo wallet ne abbia.',
  'Max fee per gas (gwei)': 'Commissione massima per gas (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Numero di transazioni: 0 (wallet creato su questo dispositivo).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Questo wallet è stato recuperato o aggiunto, quindi offline i suoi invii passati non sono noti. Se ha già inviato, inserisci il suo numero di transazioni da un block explorer.',
  'Transaction count': 'Numero di transazioni',
  'Enter a valid transaction count.': 'Inserisci un numero di transazioni valido.',
  'Signed for handoff': 'Firmato e pronto da affidare',
  'This phone will also send it when back online.':
    'Anche questo telefono lo invierà quando torna online.',
  'Signed transaction QR': 'QR della transazione firmata',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Qualsiasi telefono può scansionarlo. Si apre una pagina che consegna il pagamento, senza bisogno di app.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Chi lo scansiona può leggere il pagamento, ma può solo consegnarlo.',
  'Transaction {id}': 'Transazione {id}',
  'Valid for another day.': 'Valido ancora per un giorno.',
  '{n} days': '{n} giorni',
  'Valid for another hour.': 'Valido ancora per un’ora.',
  '{n} hours': '{n} ore',
  'Valid for another minute.': 'Valido ancora per un minuto.',
  '{n} minutes': '{n} minuti',
  'This payment has expired.': 'Questo pagamento è scaduto.',
  'Valid for another {time}.': 'Valido ancora per {time}.',
  '{n} seconds': '{n} s',
  'Account sequence': 'Sequenza dell’account',
  'Enter a valid sequence number.': 'Inserisci un numero di sequenza valido.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Un wallet mai stato online non può conoscere il suo numero di transazioni. Leggi la sequenza su un explorer XRP e inseriscila. Il pagamento non scade.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Un wallet mai stato online non può conoscere la sua sequenza. Leggi il numero di sequenza su un explorer Stellar e inseriscilo. Il pagamento non scade.',
  'Each slot holds {amount} SOL.': 'Ogni slot contiene {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Uno slot è un piccolo account che contiene un invio prepagato. Ogni invio offline usa uno slot. I SOL sono rimborsabili.',
  'Preparing...': 'Preparazione…',
  'Offline slots: {ready} of {total} ready.': 'Slot offline pronti: {ready} di {total}.',
  'One slot ready.': 'Uno slot pronto.',
  '{count} slots ready.': '{count} slot pronti.',
  'Unspent outputs unknown': 'Output non spesi sconosciuti',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Incolla gli output non spesi, uno per riga, come txid:vout:amount in {symbol}. Leggili da un block explorer su un altro telefono.',
  'Fee rate (per virtual byte)': 'Commissione (per byte virtuale)',
  'Unspent outputs': 'Output non spesi',
  '{count} outputs, {total} {symbol} total.': 'Output: {count}, totale {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Senza, il pagamento può solo restare in coda finché non torni online.',
  'Line {n}: this output is listed twice.': 'Riga {n}: questo output compare due volte.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Sono più di 32 output. Incollane meno alla volta.',
  'Enter at least one line as txid:vout:amount.':
    'Inserisci almeno una riga come txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Riga {n}: inserisci ogni riga come txid:vout:amount.',
  'Line {n}: the output id must be 64 hex characters.':
    'Riga {n}: l’ID dell’output deve avere 64 caratteri esadecimali.',
  'Line {n}: the output number must be a whole number.':
    'Riga {n}: il numero dell’output deve essere un numero intero.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Riga {n}: inserisci l’importo come lo mostra l’explorer.',
  'Line {n}: the amount must be greater than 0.': 'Riga {n}: l’importo deve essere maggiore di 0.',
  'Line {n}: that output is too large for one manual entry.':
    'Riga {n}: questo output è troppo grande per un solo inserimento manuale.',
  'Enter a valid fee rate.': 'Inserisci una commissione per byte valida.',
  'The fee rate can be {most} at most.': 'La commissione per byte può essere al massimo {most}.',
  'Add a wallet': 'Aggiungi un wallet',
  'Add wallet': 'Aggiungi wallet',
  'Choose a coin or token, label it if you like':
    'Scegli una criptovaluta o un token, con un’etichetta se vuoi',
  'Could not load {count} wallet. Check your connection.':
    'Impossibile caricare {count} wallet. Controlla la connessione.',
  'Could not load {count} wallets. Check your connection.':
    'Impossibile caricare {count} wallet. Controlla la connessione.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} wallet mostra l’ultimo saldo noto su questo dispositivo. Non si aggiorna finché la connessione non è di nuovo attiva.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} wallet mostrano l’ultimo saldo noto su questo dispositivo. Non si aggiornano finché la connessione non è di nuovo attiva.',
  'Not in the total, as no price came: {coins}':
    'Fuori dal totale, perché manca il prezzo: {coins}',
  'Label (e.g. Cold storage)': 'Etichetta (es. Risparmi)',
  'Save label': 'Salva etichetta',
  'Remove from app (also unlinks from {host})': 'Rimuovi dall’app (anche da {host})',
  'Remove from app': 'Rimuovi dall’app',
  'The address stays valid on-chain.': 'L’indirizzo resta valido sulla blockchain.',
  'last known': 'ultimo noto',
  'Total balance unavailable': 'Saldo totale non disponibile',
  'Total balance loading': 'Caricamento del saldo totale',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Saldo totale {amount} {currency}, valore di tutti gli asset {value}, ultimo noto mentre sei offline',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Saldo totale {amount} {currency}, valore di tutti gli asset {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Lettura dei tuoi wallet ancora in corso. Se non compaiono, blocca l’app e sbloccala.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    'Wallet {symbol}, {count}, tocca per aprire, tieni premuto per scegliere un wallet',
  '{title} wallet, {address}, tap to open, long-press to manage':
    'Wallet {title}, {address}, tocca per aprire, tieni premuto per gestire',
  'Unknown collection': 'Collezione sconosciuta',
  'Token ID {id}': 'ID del token {id}',
  Trait: 'Attributo',
  'View on explorer': 'Vedi sull’explorer',
  'Hide this NFT': 'Nascondi questo NFT',
  'No NFTs found for this wallet.': 'Nessun NFT trovato per questo wallet.',
  'Open NFT gallery': 'Apri la galleria NFT',
  '{count} NFTs, open gallery': '{count} NFT, apri la galleria',
  'Scanning chains…': 'Ricerca sulle reti…',
  'No NFTs yet': 'Ancora nessun NFT',
  'NFT {name}, long-press to hide': 'NFT {name}, tieni premuto per nascondere',
  'Copy address': 'Copia indirizzo',
  'Copy receive address': 'Copia l’indirizzo di ricezione',
  Share: 'Condividi',
  'Share receive address': 'Condividi l’indirizzo di ricezione',
  'Receive address {address}. Tap to shorten.':
    'Indirizzo di ricezione {address}. Tocca per abbreviare.',
  'Receive address {address}. Tap to show the full address.':
    'Indirizzo di ricezione {address}. Tocca per l’indirizzo completo.',
  '(no address)': '(nessun indirizzo)',
  'tap to shorten': 'tocca per abbreviare',
  'tap for the full address': 'tocca per l’indirizzo completo',
  'Request a specific amount': 'Richiedi un importo preciso',
  'Request an amount': 'Richiedi un importo',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Imposta',
  'Set requested amount': 'Imposta l’importo richiesto',
  'View receive address for {symbol} on the block explorer':
    'Vedi l’indirizzo di ricezione {symbol} sul block explorer',
  'Receive {symbol}': 'Ricevi {symbol}',
  'One address for every EVM chain': 'Un solo indirizzo per ogni rete EVM',
  'Deliver a payment for someone': 'Consegna un pagamento per qualcuno',
  'Deliver a payment': 'Consegna un pagamento',
  'Asks for {amount} {symbol}': 'Richiede {amount} {symbol}',
  'Clear requested amount': 'Togli l’importo richiesto',
  'Transaction {hash}': 'Transazione {hash}',
  'Search coins...': 'Cerca criptovalute…',
  'Cancel search': 'Annulla ricerca',
  'No coins found.': 'Nessuna criptovaluta trovata.',
  'Review send': 'Controlla l’invio',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Controllerai la transazione decodificata prima che venga firmata e trasmessa.',
  'To address': 'Indirizzo di destinazione',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth o FIO nome@dominio',
  'Scan recipient QR code': 'Scansiona il codice QR del destinatario',
  'Select asset, current {symbol}': 'Seleziona asset, ora {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Un pagamento precedente da questo wallet attende commissioni di rete più basse, e questo resterebbe in attesa dietro di lui. Invia prima quello precedente con una commissione più alta: lo trovi tra gli invii in coda.',
  'Send with a higher fee': 'Invia con commissione più alta',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'Il prezzo non è più attuale. Puoi annullarlo pagando una commissione di rete, a meno che la rete non lo accetti prima.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Puoi anche inviarlo ora con una commissione più alta. La rete accetta solo uno dei due.',
  'Enter a valid {name} address.': 'Inserisci un indirizzo {name} valido.',
  'Solana base58 address': 'Indirizzo Solana base58',
  Signature: 'Firma',
  'This code asks for a payment on a network that the app does not know.':
    'Questo codice chiede un pagamento su una rete che l’app non conosce.',
  'Photo attached': 'Foto allegata',
  'Uploading...': 'Caricamento…',
  'No notes with this tag yet.': 'Ancora nessun post con questo tag.',
  Repost: 'Ripubblica',
  'Show this thread': 'Mostra questa discussione',
  reposted: 'ha ripubblicato',
  'Claim your name': 'Riserva il tuo nome',
  'Say something on the square': 'Di’ qualcosa in Piazza',
  Post: 'Pubblica',
  'The square is quiet.': 'La Piazza è tranquilla.',
  'No followed notes yet': 'Ancora nessun post da chi segui',
  'Follow people and their public notes land here.':
    'Segui qualcuno e i suoi post pubblici arrivano qui.',
  Following: 'Seguiti',
  'No notifications yet': 'Ancora nessuna notifica',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Menzioni, risposte, reazioni, nuovi follower e nuovi messaggi arrivano qui.',
  'zapped you': 'ti ha inviato uno zap',
  'mentioned you': 'ti ha menzionato',
  'replied to your note': 'ha risposto al tuo post',
  'reacted to your note': 'ha reagito al tuo post',
  'reposted your note': 'ha ripubblicato il tuo post',
  'zapped your note': 'ha inviato uno zap al tuo post',
  'followed you': 'ha iniziato a seguirti',
  '{amount} sats': '{amount} sats',
  'messaged you': 'ti ha scritto',
  'No notes from them yet.': 'Ancora nessun post di questa persona.',
  'Notes you have not seen yet do not show here.':
    'I post che non hai ancora visto non compaiono qui.',
  'Copy public key': 'Copia chiave pubblica',
  'Edit lightning address': 'Modifica l’indirizzo Lightning',
  'View notes': 'Vedi i post',
  Unfollow: 'Non seguire più',
  Follow: 'Segui',
  'Lightning address saved.': 'Indirizzo Lightning salvato.',
  'Lightning address removed.': 'Indirizzo Lightning rimosso.',
  'Lightning address': 'Indirizzo Lightning',
  'Could not upload that photo.': 'Impossibile caricare la foto.',
  'Queued - it sends when the relay connects.': 'In coda: parte appena si collega il relay.',
  'Open the square once first, then try again.': 'Apri prima una volta la Piazza, poi riprova.',
  'The square is off - enable it in the menu.': 'La Piazza è disattivata: attivala nel menu.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'I post pubblici di chiunque su {host} arrivano qui. Trascina giù per aggiornare.',
  'Note deleted.': 'Post eliminato.',
  'Delete note': 'Elimina post',
  'Tap again to delete': 'Tocca ancora per eliminare',
  Thread: 'Discussione',
  Replies: 'Risposte',
  'Loading the thread...': 'Caricamento della discussione…',
  'No replies yet. Start the conversation.': 'Ancora nessuna risposta. Inizia tu la conversazione.',
  'Replying to {name}': 'In risposta a {name}',
  'Reply...': 'Rispondi…',
  'Handle claimed: {handle}': 'Nome utente riservato: {handle}',
  Handle: 'Nome utente',
  'Claim handle': 'Riserva nome utente',
  'Skip for now': 'Salta per ora',
  'Follow a few accounts to seed your feed:':
    'Segui qualche account per avere subito dei post da leggere:',
  'Display name': 'Nome visualizzato',
  'Lightning address (optional)': 'Indirizzo Lightning (facoltativo)',
  'Your handle is your identity on the square: handle@{domain}':
    'Il tuo nome utente è la tua identità in Piazza: nome@{domain}',
  'That handle is taken.': 'Questo nome utente è già preso.',
  'You already picked a handle.': 'Hai già scelto un nome utente.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'I nomi utente hanno 3-16 caratteri: lettere minuscole e numeri.',
  'Login first, then try again.': 'Prima accedi, poi riprova.',
  'Open Private chat once first, then try again.':
    'Apri prima una volta la chat privata, poi riprova.',
  'Could not claim that handle.': 'Impossibile riservare questo nome utente.',
  '0x contract address': 'Indirizzo del contratto 0x',
  'Custom token contract address': 'Indirizzo del contratto del token personalizzato',
  '{count} decimals': 'Decimali: {count}',
  Check: 'Verifica',
  'Search {title}': 'Cerca in {title}',
  'Add custom token': 'Aggiungi token personalizzato',
  'Select asset': 'Seleziona asset',
  Stablecoins: 'Stablecoin',
  'Tokenized Assets': 'Asset tokenizzati',
  'TOTAL BALANCE': 'SALDO TOTALE',
  'Balances could not load': 'Impossibile caricare i saldi',
  'Prices in {currency} could not load': 'Impossibile caricare i prezzi in {currency}',
  '{currency} value of all assets · last known (offline)':
    'Valore in {currency} di tutti gli asset · ultimo noto (offline)',
  '{currency} value of all assets': 'Valore in {currency} di tutti gli asset',
  '{chain} chain': 'Rete {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, non disponibile',
  'last known balance {balance}, offline': 'ultimo saldo noto {balance}, offline',
  'balance {balance}': 'saldo {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'In arrivo',
  On: 'Sì',
  Off: 'No',
  "This text isn't the code that is needed here.": 'Questo testo non è il codice che serve qui.',
  'No QR code was found in this picture.': 'Nessun codice QR trovato in questa immagine.',
  "This picture's code isn't the one that is needed here.":
    'Il codice in questa immagine non è quello che serve qui.',
  "Or paste the code's text": 'Oppure incolla il testo del codice',
  "The code's text": 'Il testo del codice',
  'Choose a picture of the code': 'Scegli un’immagine del codice',
  'QR code for {value}': 'Codice QR per {value}',
  'This text is too long for a QR code.': 'Questo testo è troppo lungo per un codice QR.',
  'Requesting camera…': 'Richiesta della fotocamera…',
  'Camera permission needed': 'Serve il permesso di usare la fotocamera',
  'Grant camera access in Settings to scan the code.':
    'Consenti l’accesso alla fotocamera nelle Impostazioni per scansionare il codice.',
  'Grant camera access in Settings to scan an address QR.':
    'Consenti l’accesso alla fotocamera nelle Impostazioni per scansionare il QR di un indirizzo.',
  'Camera, scanning for a QR code': 'Fotocamera, ricerca di un codice QR',
  'Camera, scanning for an address QR code': 'Fotocamera, ricerca del codice QR di un indirizzo',
  'Point at an address QR code': 'Inquadra il codice QR di un indirizzo',
  'Close QR scanner': 'Chiudi lo scanner QR',
  'Lightning invoice expired': 'Fattura Lightning scaduta',
  'Nothing here can share this, so it was copied':
    'Qui non c’è nulla per condividere, quindi è stato copiato',
  'Contract address must be a 0x… address.': 'Il contratto deve avere un indirizzo 0x… valido.',
  'That token is already in your list - find it in the search above.':
    'Questo token è già nel tuo elenco: trovalo con la ricerca qui sopra.',
  'Could not reach {chain} to check the contract.':
    'Impossibile raggiungere {chain} per verificare il contratto.',
  'Not a valid ERC-20 contract on {chain}.': 'Non è un contratto ERC-20 valido su {chain}.',
  'NFT sweep failed': 'Ricerca degli NFT non riuscita',
  "Can't be shown": 'Impossibile mostrarlo',
  "This request can't be shown, so it was refused.":
    'Questa richiesta non può essere mostrata, quindi è stata rifiutata.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Non è stato inviato nulla: nessun blocco ha incluso questo pagamento in tempo. Puoi inviarlo di nuovo.',
  "This screen couldn't be loaded": 'Impossibile caricare questa schermata',
  'Restart the app to load it. Your wallet stays as it is.':
    'Riavvia l’app per caricarla. Il tuo wallet resta com’è.',
  Restart: 'Riavvia',
  'This screen needs the internet once':
    'Questa schermata richiede una prima connessione a internet',
  'It opens by itself when you are back online.': 'Si apre da sola quando torni online.',
  'This part of the app needs the internet once.':
    'Questa parte dell’app richiede una prima connessione a internet.',
  'Reset vault and recover with your phrase': 'Azzera la cassaforte e recupera con la tua frase',
  'Cancelled. Draw your pattern to try again.': 'Annullato. Disegna la sequenza per riprovare.',
  'Cancelled. Tap the padlock to try again.': 'Annullato. Tocca il lucchetto per riprovare.',
  'Cancelled. Tap Unlock to try again.': 'Annullato. Tocca Sblocca per riprovare.',
  'Nothing leaves your wallet': 'Nulla esce dal tuo wallet',
  "The app can't tell what this allows.":
    'L’app non è in grado di dire che cosa autorizzi questa richiesta.',
  "The app can't tell what else this allows.":
    'L’app non è in grado di dire che cos’altro autorizzi questa richiesta.',
  "The app can't check what you get for it.": 'Quello che ricevi in cambio non si può verificare.',
  "What arrives can't be checked.": 'Ciò che arriva non può essere verificato.',
  'Somebody else receives at least': 'Qualcun altro riceve almeno',
  'You receive at least': 'Ricevi almeno',
  "You receive, by LI.FI's estimate": 'Ricevi, secondo la stima di LI.FI',
  'Show the data to sign': 'Mostra i dati da firmare',
  'Hide the data to sign': 'Nascondi i dati da firmare',
  'until {time}': 'fino a {time}',
  'What you get for it goes to another address than yours.':
    'Ciò che dovresti ricevere in cambio va a un indirizzo diverso dal tuo.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'Su {chain} un contratto inoltra ciò che arriva. L’app non può verificare a chi.',
  'This network fee is more than three times what the network asks.':
    'Questa commissione di rete è più del triplo di quanto chiede la rete.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Questa commissione di rete è meno della metà di quanto chiede la rete. Il pagamento può attendere a lungo e bloccare tutti i successivi.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'I server dei nomi non concordano su chi sia il titolare di questo nome. Chiedi al destinatario il suo indirizzo.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Disattivato. Il gateway conosce ancora questo dispositivo: l’app lo avviserà appena sarà raggiungibile.',
  'No conversation matches.': 'Nessuna conversazione corrisponde.',
  'Full photo follows when they are online': 'La foto intera segue quando l’altra persona è online',
  'Full photo follows once they answer': 'La foto intera segue quando l’altra persona risponde',
  'REVIV on its way from Base': 'REVIV in arrivo da Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Potrai riscattarli su Ethereum 7 giorni dopo il prelievo.',
  'Claimed: remove': 'Riscattati: rimuovi',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Nessuno può ancora dire se è stato pagato. Guarda nel tuo wallet Lightning prima di pagare di nuovo: potresti pagare due volte.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Ancora nessuna risposta: il pagamento può ancora andare a buon fine. Controllare di nuovo non avvia un secondo pagamento.',
  'Whoever answers there is no Lightning node.': 'Chi risponde lì non è un nodo Lightning.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'Questo nodo è raggiunto via http: chiunque lungo il percorso può leggere il macaroon e pagare con esso. Ricollegalo via https.',
  'Check again': 'Controlla di nuovo',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Usa https: via http chiunque lungo il percorso potrebbe leggere il macaroon e pagare con esso.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Nessun wallet risponde a questo codice. Apri il tuo wallet Lightning o crea lì un nuovo codice.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Questo telefono non ha potuto salvare il pagamento, quindi non è stato inviato nulla. Riprova.',
  'Unlock your wallet first.': 'Sblocca prima il tuo wallet.',
  'Zap again': 'Invia un altro zap',
  'Checking your earlier zap...': 'Controllo del tuo zap precedente…',
  'Your earlier zap of {amount} sats was paid.':
    'Il tuo zap precedente di {amount} sat è stato pagato.',
  'It may still go through.': 'Il pagamento può ancora andare a buon fine.',
  'It may have gone through.': 'Il pagamento potrebbe essere già andato a buon fine.',
  'It was undone; only its fee was taken.':
    'Il pagamento è stato annullato; è stata presa solo la commissione.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Non è stato inviato nulla: il wallet è bloccato. L’invio partirà dopo il prossimo sblocco.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Non è stato inviato nulla: il wallet è bloccato. Sbloccalo e riprova.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Non è stato inviato nulla: il wallet mittente è stato rimosso da questa app.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Non è stato inviato nulla: il pagamento non è stato salvato su questo telefono.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Non è stato inviato nulla: i pagamenti su questo telefono non sono stati letti. Riprova.',
  'Nothing was sent: the network did not answer. Try again.':
    'Non è stato inviato nulla: la rete non ha risposto. Riprova.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Non è stato inviato nulla: l’app si è chiusa prima di firmare questo pagamento. Tocca “Riprova” oppure scartalo.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Non è stato inviato nulla: l’attesa è stata troppo lunga e il prezzo non è più valido. Ricomincia da capo.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Non è stato inviato nulla: questo pagamento ne attende uno precedente che la rete non ha. Tocca “Riprova” su quello precedente, oppure scartalo e fai un altro pagamento.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Non è stato inviato nulla: il tempo per questo pagamento è finito (il pacchetto è scaduto).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Non è stato inviato nulla: questo pagamento non può più essere consegnato, perché un’altra transazione ha preso il suo posto.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Il pagamento può ancora andare a buon fine: la rete non ha risposto. Controlla prima di inviare di nuovo.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Il pagamento può ancora andare a buon fine: l’app si è chiusa durante l’invio. “Riprova” invia lo stesso pagamento, mai un secondo.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Il pagamento può ancora andare a buon fine: le commissioni di rete hanno superato la sua, e attende che scendano.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Il pagamento può ancora andare a buon fine: ne attende uno precedente che la rete non ha. Tocca “Riprova” su quello precedente, oppure fai un qualsiasi altro pagamento da questo wallet: allora andrà a buon fine anche questo.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Il pagamento può ancora andare a buon fine: una sua transazione precedente è in corso.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Il pagamento potrebbe essere già andato a buon fine: la rete non lo conosce più. Controlla il tuo indirizzo nell’explorer prima di scartare il pagamento.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Il pagamento potrebbe essere già andato a buon fine: la sua registrazione è danneggiata. Controlla il tuo indirizzo nell’explorer, poi scarta il pagamento.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Il pagamento potrebbe essere già andato a buon fine: l’ha salvato un’altra versione dell’app. Controlla prima il tuo indirizzo nell’explorer, poi tocca “Riprova” o scarta il pagamento.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Nessuno ha saputo dire se questo indirizzo richiede un memo, quindi non è stato inviato nulla. Riprova più tardi, oppure rifai il pagamento e decidi tu.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Nessuno ha saputo dire se questo indirizzo richiede un memo, che qui non si può aggiungere. Se appartiene a un exchange, il denaro potrebbe andare perso.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Non è stato inviato nulla: questo indirizzo appartiene a un contratto che non accetta questa criptovaluta.',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain} è stata chiusa. Ciò che avevi lì non si può più inviare.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} trattiene il {percent}% di ogni pagamento: il destinatario riceve {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Ciò che contiene questo wallet è arrivato in così tante piccole parti che non entrano in un solo pagamento. Invia meno alla volta.',
  '{amount} held for a transfer': '{amount} trattenuti per un trasferimento',
  '{amount} to {address}': '{amount} a {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Solo un server ha confermato che {name} appartiene a questo indirizzo. Confrontalo con il destinatario prima di approvare.',
  'The minimum for this address is {amount}.': 'Il minimo per questo indirizzo è {amount}.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Con la commissione fissata di un pagamento affidato, è più di quanto questo wallet aveva secondo l’ultimo dato della rete. Se da allora non è arrivato denaro, chi accetta il codice come pagamento non riceve nulla.',
  'Tried {count} times': '{count} tentativi',
  'Sign in as {email} so that your transfers can be paid.':
    'Accedi come {email} perché i tuoi trasferimenti possano essere pagati.',
  'Sign in so that your transfers can be paid.':
    'Accedi perché i tuoi trasferimenti possano essere pagati.',
  'Sign in': 'Accedi',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay deriva ancora indirizzi per {coins}. Conferma con 2FA per terminare.',
  'No answer yet': 'Ancora nessuna risposta',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'Il trasferimento potrebbe già esistere. Il telefono continua a cercarlo: attendi, oppure trovalo più tardi nel tuo elenco. Inviarlo di nuovo ne creerebbe un secondo.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Questo browser ha eliminato il file del wallet. Recupera il wallet con la tua frase.',
  'Nothing found': 'Nessun risultato',
  'This address is in your list already.': 'Questo indirizzo è già nel tuo elenco.',
  'Hidden NFTs': 'NFT nascosti',
  'The relay takes no more for now. The app sends it again by itself.':
    'Il relay per ora non accetta altro. L’app lo invia di nuovo da sola.',
  'The relay refused: {reason}': 'Il relay ha rifiutato: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'Il relay ha rifiutato la data: l’orologio di questo telefono è sbagliato. Correggilo e riprova.',
  'Waiting for a relay': 'In attesa di un relay',
  'Is being deleted': 'In eliminazione',
  'Not published': 'Non pubblicato',
  Remove: 'Rimuovi',
  'Loading the square...': 'Caricamento della piazza…',
  'The note goes once a relay is there to delete it.':
    'Il post sparirà quando ci sarà un relay per eliminarlo.',
  '{amount} {symbol} pending': '{amount} {symbol} in sospeso',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Non è stato inviato nulla: questo telefono non ha potuto salvare il trasferimento. Riprova.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Non è stato inviato nulla: non basta per l’importo e la commissione di rete.',
  'Nothing was sent: the network refused this payment.':
    'Non è stato inviato nulla: la rete ha rifiutato questo pagamento.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Il pagamento può ancora andare a buon fine, ma il prezzo non è più valido: annullalo o scartalo prima di farne uno nuovo.',
  'The network has it after all: {payment}': 'Alla fine la rete l’ha ricevuto: {payment}',
  "You aren't in this group.": 'Non fai parte di questo gruppo.',
  'This transfer was changed on another phone of yours.':
    'Questo trasferimento è stato modificato su un altro tuo telefono.',
  '{symbol} added to your wallets.': '{symbol} aggiunto ai tuoi wallet.',
  'Its queued sends will not be sent.': 'I suoi invii in coda non partiranno.',
  'Waiting payments': 'Pagamenti in attesa',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'La tua sessione è stata chiusa, perché {email} aveva effettuato l’accesso in una delle pagine web.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Dimenticato? La tua frase di recupero ripristina il wallet una volta eliminati i dati di questa app (in un browser: i dati del sito). Non c’è altro modo per riaverlo.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Sposta più token di quanti se ne possano mostrare, quindi non può essere approvato. Token in più: {count}.',
  'as a fee, which has no limit': 'come commissione, senza limite',
  'Sign in to {host}': 'Accedi a {host}',
  'Read on': 'Continua a leggere',
  '{amount} shares of {symbol}': '{amount} quote di {symbol}',
  '{count} pieces of {name}': '{count} pezzi di {name}',
  'All of {name}': 'Tutto {name}',
  'only together with this transaction': 'solo insieme a questa transazione',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI dice che arriva al tuo indirizzo. L’app non può verificarlo.',
  'If it does not arrive, the money goes to another address than yours.':
    'Se non arriva, il denaro va a un indirizzo diverso dal tuo.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Lo chiede un’altra pagina. Chi ha la firma può usare lì il tuo account.',
  'The merchant sees the payment once the network has confirmed it.':
    'L’esercente vede il pagamento quando la rete lo ha confermato.',
  'View the order': 'Vedi l’ordine',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'I tuoi contatti occupano troppo spazio e non arrivano più agli altri tuoi telefoni. Accorcia i nomi o rimuovine alcuni.',
  'LI.FI promises at least': 'LI.FI promette almeno',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'Il relay del tuo wallet Lightning ha rifiutato la richiesta. Non è stato inviato nulla.',
  'Handed to another phone: {amount}': 'Affidato a un altro telefono: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'I tuoi pagamenti troppo lunghi per la radio: {count}. Affidali invece in modalità mesh.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Il pagamento può ancora andare a buon fine: prima viene un pagamento precedente dello stesso wallet, che attende commissioni di rete più basse. Se quello precedente l’hai fatto in un’altra app, aumenta lì la sua commissione.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Nessuno ha saputo dire se questo indirizzo richiede un memo, quindi questo telefono non ha inviato il pagamento. Riprova più tardi, oppure rifai il pagamento e decidi tu.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Nessuno ha saputo dire se questo indirizzo richiede un tag di destinazione, che qui non si può aggiungere. Se appartiene a un exchange, il denaro potrebbe andare perso.',
  'First, this earlier payment has to go through: {payment}.':
    'Prima deve andare a buon fine il tuo pagamento precedente di {payment}.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Questo wallet ha già in attesa il massimo di pagamenti firmati: {payments}. Il prossimo si può firmare quando uno di questi è partito.',
  'The nearby connection dropped. It may have arrived.':
    'La connessione con il telefono vicino è caduta. Potrebbe essere arrivato.',
  'Unsigned - only this phone can deliver it when back online.':
    'Non firmato: solo questo telefono può consegnarlo quando torna online.',
  'Not confirmed yet': 'Non ancora confermati',
  'The sender has to open the app to complete this transfer.':
    'Il mittente deve aprire l’app per completare questo trasferimento.',
  'You discarded the payment of this transfer.':
    'Hai scartato il pagamento di questo trasferimento.',
  'Cancel transfer': 'Annulla trasferimento',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Un altro tuo telefono potrebbe aver già pagato questo trasferimento. Annullalo solo se nessuno l’ha fatto.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'Il pagamento che hai scartato potrebbe essere andato comunque a buon fine. Controlla prima il tuo indirizzo nell’explorer.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Questa finestra del browser non può conservare un wallet. Apri l’app in una finestra normale, non in una privata.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Questo telefono è pieno. Finché non liberi spazio, non si può salvare nulla di nuovo.',
  'Once removed, it comes back when more arrives.':
    'Una volta rimosso, ritorna quando ne arriva altro.',
  'Unknown coin': 'Criptovaluta sconosciuta',
  'Show {count} more': 'Mostra altri {count}',
  'The app does not know the token that you receive. It may be worth nothing.':
    'L’app non conosce il token che ricevi. Potrebbe non valere nulla.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} non si può comprare qui. Puoi scegliere un’altra criptovaluta.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} non si può vendere qui. Puoi scegliere un’altra criptovaluta.',
  'The wallet was locked meanwhile.': 'Nel frattempo il wallet è stato bloccato.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Il pagamento può ancora andare a buon fine: la rete non ha risposto. Partirà da solo appena la rete sarà tornata e il tuo wallet sarà sbloccato.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Questo indirizzo appartiene a un token, non a una persona: ciò che si invia lì andrebbe perso.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Se un altro telefono ha questo pagamento, fai ora un qualsiasi altro pagamento da questo wallet: così quello vecchio non potrà più andare a buon fine.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Se un altro telefono ha questo pagamento, disattiva SOL offline dove invii SOL: così non potrà più andare a buon fine.',
  'Cancel the earlier payment': 'Annulla il pagamento precedente',
  'You sent this yourself. If you claim it, nobody else can.':
    'Questo l’hai inviato tu. Se lo riscatti, nessun altro potrà farlo.',
  'Enter a valid email address.': 'Inserisci un indirizzo email valido.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} non ha bisogno di un wallet proprio. Ricevilo al tuo indirizzo {host}.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Solo reti EVM. Le altre criptovalute mostrano i pagamenti nella loro pagina.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Questo indirizzo lo osservi soltanto. Il denaro inviato qui non si può spendere da questa app.',
  'The total includes the addresses that you only watch.':
    'Il totale comprende gli indirizzi che osservi soltanto.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'I suoi invii in coda non partiranno da qui, ma quelli firmati possono ancora andare a buon fine.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Solo reti EVM. Le altre criptovalute, come BTC, si inviano dalla loro pagina.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Se non puoi farlo, puoi annullare qui il pagamento precedente, pagando una commissione di rete: così questo andrà a buon fine.',
  'This code asks for another coin or token than this page sends.':
    'Questo codice chiede una criptovaluta o un token diverso da quello che questa pagina invia.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Questo codice chiede qualcosa che qui non si può aggiungere: il pagamento potrebbe non essere accreditato. Chiedi al destinatario un semplice indirizzo.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Questo browser può eliminare il wallet dopo sette giorni senza visite. Aggiungi Dadu App alla schermata Home e recupera lì il wallet con la tua frase.',
  'Anybody can take this': 'Chiunque può prendere questo',
  'If it does not arrive, {address} gets it': 'Se non arriva, va a {address}',
  '{address} can no longer take this': '{address} non può più prendere questo',
  '{address} can take this': '{address} può prendere questo',
  'It arrives on {chain} after a claim': 'Arriva su {chain} dopo il riscatto',
  'It arrives on {chain}': 'Arriva su {chain}',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {count} pezzi di {kinds} tipi',
  '{amount} more': '{amount} in più',
  coins: 'criptovalute',
  'This is about money of another address: {address}':
    'Si tratta del denaro di un altro indirizzo: {address}',
  'This signature counts on every network.': 'Questa firma vale su tutte le reti.',
  'No sound device was found.': 'Nessun dispositivo audio trovato.',
  'Another app is using the microphone.': 'Un’altra app sta usando il microfono.',
  "This swap does more than swap, so it can't be approved.":
    'Questo scambio fa più che scambiare, quindi non può essere approvato.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Un’altra fattura con lo stesso hash di pagamento è stata pagata o è in corso di pagamento. Chiedine una nuova.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Il pagamento può ancora andare a buon fine: ne attende uno precedente che hai interrotto. Fai un qualsiasi altro pagamento da questo wallet: allora andrà a buon fine anche questo.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Non è stato inviato nulla: questo pagamento richiede molto più gas del solito, quindi serve la tua approvazione.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'L’explorer non ha mostrato le transazioni con cui è arrivato questo denaro. Senza di esse la commissione non si può verificare, quindi non è stato firmato nulla. Riprova più tardi.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'L’explorer indica un valore sbagliato per questo denaro: la commissione sarebbe più alta di quella mostrata. Non è stato firmato nulla. Riprova più tardi.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'La commissione viene tolta dal tuo pagamento in attesa, il cui importo diventa {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Non è stato annullato nulla: la rete non ha accettato il pagamento ridotto.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Questo wallet contiene di più, ma in troppe parti per un solo pagamento. Invia il resto dopo.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Altri pagamenti successivi di questo wallet attendono questo: {payments}. Se lo interrompi, fai poi un qualsiasi altro pagamento da questo wallet: allora andranno a buon fine anche quelli.',
  'Keep it': 'Tienilo',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay invia ancora denaro a un wallet che non è in questa app: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'Non c’è {symbol} su {network} per la commissione di rete. Aggiungine, altrimenti il trasferimento dovrà attendere.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'Il destinatario vuole riscattare il tuo trasferimento di {amount}. Solo il telefono che lo ha creato può pagarlo: apri l’app lì.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'Il destinatario vuole riscattare il tuo trasferimento di {amount}, ma non può ancora essere pagato.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'L’ultimo pagamento di questo trasferimento è stato annullato; è stata presa solo la commissione. Può succedere di nuovo.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Questo pagamento richiede molto più gas del solito. Guarda la commissione di rete prima di approvare.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Hai inviato {amount}. Sblocca questo importo solo se sai perché è diverso.',
  'Add {symbol} on {network} for the network fee.':
    'Aggiungi {symbol} su {network} per la commissione di rete.',
  'Add {symbol} on {network} for the amount.': 'Aggiungi {symbol} su {network} per l’importo.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Aggiungi {symbol} su {network} per l’importo e la commissione.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Questa app mostra un solo indirizzo per ogni criptovaluta. Il denaro su altri indirizzi è al sicuro, ma lo mostra solo il wallet che usavi prima: invialo qui da lì.',
  'wrote in {group}': 'ha scritto in {group}',
  'No camera was found.': 'Nessuna fotocamera trovata.',
  'Another app is using the camera.': 'Un’altra app sta usando la fotocamera.',
  'Paste the text of the code, or choose a picture of it.':
    'Incolla il testo del codice o scegline un’immagine.',
};

/** Texts that are the same in English and Italian. */
export const SAME: readonly string[] = [
  'Bridge',
  'Chat',
  'Wallet',
  '1 min',
  '5 min',
  '15 min',
  'EMAIL',
  'PASSWORD',
  'Password',
  'token',
  'online',
  'Account',
  'Offline',
  'Omnichain (LayerZero)',
  'Slippage',
  '~{minutes} min',
  '1-2 min',
  '~2-5 min',
  '~7-8 min',
  'MAX',
  '{fee} (max)',
  'sats',
  'Zap',
  '{label} in {symbol}',
  '{points} REVIV',
  'Asset',
  'Wrap / Unwrap',
  '{amount} sats',
];
