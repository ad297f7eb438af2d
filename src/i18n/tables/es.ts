// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Spanish. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Algunos datos guardados no se pudieron leer y se han apartado.',
  'Dadu App hit an error': 'Dadu App tuvo un error',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Mantén pulsado el texto de abajo, selecciónalo todo, cópialo y pégalo en el chat:',
  'Try again': 'Reintentar',
  'Dadu App is open in another window': 'Dadu App está abierta en otra ventana',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Solo una ventana a la vez puede usar tu billetera. Si continúas aquí, la otra se bloquea.',
  'Use it here': 'Usar aquí',
  Pattern: 'Patrón',
  'Delete digit': 'Borrar dígito',
  Unlock: 'Desbloquear',
  '{count} digits entered of {total}': 'Dígitos escritos: {count} de {total}',
  '{count} digits entered': 'Dígitos escritos: {count}',
  'Create your wallet': 'Crea tu billetera',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Estas 12 palabras son la ÚNICA forma de recuperar esta billetera. Anótalas y guárdalas en un lugar seguro. No podemos recuperarlas por ti. Cualquiera que las tenga controla tus fondos.',
  Continue: 'Continuar',
  'Recovery phrase hidden while the app is in the background.':
    'La frase de recuperación se oculta mientras la app está en segundo plano.',
  'Show again': 'Mostrar de nuevo',
  'Show recovery phrase again': 'Mostrar de nuevo la frase de recuperación',
  'I have written down my recovery phrase': 'He anotado mi frase de recuperación',
  'I already have a recovery phrase': 'Ya tengo una frase de recuperación',
  'Import an existing recovery phrase': 'Importar una frase de recuperación existente',
  'Pair with your other device': 'Emparejar con tu otro dispositivo',
  'Import your wallet': 'Importa tu billetera',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Escribe tu frase de recuperación de 12 o 24 palabras tal como la anotaste. Nunca sale de este dispositivo.',
  'word word word ...': 'palabra palabra palabra …',
  'Recovery phrase': 'Frase de recuperación',
  Import: 'Importar',
  'Back to new wallet': 'Volver a nueva billetera',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Muestra este código a tu otro dispositivo y luego escanea el código que te muestre. Tu billetera y tus contactos se trasladan sin pasar por ningún servidor.',
  'Scan the reply code': 'Escanear el código de respuesta',
  'Point at the reply code on your other device':
    'Apunta al código de respuesta de tu otro dispositivo',
  'Check that both devices show this code, then continue.':
    'Comprueba que este código aparece en ambos dispositivos y continúa.',
  Cancel: 'Cancelar',
  'Pairing is not available on this device.':
    'El emparejamiento no está disponible en este dispositivo.',
  'That code did not match this pairing. Try again.':
    'Ese código no corresponde a este emparejamiento. Inténtalo de nuevo.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'El módulo nativo de la billetera no está enlazado. Compila una variante (real/mock), no solo JS.',
  'Could not create wallet: {error}': 'No se pudo crear la billetera: {error}',
  'Could not import that phrase: {error}': 'No se pudo importar esa frase: {error}',
  'Account derivation failed: {error}': 'No se pudieron derivar las cuentas: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'El núcleo de la billetera no respondió. Reinicia la app e inténtalo de nuevo.',
  Security: 'Seguridad',
  Receive: 'Recibir',
  Activity: 'Actividad',
  Transaction: 'Transacción',
  NFTs: 'NFT',
  NFT: 'NFT',
  Send: 'Enviar',
  Swap: 'Canje',
  Buy: 'Comprar',
  Bridge: 'Puente',
  Chat: 'Chat',
  People: 'Gente',
  Square: 'Plaza',
  eTransfers: 'E-transferencias',
  'New eTransfer': 'Nueva e-transferencia',
  Reissue: 'Reemitir',
  'Claim your funds': 'Cobra tus fondos',
  'Red packet': 'Sobre regalo',
  'Send a transfer': 'Enviar una transferencia',
  Payments: 'Pagos',
  Market: 'Mercado',
  Wallet: 'Billetera',
  Discover: 'Descubrir',
  Profile: 'Perfil',
  'APP LOCK': 'BLOQUEO DE LA APP',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Bloqueo fuerte: la clave maestra está sellada con la biometría de tu dispositivo (Clase 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'El desbloqueo biométrico está activado; el sello fuerte se aplicará la próxima vez que desbloquees.',
  'No lock: anyone with this phone can open the wallet.':
    'Sin bloqueo: cualquiera que tenga este teléfono puede abrir la billetera.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Este dispositivo no tiene biometría FUERTE; usa un PIN o un patrón.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Registra una huella (no basta con el desbloqueo facial: esta bóveda exige la clase FUERTE), vuelve aquí y elige Biometría.',
  'Enroll fingerprint in system settings': 'Registrar huella en los ajustes del sistema',
  'AUTO-LOCK AFTER BACKGROUND': 'BLOQUEO AUTOMÁTICO EN SEGUNDO PLANO',
  Custom: 'Otro',
  'Custom {minutes}m': 'Otro: {minutes} min',
  mins: 'min',
  'Custom auto-lock minutes': 'Otra cantidad de minutos para el bloqueo automático',
  'Set custom auto-lock': 'Aplicar ese bloqueo automático',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Tras 10 intentos erróneos seguidos, este dispositivo borra la bóveda de la billetera y el bloqueo. Tus fondos no se pierden: se pueden recuperar con tu frase de recuperación de 12 palabras. Actívalo solo si tienes la frase anotada.',
  'ERASE AFTER FAILED ATTEMPTS': 'BORRAR TRAS INTENTOS FALLIDOS',
  Never: 'Nunca',
  'Never erase': 'No borrar nunca',
  'After 10': 'Tras 10',
  'Erase wallet after 10 failed attempts': 'Borrar la billetera tras 10 intentos fallidos',
  'Set a lock first to use this.': 'Para usar esto, configura primero un bloqueo.',
  'Turn on erase-after-10?': '¿Activar el borrado tras 10 fallos?',
  'Turn on': 'Activar',
  'Enter your PIN': 'Escribe tu PIN',
  Confirm: 'Confirmar',
  'Draw your pattern': 'Dibuja tu patrón',
  None: 'Ninguno',
  Biometric: 'Biometría',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Dibuja un patrón (4+ puntos)',
  'Draw it again to confirm': 'Dibújalo otra vez para confirmar',
  'Enter a 6-8 digit PIN': 'Escribe un PIN de 6-8 dígitos',
  'Confirm your PIN': 'Confirma tu PIN',
  Save: 'Guardar',
  'Confirm your lock to change erase-after-10':
    'Confirma tu bloqueo para cambiar el borrado tras 10 fallos',
  'Confirm your lock to change auto-lock': 'Confirma tu bloqueo para cambiar el bloqueo automático',
  'Could not copy.': 'No se pudo copiar.',
  'Lock now': 'Bloquear ahora',
  'Reveal your recovery phrase': 'Mostrar tu frase de recuperación',
  'Reveal your Monero recovery phrase': 'Mostrar tu frase de recuperación de Monero',
  '{method} lock active': 'Bloqueo activo: {method}',
  'No lock set': 'Sin bloqueo',
  'PIN + biometric': 'PIN + biometría',
  'Pattern + biometric': 'Patrón + biometría',
  'Anyone with this phone can open the wallet':
    'Cualquiera que tenga este teléfono puede abrir la billetera',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Clave maestra sellada con la biometría de tu dispositivo (verificada por hardware)',
  'Seal upgrades behind your biometric on next unlock':
    'El sello pasará a tu biometría la próxima vez que desbloquees',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'Se desbloquea con tu PIN de {count} dígitos (protege la app; añade biometría para tener una clave verificada por hardware)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'Se desbloquea con tu PIN (protege la app; añade biometría para tener una clave verificada por hardware)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Se desbloquea con tu patrón (protege la app; añade biometría para tener una clave verificada por hardware)',
  'Both steps required: your {step}, then a biometric confirm':
    'Se exigen ambos pasos: primero tu {step} y luego una confirmación biométrica',
  'TWO-STEP UNLOCK': 'DESBLOQUEO EN DOS PASOS',
  '+ Require biometric too': '+ Exigir también biometría',
  '+ Require PIN too': '+ Exigir también PIN',
  '+ Add a PIN step': '+ Añadir un PIN',
  '+ Require pattern too': '+ Exigir también patrón',
  '+ Add a pattern step': '+ Añadir un patrón',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Bloqueo en dos pasos: primero tu {step} y luego una confirmación biométrica. Se exigen ambos: un solo factor nunca puede abrir la billetera.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'Opcional: exige un segundo factor además del bloqueo. Entonces harán falta los dos para desbloquear.',
  'UPGRADE YOUR PIN': 'MEJORA TU PIN',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'Tu PIN tiene 4 dígitos. Un PIN de seis dígitos es mucho más difícil de adivinar.',
  'Upgrade PIN': 'Mejorar PIN',
  Immediately: 'De inmediato',
  '1 min': '1 min',
  '5 min': '5 min',
  '15 min': '15 min',
  pattern: 'patrón',
  biometrics: 'biometría',
  'PIN, then your fingerprint': 'PIN y luego tu huella',
  'pattern, then your fingerprint': 'patrón y luego tu huella',
  'Too many attempts. Try again in {seconds}s.':
    'Demasiados intentos. Inténtalo de nuevo en {seconds} s.',
  'Wrong entry. Try again.': 'No es correcto. Inténtalo de nuevo.',
  'Biometric Lock Active': 'Bloqueo biométrico activo',
  'Confirm your {subject} to add the second factor':
    'Confirma tu {subject} para añadir el segundo factor',
  'Confirm your {subject} to remove the second factor':
    'Confirma tu {subject} para quitar el segundo factor',
  'Connect at least 4 dots.': 'Une al menos 4 puntos.',
  'Two-Step Lock Active': 'Bloqueo en dos pasos activo',
  'Confirm your {subject} to change the lock': 'Confirma tu {subject} para cambiar el bloqueo',
  'PINs did not match. Start again.': 'Los PIN no coinciden. Empieza de nuevo.',
  'Could not save the PIN. Try again.': 'No se pudo guardar el PIN. Inténtalo de nuevo.',
  'Could not add the biometric seal; the PIN is saved.':
    'No se pudo añadir el sello biométrico; el PIN está guardado.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Desbloqueo en dos pasos activado: primero tu PIN y luego una confirmación biométrica.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Tu billetera sigue sellada con biometría: para desbloquearla se pedirá este PIN y luego una confirmación biométrica.',
  'PIN Lock Active': 'Bloqueo con PIN activo',
  'Patterns did not match. Start again.': 'Los patrones no coinciden. Empieza de nuevo.',
  'Could not save the pattern. Try again.': 'No se pudo guardar el patrón. Inténtalo de nuevo.',
  'Could not add the biometric seal; the pattern is saved.':
    'No se pudo añadir el sello biométrico; el patrón está guardado.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Desbloqueo en dos pasos activado: primero tu patrón y luego una confirmación biométrica.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Tu billetera sigue sellada con biometría: para desbloquearla se pedirá este patrón y luego una confirmación biométrica.',
  'Pattern Lock Active': 'Bloqueo con patrón activo',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Tu billetera sigue sellada con biometría: para desbloquearla se pedirá este bloqueo y luego una confirmación biométrica.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'El desbloqueo biométrico no está disponible así en este dispositivo. Configura antes un PIN o un patrón e inténtalo de nuevo.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Este dispositivo no tiene biometría FUERTE, y el segundo factor la necesita. Regístrala abajo e inténtalo de nuevo.',
  'Could not switch; the biometric seal stays.':
    'No se pudo cambiar; el sello biométrico se mantiene.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Este dispositivo ya no puede leer la clave guardada de la billetera (ocurre tras una copia de seguridad o restauración del sistema). Recupera abajo la billetera con tu frase de 12 palabras para volver a sellarla, o conserva tu bloqueo actual. [{error}]',
  'RECOVERY PHRASE': 'FRASE DE RECUPERACIÓN',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Tus 12 palabras son la única forma de recuperar esta billetera (por ejemplo, si cambias la biometría registrada en este dispositivo).',
  'Reveal recovery phrase': 'Mostrar frase de recuperación',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Nunca compartas estas palabras. Quien las tenga controla tus fondos. Anótalas en papel.',
  Copy: 'Copiar',
  Copied: 'Copiado',
  Hide: 'Ocultar',
  'MONERO RECOVERY PHRASE': 'FRASE DE RECUPERACIÓN DE MONERO',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Tu billetera incluye una cuenta de Monero con su propia frase de 25 palabras. Muéstrala para llevar tus XMR a la app complementaria de código abierto Dadu App XMR (allí se ven los saldos y se hacen los envíos).',
  'Reveal Monero phrase (25 words)': 'Mostrar frase de Monero (25 palabras)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Esta NO es tu frase de 12 palabras de arriba. Estas 25 palabras controlan SOLO tu Monero (XMR). Quien las tenga controla los XMR. Escanea el QR en la app complementaria Dadu App XMR{address} o anótalas en papel.',
  'Go back': 'Volver',
  Search: 'Buscar',
  Notifications: 'Notificaciones',
  Apps: 'Apps',
  '{count} unread': '{count} sin leer',
  'Queued sends': 'Envíos en cola',
  'Queued sends waiting here.': 'Hay envíos en cola esperando aquí.',
  'You are offline.': 'Estás sin conexión.',
  'You can still queue sends.': 'Aún puedes poner envíos en cola.',
  'View queued sends': 'Ver envíos en cola',
  'You are offline. You can still queue sends.':
    'Estás sin conexión. Aún puedes poner envíos en cola.',
  'Lock under Profile and unlock again to retry.':
    'Bloquea en Perfil y desbloquea para reintentar.',
  'Login to your Dadr Ovadodi': 'Inicia sesión en tu Dadr Ovadodi',
  EMAIL: 'CORREO',
  'Dadr Ovadodi email': 'Correo de Dadr Ovadodi',
  PASSWORD: 'CONTRASEÑA',
  Password: 'Contraseña',
  'Dadr Ovadodi password': 'Contraseña de Dadr Ovadodi',
  Show: 'Mostrar',
  'Hide password': 'Ocultar contraseña',
  'Show password': 'Mostrar contraseña',
  'Enter your email and password.': 'Escribe tu correo y tu contraseña.',
  'Logging in...': 'Iniciando sesión…',
  Login: 'Iniciar sesión',
  'Use passkey or web login': 'Usar clave de acceso o la web',
  'Use passkey or web login instead': 'Iniciar sesión con clave de acceso o en la web',
  "Couldn't reach {host}": 'No se pudo conectar con {host}',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'Iniciar sesión es opcional. Puedes usar la billetera ahora e iniciar sesión después desde el menú de la cuenta.',
  'Continue without login': 'Continuar sin iniciar sesión',
  'Cancel web login': 'Cancelar el inicio de sesión en la web',
  Skip: 'Omitir',
  'Skip login': 'Omitir el inicio de sesión',
  'Logging out of Dadr Ovadodi...': 'Cerrando sesión en Dadr Ovadodi…',
  'One App. Infinite Possibilities': 'Una app. Posibilidades infinitas',
  'Get started': 'Empezar',
  'Unlock with biometrics': 'Desbloquear con biometría',
  'Or use PIN': 'O usar el PIN',
  'Erase the wallet on this device?': '¿Borrar la billetera de este dispositivo?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Este dispositivo borra la bóveda de la billetera y el bloqueo. Tus fondos no se pierden: se pueden recuperar con tu frase de recuperación de 12 palabras. Hazlo solo si tienes la frase anotada.',
  'Erase wallet': 'Borrar billetera',
  'Use fingerprint': 'Usar huella',
  'Use fingerprint instead': 'Usar la huella en su lugar',
  'Cancelled. Tap the fingerprint to try again.':
    'Cancelado. Toca la huella para intentarlo de nuevo.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Mejorando la seguridad de la billetera (una sola vez). Aparecerán dos solicitudes.',
  'No app lock is set. Add one in Profile > Security.':
    'No hay bloqueo de la app. Añade uno en Perfil > Seguridad.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'La biometría cambió: restablecer la bóveda y recuperar con tu frase',
  'Draw your pattern to unlock': 'Dibuja tu patrón para desbloquear',
  'Unlocking…': 'Desbloqueando…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Desbloqueo en dos pasos: primero tu código o patrón y luego una confirmación biométrica.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Tu billetera está sellada con biometría: el desbloqueo termina con una confirmación biométrica.',
  'Unlock your wallet': 'Desbloquea tu billetera',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'La confirmación biométrica no respondió. Toca Desbloquear para reintentar, o recupera la billetera con tu frase de 12 palabras.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    'Sin respuesta: {step} (la llamada nativa no terminó). Inténtalo de nuevo; si se repite, recupera la billetera con tu frase de 12 palabras.',
  'PIN check': 'comprobación del PIN',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Se restableció la bóveda. Reinicia la app y recupera la billetera con tu frase de 12 palabras.',
  'Unlock blocked. Verify your lock again.': 'Desbloqueo impedido. Verifica otra vez tu bloqueo.',
  'Unlock failed': 'No se pudo desbloquear',
  'to {address}': 'a {address}',
  'Contract of the token': 'Contrato del token',
  'Network fee: {fee}': 'Comisión de red: {fee}',
  'Solana System Program transfer · native SOL':
    'Transferencia del System Program de Solana · SOL nativo',
  'network transfer': 'transferencia en la red',
  'fee {fee}': 'comisión {fee}',
  '{symbol} transfer': 'transferencia de {symbol}',
  Details: 'Detalles',
  'Selector {selector}': 'Selector {selector}',
  UNLIMITED: 'ILIMITADO',
  '(raw)': '(sin convertir)',
  'Hide raw transaction details': 'Ocultar datos brutos de la transacción',
  'Show raw transaction details': 'Mostrar datos brutos de la transacción',
  'Hide raw calldata': 'Ocultar calldata',
  'Show raw calldata': 'Mostrar calldata',
  'Queue send': 'Poner en cola',
  Approve: 'Aprobar',
  Reject: 'Rechazar',
  'Decoding…': 'Decodificando…',
  'Sign and hand off': 'Firmar y traspasar',
  'Requested by {origin}': 'Solicitado por {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Se enviará cuando vuelvas a tener conexión. La comisión de red se fija al enviar.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'Este envío no se puede traspasar: hacen falta datos de comisiones de una conexión reciente. Espera sin firmar hasta que vuelvas a tener conexión.',
  'Est. network fee: {fee} (max)': 'Comisión de red est.: {fee} (máx.)',
  'Network: {chain}': 'Red: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '«Firmar y traspasar» firma ahora con la comisión fijada en {fee}.',
  'It does not expire.': 'No caduca.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Quien lo reciba puede leer el pago, pero solo puede entregarlo.',
  'Typed data': 'Datos tipados',
  'unknown domain': 'dominio desconocido',
  '(chain {id})': '(red {id})',
  'This signature counts on another network: {chain}.': 'Esta firma vale en otra red: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'La dirección autorizada puede llevarse todo este token de tu billetera, ahora y más adelante.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Al firmar autorizas un solo gasto de la cantidad de arriba (sin gas). Solo tiene efecto cuando se envía la transacción asociada.',
  tokens: 'tokens',
  'permits {address}': 'autoriza a {address}',
  'Approve signature': 'Aprobar firma',
  'Approve token permit': 'Aprobar permiso del token',
  'Send SOL': 'Enviar SOL',
  'Send {symbol}': 'Enviar {symbol}',
  'Approve {symbol}': 'Aprobar {symbol}',
  token: 'token',
  Withdraw: 'Retiro',
  Deposit: 'Depósito',
  Permit: 'Permiso',
  'Swap tokens': 'Canjear tokens',
  'Contract call': 'Llamada a contrato',
  'Unknown transaction': 'Transacción desconocida',
  'Unrecognized transaction': 'Transacción no reconocida',
  'Approve transaction': 'Aprobar transacción',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Esta función se identificó con el directorio público de firmas de funciones, que nadie revisa. Verifica igualmente el destino de abajo.',
  "Couldn't load this page": 'No se pudo cargar esta página',
  'Check your connection and try again.': 'Revisa tu conexión e inténtalo de nuevo.',
  Retry: 'Reintentar',
  'Switch network': 'Cambiar de red',
  'Approve message': 'Aprobar mensaje',
  'From: {chain}': 'De: {chain}',
  'To: {chain}': 'A: {chain}',
  'The site asks the wallet to change its active network.':
    'El sitio pide que la billetera cambie su red activa.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'La página que lo solicita fijó las comisiones (no son una estimación): {fee}',
  'Transaction of {host}': 'Transacción de {host}',
  'Login to use': 'Inicia sesión',
  'Open {name}: {blurb}': 'Abrir {name}: {blurb}',
  'Queued sends and relays': 'Envíos en cola y entregas',
  'Offline queue, mesh relay and nearby handoffs.':
    'Cola sin conexión, entrega por malla y traspasos cercanos.',
  'Add or manage features': 'Añadir o gestionar funciones',
  'Turn features on or off in Profile > Advanced.':
    'Activa o desactiva funciones en Perfil > Avanzado.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Todas las apps de Reviv. Las dapps de billetera se conectan solas; las apps con SSO mantienen la sesión iniciada.',
  'Pay anything.': 'Paga lo que sea.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Pega o escanea enlaces de {host}, o explora los anuncios de los comercios.',
  Money: 'Dinero',
  eSends: 'E-transferencias',
  'Send funds by email': 'Envía fondos por correo',
  'Gold packets': 'Sobres regalo',
  'Gift links anyone can claim': 'Enlaces de regalo que cualquiera puede cobrar',
  'Public notes': 'Notas públicas',
  'Open the Square': 'Abrir la plaza',
  'To: {address}': 'Para: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Envía exactamente esta cantidad; la plataforma detecta el pago en la blockchain.',
  'You have already made a payment to this address.': 'Ya has hecho un pago a esta dirección.',
  'Pay with your wallet': 'Pagar con tu billetera',
  'This app cannot send {asset} yet.': 'Esta app aún no puede enviar {asset}.',
  Browse: 'Explorar',
  'No listings yet': 'Aún no hay anuncios',
  'Search listings': 'Buscar anuncios',
  Services: 'Servicios',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Los servicios se pagan con vIrer. Tú liberas el pago después de que el proveedor cumpla.',
  Merchants: 'Comercios',
  'No merchants found': 'No se encontraron comercios',
  'The directory could not load. Check your connection.':
    'No se pudo cargar el directorio. Revisa tu conexión.',
  online: 'en línea',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Pega o escanea cualquier página de pago, factura o enlace de pago de {host}, o explora abajo los anuncios de los comercios.',
  'Scan a payment QR': 'Escanear un QR de pago',
  'Reading…': 'Leyendo…',
  'Read the link': 'Leer el enlace',
  'Point at a payment QR code': 'Apunta a un código QR de pago',
  'That is no payment link of {host}.': 'Ese no es un enlace de pago de {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'No se pudo leer ese enlace. Puede estar pagado, caducado o inaccesible.',
  '{count} more': '{count} más',
  'If this is a collection, the number stands for one of its pieces.':
    'Si es una colección, el número indica una de sus piezas.',
  'The operator can take everything that you own of this collection.':
    'El operador puede llevarse todo lo que tienes de esta colección.',
  'The app does not know this spender. Continue only if you trust it.':
    'La app no conoce esta dirección autorizada. Continúa solo si confías en ella.',
  'The app does not know this function. It can do whatever the contract allows.':
    'La app no conoce esta función. Puede hacer todo lo que el contrato permita.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Lo que se envía a esta dirección se pierde: nadie puede gastarlo desde allí.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'Los detalles muestran solo una parte de lo que hace esta transacción. Continúa solo si confías en quien la pide.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'La app no puede leer esta transacción. Continúa solo si sabes lo que hace.',
  'less than a minute ago': 'hace menos de un minuto',
  'a minute ago': 'hace un minuto',
  '{n} minutes ago': 'hace {n} minutos',
  'an hour ago': 'hace una hora',
  '{n} hours ago': 'hace {n} horas',
  'a day ago': 'hace un día',
  '{n} days ago': 'hace {n} días',
  'Bitcoin address (bc1q, 1..., 3...)': 'Dirección de Bitcoin (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Escribe una dirección de Bitcoin válida (bc1q, 1... o 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'No hay suficientes BTC confirmados para cubrir la cantidad y la comisión.',
  'Litecoin address (ltc1q...)': 'Dirección de Litecoin (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Escribe una dirección SegWit nativa de Litecoin válida (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'No hay suficientes LTC confirmados para cubrir la cantidad y la comisión.',
  'Dogecoin address (D...)': 'Dirección de Dogecoin (D...)',
  'Enter a valid Dogecoin address (D...).': 'Escribe una dirección de Dogecoin válida (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'No hay suficientes DOGE confirmados para cubrir la cantidad y la comisión.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Dirección de Bitcoin Cash (bitcoincash:q... o q...)',
  'Enter a valid Bitcoin Cash address.': 'Escribe una dirección de Bitcoin Cash válida.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'No hay suficientes BCH confirmados para cubrir la cantidad y la comisión.',
  'Voice messages need the latest build.':
    'Los mensajes de voz necesitan la última versión de la app.',
  'Could not load that voice message.': 'No se pudo cargar ese mensaje de voz.',
  Transfer: 'Transferencia',
  'Gold packet': 'Sobre regalo',
  'Opened {k} of {n}': '{k} de {n} partes abiertas',
  Claimed: 'Cobrado',
  'Tap to accept': 'Toca para aceptar',
  'Tap to open': 'Toca para abrir',
  'Handles can’t be looked up right now. Try again later.':
    'Ahora no se pueden buscar nombres de usuario. Inténtalo más tarde.',
  'That does not look like a npub or a public key.': 'Eso no parece una npub ni una clave pública.',
  Open: 'Abrir',
  'handle@{domain} or npub': 'usuario@{domain} o npub',
  'npub or public key': 'npub o clave pública',
  'Voice message': 'Mensaje de voz',
  Photo: 'Foto',
  'Joined the group': 'Ya en el grupo',
  'Public key copied': 'Clave pública copiada',
  Members: 'Miembros',
  You: 'Tú',
  creator: 'creador',
  'Group name': 'Nombre del grupo',
  'Renames reach everyone with your next message.':
    'El nuevo nombre llega a todos con tu próximo mensaje.',
  'Add member': 'Añadir miembro',
  'Members reach everyone with your next message.':
    'Todos verán a los nuevos miembros con tu próximo mensaje.',
  'Invite code': 'Código de invitación',
  'Could not create the group.': 'No se pudo crear el grupo.',
  contact: 'contacto',
  'Create group': 'Crear grupo',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Hasta {count} personas. El grupo llega a todos con tu primer mensaje.',
  'Already a member.': 'Ya es miembro.',
  'Member added.': 'Miembro añadido.',
  'This group is full.': 'Este grupo está lleno.',
  'Open conversation': 'Abrir conversación',
  'Invalid invite code.': 'Código de invitación no válido.',
  'Search chats': 'Buscar chats',
  Conversations: 'Conversaciones',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Cifrado de extremo a extremo con claves que nunca salen de este dispositivo. Los relés solo ven sobres sellados.',
  Scan: 'Escanear',
  'New group': 'Nuevo grupo',
  'Start a conversation': 'Iniciar una conversación',
  'Join a group': 'Unirse a un grupo',
  'Paste an invite code': 'Pega un código de invitación',
  'Anyone with the code can join. Members see you with your next message.':
    'Cualquiera que tenga el código puede unirse. Los miembros te verán con tu próximo mensaje.',
  Messages: 'Mensajes',
  'No conversations yet': 'Aún no hay conversaciones',
  'Paste a npub above to start a private chat.':
    'Pega arriba una npub para empezar un chat privado.',
  "Point at a contact's or a group's QR code": 'Apunta al código QR de un contacto o de un grupo',
  'Pinned to top': 'Fijada arriba',
  Unpinned: 'Ya no está fijada',
  'Chat is off - enable it in Advanced Mode.':
    'El chat está desactivado: actívalo en el modo avanzado.',
  'Unlock your wallet to chat.': 'Desbloquea tu billetera para chatear.',
  'Copy your chat key': 'Copiar tu clave de chat',
  'Your chat key': 'Tu clave de chat',
  '{count} members': 'Miembros: {count}',
  'Contact saved': 'Contacto guardado',
  'npub, handle@{domain} or public key': 'npub, usuario@{domain} o clave pública',
  'Contact name (optional)': 'Nombre del contacto (opcional)',
  'Save contact': 'Guardar contacto',
  'Contact removed': 'Contacto eliminado',
  Rename: 'Cambiar nombre',
  'Copy the npub': 'Copiar la npub',
  'Remove contact': 'Eliminar contacto',
  Requests: 'Solicitudes',
  'Contact requests are coming soon.': 'Las solicitudes de contacto llegarán pronto.',
  Contacts: 'Contactos',
  'No contacts yet': 'Aún no hay contactos',
  'Add someone by their npub or chat handle.':
    'Añade a alguien con su npub o su nombre de usuario del chat.',
  'Add someone by their npub.': 'Añade a alguien con su npub.',
  Groups: 'Grupos',
  'From your chats': 'De tus chats',
  'Long-press to save someone to your contacts.':
    'Mantén pulsado un nombre para guardarlo en tus contactos.',
  'Clip too long - keep it under {seconds} seconds.':
    'Grabación demasiado larga: no debe pasar de {seconds} segundos.',
  'Photos need the latest build.': 'Las fotos necesitan la última versión de la app.',
  'That photo is too large to send.': 'Esa foto es demasiado grande para enviarla.',
  'A photo pick is already open - close it and try again.':
    'Ya hay una selección de fotos abierta: ciérrala e inténtalo de nuevo.',
  'Could not send that photo.': 'No se pudo enviar esa foto.',
  'No one else is in this group yet.': 'Aún no hay nadie más en este grupo.',
  'Could not send: {error}': 'No se pudo enviar: {error}',
  'That message is too long to send.': 'Ese mensaje es demasiado largo para enviarlo.',
  'Could not sign the message. Unlock your wallet and try again.':
    'No se pudo firmar el mensaje. Desbloquea tu billetera e inténtalo de nuevo.',
  'Queued - it sends when a relay connects.': 'En cola: se enviará cuando se conecte un relé.',
  'Send a photo': 'Enviar una foto',
  'Record a voice message': 'Grabar un mensaje de voz',
  Message: 'Mensaje',
  'Queued - delivers when they are online': 'En cola: llegará cuando tu contacto se conecte',
  'Sending…': 'Enviando…',
  'Sent peer-to-peer': 'Enviado de forma directa',
  'Not on this device': 'No está en este dispositivo',
  React: 'Reaccionar',
  Reply: 'Responder',
  'Copy text': 'Copiar texto',
  'Not sent yet': 'Aún no enviado',
  'No messages yet': 'Aún no hay mensajes',
  'Say hello - only this group can read this thread.':
    'Saluda: solo este grupo puede leer la conversación.',
  'Say hello - only the two of you can read this thread.':
    'Saluda: solo tú y esa persona pueden leer la conversación.',
  'Photo unavailable': 'Foto no disponible',
  'Stop and send': 'Parar y enviar',
  'tap to copy the npub': 'toca para copiar la npub',
  'Group info': 'Información del grupo',
  'Copy the peer public key': 'Copiar la clave pública del contacto',
  'Back to conversations': 'Volver a las conversaciones',
  'Voice messages need the microphone permission.':
    'Los mensajes de voz necesitan permiso para usar el micrófono.',
  'The microphone is gone. What was said until now can be sent.':
    'El micrófono ya no está disponible. Lo dicho hasta ahora se puede enviar.',
  'Could not record.': 'No se pudo grabar.',
  'decimals must be a non-negative integer': 'los decimales deben ser un entero no negativo',
  'empty amount': 'cantidad vacía',
  'negative amount': 'cantidad negativa',
  'non-numeric amount': 'la cantidad no es un número',
  'too many decimal places for this token': 'demasiados decimales para este token',
  'Buy crypto with your card or bank': 'Compra cripto con tarjeta o banco',
  'Turn crypto into money': 'Convierte cripto en dinero',
  'Trade one token for another': 'Cambia un token por otro',
  'Pay with coins and tokens': 'Paga con monedas y tokens',
  'Move tokens between chains': 'Mueve tokens entre redes',
  Account: 'Cuenta',
  'Your account and its security': 'Tu cuenta y su seguridad',
  'Invoices, checkouts and payouts': 'Facturas, cobros y pagos',
  Assistants: 'Asistentes',
  'Ask anything, in your language': 'Pregunta lo que sea, en tu idioma',
  'Drafts, letters and translations': 'Borradores, cartas y traducciones',
  'Pictures from a few words': 'Imágenes a partir de unas palabras',
  More: 'Más',
  'Your mailbox': 'Tu buzón de correo',
  'Your files, everywhere': 'Tus archivos, en todas partes',
  'Answers and support': 'Respuestas y ayuda',
  'Your name and picture': 'Tu nombre y tu foto',
  'Your pay account': 'Tu cuenta de Pay',
  'All your payments': 'Todos tus pagos',
  'Send money to an e-mail address': 'Envía dinero a un correo',
  'Cash near you, on a map': 'Efectivo cerca de ti, en un mapa',
  'Private messages': 'Mensajes privados',
  'Shops and paid services': 'Tiendas y servicios de pago',
  'What people are posting': 'Lo que publica la gente',
  'Share money as a gift in a chat': 'Regala dinero en un chat',
  Features: 'Funciones',
  Offline: 'Sin conexión',
  'More Reviv': 'Más de Reviv',
  'Timed out reaching Pay.': 'Pay tardó demasiado en responder.',
  'Pay failed to load.': 'No se pudo cargar Pay.',
  'The request was ended.': 'La solicitud se interrumpió.',
  '{title} failed': '{title} fallido',
  '{title} submitted': '{title} enviado',
  'Exchange mode': 'Modo de intercambio',
  'Omnichain (LayerZero)': 'Omnicadena (LayerZero)',
  'You receive': 'Recibes',
  '1:1 on {chain}': '1:1 en {chain}',
  Recipient: 'Destinatario',
  'Recipient on {chain}': 'Destinatario en {chain}',
  'Destination token': 'Token de destino',
  'Choose destination token': 'Elegir token de destino',
  'No bridge route between these networks right now.':
    'Ahora mismo no hay ruta de puente entre estas redes.',
  'Checking route…': 'Comprobando la ruta…',
  'Loading tokens…': 'Cargando tokens…',
  'Could not load tokens.': 'No se pudieron cargar los tokens.',
  'Retry loading tokens': 'Reintentar la carga de tokens',
  'This needs an internet connection.': 'Esto necesita conexión a internet.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'Los REVIV llegan a Base en ~2-5 min. Sin comisión de puente: 1:1, solo pagaste el gas.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'Los REVIV llegan a Polygon en ~7-8 min por sincronización de estado. Sin comisión de puente: 1:1, solo pagaste el gas.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Retiro iniciado. Cobra tus REVIV en Ethereum cuando pase el plazo de 7 días de Optimism.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Quemados en Polygon. Cobra tus REVIV en Ethereum cuando llegue el punto de control (~30-90 min).',
  'Claim on Ethereum': 'Cobrar en Ethereum',
  'Track on LayerZero': 'Seguir en LayerZero',
  'Finish on {label}': 'Terminar en {label}',
  'Open {label}': 'Abrir {label}',
  'REVIV arrives on {chain} in about 1-2 min.': 'Los REVIV llegan a {chain} en 1-2 min aprox.',
  'Destination transaction': 'Transacción de destino',
  'View destination transaction': 'Ver la transacción de destino',
  'Track on LI.FI': 'Seguir en LI.FI',
  'Bridge failed.': 'El puente falló.',
  'Delivered to {chain}.': 'Entregado en {chain}.',
  '(partial fill)': '(entrega parcial)',
  'Still settling — the destination leg can take longer.':
    'Aún en proceso: la parte de destino puede tardar más.',
  'Source confirmed — delivering to {chain}…': 'Origen confirmado, entregando en {chain}…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'El abono puede tardar unos minutos en llegar a {chain}.',
  'Canonical REVIV': 'REVIV canónico',
  'Omnichain REVIV': 'REVIV omnicadena',
  'Any token (cross-chain)': 'Cualquier token (entre redes)',
  'You send': 'Envías',
  'Recipient gets': 'El destinatario recibe',
  'Claim REVIV on Ethereum': 'Cobrar REVIV en Ethereum',
  'Source asset': 'Activo de origen',
  'Choose source asset, currently {symbol}': 'Elegir activo de origen, ahora {symbol}',
  'Amount side': 'Qué cantidad escribes',
  'Destination chain': 'Red de destino',
  'Destination chain {chain}': 'Red de destino: {chain}',
  'Bridge engine': 'Motor del puente',
  'Working…': 'En curso…',
  'Review bridge': 'Revisar puente',
  'Balance: {balance} {symbol}': 'Saldo: {balance} {symbol}',
  'Loading balance…': 'Cargando saldo…',
  'Balance: unavailable': 'Saldo: no disponible',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Puente canónico de REVIV: bloqueo y emisión / quema sin intermediarios por los puentes oficiales de Base y Polygon. 1:1, sin comisión de puente.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'Los REVIV omnicadena se mueven 1:1 entre redes mediante LayerZero. Pagas la comisión de entrega más el gas.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Los envíos omnicadena necesitan conexión para consultar la comisión de entrega actual.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Ruta por {host}. Completar el paso entre redes tarda unos minutos.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'El puente se completa en la red de destino después de confirmarse la transacción de origen. La cantidad recibida ya descuenta comisiones y deslizamiento.',
  'You pay': 'Pagas',
  From: 'Origen',
  'You receive (est.)': 'Recibes (est.)',
  'Min received': 'Mínimo recibido',
  'Delivers at least': 'Entrega al menos',
  Slippage: 'Deslizamiento',
  'Slippage tolerance': 'Tolerancia de deslizamiento',
  To: 'Destino',
  'Destination gas': 'Gas en destino',
  Route: 'Ruta',
  'Est. time': 'Tiempo est.',
  '~{minutes} min': '~{minutes} min',
  Quote: 'Cotización',
  'Confirm and sign': 'Confirmar y firmar',
  'Base canonical bridge (depositERC20To)': 'Puente canónico de Base (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Puente PoS de Polygon (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Puente canónico de Base (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Puente PoS de Polygon (quema + salida)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Bloqueo y emisión sin intermediarios por el puente canónico oficial. La cantidad es fija, 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Retiro de Optimism sin intermediarios: tus REVIV se desbloquean en Ethereum tras el plazo de impugnación de 7 días.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Salida de Polygon sin intermediarios: quema ahora y cobra en Ethereum cuando llegue el punto de control (~30-90 min).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Los depósitos ERC-20 piden antes una única aprobación para el contrato del puente.',
  Fee: 'Comisión',
  '1:1, no bridge fee (you pay gas)': '1:1, sin comisión de puente (pagas el gas)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Los envíos desde Ethereum piden antes una única aprobación para el contrato omnicadena.',
  '1-2 min': '1-2 min',
  'Quoting fee…': 'Consultando comisión…',
  '~2-5 min': '~2-5 min',
  '~7-8 min': '~7-8 min',
  '~7 days': '~7 días',
  '~30-90 min + claim': '~30-90 min + cobro',
  'Ready to claim': 'Listo para cobrar',
  'Checking status…': 'Comprobando el estado…',
  'Waiting for the checkpoint': 'Esperando el punto de control',
  'Status unavailable, retrying': 'Estado no disponible, reintentando',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Esta página sigue comprobando mientras está abierta. También puedes terminar en el Polygon Portal cuando quieras; cobrar no requiere permiso de nadie.',
  'This page keeps checking while it is open.':
    'Esta página sigue comprobando mientras está abierta.',
  'Claim failed': 'No se pudo cobrar',
  Claim: 'Cobro',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Quema {hash} registrada. La salida se desbloquea cuando Polygon publica en Ethereum el punto de control de la quema (ya publicado).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Quema {hash} registrada. La salida se desbloquea cuando Polygon publica en Ethereum el punto de control de la quema, normalmente en 10-90 minutos.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'La prueba está lista. Revisa y firma la transacción de salida en Ethereum para liberar tus REVIV (solo pagas el gas).',
  'Review claim': 'Revisar cobro',
  'Finish on the Polygon Portal instead': 'Terminar en el Polygon Portal',
  'Open the Polygon Portal': 'Abrir el Polygon Portal',
  Back: 'Volver',
  'This was claimed before: the tokens are on Ethereum.':
    'Esto ya se cobró: los tokens están en Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Esta billetera no conoce el token en Ethereum.',
  'Claim {symbol}': 'Cobrar {symbol}',
  'No bridge route': 'No hay ruta de puente',
  'Approve broadcast, refreshing quote': 'Aprobación transmitida, actualizando la cotización',
  'quoteSend returned a short payload': 'quoteSend devolvió datos incompletos',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Esta ruta omnicadena pidió la comisión en tokens ZRO; Dadu App solo paga la entrega en gas nativo.',
  'Could not get the delivery fee. Check your connection.':
    'No se pudo obtener la comisión de entrega. Revisa tu conexión.',
  'Bridge {symbol}': 'Puente de {symbol}',
  'Enter an amount.': 'Escribe una cantidad.',
  'Pick a destination token.': 'Elige un token de destino.',
  'Source and destination are the same.': 'El origen y el destino son iguales.',
  'Enter a valid recipient address.': 'Escribe una dirección de destinatario válida.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Aprobación transmitida, pero no se pudo actualizar la cotización. Revisa de nuevo.',
  'Could not check allowance. Check your connection.':
    'No se pudo comprobar el permiso de gasto. Revisa tu conexión.',
  'Approve broadcast': 'Aprobación transmitida',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'La red aún no ha confirmado la aprobación. Inténtalo de nuevo en un minuto.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Esperando a que la red confirme la aprobación de {symbol}…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'El servicio de intercambio respondió con una operación distinta de la que pediste. Inténtalo de nuevo.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'La billetera no puede comprobar qué toma esta ruta, así que no se ofrece. Prueba con otro token u otra red.',
  'The exchange service did not answer. Check your connection and try again.':
    'El servicio de intercambio no respondió. Revisa tu conexión e inténtalo de nuevo.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'La red rechazaría esta operación: el precio puede haber cambiado. Revísala de nuevo.',
  'Preparing your REVIV deposit address…': 'Preparando tu dirección de depósito de REVIV…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'Las compras con tarjeta entregan ETH en Base a tu depósito {address}; se convierten en REVIV automáticamente.',
  'Creating order…': 'Creando la orden…',
  Region: 'Región',
  'Country, currently {country}': 'País, ahora {country}',
  Country: 'País',
  'US state, currently {state}': 'Estado de EE. UU., ahora {state}',
  'US state': 'Estado de EE. UU.',
  'Your {crypto} address': 'Tu dirección de {crypto}',
  'Checking the address…': 'Comprobando la dirección…',
  'Use my wallet': 'Usar mi billetera',
  "Use this wallet's own address": 'Usar la dirección de esta billetera',
  'Could not reach the quote service.': 'No se pudo conectar con el servicio de cotizaciones.',
  optimal: 'óptimo',
  'fee {amount}': 'comisión {amount}',
  Done: 'Listo',
  'Sell order created': 'Orden de venta creada',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Completa los datos de cobro en el navegador. Tú envías {amount} {coin} a la dirección que se muestra allí, desde cualquier billetera; si la venta no puede completarse, las criptomonedas vuelven a tu dirección de reembolso.',
  'Open payout page': 'Abrir página de cobro',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Si la venta no puede completarse, las criptomonedas vuelven a esta dirección. Tus datos de cobro los recoge el proveedor.',
  'Payment in progress': 'Pago en curso',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Completa el pago en el navegador. El proveedor envía tus {crypto} directamente a la dirección de tu billetera; aparecerán en los saldos y en Actividad cuando se confirmen.',
  'Open payment page': 'Abrir página de pago',
  'REVIV delivered': 'REVIV entregados',
  'Watching your purchase': 'Siguiendo tu compra',
  'ETH in deposit': 'ETH en el depósito',
  'REVIV at your wallet': 'REVIV en tu billetera',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'Tus REVIV han llegado a tu billetera. Los saldos se actualizarán en toda la app en breve.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'Tus ETH llegaron al depósito. La conversión a REVIV es automática; esta página lo mostrará en cuanto lleguen.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Completa el pago en el navegador. Cuando el proveedor entregue los ETH en tu depósito, se convertirán en REVIV automáticamente; aquí no tienes que hacer nada más.',
  'No provider serves that US state. Try another.':
    'Ningún proveedor atiende ese estado de EE. UU. Prueba con otro.',
  'No provider serves that country yet.': 'Ningún proveedor atiende ese país todavía.',
  'That coin/fiat pair is unavailable in your region.':
    'Ese par de moneda y divisa no está disponible en tu región.',
  'Select a valid US state.': 'Elige un estado de EE. UU. válido.',
  'That address looks wrong for the selected coin.':
    'Esa dirección no parece correcta para la moneda elegida.',
  'Too many requests. Wait a moment and retry.':
    'Demasiadas solicitudes. Espera un momento y reinténtalo.',
  'No quote for that coin/amount/region. Try another.':
    'No hay cotización para esa moneda, cantidad o región. Prueba con otra.',
  'Check the amount, region, and wallet.': 'Revisa la cantidad, la región y la billetera.',
  'Minimum amount is {value}.': 'La cantidad mínima es {value}.',
  'Maximum amount is {value}.': 'La cantidad máxima es {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Cotización no disponible. Prueba con otra cantidad u otro método.',
  'That does not look like a valid {ticker} address.':
    'Eso no parece una dirección de {ticker} válida.',
  'Rejected by the provider as a {ticker} address.':
    'El proveedor no la acepta como dirección de {ticker}.',
  'You buy': 'Compras',
  'Fiat amount': 'Cantidad en divisa',
  'Fiat currency, currently {currency}': 'Divisa, ahora {currency}',
  'Crypto to buy, currently {crypto}': 'Criptomoneda que compras, ahora {crypto}',
  'Fiat currency': 'Divisa',
  'Destination {crypto} address': 'Dirección de destino de {crypto}',
  'Address verified.': 'Dirección verificada.',
  'Finding best rates…': 'Buscando los mejores precios…',
  'Payment method': 'Método de pago',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, recibes unos {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': 'Comprar {crypto} por {fiat}{amount}',
  'Buy failed. Please retry.': 'La compra falló. Reinténtalo.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Los pagos con tarjeta y banco se hacen en la página del proveedor (compra por {host}). La verificación KYC y los datos de pago quedan en manos del proveedor; las criptomonedas se envían a la dirección de arriba.',
  'You sell': 'Vendes',
  'Crypto amount to sell': 'Cantidad de criptomonedas que vendes',
  'Payout currency, currently {currency}': 'Divisa de cobro, ahora {currency}',
  'Coin to sell, currently {coin}': 'Moneda que vendes, ahora {coin}',
  'Payout currency': 'Divisa de cobro',
  Sell: 'Vender',
  'Refund {crypto} address': 'Dirección de reembolso de {crypto}',
  'Refund address verified.': 'Dirección de reembolso verificada.',
  'Finding best payouts…': 'Buscando las mejores ofertas…',
  'Payout method': 'Método de cobro',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, recibes unos {amount}',
  'Sell {amount} {coin}': 'Vender {amount} {coin}',
  'Sell failed. Please retry.': 'La venta falló. Reinténtalo.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Los cobros por banco y tarjeta se hacen en la página del proveedor (venta por {host}). La verificación KYC y los datos de cobro quedan en manos del proveedor; tú envías las criptomonedas directamente desde tu propia billetera.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'El canje haría más de lo que aceptaste, así que no se firmó nada.',
  'Insufficient funds for the network fee.': 'Fondos insuficientes para la comisión de red.',
  'Solana route query failed': 'No se pudo consultar la ruta en Solana',
  'Solana swap build failed': 'No se pudo preparar el canje en Solana',
  'The swap came in a form that this app does not sign.':
    'El canje llegó en un formato que esta app no firma.',
  'status unavailable': 'estado no disponible',
  'No bridge route found': 'No se encontró ruta de puente',
  'Vending quote unavailable': 'Cotización de compra no disponible',
  'No quote (no liquidity or unsupported pair)':
    'Sin cotización (no hay liquidez o el par no se admite)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Cambio máximo del precio que aceptas entre la cotización y la confirmación.',
  '{pct}% slippage': 'Deslizamiento del {pct} %',
  'Custom slippage percent': 'Otro porcentaje de deslizamiento',
  'Enter 0.01 to 10': 'Escribe de 0.01 a 10',
  Apply: 'Aplicar',
  'Balance unavailable. Check your connection and try again.':
    'Saldo no disponible. Revisa tu conexión e inténtalo de nuevo.',
  'Could not read the network fee. Try again.':
    'No se pudo leer la comisión de red. Inténtalo de nuevo.',
  'Insufficient {symbol} balance.': 'Saldo de {symbol} insuficiente.',
  'Amount to swap': 'Cantidad que canjeas',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'Lo que vendes y lo que compras deben estar en la misma red. Entre redes, usa Puente.',
  MAX: 'MÁX',
  'Use maximum balance': 'Usar el saldo máximo',
  'Flip swap direction': 'Invertir el sentido del canje',
  'Choose destination asset, currently {symbol}': 'Elegir activo de destino, ahora {symbol}',
  'Review swap': 'Revisar canje',
  'You receive - choose asset': 'Recibes: elige un activo',
  'You pay - choose asset': 'Pagas: elige un activo',
  'Loading…': 'Cargando…',
  'Quotes via {host}.': 'Cotizaciones de {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Cotizaciones de {host}. Al vender un token ERC-20 por primera vez, la app pide una aprobación que sigue vigente después. Incluye una comisión de {host} del {fee} %.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Cotizaciones de {host}. Al vender un token ERC-20 por primera vez, la app pide una aprobación que sigue vigente después.',
  'Est. network fee': 'Comisión de red (est.)',
  '{fee} (max)': '{fee} (máx.)',
  aggregator: 'agregador',
  Network: 'Red',
  Engine: 'Motor',
  'Includes a {fee}% {host} fee': 'Incluye una comisión de {host} del {fee} %',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'El mínimo recibido ya descuenta el deslizamiento. El precio puede variar antes de que la transacción se confirme.',
  'Price impact': 'Impacto en el precio',
  'Single-transaction approval': 'Aprobación en una sola transacción',
  'Backup route': 'Ruta de respaldo',
  'Solana route': 'Ruta de Solana',
  'Swap {symbol}': 'Canjear {symbol}',
  'Swap on Solana': 'Canje en Solana',
  'You pay: {amount} {symbol}': 'Pagas: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Recibes (est.): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Mínimo recibido: {amount} {symbol}',
  'Route: {route}': 'Ruta: {route}',
  'Network fee is paid in SOL.': 'La comisión de red se paga en SOL.',
  'Enter an amount to swap.': 'Escribe la cantidad que quieres canjear.',
  'Cross-chain swaps use Bridge, not Swap.': 'Los canjes entre redes usan Puente, no Canje.',
  'Solana account unavailable. Unlock and try again.':
    'Cuenta de Solana no disponible. Desbloquea e inténtalo de nuevo.',
  'Quote expired and could not refresh. Review again.':
    'La cotización caducó y no se pudo actualizar. Revísala de nuevo.',
  'Quote expired. Adjust and review again.': 'La cotización caducó. Ajusta y revisa de nuevo.',
  'Approve failed': 'La aprobación falló',
  'Approve failed: {error}': 'La aprobación falló: {error}',
  'Refreshes in {seconds}s': 'Se actualiza en {seconds} s',
  'Refreshing…': 'Actualizando…',
  idle: 'inactivo',
  connecting: 'conectando',
  open: 'conectado',
  closed: 'cerrado',
  dead: 'caído',
  'Lightning wallet': 'Billetera Lightning',
  Lightning: 'Lightning',
  'LND node': 'Nodo LND',
  'Connect your Lightning node or wallet': 'Conecta tu nodo o billetera Lightning',
  'Balance unknown': 'Saldo desconocido',
  'No way to the payee was found in time.':
    'No se encontró a tiempo una ruta hasta el destinatario.',
  'There is no way to the payee.': 'No hay ninguna ruta hasta el destinatario.',
  'The payee refused the payment.': 'El destinatario rechazó el pago.',
  'Your node does not have enough balance.': 'Tu nodo no tiene saldo suficiente.',
  'The payment failed.': 'El pago falló.',
  'Invalid Lightning invoice': 'Factura Lightning no válida',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Conecta primero tu nodo o billetera Lightning (sección Billeteras).',
  'My LND node': 'Mi nodo LND',
  'Nostr wallet': 'Billetera Nostr',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Tu propio nodo Lightning, sin programas intermedios: la URL de su API REST (https, certificado válido) y un macaroon de facturas. Para pagar hace falta un macaroon con permiso de pago.',
  'Node URL': 'URL del nodo',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon en hex (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'Certificado TLS (opcional, para nodos autofirmados)',
  'Connecting...': 'Conectando…',
  'Connect node': 'Conectar nodo',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Pega un código de conexión de tu billetera Lightning (Alby, Zeus, coinos.io...) para enviar zaps en la plaza.',
  'Wallet connection code': 'Código de conexión de la billetera',
  'Connect wallet': 'Conectar billetera',
  'Node disconnected.': 'Nodo desconectado.',
  'Wallet disconnected.': 'Billetera desconectada.',
  'Your LND node': 'Tu nodo LND',
  'Connected wallet': 'Billetera conectada',
  '{amount} sats · can receive {more}': '{amount} sats · puede recibir {more}',
  'Receive with Lightning': 'Recibir con Lightning',
  'Pay a Lightning invoice': 'Pagar una factura Lightning',
  Pay: 'Pagar',
  Refresh: 'Actualizar',
  Disconnect: 'Desconectar',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Pega o escanea una factura Lightning (lnbc... o lightning:...).',
  'Lightning invoice': 'Factura Lightning',
  'Scan a Lightning invoice': 'Escanear una factura Lightning',
  'Point at a Lightning invoice': 'Apunta a una factura Lightning',
  Paid: 'Pagado',
  'Paying...': 'Pagando…',
  'Pay invoice': 'Pagar factura',
  'Paid - invoice settled': 'Pagado: factura liquidada',
  'Waiting for payment...': 'Esperando el pago…',
  'Copy invoice': 'Copiar factura',
  'Invoice copied': 'Factura copiada',
  'New invoice': 'Nueva factura',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Crea una factura en tu nodo. El QR y el código funcionan en cualquier billetera Lightning.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Crea una factura en tu billetera. El QR y el código funcionan en cualquier billetera Lightning.',
  'Amount (sats)': 'Cantidad (sats)',
  'Note (optional)': 'Nota (opcional)',
  'Creating...': 'Creando…',
  'Create invoice': 'Crear factura',
  'Enter your node URL (https://...) and macaroon hex.':
    'Escribe la URL de tu nodo (https://...) y el macaroon en hex.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Eso no parece un certificado (pega el archivo tls.cert).',
  'That is not a wallet connection code.': 'Ese no es un código de conexión de billetera.',
  'Node connected': 'Nodo conectado',
  'Connected: {name}': 'Conectado: {name}',
  'Not a Lightning invoice (lnbc...).': 'No es una factura Lightning (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Esta factura no indica la cantidad. Pide una que la indique.',
  'No answer yet. The payment may still go through.':
    'Sin respuesta todavía. El pago aún puede completarse.',
  'Enter an amount in sats.': 'Escribe una cantidad en sats.',
  'Zap {name}': 'Enviar un zap a {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Conecta una billetera Lightning para enviar zaps (el dinero sigue siendo tuyo: la app solo paga las facturas que apruebas).',
  'Amount in sats': 'Cantidad en sats',
  sats: 'sats',
  'Say something (optional)': 'Di algo (opcional)',
  'Sending...': 'Enviando…',
  Zap: 'Zap',
  'Zap sent': 'Zap enviado',
  'That lightning address cannot receive zaps.': 'Esa dirección Lightning no puede recibir zaps.',
  'Amount outside what this address accepts.':
    'La cantidad está fuera de lo que acepta esta dirección.',
  'No invoice came back - try again in a bit.':
    'No llegó ninguna factura: inténtalo de nuevo en un rato.',
  'Could not sign - unlock your wallet.': 'No se pudo firmar: desbloquea tu billetera.',
  'Could not reach the lightning address.': 'No se pudo conectar con la dirección Lightning.',
  'No answer yet. The zap may still go through.':
    'Sin respuesta todavía. El zap aún puede completarse.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Este teléfono no pudo registrar el zap, así que no se envió nada. Inténtalo de nuevo.',
  'Your Lightning wallet does not have enough balance.':
    'Tu billetera Lightning no tiene saldo suficiente.',
  'The wallet refused: {reason}': 'La billetera lo rechazó: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'El modo malla lleva pagos firmados entre Dadu Apps cercanas hasta llegar a una con internet.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Los nodos pueden leer lo que llevan (datos de pago públicos) y saben que lo envió un teléfono cercano. Se usan tu batería y unos pocos datos. No se gasta nada tuyo, y los pagos no se pueden alterar.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Los mensajes de chat cifrados también pueden viajar por aquí. Quien esté cerca de un nodo que reenvía puede ver que pasó un mensaje cifrado, pero no qué dice ni quién lo escribió.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Modo malla cerrado. Los pagos que llevas se enviarán cuando este teléfono tenga conexión.',
  'Open mesh mode': 'Abrir modo malla',
  'Open for 10 minutes': 'Abrir 10 minutos',
  'Mesh mode open': 'Modo malla abierto',
  'Close mesh mode': 'Cerrar modo malla',
  'Payments you carry: {count}': 'Pagos que llevas: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Recomendado para nodos que ya tienen una malla: en la app de Meshtastic, añade un canal con este nombre y esta clave.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Si el nodo es nuevo, escanea este QR en la app de Meshtastic. Atención: la importación sustituye toda la lista de canales del nodo, incluido el principal.',
  'Reviv channel QR': 'QR del canal de Reviv',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Empareja este teléfono con un nodo LoRa de Meshtastic. Los pagos firmados recorren kilómetros por la malla hasta que los entrega un nodo cuyo teléfono tenga internet.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'La clave del canal viene dentro de esta app: cualquiera que instale Dadu App puede leer lo que lleva el canal (datos de pago públicos). LoRa es una radio lenta y de poco caudal. Se usan tu batería y unos pocos datos. No se gasta nada tuyo, y los pagos no se pueden alterar.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa cerrado. El nodo transmite los pagos ya traspasados; los recibidos se enviarán cuando este teléfono tenga conexión.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'No se encontró ningún nodo. Un nodo acepta un solo teléfono a la vez: desconecta antes la app de Meshtastic en este teléfono y comprueba que el nodo esté encendido.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Este nodo ya tiene un canal llamado {name} con otra clave: lo creó otra persona. Elimínalo o cámbiale el nombre en la app de Meshtastic y vuelve a emparejar.',
  'LoRa via a Meshtastic node': 'LoRa mediante un nodo Meshtastic',
  'Find a node': 'Buscar un nodo',
  'Scanning for Meshtastic nodes…': 'Buscando nodos Meshtastic…',
  'Scan again': 'Buscar de nuevo',
  'Add the {name} channel': 'Añadir el canal {name}',
  'I added it - check again': 'Ya lo añadí: comprobar de nuevo',
  'Foreign {name} channel': 'Canal {name} ajeno',
  'LoRa open': 'LoRa abierto',
  'Close LoRa': 'Cerrar LoRa',
  'Payments handed to the node: {count}': 'Pagos traspasados al nodo: {count}',
  'Payments received: {count}': 'Pagos recibidos: {count}',
  'Encrypted messages handed to the node: {count}':
    'Mensajes cifrados traspasados al nodo: {count}',
  'Encrypted messages received: {count}': 'Mensajes cifrados recibidos: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Un teléfono cercano guarda mensajes cifrados: abre el modo malla para intercambiarlos por la radio más rápida.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'La cola de radio del nodo está llena: envío en pausa. Los pagos ya traspasados se siguen transmitiendo.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Cerrar solo corta el enlace con el teléfono; los pagos ya traspasados al nodo siguen su camino.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Toca un nodo para emparejarlo. Los nombres vienen del nodo; nunca se envía nada que te identifique.',
  'Pair with {name}': 'Emparejar con {name}',
  'Pairing…': 'Emparejando…',
  'LoRa pairing needs the Nearby devices permission.':
    'Para emparejar por LoRa hace falta el permiso «Dispositivos cercanos».',
  'Waiting for nearby phones…': 'Esperando teléfonos cercanos…',
  'Exchanging with a nearby phone…': 'Intercambiando con un teléfono cercano…',
  'Cancel send': 'Cancelar envío',
  'Removed from the queue': 'Quitado de la cola',
  Discard: 'Descartar',
  'Stop trying to send': 'Dejar de intentar el envío',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Esta app dejó de intentarlo. Otro teléfono aún puede entregar el pago firmado.',
  Queued: 'En cola',
  Sending: 'Enviando',
  'Needs attention': 'Requiere atención',
  Waiting: 'En espera',
  'To {address}': 'Para {address}',
  'Fee frozen at {fee}.': 'Comisión fijada en {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Firmado: aún puede completarse, incluso después de que lo descartes aquí.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Sin firmar: solo este teléfono puede entregarlo cuando vuelva a tener conexión. Para traspasar un pago a otro teléfono, elige «Firmar y traspasar» al enviar.',
  'Removed from the queue. The signed payment may still go through.':
    'Quitado de la cola. El pago firmado aún puede completarse.',
  'View on block explorer': 'Ver en el explorador de bloques',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Los envíos que firmas o pones en cola sin conexión esperan aquí hasta llegar a internet: por este teléfono cuando se reconecte, o por cualquier teléfono al que se lo traspases.',
  'Signed and handed off': 'Firmados y traspasados',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Otro teléfono aún puede entregarlo; detenerlo aquí no puede impedirlo.',
  'Nothing queued': 'Nada en cola',
  'Sends you make while offline will wait here.':
    'Los envíos que hagas sin conexión esperarán aquí.',
  'Not read yet': 'Aún sin leer',
  'This phone is still reading the payments that it has stored.':
    'Este teléfono todavía está leyendo los pagos que tiene guardados.',
  "This coin can't be sent to the address that it comes from.":
    'Esta moneda no se puede enviar a la misma dirección de la que sale.',
  'Invalid address. Check it for mistakes.': 'Dirección no válida. Revisa si tiene errores.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Esta dirección necesita un memo, que aquí no se puede añadir: sin él, el dinero se perdería.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'Nadie ha pagado aún a esta dirección: el primer pago debe ser de al menos {least}.',
  "This wallet's key doesn't belong to its address.":
    'La clave de esta billetera no corresponde a su dirección.',
  'Network fee changed sharply. Review the send again.':
    'La comisión de red cambió mucho. Revisa el envío de nuevo.',
  'Amount exceeds the spendable balance for this account.':
    'La cantidad supera el saldo disponible de esta cuenta.',
  'Algorand address (58 chars)': 'Dirección de Algorand (58 caracteres)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'Polkadot se actualizó después de firmar este pago, así que ya no se puede entregar.',
  'Polkadot address (1...)': 'Dirección de Polkadot (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'El envío de Sui llegará en una próxima versión; recibir y ver el saldo ya funciona. Tus SUI están a salvo en esta dirección.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Los envíos y los saldos están en la app complementaria Dadu App XMR. Muestra tu frase de Monero en Perfil > Seguridad y escanéala allí.',
  'Sui address (0x...)': 'Dirección de Sui (0x...)',
  'Monero address (95 chars)': 'Dirección de Monero (95 caracteres)',
  'Download: {page}': 'Descarga: {page}',
  'Stellar address (G...)': 'Dirección de Stellar (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Cuenta de Stellar aún sin fondos (recibe antes al menos 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Esta cuenta de Stellar aún no existe, y esta app no puede abrirla.',
  'Tezos address (tz1...)': 'Dirección de Tezos (tz1...)',
  'TON address (EQ.../UQ...)': 'Dirección de TON (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (el primer envío también activa tu billetera)',
  'up to {amount} TRX energy burn': 'hasta {amount} TRX quemados en energía',
  'Tron address (T...)': 'Dirección de Tron (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'La red preparó un pago distinto del tuyo, así que no se firmó nada.',
  'XRP address (r...)': 'Dirección de XRP (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Esta dirección necesita una etiqueta de destino, que aquí no se puede añadir: sin ella, el dinero se perdería.',
  'Cannot sign: the token has no contract.': 'No se puede firmar: el token no tiene contrato.',
  'Insufficient funds for the amount + fee.':
    'Fondos insuficientes para la cantidad y la comisión.',
  'This coin has no hard-send route in this app.': 'Esta moneda no admite traspasos en esta app.',
  'This can only be sent again from where it was started.':
    'Esto solo se puede volver a enviar desde donde se inició.',
  'Address or .dadu domain': 'Dirección o dominio .dadu',
  'Recipient address': 'Dirección del destinatario',
  'Scan address QR code': 'Escanear QR de la dirección',
  Amount: 'Cantidad',
  '{label} in {symbol}': '{label} en {symbol}',
  'Amount to send': 'Cantidad que envías',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Es más que el último saldo conocido. La billetera puede haber recibido más desde entonces: el pago se comprueba al transmitirlo.',
  'Balance: {balance} {symbol} (last known)': 'Saldo: {balance} {symbol} (último conocido)',
  'Enter a valid amount.': 'Escribe una cantidad válida.',
  'Amount exceeds balance.': 'La cantidad supera el saldo.',
  Sent: 'Enviado',
  Review: 'Revisar',
  'Checking fees…': 'Comprobando comisiones…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'La red está lenta. Puedes salir de esta pantalla: la app te dirá cómo terminó.',
  'Resolving {name}…': 'Buscando {name}…',
  'Could not resolve that name.': 'No se pudo obtener la dirección de ese nombre.',
  'This needs a connection. Try again when online.':
    'Esto necesita conexión. Inténtalo de nuevo cuando la tengas.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'La cantidad supera tu saldo disponible (máx. {max} {symbol}).',
  'Estimated at send time': 'Se estima al enviar',
  'An earlier payment is held up. Read the note below before you go on.':
    'Un pago anterior está retenido. Lee la nota de abajo antes de continuar.',
  'Enter a valid address or ENS name.': 'Escribe una dirección o un nombre ENS válidos.',
  'Transaction broadcast': 'Transacción transmitida',
  'Send failed: {error}': 'El envío falló: {error}',
  'This payment no longer waits here.': 'Este pago ya no espera aquí.',
  'Hard send needs one online visit to this wallet first.':
    'Para traspasar pagos, esta billetera debe conectarse antes una vez.',
  'It does not expire. A chain upgrade can retire it.':
    'No caduca. Una actualización de la red puede invalidarlo.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Los pagos de Stellar no caducan. Esperan al siguiente número de secuencia.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos vincula cada pago a un bloque reciente, y el último que conoce este teléfono es demasiado antiguo. Queda en cola y se enviará en cuanto vuelvas a tener conexión.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Válido durante unos {minutes} minutos. Traspásalo pronto.',
  'Valid for 30 days.': 'Válido durante 30 días.',
  'This chain does not support hard sends yet.': 'Esta red aún no admite traspasos.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron da una caducidad corta a cada transacción, así que un pago firmado sin conexión caducaría antes de poder traspasarse. Queda en cola y se enviará en cuanto vuelvas a tener conexión.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand vincula cada pago a un número de ronda reciente, así que un pago firmado caduca en minutos. Queda en cola y se enviará en cuanto vuelvas a tener conexión.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Las billeteras de Toncoin llevan un número de secuencia que cambia con cada mensaje, así que una firma sin conexión no es fiable. Queda en cola y se enviará en cuanto vuelvas a tener conexión.',
  'This coin cannot hard-send from the Dadu App.':
    'Esta moneda no admite traspasos desde Dadu App.',
  'Not enough confirmed funds for a hard send.':
    'No hay suficientes fondos confirmados para un traspaso.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Estado de la red consultado {ago}. La red comprueba este pago al transmitirlo.',
  'This hard send could not be queued. Try again.':
    'Este traspaso no se pudo poner en cola. Inténtalo de nuevo.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Firmado. Muestra el QR a cualquier Dadu App, o ten este teléfono a mano: el pago se enviará automáticamente cuando vuelva la conexión.',
  'Prepare offline slots': 'Preparar cupos sin conexión',
  'Turn offline SOL off and reclaim the slots': 'Desactivar SOL sin conexión y recuperar los cupos',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'No hay ningún cupo sin conexión listo. Conéctate una vez y prepara cupos.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Demasiadas entradas para un solo paquete de pago. Consolida antes la billetera.',
  'This coin cannot send from the Dadu App.': 'Esta moneda no se puede enviar desde Dadu App.',
  'Hand this payment to a nearby phone?': '¿Traspasar este pago a un teléfono cercano?',
  'Waiting for a nearby phone…': 'Esperando un teléfono cercano…',
  'Sending to the nearby phone…': 'Enviando al teléfono cercano…',
  'Delivered. The other phone decides whether to relay it.':
    'Traspasado. El otro teléfono decide si lo entrega.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'El otro teléfono solo ve los datos del pago, nunca nada sobre ti. Mantén ambos teléfonos en esta pantalla: puede tardar hasta 60 segundos.',
  'Send to a nearby phone': 'Enviar a un teléfono cercano',
  'Take from a nearby phone': 'Recibir de un teléfono cercano',
  'Looking for a nearby phone…': 'Buscando un teléfono cercano…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Una Dadu App cercana ofrece pagos para entregar: {count}.',
  'Receiving from the nearby phone…': 'Recibiendo del teléfono cercano…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    '¿Buscar un teléfono cercano que traspase un pago? Tú confirmas qué entregar antes de que se envíe nada.',
  'Accept and receive': 'Aceptar y recibir',
  'Open Bluetooth settings': 'Abrir ajustes de Bluetooth',
  'Not now': 'Ahora no',
  'Both phones stay in this screen for up to 60 seconds.':
    'Mantén ambos teléfonos en esta pantalla: puede tardar hasta 60 segundos.',
  'Allow Nearby devices to send': 'Permitir «Dispositivos cercanos» para enviar',
  'Allow Nearby devices to receive': 'Permitir «Dispositivos cercanos» para recibir',
  'Nearby handoff needs the Nearby devices permission.':
    'El traspaso cercano necesita el permiso «Dispositivos cercanos».',
  'Nearby handoff needs Bluetooth turned on.':
    'El traspaso cercano necesita el Bluetooth activado.',
  'The nearby connection dropped. Nothing was delivered.':
    'Se cortó la conexión cercana. No se entregó nada.',
  'Nearby handoff needs Android 12 or newer.':
    'El traspaso cercano necesita Android 12 o posterior.',
  'This phone is already in a handoff.': 'Este teléfono ya está en un traspaso.',
  'No nearby Dadu App was found.': 'No se encontró ninguna Dadu App cercana.',
  'This payment is incomplete.': 'Este pago está incompleto.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'No se pudo leer la cola de envíos de este teléfono, así que no se puso nada en cola.',
  'Queued to send {amount} {symbol}': 'En cola para enviar: {amount} {symbol}',
  'The send queue is full.': 'La cola de envíos está llena.',
  'This send is already queued.': 'Este envío ya está en cola.',
  'That QR is not a Dadu App payment packet.': 'Ese QR no es un paquete de pago de Dadu App.',
  'Relaying for others': 'Entregas para otros',
  'Signed payments you relay for someone else appear here.':
    'Aquí aparecen los pagos firmados que entregas por otra persona.',
  'Relay a handoff': 'Entregar un traspaso',
  'Point at the QR code of a signed payment': 'Apunta al código QR de un pago firmado',
  'Kept for relaying. It sends when this phone is online.':
    'Guardado para entregarlo. Se enviará cuando este teléfono tenga conexión.',
  'Already holding this payment.': 'Ya tienes este pago guardado.',
  'Relaying the payment now.': 'Entregando el pago ahora.',
  'Relay a signed payment?': '¿Entregar un pago firmado?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Este pago no es tuyo. Solo lo entregas; no se usa ninguna clave ni se gasta nada tuyo.',
  'Keep for later': 'Guardar para después',
  'Broadcast now': 'Transmitir ahora',
  'Drop it': 'Descartarlo',
  'chain {id}': 'red {id}',
  'Amount (as reported): {amount}': 'Cantidad (según el paquete): {amount}',
  'Asset (as reported): {symbol}': 'Activo (según el paquete): {symbol}',
  'To (as reported): {address}': 'Destino (según el paquete): {address}',
  'This packet is malformed and can never be delivered.':
    'Este paquete está mal formado y nunca se podrá entregar.',
  'Another payment from this wallet is still waiting in the network.':
    'Otro pago de esta billetera sigue esperando en la red.',
  'Another payment came first. Review the send again.':
    'Otro pago llegó antes. Revisa el envío de nuevo.',
  "The network can't tell yet what became of this payment.":
    'La red aún no puede decir qué pasó con este pago.',
  'The token counts in other units. Review the send again.':
    'El token cuenta en otras unidades. Revisa el envío de nuevo.',
  'Amount exceeds your token balance.': 'La cantidad supera tu saldo del token.',
  'The {symbol} account of this address belongs to somebody else.':
    'La cuenta de {symbol} de esta dirección pertenece a otra persona.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, porque el destinatario aún no tiene cuenta de {symbol}',
  'Enter a valid Solana address (32-byte base58).':
    'Escribe una dirección de Solana válida (base58 de 32 bytes).',
  'Solana address (base58)': 'Dirección de Solana (base58)',
  'Send everything, or leave at least {least} SOL.': 'Envía todo, o deja al menos {least} SOL.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Se indicó mal una cantidad al firmar este pago. Hay que firmarlo de nuevo.',
  'What this payment spends does not exist, or is spent already.':
    'Lo que gasta este pago no existe o ya se gastó.',
  'Amount exceeds the safe integer limit for this rail.':
    'La cantidad es mayor de lo que esta app puede enviar en esta red.',
  'Network fee exceeds the send amount - refusing to sign.':
    'La comisión de red supera la cantidad enviada: no se firma.',
  'The wallet core did not answer.': 'El núcleo de la billetera no respondió.',
  'Login to your Dadr Ovadodi again': 'Inicia sesión de nuevo en tu Dadr Ovadodi',
  'Login again': 'Iniciar sesión de nuevo',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Crédito de Pay, {credit} dólares estadounidenses, {points} REVIV',
  'Pay credit card': 'Tarjeta del crédito de Pay',
  'PAY CREDIT': 'CRÉDITO DE PAY',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'No disponible',
  'Account Balance · {host}': 'Saldo de la cuenta · {host}',
  'Reading Pay balance...': 'Leyendo el saldo de Pay…',
  'Pay session not valid. Logout and back in, then retry.':
    'Sesión de Pay no válida. Cierra sesión, vuelve a iniciarla y reinténtalo.',
  "Couldn't read Pay balance. Pull to refresh.":
    'No se pudo leer el saldo de Pay. Desliza hacia abajo para actualizar.',
  "Couldn't reach Pay. Pull to refresh.":
    'No se pudo conectar con Pay. Desliza hacia abajo para actualizar.',
  'Recent payments': 'Pagos recientes',
  'Could not load payments': 'No se pudieron cargar los pagos',
  'No payments yet': 'Aún no hay pagos',
  'Payments to your checkouts and payment links appear here.':
    'Aquí aparecen los pagos a tus páginas y enlaces de pago.',
  'Open {host}': 'Abrir {host}',
  'Open the full payments console': 'Abrir la consola de pagos completa',
  'Open the full payments console on {host}': 'Abrir la consola de pagos completa en {host}',
  'Payment {amount} {crypto}, {status}': 'Pago {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Algo salió mal al procesar la respuesta de Pay: {error}',
  'Pay response error - please retry': 'Error en la respuesta de Pay: reinténtalo',
  'Not confirmed. Nothing was changed.': 'No confirmado. No se cambió nada.',
  'Not confirmed. The wallet was not pushed.': 'No confirmado. La billetera no se vinculó.',
  'Confirm with 2FA to push wallets - try again.':
    'Confirma con 2FA para vincular billeteras: inténtalo de nuevo.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Tu sesión de Pay caducó (ocurre tras actualizar la app o un día sin usarla). Inicia sesión de nuevo y reinténtalo.',
  "Couldn't reach Pay. Check your connection and try again.":
    'No se pudo conectar con Pay. Revisa tu conexión e inténtalo de nuevo.',
  'Login to your pay account first.': 'Primero inicia sesión en tu cuenta de Pay.',
  'Pay is unreachable right now.': 'Ahora mismo no se puede conectar con Pay.',
  '{symbol} unpushed': '{symbol} desvinculado de Pay',
  'Wallets unpushed': 'Billeteras desvinculadas',
  'Wallets unpushed from pay': 'Billeteras desvinculadas de Pay',
  'Wallets pushed to pay': 'Billeteras vinculadas a Pay',
  '{list} wallet live on pay': '{list}: billetera activa en Pay',
  '{list} wallets live on pay': '{list}: billeteras activas en Pay',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Los avisos en segundo plano están desactivados: permite las notificaciones de Dadu App en los ajustes del sistema.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Notificaciones activadas. Los avisos en segundo plano necesitan los servicios de Google; las notificaciones locales y la campana funcionan siempre.',
  'Could not enable notifications.': 'No se pudieron activar las notificaciones.',
  'Select at least one coin to share.': 'Elige al menos una moneda para compartir.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Clave pública compartida: Pay genera ahora una dirección de recepción nueva para cada pago',
  'Derived receiving turned off': 'Recepción derivada desactivada',
  'Could not export {coins}. Unlock your wallet and try again.':
    'No se pudo exportar {coins}. Desbloquea tu billetera e inténtalo de nuevo.',
  'Share the claim code': 'Comparte el código de cobro',
  'The recipient has been emailed.': 'Se ha enviado un correo al destinatario.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Comparte este código con esa persona (mensaje, llamada, cualquier vía menos la página de esta transferencia). Cuando lo escriba, tu app completará el envío automáticamente.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Tu código de cobro de vIrer es {code}. Abre el enlace para cobrar: {url}',
  'Send by SMS': 'Enviar por SMS',
  'Your vIrer claim code is {code}.': 'Tu código de cobro de vIrer es {code}.',
  'Copy code': 'Copiar código',
  'Code copied': 'Código copiado',
  'Share code': 'Compartir código',
  'Copy claim link': 'Copiar enlace de cobro',
  'Link copied': 'Enlace copiado',
  'Could not fetch completions.': 'No se pudieron consultar las transferencias por completar.',
  'Could not create the transfer.': 'No se pudo crear la transferencia.',
  'Could not look up the recipient.': 'No se pudo buscar al destinatario.',
  'Could not load your receiving settings.': 'No se pudieron cargar tus ajustes de recepción.',
  'Could not reissue the transfer.': 'No se pudo reemitir la transferencia.',
  'You have received funds': 'Has recibido fondos',
  'Security code': 'Código de seguridad',
  'Opening...': 'Abriendo…',
  'Open transfer': 'Abrir transferencia',
  'From {sender}. Available until {date}.': 'De {sender}. Disponible hasta el {date}.',
  'Claim code (from the sender)': 'Código de cobro (del remitente)',
  'Your wallet address': 'La dirección de tu billetera',
  'Use this wallet ({address})': 'Usar esta billetera ({address})',
  'Use this wallet': 'Usar esta billetera',
  'Claiming...': 'Cobrando…',
  'Claim funds': 'Cobrar fondos',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Recibes la cantidad completa. El remitente paga la comisión y los gastos de red.',
  'Opening your transfer...': 'Abriendo tu transferencia…',
  'Funds delivered': 'Fondos entregados',
  'Sent to {address}': 'Enviado a {address}',
  'Completing your transfer': 'Completando tu transferencia',
  'Transfer delayed': 'Transferencia retrasada',
  "The sender's device is completing this transfer.":
    'El dispositivo del remitente está completando esta transferencia.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'Se ha avisado al remitente para que recargue su billetera. Esto se completará en cuanto lo haga.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Suele tardar menos de un minuto. Puedes cerrar la app; la transferencia se completa sola.',
  'This transfer link is not valid.': 'Este enlace de transferencia no es válido.',
  'This transfer expired. Ask the sender to send it again.':
    'Esta transferencia caducó. Pide al remitente que la envíe de nuevo.',
  'The sender cancelled this transfer.': 'El remitente canceló esta transferencia.',
  'This transfer was declined and closed.': 'Esta transferencia se rechazó y se cerró.',
  'This transfer failed. Ask the sender to reissue it.':
    'Esta transferencia falló. Pide al remitente que la reemita.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Esta transferencia se bloqueó tras demasiados intentos incorrectos. Pide al remitente que la desbloquee.',
  'Every share of this red packet has been opened.':
    'Ya se abrieron todas las partes de este sobre regalo.',
  'Enter the code the sender gave you.': 'Escribe el código que te dio el remitente.',
  'That code is not correct.': 'Ese código no es correcto.',
  'Enter the claim code the sender gave you.':
    'Escribe el código de cobro que te dio el remitente.',
  'Could not claim. Please try again.': 'No se pudo cobrar. Inténtalo de nuevo.',
  'Could not claim. Check your connection and try again.':
    'No se pudo cobrar. Revisa tu conexión e inténtalo de nuevo.',
  'That share was taken - trying the next one.':
    'Esa parte ya tiene dueño: probando con la siguiente.',
  'That share is cooling down - trying the next one.':
    'Esa parte está en pausa: probando con la siguiente.',
  'Could not reach the transfer page. Check your connection.':
    'No se pudo conectar con la página de la transferencia. Revisa tu conexión.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Ese código de cobro no era correcto. Confírmalo con el remitente e inténtalo de nuevo.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'El código de cobro no se pudo guardar en este teléfono, así que no se envió nada.',
  'This transfer has no claim code, so it needs your approval.':
    'Esta transferencia no tiene código de cobro, así que necesita tu aprobación.',
  'Over your daily auto-release cap.': 'Supera tu tope diario de liberación automática.',
  'Over your tap threshold.': 'Supera tu límite para liberar sin confirmar.',
  'Auto-release is off.': 'La liberación automática está desactivada.',
  'No live rate for this asset - confirm the amount before releasing.':
    'No hay un precio actual para este activo: confirma la cantidad antes de liberar.',
  '{amount} to {email}': '{amount} para {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Pregunta al destinatario si esta dirección es suya: nadie lo ha demostrado.',
  'Release now': 'Liberar ahora',
  'New vIrer': 'Nuevo vIrer',
  'Some transfers need your approval to release.':
    'Algunas transferencias necesitan tu aprobación para liberarse.',
  'No eSends yet.': 'Aún no hay e-transferencias.',
  'Send funds to any email address; the recipient claims from a link.':
    'Envía fondos a cualquier correo; el destinatario los cobra desde un enlace.',
  'Awaiting claim': 'Sin cobrar',
  'Awaiting release': 'Por liberar',
  Delivered: 'Entregada',
  'Needs top-up': 'Falta saldo',
  'Wrong code': 'Código erróneo',
  Failed: 'Fallida',
  Expired: 'Caducada',
  Cancelled: 'Cancelada',
  Declined: 'Rechazada',
  Locked: 'Bloqueada',
  'Send to another email': 'Enviar a otro correo',
  'Resend email': 'Reenviar correo',
  'Expires {date}': 'Caduca el {date}',
  'Claim code: {code}': 'Código de cobro: {code}',
  'Only the phone that made this transfer can release it.':
    'Solo el teléfono que hizo esta transferencia puede liberarla.',
  'Auto-release': 'Liberación automática',
  'Toggle auto-release': 'Activar o desactivar la liberación automática',
  'ON - coded transfers sign automatically': 'SÍ: las transferencias con código se firman solas',
  'OFF - every release needs a tap': 'NO: cada liberación necesita un toque tuyo',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Tope diario: ${cap}. Las transferencias sin código y todo lo que supere el tope siempre necesitan un toque tuyo.',
  Receiving: 'Recepción',
  'Can senders see my saved wallet?': '¿Pueden los remitentes ver mi billetera guardada?',
  'ON - senders can send straight to my saved wallet':
    'SÍ: los remitentes pueden enviar directamente a mi billetera guardada',
  'OFF - senders always use a claim link': 'NO: los remitentes siempre usan un enlace de cobro',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'Los remitentes ven la billetera guardada en tu Dadr Ovadodi cuando envían a tu correo. Tus claves nunca salen de esta app.',
  'Could not build the release.': 'No se pudo preparar la liberación.',
  'Transfer released.': 'Transferencia liberada.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Se rechazó un cobro: el código no coincidía. El destinatario puede intentarlo de nuevo.',
  'Could not release a transfer: {error}': 'No se pudo liberar una transferencia: {error}',
  '{count} transfer(s) released automatically.':
    'Transferencias liberadas automáticamente: {count}.',
  'Something went wrong': 'Algo salió mal',
  '{amount} · to {email}': '{amount} · para {email}',
  'Reissuing...': 'Reemitiendo…',
  'Just a moment...': 'Un momento…',
  'Setting up the transfer and emailing your recipient.':
    'Preparando la transferencia y avisando por correo al destinatario.',
  'Could not reissue: {error}': 'No se pudo reemitir: {error}',
  'Send this vIrer to another email': 'Enviar este vIrer a otro correo',
  'New recipient email': 'Correo del nuevo destinatario',
  'The old link and code stop working. Share the new code with the new recipient.':
    'El enlace y el código anteriores dejan de funcionar. Comparte el nuevo código con el nuevo destinatario.',
  'vIrer sent': 'vIrer enviado',
  'Not sent - wallet balance was too low': 'No enviado: el saldo de la billetera era insuficiente',
  Ready: 'Listo',
  'Nothing was sent.': 'No se envió nada.',
  'Back to eSends': 'Volver a e-transferencias',
  'Creating your vIrer': 'Creando tu vIrer',
  'Review the transfer in the sheet': 'Revisa la transferencia en el panel',
  'Your wallet is signing the send to the chosen wallet.':
    'Tu billetera está firmando el envío a la billetera elegida.',
  'From {address}': 'De {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Nada sale de tu billetera hasta que el destinatario cobre y esta app libere la transferencia.',
  'Recipient email': 'Correo del destinatario',
  Asset: 'Activo',
  'Security code (optional)': 'Código de seguridad (opcional)',
  '4-8 digit PIN or passphrase': 'PIN de 4-8 dígitos o contraseña',
  'Memo (optional)': 'Nota (opcional)',
  'A note for the recipient': 'Una nota para el destinatario',
  'Checking recipient...': 'Comprobando el destinatario…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Los destinatarios siempre reciben la cantidad completa. Las comisiones se aplican al entregar la transferencia.',
  'Choose how to send': 'Elige cómo enviar',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} tiene billeteras guardadas. Envía directamente, o envía un enlace de cobro que se abre en cualquier lugar.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Este destinatario aún no está en Reviv. Cobrará desde un enlace en su correo.',
  'Send as a claim link instead': 'Enviar un enlace de cobro',
  'Or enter an address directly': 'O escribe una dirección',
  'Enter a valid 0x address.': 'Escribe una dirección 0x válida.',
  'Send directly to this address': 'Enviar directamente a esta dirección',
  'Invalid amount': 'Cantidad no válida',
  'This transfer was paid already.': 'Esta transferencia ya se pagó.',
  '1 hour': '1 hora',
  '24 hours': '24 horas',
  '7 days': '7 días',
  '30 days': '30 días',
  'Expires in': 'Caduca en',
  'This transfer is being paid. Try again in a moment.':
    'Esta transferencia se está pagando. Inténtalo de nuevo en un momento.',
  'New red packet': 'Nuevo sobre regalo',
  Greeting: 'Felicitación',
  'Best wishes!': '¡Mis mejores deseos!',
  '{n} shares hold at most {amount}.': '{n} partes admiten como máximo {amount}.',
  'Shares (lucky draw)': 'Partes (reparto al azar)',
  '{n} surprise shares': '{n} partes sorpresa',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'La cantidad se divide en {n} partes sorpresa. Quien abre primero recibe una al azar.',
  'Your transfer is ready': 'Tu transferencia está lista',
  'Your red packet is ready': 'Tu sobre regalo está listo',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Cada parte es una cantidad sorpresa dentro del sobre. Nada sale de tu billetera hasta que alguien abra una.',
  'Send in chat': 'Enviar en el chat',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'El código de tu sobre regalo es {code}. Abre el enlace para cobrar: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Cualquiera que tenga este enlace y el código puede cobrarlo. Nada sale de tu billetera hasta entonces.',
  'Gold packet claim QR': 'QR de cobro del sobre regalo',
  'Creating your red packet': 'Creando tu sobre regalo',
  'Setting up the gift link.': 'Preparando el enlace de regalo.',
  'Could not create the red packet.': 'No se pudo crear el sobre regalo.',
  'Creating share {i} of {n}...': 'Creando la parte {i} de {n}…',
  'Share {i} of {n} could not be created.': 'No se pudo crear la parte {i} de {n}.',
  'The {done} created shares are safe in your vIrer list.':
    'Partes creadas, a salvo en tu lista de vIrer: {done}.',
  'share count out of range': 'número de partes fuera de rango',
  'amount too small to split': 'cantidad demasiado pequeña para dividirla',
  'amount too large for the per-share cap': 'cantidad demasiado grande para el máximo por parte',
  'rng produced too few bytes': 'el generador aleatorio dio muy pocos bytes',
  'split lost dust': 'al dividir se perdió un resto',
  'Transfer sent.': 'Transferencia enviada.',
  'Gold packet sent.': 'Sobre regalo enviado.',
  "This device's biometric can't seal a wallet":
    'La biometría de este dispositivo no puede sellar una billetera',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Este dispositivo no tiene una biometría que la app pueda usar. La sustituye un botón: cualquiera puede pulsarlo, así que no protege nada.',
  'Turn on the stand-in biometric?': '¿Activar la biometría de sustitución?',
  'Dot {number}': 'Punto {number}',
  'Your node can’t be reached at this address.':
    'No se puede conectar con tu nodo en esta dirección.',
  'Whoever answers there doesn’t have this certificate.':
    'Quien responde ahí no tiene este certificado.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'El certificado del nodo es propio: pega también el archivo tls.cert.',
  'Your node didn’t answer in time.': 'Tu nodo no respondió a tiempo.',
  'A message may be waiting for you.': 'Puede que tengas un mensaje esperando.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Demasiados intentos fallidos. La billetera de este dispositivo se borró. Reinicia la app y recupera la billetera con tu frase de 12 palabras.',
  'Cannot sign: {error}': 'No se puede firmar: {error}',
  'Wallet session has ended': 'La sesión de la billetera ha terminado',
  'The wallet core has stopped, and the wallet session with it':
    'El núcleo de la billetera se detuvo, y con él la sesión de la billetera',
  'No PIN is set': 'No hay ningún PIN configurado',
  'No pattern is set': 'No hay ningún patrón configurado',
  'Seal your wallet behind your biometric': 'Sella tu billetera con tu biometría',
  'Set a PIN first': 'Configura primero un PIN',
  'Set a pattern first': 'Configura primero un patrón',
  'Wallet session has ended. Unlock again to change the lock.':
    'La sesión de la billetera ha terminado. Desbloquea de nuevo para cambiar el bloqueo.',
  'No biometric is enrolled on this device': 'No hay biometría registrada en este dispositivo',
  'A PIN has 6 to 8 digits': 'Un PIN tiene de 6 a 8 dígitos',
  'A pattern joins 4 to 9 different dots': 'Un patrón une de 4 a 9 puntos distintos',
  'Cancelled by the user': 'Cancelado por el usuario',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'La clave protegida por la biometría no responde. Puede que se haya invalidado.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Este dispositivo ya no tiene biometría. Actívala de nuevo para abrir la billetera.',
  'No wallet is stored on this device': 'No hay ninguna billetera guardada en este dispositivo',
  'Invalid recovery phrase': 'Frase de recuperación no válida',
  'These words are not a recovery phrase. Check each word and their order.':
    'Estas palabras no son una frase de recuperación. Revisa cada palabra y su orden.',
  'Word {places} is not on the list of recovery words.':
    'La palabra {places} no está en la lista de palabras de recuperación.',
  'Words {places} are not on the list of recovery words.':
    'Las palabras {places} no están en la lista de palabras de recuperación.',
  'Open the wallet first: it has no open session':
    'Primero abre la billetera: no tiene ninguna sesión abierta',
  'The stored wallet key was invalidated and can no longer be read':
    'La clave guardada de la billetera se invalidó y ya no se puede leer',
  'A wallet is already stored on this device': 'Ya hay una billetera guardada en este dispositivo',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Aquí hay guardada una billetera con bloqueo. Reinicia la app y desbloquéala.',
  'No wallet has been opened on this device yet':
    'Aún no se ha abierto ninguna billetera en este dispositivo',
  'Signed in as {email}': 'Sesión iniciada como {email}',
  'Login to Dadr Ovadodi': 'Iniciar sesión en Dadr Ovadodi',
  'Open Profile': 'Abrir perfil',
  'Open your profile': 'Abrir tu perfil',
  'Lock wallet': 'Bloquear billetera',
  Logout: 'Cerrar sesión',
  'Logout of your Dadr Ovadodi': 'Cerrar la sesión de tu Dadr Ovadodi',
  'Dadr Ovadodi · logs you in across Reviv apps':
    'Dadr Ovadodi · una sola sesión para todas las apps de Reviv',
  Advanced: 'Avanzado',
  'Advanced Mode': 'Modo avanzado',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Módulos en fase inicial y apps de Reviv no destacadas. En tu billetera no cambia nada.',
  'Show unfeatured apps': 'Mostrar apps no destacadas',
  'Gift links anyone can claim from chat or a QR code.':
    'Enlaces de regalo que cualquiera puede cobrar desde el chat o un código QR.',
  'Turned on - tap the row to open.': 'Activado: toca la fila para abrirlo.',
  Light: 'Claro',
  Dark: 'Oscuro',
  System: 'Sistema',
  'System theme': 'Tema',
  'Theme mode': 'Modo del tema',
  'App language': 'Idioma de la app',
  'Display currency': 'Divisa',
  Diagnostics: 'Diagnóstico',
  'Copy diagnostics': 'Copiar diagnóstico',
  Clear: 'Vaciar',
  'Clear diagnostics': 'Vaciar diagnóstico',
  Close: 'Cerrar',
  'Close diagnostics': 'Cerrar diagnóstico',
  'no entries': 'sin entradas',
  'Diagnostics copied': 'Diagnóstico copiado',
  'Not signed in': 'Sin sesión iniciada',
  'Your distributed identity - keys on this device.':
    'Tu identidad distribuida: las claves están en este dispositivo.',
  'Contacts and read state sync privately across your devices.':
    'Los contactos y lo ya leído se sincronizan en privado entre tus dispositivos.',
  'Add a device': 'Añadir un dispositivo',
  'Offline and relaying': 'Sin conexión y entregas',
  'Security settings': 'Ajustes de seguridad',
  'Point at the code on your new device': 'Apunta al código de tu nuevo dispositivo',
  'Move your identity to a new device. Nothing goes through any server.':
    'Traslada tu identidad a un dispositivo nuevo. Nada pasa por ningún servidor.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Sigue solo si tu nuevo dispositivo muestra la misma clave. Quien tenga ese dispositivo recibe tu frase de recuperación y controla tus fondos.',
  'New device key': 'Clave del nuevo dispositivo',
  'Add this device': 'Añadir este dispositivo',
  'Show this code only to your new device.': 'Muestra este código solo a tu nuevo dispositivo.',
  'Both devices show this code:': 'Ambos dispositivos muestran este código:',
  'Could not read your recovery phrase. Unlock and try again.':
    'No se pudo leer tu frase de recuperación. Desbloquea e inténtalo de nuevo.',
  'Network Check': 'Comprobar red',
  'Close network check': 'Cerrar la comprobación de red',
  'Checking providers… {done}/{total}': 'Comprobando proveedores… {done}/{total}',
  '{ok} of {total} providers OK': 'Proveedores que funcionan: {ok} de {total}',
  working: 'funciona',
  failed: 'falló',
  checking: 'comprobando',
  '{symbol} on {chain}, {state}': '{symbol} en {chain}, {state}',
  'Check balance providers': 'Comprobar los proveedores de saldos',
  'Fresh address for every payment': 'Dirección nueva para cada pago',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Comparte tu clave pública para que Pay genere nuevas direcciones de recepción para tus pagos. Esa clave nunca puede mover fondos, y cada dirección se verifica en este dispositivo.',
  'Unlock your wallet to share public keys.':
    'Desbloquea tu billetera para compartir claves públicas.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'El dinero que llega a una dirección nueva no aparece en el saldo de esta app ni se puede enviar desde aquí. Otra billetera con tu frase de recuperación sí puede.',
  '{symbol} derived receiving': 'Recepción derivada de {symbol}',
  'Share Public Keys': 'Compartir claves públicas',
  Sync: 'Sincronizar',
  'Sync addresses': 'Sincronizar direcciones',
  'Turn Off': 'Desactivar',
  'Turn off derived receiving': 'Desactivar la recepción derivada',
  'address #{index}': 'dirección #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Direcciones ocultas porque no se verificaron en este dispositivo: {count}.',
  '{count} Wallets Live': 'Billeteras activas: {count}',
  'Pushed to Pay': 'Vinculadas a Pay',
  'Re-push': 'Revincular',
  'Re-push all wallets to Pay': 'Volver a vincular todas las billeteras a Pay',
  'Unpush all wallets from Pay': 'Desvincular todas las billeteras de Pay',
  'Unpush all': 'Desvincular todas',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Tus billeteras están activas en los ajustes de Pay, en Direcciones. La dirección de Ethereum sirve para todas las redes EVM.',
  'Pay account': 'Cuenta de Pay',
  'See recent payments': 'Ver pagos recientes',
  'recent activity': 'actividad reciente',
  'send by email': 'enviar por correo',
  'Top up credit': 'Recargar crédito',
  'Connecting to Pay...': 'Conectando con Pay…',
  Derived: 'Derivada',
  Pushed: 'Vinculada',
  'Not pushed': 'No vinculada',
  'Address copied': 'Dirección copiada',
  '{symbol} address, tap to copy': 'Dirección de {symbol}, toca para copiar',
  'Unpush {symbol} from Pay': 'Desvincular {symbol} de Pay',
  'Push {symbol} to Pay': 'Vincular {symbol} a Pay',
  'Message notifications': 'Notificaciones de mensajes',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Sin contenido: Google solo sabe que puede haber un mensaje esperando, nunca de quién ni qué dice. Al desactivarlo, este dispositivo se quita al instante.',
  'Confirm with 2FA': 'Confirmar con 2FA',
  'Cancel two-factor confirmation': 'Cancelar la confirmación en dos pasos',
  'Wallets on Pay': 'Billeteras en Pay',
  'Pay session expired - push status may be stale.':
    'La sesión de Pay caducó: el estado de vinculación puede estar desactualizado.',
  'Push Wallets to Pay': 'Vincular billeteras a Pay',
  'Add a coin or token': 'Añadir una moneda o un token',
  'Watch-Only Import': 'Importar como solo lectura',
  'Custom Token (ERC-20)': 'Token personalizado (ERC-20)',
  'Close {title} sheet': 'Cerrar el panel {title}',
  Loading: 'Cargando',
  '{wallet}, pencil renames': '{wallet}, el lápiz cambia el nombre',
  WATCH: 'LECTURA',
  'Rename wallet': 'Cambiar el nombre de la billetera',
  Wallets: 'Billeteras',
  'The network is slow to answer. New balances show as they arrive.':
    'La red tarda en responder. Los nuevos saldos aparecen a medida que llegan.',
  Received: 'Recibido',
  Time: 'Fecha',
  'Tx hash': 'Hash',
  'Token contract': 'Contrato del token',
  'Recent sends, receives and trades': 'Envíos, recepciones y canjes recientes',
  'Loading activity…': 'Cargando actividad…',
  'History for {count} chain could not load.': 'No se pudo cargar el historial de {count} red.',
  'History for {count} chains could not load.': 'No se pudo cargar el historial de {count} redes.',
  'Refresh activity': 'Actualizar actividad',
  'Activity unavailable': 'Actividad no disponible',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'No se pudo conectar con ningún explorador de bloques. Revisa tu conexión y actualiza.',
  'No activity yet': 'Aún no hay actividad',
  'Your sends, swaps, and receives will show up here.':
    'Aquí aparecerán tus envíos, canjes y recepciones.',
  'Contract call: {method}': 'Llamada a contrato: {method}',
  'native transfer': 'transferencia nativa',
  'contract call': 'llamada a contrato',
  'Sent {symbol}': '{symbol} enviado',
  'Received {symbol}': '{symbol} recibido',
  'Token transfer': 'Transferencia de token',
  'Token approval': 'Aprobación de token',
  'Wrap / Unwrap': 'Envolver / Desenvolver',
  'Close sheet': 'Cerrar panel',
  '{symbol} on which chains?': '¿En qué redes quieres {symbol}?',
  'Add 1 chain': 'Añadir 1 red',
  'Add {count} chains': 'Añadir {count} redes',
  'Paste an address': 'Pega una dirección',
  'coin (e.g. bitcoin)': 'moneda (p. ej., bitcoin)',
  Add: 'Añadir',
  '1 wallet - single wallet per seed': '1 billetera: solo una por frase',
  'Receive + phrase reveal in-app': 'Recibir y ver la frase en la app',
  'Token on {chain}': 'Token en {chain}',
  Mainnet: 'Red principal',
  '{count} wallet - adds another': '{count} billetera: añade otra',
  '{count} wallets - adds another': '{count} billeteras: añade otra',
  'Could not derive that wallet': 'No se pudo derivar esa billetera',
  'Monero is single-wallet: one address per seed.':
    'Monero admite una sola billetera: una dirección por frase.',
  'Could not derive a new address for that wallet':
    'No se pudo derivar una nueva dirección para esa billetera',
  'Could not load activity': 'No se pudo cargar la actividad',
  'No {symbol} activity yet.': 'Aún no hay actividad de {symbol}.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    'Recibir, enviar, comprar, vender, canjear o pasar a otra red: {symbol}',
  'This coin is not available on this device.':
    'Esta moneda no está disponible en este dispositivo.',
  "Last known balance. It won't update until your connection is live again.":
    'Último saldo conocido. No se actualizará hasta que vuelvas a tener conexión.',
  pending: 'pendiente',
  'block {number}': 'bloque {number}',
  'Wallet label': 'Etiqueta de la billetera',
  'Add label': 'Añadir etiqueta',
  'Wallet label {label}. Tap to edit.': 'Etiqueta de la billetera: {label}. Toca para editarla.',
  'Add a wallet label': 'Añadir una etiqueta a la billetera',
  Label: 'Etiqueta',
  'Previous wallet': 'Billetera anterior',
  'Shrink QR code': 'Reducir código QR',
  'Enlarge QR code': 'Ampliar código QR',
  'QR code of your {symbol} receive address including requested amount':
    'Código QR de tu dirección para recibir {symbol}, con la cantidad solicitada',
  'QR code of your {symbol} receive address': 'Código QR de tu dirección para recibir {symbol}',
  'Next wallet': 'Billetera siguiente',
  'Tap to shrink': 'Toca para reducir',
  'Tap to enlarge': 'Toca para ampliar',
  'Receive address {address}. Tap to copy.':
    'Dirección para recibir: {address}. Toca para copiarla.',
  'Request an amount ({symbol})': 'Solicitar una cantidad ({symbol})',
  'Requested {symbol} amount': 'Cantidad solicitada en {symbol}',
  'Current wallet {name}. Tap to switch.': 'Billetera actual: {name}. Toca para cambiar.',
  'Current wallet': 'Billetera actual',
  'Choose a wallet': 'Elige una billetera',
  '{count} addresses': 'Direcciones: {count}',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Solo recibe. Para gastar hace falta la billetera principal de esta moneda (o una billetera derivada con su propia clave).',
  '{symbol} on {chain}': '{symbol} en {chain}',
  'Hide {symbol}': 'Ocultar {symbol}',
  'Detected tokens': 'Tokens detectados',
  'Hidden tokens': 'Tokens ocultos',
  unavailable: 'no disponible',
  'Show {symbol} again': 'Volver a mostrar {symbol}',
  'Cold wallet - balance unknown': 'Billetera fría: saldo desconocido',
  'That is far more than this network costs. Enter at most {most}.':
    'Eso es mucho más de lo que cuesta esta red. Escribe como máximo {most}.',
  'Enter a valid fee.': 'Escribe una comisión válida.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Esta billetera nunca ha tenido conexión. Aun así puedes firmar un pago sin conexión; el teléfono que lo transmita comprueba el saldo y la comisión en la red.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Para enviar tokens también hace falta {symbol} para la comisión de red. Asegúrate de tener un poco en esta billetera.',
  'Max fee per gas (gwei)': 'Comisión máx. por gas (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Número de transacciones: 0 (billetera creada en este dispositivo).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Esta billetera se recuperó o se añadió, así que sin conexión no se conocen sus envíos anteriores. Si ya ha enviado antes, escribe su número de transacciones según un explorador de bloques.',
  'Transaction count': 'Número de transacciones',
  'Enter a valid transaction count.': 'Escribe un número de transacciones válido.',
  'Signed for handoff': 'Firmado para traspasar',
  'This phone will also send it when back online.':
    'Este teléfono también lo enviará cuando vuelva a tener conexión.',
  'Signed transaction QR': 'QR de la transacción firmada',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Cualquier teléfono puede escanearlo. Abre una página que entrega el pago, sin necesidad de app.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Quien lo escanee puede leer el pago, pero solo puede entregarlo.',
  'Transaction {id}': 'Transacción {id}',
  'Valid for another day.': 'Válido durante un día más.',
  '{n} days': '{n} días',
  'Valid for another hour.': 'Válido durante una hora más.',
  '{n} hours': '{n} horas',
  'Valid for another minute.': 'Válido durante un minuto más.',
  '{n} minutes': '{n} minutos',
  'This payment has expired.': 'Este pago ha caducado.',
  'Valid for another {time}.': 'Válido durante {time} más.',
  '{n} seconds': '{n} s',
  'Account sequence': 'Secuencia de la cuenta',
  'Enter a valid sequence number.': 'Escribe un número de secuencia válido.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Una billetera que nunca tuvo conexión no puede saber su número de transacciones. Lee la secuencia en cualquier explorador de XRP y escríbela. El pago no caduca.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Una billetera que nunca tuvo conexión no puede saber su secuencia. Lee el número de secuencia en cualquier explorador de Stellar y escríbelo. El pago no caduca.',
  'Each slot holds {amount} SOL.': 'Cada cupo contiene {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Un cupo es una cuenta pequeña que guarda un envío pagado por adelantado. Cada envío sin conexión usa un cupo. Los SOL son reembolsables.',
  'Preparing...': 'Preparando…',
  'Offline slots: {ready} of {total} ready.': 'Cupos sin conexión: {ready} de {total} listos.',
  'One slot ready.': 'Un cupo listo.',
  '{count} slots ready.': 'Cupos listos: {count}.',
  'Unspent outputs unknown': 'Salidas sin gastar desconocidas',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Pega las salidas sin gastar, una por línea, como txid:vout:amount en {symbol}. Léelas en cualquier explorador de bloques en otro teléfono.',
  'Fee rate (per virtual byte)': 'Tasa de comisión (por byte virtual)',
  'Unspent outputs': 'Salidas sin gastar',
  '{count} outputs, {total} {symbol} total.': 'Salidas: {count}, {total} {symbol} en total.',
  'Without them the payment can only be queued until you are back online.':
    'Sin ellas, el pago solo puede quedar en cola hasta que vuelvas a tener conexión.',
  'Line {n}: this output is listed twice.': 'Línea {n}: esta salida aparece dos veces.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Son más de 32 salidas. Pega menos a la vez.',
  'Enter at least one line as txid:vout:amount.':
    'Escribe al menos una línea como txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Línea {n}: escribe cada línea como txid:vout:amount.',
  'Line {n}: the output id must be 64 hex characters.':
    'Línea {n}: el id de la salida debe tener 64 caracteres hexadecimales.',
  'Line {n}: the output number must be a whole number.':
    'Línea {n}: el número de la salida debe ser entero.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Línea {n}: escribe la cantidad tal como la muestra el explorador.',
  'Line {n}: the amount must be greater than 0.': 'Línea {n}: la cantidad debe ser mayor que 0.',
  'Line {n}: that output is too large for one manual entry.':
    'Línea {n}: esa salida es demasiado grande para escribirla a mano.',
  'Enter a valid fee rate.': 'Escribe una tasa de comisión válida.',
  'The fee rate can be {most} at most.': 'La tasa de comisión puede ser {most} como máximo.',
  'Add a wallet': 'Añadir una billetera',
  'Add wallet': 'Añadir billetera',
  'Choose a coin or token, label it if you like':
    'Elige una moneda o un token y ponle una etiqueta si quieres',
  'Could not load {count} wallet. Check your connection.':
    'No se pudo cargar {count} billetera. Revisa tu conexión.',
  'Could not load {count} wallets. Check your connection.':
    'No se pudieron cargar {count} billeteras. Revisa tu conexión.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} billetera muestra el último saldo conocido de este dispositivo. No se actualizará hasta que vuelvas a tener conexión.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} billeteras muestran el último saldo conocido de este dispositivo. No se actualizará hasta que vuelvas a tener conexión.',
  'Not in the total, as no price came: {coins}':
    'Fuera del total, porque no llegó su precio: {coins}',
  'Label (e.g. Cold storage)': 'Etiqueta (p. ej., Ahorros)',
  'Save label': 'Guardar etiqueta',
  'Remove from app (also unlinks from {host})': 'Quitar de la app (también de {host})',
  'Remove from app': 'Quitar de la app',
  'The address stays valid on-chain.': 'La dirección sigue siendo válida en la blockchain.',
  'last known': 'último conocido',
  'Total balance unavailable': 'Saldo total no disponible',
  'Total balance loading': 'Cargando el saldo total',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Saldo total {amount} {currency}, valor de todos los activos {value}, último conocido sin conexión',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Saldo total {amount} {currency}, valor de todos los activos {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Todavía se están leyendo tus billeteras. Si no aparecen, bloquea la app y desbloquéala.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    'Billetera de {symbol}, {count}, toca para abrir, mantén pulsado para elegir una billetera',
  '{title} wallet, {address}, tap to open, long-press to manage':
    'Billetera {title}, {address}, toca para abrir, mantén pulsado para gestionar',
  'Unknown collection': 'Colección desconocida',
  'Token ID {id}': 'ID del token {id}',
  Trait: 'Atributo',
  'View on explorer': 'Ver en el explorador',
  'Hide this NFT': 'Ocultar este NFT',
  'No NFTs found for this wallet.': 'No se encontraron NFT en esta billetera.',
  'Open NFT gallery': 'Abrir la galería de NFT',
  '{count} NFTs, open gallery': 'NFT: {count}, abrir la galería',
  'Scanning chains…': 'Buscando en las redes…',
  'No NFTs yet': 'Aún no hay NFT',
  'NFT {name}, long-press to hide': 'NFT {name}, mantén pulsado para ocultarlo',
  'Copy address': 'Copiar dirección',
  'Copy receive address': 'Copiar la dirección para recibir',
  Share: 'Compartir',
  'Share receive address': 'Compartir la dirección para recibir',
  'Receive address {address}. Tap to shorten.':
    'Dirección para recibir: {address}. Toca para acortarla.',
  'Receive address {address}. Tap to show the full address.':
    'Dirección para recibir: {address}. Toca para ver la dirección completa.',
  '(no address)': '(sin dirección)',
  'tap to shorten': 'toca para acortar',
  'tap for the full address': 'toca para ver la dirección completa',
  'Request a specific amount': 'Solicitar una cantidad concreta',
  'Request an amount': 'Solicitar una cantidad',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Fijar',
  'Set requested amount': 'Fijar la cantidad solicitada',
  'View receive address for {symbol} on the block explorer':
    'Ver en el explorador de bloques la dirección para recibir {symbol}',
  'Receive {symbol}': 'Recibir {symbol}',
  'One address for every EVM chain': 'Una dirección para todas las redes EVM',
  'Deliver a payment for someone': 'Entregar un pago de otra persona',
  'Deliver a payment': 'Entregar un pago',
  'Asks for {amount} {symbol}': 'Pide {amount} {symbol}',
  'Clear requested amount': 'Quitar la cantidad solicitada',
  'Transaction {hash}': 'Transacción {hash}',
  'Search coins...': 'Buscar monedas…',
  'Cancel search': 'Cancelar búsqueda',
  'No coins found.': 'No se encontraron monedas.',
  'Review send': 'Revisar envío',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Revisarás la transacción decodificada antes de firmarla y transmitirla.',
  'To address': 'Dirección de destino',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth o FIO name@domain',
  'Scan recipient QR code': 'Escanear QR del destinatario',
  'Select asset, current {symbol}': 'Elegir activo, ahora {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Un pago anterior de esta billetera espera comisiones de red más bajas, y este esperaría detrás. Envía antes el anterior con una comisión más alta: lo encuentras entre los envíos en cola.',
  'Send with a higher fee': 'Enviar con más comisión',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'Su precio ya no es actual. Puedes cancelarlo por una comisión de red, salvo que la red lo acepte antes.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'También puedes enviarlo ahora con una comisión más alta. La red acepta solo uno de los dos.',
  'Enter a valid {name} address.': 'Escribe una dirección de {name} válida.',
  'Solana base58 address': 'Dirección base58 de Solana',
  Signature: 'Firma',
  'This code asks for a payment on a network that the app does not know.':
    'Este código pide un pago en una red que la app no conoce.',
  'Photo attached': 'Foto adjunta',
  'Uploading...': 'Subiendo…',
  'No notes with this tag yet.': 'Aún no hay notas con esta etiqueta.',
  Repost: 'Republicar',
  'Show this thread': 'Mostrar este hilo',
  reposted: 'republicó',
  'Claim your name': 'Reserva tu nombre',
  'Say something on the square': 'Di algo en la plaza',
  Post: 'Publicar',
  'The square is quiet.': 'La plaza está en calma.',
  'No followed notes yet': 'Aún no hay notas de quienes sigues',
  'Follow people and their public notes land here.':
    'Sigue a otras personas y sus notas públicas llegarán aquí.',
  Following: 'Siguiendo',
  'No notifications yet': 'Aún no hay notificaciones',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Aquí llegan menciones, respuestas, reacciones, seguidores y mensajes nuevos.',
  'zapped you': 'te envió un zap',
  'mentioned you': 'te mencionó',
  'replied to your note': 'respondió a tu nota',
  'reacted to your note': 'reaccionó a tu nota',
  'reposted your note': 'republicó tu nota',
  'zapped your note': 'envió un zap a tu nota',
  'followed you': 'empezó a seguirte',
  '{amount} sats': '{amount} sats',
  'messaged you': 'te escribió',
  'No notes from them yet.': 'Aún no hay notas de esta persona.',
  'Notes you have not seen yet do not show here.':
    'Las notas que aún no has visto no aparecen aquí.',
  'Copy public key': 'Copiar clave pública',
  'Edit lightning address': 'Editar dirección Lightning',
  'View notes': 'Ver notas',
  Unfollow: 'Dejar de seguir',
  Follow: 'Seguir',
  'Lightning address saved.': 'Dirección Lightning guardada.',
  'Lightning address removed.': 'Dirección Lightning eliminada.',
  'Lightning address': 'Dirección Lightning',
  'Could not upload that photo.': 'No se pudo subir esa foto.',
  'Queued - it sends when the relay connects.': 'En cola: se enviará cuando se conecte el relé.',
  'Open the square once first, then try again.':
    'Primero abre la plaza una vez y luego inténtalo de nuevo.',
  'The square is off - enable it in the menu.': 'La plaza está desactivada: actívala en el menú.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'Aquí llegan las notas públicas de cualquiera en {host}. Desliza hacia abajo para actualizar.',
  'Note deleted.': 'Nota eliminada.',
  'Delete note': 'Eliminar nota',
  'Tap again to delete': 'Toca otra vez para eliminar',
  Thread: 'Hilo',
  Replies: 'Respuestas',
  'Loading the thread...': 'Cargando el hilo…',
  'No replies yet. Start the conversation.': 'Aún no hay respuestas. Empieza la conversación.',
  'Replying to {name}': 'Respondiendo a {name}',
  'Reply...': 'Responder…',
  'Handle claimed: {handle}': 'Usuario reservado: {handle}',
  Handle: 'Nombre de usuario',
  'Claim handle': 'Reservar usuario',
  'Skip for now': 'Omitir por ahora',
  'Follow a few accounts to seed your feed:': 'Sigue algunas cuentas para que te lleguen notas:',
  'Display name': 'Nombre visible',
  'Lightning address (optional)': 'Dirección Lightning (opcional)',
  'Your handle is your identity on the square: handle@{domain}':
    'Tu usuario es tu identidad en la plaza: usuario@{domain}',
  'That handle is taken.': 'Ese nombre de usuario ya está ocupado.',
  'You already picked a handle.': 'Ya elegiste un nombre de usuario.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'El nombre de usuario tiene 3-16 caracteres: letras minúsculas y números.',
  'Login first, then try again.': 'Inicia sesión e inténtalo de nuevo.',
  'Open Private chat once first, then try again.':
    'Primero abre el chat privado una vez y luego inténtalo de nuevo.',
  'Could not claim that handle.': 'No se pudo reservar ese nombre de usuario.',
  '0x contract address': 'Dirección 0x del contrato',
  'Custom token contract address': 'Dirección del contrato del token personalizado',
  '{count} decimals': 'Decimales: {count}',
  Check: 'Comprobar',
  'Search {title}': 'Buscar {title}',
  'Add custom token': 'Añadir token personalizado',
  'Select asset': 'Elegir activo',
  Stablecoins: 'Stablecoins',
  'Tokenized Assets': 'Activos tokenizados',
  'TOTAL BALANCE': 'SALDO TOTAL',
  'Balances could not load': 'No se pudieron cargar los saldos',
  'Prices in {currency} could not load': 'No se pudieron cargar los precios en {currency}',
  '{currency} value of all assets · last known (offline)':
    'Valor de todos los activos en {currency} · último conocido (sin conexión)',
  '{currency} value of all assets': 'Valor de todos los activos en {currency}',
  '{chain} chain': 'Red {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, no disponible',
  'last known balance {balance}, offline': 'último saldo conocido {balance}, sin conexión',
  'balance {balance}': 'saldo {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Próximamente',
  On: 'Sí',
  Off: 'No',
  "This text isn't the code that is needed here.":
    'Este texto no es el código que se necesita aquí.',
  'No QR code was found in this picture.': 'No se encontró ningún código QR en esta imagen.',
  "This picture's code isn't the one that is needed here.":
    'El código de esta imagen no es el que se necesita aquí.',
  "Or paste the code's text": 'O pega el texto del código',
  "The code's text": 'El texto del código',
  'Choose a picture of the code': 'Elegir una imagen del código',
  'QR code for {value}': 'Código QR de {value}',
  'This text is too long for a QR code.': 'Este texto es demasiado largo para un código QR.',
  'Requesting camera…': 'Solicitando la cámara…',
  'Camera permission needed': 'Se necesita permiso para la cámara',
  'Grant camera access in Settings to scan the code.':
    'Permite el acceso a la cámara en Ajustes para escanear el código.',
  'Grant camera access in Settings to scan an address QR.':
    'Permite el acceso a la cámara en Ajustes para escanear el QR de una dirección.',
  'Camera, scanning for a QR code': 'Cámara, buscando un código QR',
  'Camera, scanning for an address QR code': 'Cámara, buscando el código QR de una dirección',
  'Point at an address QR code': 'Apunta al código QR de una dirección',
  'Close QR scanner': 'Cerrar el escáner QR',
  'Lightning invoice expired': 'La factura Lightning caducó',
  'Nothing here can share this, so it was copied':
    'Aquí no hay con qué compartirlo, así que se copió',
  'Contract address must be a 0x… address.': 'La dirección del contrato debe ser una dirección 0x…',
  'That token is already in your list - find it in the search above.':
    'Ese token ya está en tu lista: encuéntralo en la búsqueda de arriba.',
  'Could not reach {chain} to check the contract.':
    'No se pudo conectar con {chain} para comprobar el contrato.',
  'Not a valid ERC-20 contract on {chain}.': 'No es un contrato ERC-20 válido en {chain}.',
  'NFT sweep failed': 'La búsqueda de NFT falló',
  "Can't be shown": 'No se puede mostrar',
  "This request can't be shown, so it was refused.":
    'Esta solicitud no se puede mostrar, así que se rechazó.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'No se envió nada: ningún bloque incluyó este pago a tiempo. Puedes enviarlo de nuevo.',
  "This screen couldn't be loaded": 'No se pudo cargar esta pantalla',
  'Restart the app to load it. Your wallet stays as it is.':
    'Reinicia la app para cargarla. Tu billetera queda como está.',
  Restart: 'Reiniciar',
  'This screen needs the internet once': 'Esta pantalla necesita conexión la primera vez',
  'It opens by itself when you are back online.': 'Se abrirá sola cuando vuelvas a tener conexión.',
  'This part of the app needs the internet once.':
    'Esta parte de la app necesita conexión la primera vez.',
  'Reset vault and recover with your phrase':
    'Restablecer la bóveda y recuperar con tu frase de recuperación',
  'Cancelled. Draw your pattern to try again.':
    'Cancelado. Dibuja tu patrón para intentarlo de nuevo.',
  'Cancelled. Tap the padlock to try again.':
    'Cancelado. Toca el candado para intentarlo de nuevo.',
  'Cancelled. Tap Unlock to try again.': 'Cancelado. Toca Desbloquear para intentarlo de nuevo.',
  'Nothing leaves your wallet': 'Nada sale de tu billetera',
  "The app can't tell what this allows.": 'La app no puede saber qué permite esto.',
  "The app can't tell what else this allows.": 'La app no puede saber qué más permite esto.',
  "The app can't check what you get for it.": 'Lo que recibes a cambio no se puede comprobar.',
  "What arrives can't be checked.": 'Lo que llega no se puede comprobar.',
  'Somebody else receives at least': 'Otra persona recibe al menos',
  'You receive at least': 'Recibes al menos',
  "You receive, by LI.FI's estimate": 'Recibes, según la estimación de LI.FI',
  'Show the data to sign': 'Mostrar los datos que se firmarán',
  'Hide the data to sign': 'Ocultar los datos que se firmarán',
  'until {time}': 'hasta {time}',
  'What you get for it goes to another address than yours.':
    'Lo que recibirías a cambio va a una dirección que no es la tuya.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'En {chain} un contrato reenvía lo que llega. La app no puede comprobar a quién.',
  'This network fee is more than three times what the network asks.':
    'Esta comisión de red es más del triple de lo que pide la red.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Esta comisión de red es menos de la mitad de lo que pide la red. El pago puede esperar mucho y retener todos los siguientes.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'Los servidores de nombres no coinciden en a quién pertenece este nombre. Pide la dirección al destinatario.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Desactivado. La pasarela aún conoce este dispositivo; la app le avisará hasta que lo confirme.',
  'No conversation matches.': 'Ninguna conversación coincide.',
  'Full photo follows when they are online':
    'La foto completa llegará cuando la otra persona esté en línea',
  'Full photo follows once they answer': 'La foto completa llegará cuando la otra persona responda',
  'REVIV on its way from Base': 'REVIV en camino desde Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Podrás cobrarlos en Ethereum 7 días después del retiro.',
  'Claimed: remove': 'Cobrado: quitar',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Nadie puede decir aún si esto se pagó. Mira tu billetera Lightning antes de volver a pagar: podrías pagar dos veces.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Sin respuesta todavía: el pago aún puede completarse. Aunque lo compruebes de nuevo, no se pagará dos veces.',
  'Whoever answers there is no Lightning node.': 'Quien responde ahí no es un nodo Lightning.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'La conexión con este nodo usa http: cualquiera que la intercepte puede leer el macaroon y pagar con él. Conéctalo de nuevo por https.',
  'Check again': 'Comprobar de nuevo',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Usa https: por http, cualquiera que intercepte la conexión podría leer el macaroon y pagar con él.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Ninguna billetera responde a este código. Abre tu billetera Lightning o crea allí un código nuevo.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Este teléfono no pudo registrar el pago, así que no se envió nada. Inténtalo de nuevo.',
  'Unlock your wallet first.': 'Desbloquea primero tu billetera.',
  'Zap again': 'Enviar otro zap',
  'Checking your earlier zap...': 'Comprobando tu zap anterior…',
  'Your earlier zap of {amount} sats was paid.': 'Tu zap anterior de {amount} sats se pagó.',
  'It may still go through.': 'Aún puede completarse.',
  'It may have gone through.': 'Puede que se haya completado.',
  'It was undone; only its fee was taken.': 'El pago se deshizo; solo se cobró la comisión.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'No se envió nada: la billetera está bloqueada. El pago se enviará cuando la desbloquees.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'No se envió nada: la billetera está bloqueada. Desbloquéala e inténtalo de nuevo.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'No se envió nada: la billetera de origen se quitó de esta app.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'No se envió nada: el pago no se pudo guardar en este teléfono.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'No se envió nada: los pagos de este teléfono no se pudieron leer. Inténtalo de nuevo.',
  'Nothing was sent: the network did not answer. Try again.':
    'No se envió nada: la red no respondió. Inténtalo de nuevo.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'No se envió nada: la app se cerró antes de firmar este pago. Reinténtalo o descártalo.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'No se envió nada: la operación esperó demasiado y su precio ya no es actual. Haz una nueva.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'No se envió nada: este pago espera a uno anterior que la red no tiene. Reintenta el anterior, o descártalo y haz otro pago.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'No se envió nada: el plazo de este pago ha terminado (el paquete caducó).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'No se envió nada: este pago ya no se puede entregar, porque otra transacción ocupó su lugar.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Aún puede completarse, aunque la red no respondió: compruébalo antes de enviar otra vez.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Aún puede completarse: la app se cerró mientras se enviaba este pago. «Reintentar» envía el mismo pago, nunca un segundo.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Aún puede completarse: las comisiones de red han subido por encima de la de este pago, que espera a que bajen.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Aún puede completarse: este pago espera a uno anterior que la red no tiene. Reintenta el anterior o haz cualquier otro pago desde esta billetera: entonces este también se completará.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Aún puede completarse: una transacción anterior de este pago está en camino.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Puede que se haya completado: la red ya no conoce este pago. Comprueba tu cuenta en el explorador antes de descartarlo.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Puede que se haya completado: el registro de este pago está dañado. Comprueba tu cuenta en el explorador y luego descártalo.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Puede que se haya completado: otra versión de la app guardó este pago. Comprueba tu cuenta en el explorador y luego reinténtalo o descártalo.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'No se pudo averiguar si esta dirección necesita un memo, así que no se envió nada. Inténtalo más tarde, o haz el pago de nuevo y decide tú.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'No se pudo averiguar si esta dirección necesita un memo, que aquí no se puede añadir. Si es de un exchange, el dinero podría perderse.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'No se envió nada: esta dirección es de un contrato que no acepta esta moneda.',
  '{chain} was shut down. What you had there can no longer be sent.':
    'La red {chain} se cerró. Lo que tenías allí ya no se puede enviar.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} retiene el {percent} % de cada pago: el destinatario recibe {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Lo que hay en esta billetera llegó en tantas partes pequeñas que no caben en un solo pago. Envía menos cada vez.',
  '{amount} held for a transfer': 'Reservado para una transferencia: {amount}',
  '{amount} to {address}': '{amount} a {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Solo un servidor confirmó que {name} pertenece a esta dirección. Compruébalo con el destinatario antes de aprobar.',
  'The minimum for this address is {amount}.': 'El mínimo para esta dirección es {amount}.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Con la comisión fijada de un traspaso, esto supera lo que tenía esta billetera según el último dato de la red. Si no ha llegado dinero desde entonces, quien acepte el código como pago no recibirá nada.',
  'Tried {count} times': '{count} intentos',
  'Sign in as {email} so that your transfers can be paid.':
    'Inicia sesión como {email} para que se puedan pagar tus transferencias.',
  'Sign in so that your transfers can be paid.':
    'Inicia sesión para que se puedan pagar tus transferencias.',
  'Sign in': 'Iniciar sesión',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay sigue derivando direcciones para {coins}. Confirma con 2FA para que deje de hacerlo.',
  'No answer yet': 'Sin respuesta todavía',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'La transferencia quizá ya exista. Tu teléfono la sigue buscando: espera, o búscala luego en tu lista. Si la envías otra vez, se creará una segunda.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Este navegador borró el archivo de la billetera. Recupérala con tu frase de recuperación.',
  'Nothing found': 'No se encontró nada',
  'This address is in your list already.': 'Esta dirección ya está en tu lista.',
  'Hidden NFTs': 'NFT ocultos',
  'The relay takes no more for now. The app sends it again by itself.':
    'El relé no acepta más por ahora. La app lo volverá a enviar sola.',
  'The relay refused: {reason}': 'El relé lo rechazó: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'El relé rechazó la fecha: el reloj de este teléfono está mal. Corrígelo e inténtalo de nuevo.',
  'Waiting for a relay': 'Esperando un relé',
  'Is being deleted': 'Se está eliminando',
  'Not published': 'Sin publicar',
  Remove: 'Quitar',
  'Loading the square...': 'Cargando la plaza…',
  'The note goes once a relay is there to delete it.':
    'La nota desaparecerá cuando haya un relé que la elimine.',
  '{amount} {symbol} pending': '{amount} {symbol} pendientes',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'No se envió nada: este teléfono no pudo registrar la transferencia. Inténtalo de nuevo.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'No se envió nada: no alcanza para la cantidad y la comisión de red.',
  'Nothing was sent: the network refused this payment.':
    'No se envió nada: la red rechazó este pago.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Aún puede completarse, pero su precio ya no es actual: cancélalo o descártalo antes de hacer uno nuevo.',
  'The network has it after all: {payment}': 'Al final el pago sí llegó a la red: {payment}',
  "You aren't in this group.": 'No estás en este grupo.',
  'This transfer was changed on another phone of yours.':
    'Esta transferencia se cambió en otro de tus teléfonos.',
  '{symbol} added to your wallets.': '{symbol} añadido a tus billeteras.',
  'Its queued sends will not be sent.': 'Sus pagos en cola no se enviarán.',
  'Waiting payments': 'Pagos en espera',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Se cerró tu sesión porque {email} había iniciado sesión en una de las páginas web.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    '¿Lo olvidaste? Si tienes tu frase de recuperación, borra los datos de esta app (en un navegador: los datos del sitio) y recupera la billetera con ella. Sin la frase no se puede recuperar.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Mueve más tokens de los que se pueden mostrar, por lo que no se puede aprobar. Tokens de más: {count}.',
  'as a fee, which has no limit': 'como comisión, sin límite',
  'Sign in to {host}': 'Iniciar sesión en {host}',
  'Read on': 'Seguir leyendo',
  '{amount} shares of {symbol}': '{amount} participaciones de {symbol}',
  '{count} pieces of {name}': '{count} piezas de {name}',
  'All of {name}': '{name}: todo',
  'only together with this transaction': 'solo junto con esta transacción',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI dice que llega a tu dirección. La app no puede comprobarlo.',
  'If it does not arrive, the money goes to another address than yours.':
    'Si no llega, el dinero va a una dirección que no es la tuya.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Otra página pide esto. Quien tenga la firma puede usar allí tu cuenta.',
  'The merchant sees the payment once the network has confirmed it.':
    'El comercio verá el pago cuando la red lo haya confirmado.',
  'View the order': 'Ver el pedido',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Tus contactos ocupan demasiado espacio y ya no llegan a tus otros teléfonos. Acorta nombres o elimina algunos.',
  'LI.FI promises at least': 'LI.FI promete al menos',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'El relé de tu billetera Lightning rechazó la solicitud. No se envió nada.',
  'Handed to another phone: {amount}': 'Traspasado a otro teléfono: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Tus pagos demasiado largos para la radio: {count}. Traspásalos en modo malla.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Aún puede completarse: antes va un pago anterior de la misma billetera, que espera a que bajen las comisiones de red. Si lo hiciste en otra app, sube allí su comisión.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'No se pudo averiguar si esta dirección necesita un memo, así que este teléfono no envió el pago. Inténtalo más tarde, o haz el pago de nuevo y decide tú.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'No se pudo averiguar si esta dirección necesita una etiqueta de destino, que aquí no se puede añadir. Si es de un exchange, el dinero podría perderse.',
  'First, this earlier payment has to go through: {payment}.':
    'Esperando a que se complete tu pago anterior: {payment}.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Esta billetera ya tiene en espera el máximo de pagos firmados: {payments}. Podrás firmar el siguiente cuando haya salido uno de ellos.',
  'The nearby connection dropped. It may have arrived.':
    'Se cortó la conexión con el teléfono cercano. Puede que haya llegado.',
  'Unsigned - only this phone can deliver it when back online.':
    'Sin firmar: solo este teléfono puede entregarlo cuando vuelva a tener conexión.',
  'Not confirmed yet': 'Aún sin confirmar',
  'The sender has to open the app to complete this transfer.':
    'El remitente tiene que abrir la app para completar esta transferencia.',
  'You discarded the payment of this transfer.': 'Descartaste el pago de esta transferencia.',
  'Cancel transfer': 'Cancelar transferencia',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Puede que otro de tus teléfonos ya haya pagado esta transferencia. Cancélala solo si ninguno lo ha hecho.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'Puede que el pago que descartaste se haya completado al final. Mira antes tu cuenta en el explorador.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Esta ventana del navegador no tiene sitio para una billetera. Abre la app en una ventana normal, no en una privada.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Este teléfono está lleno. Hasta que liberes espacio, no se puede guardar nada nuevo.',
  'Once removed, it comes back when more arrives.': 'Si lo quitas, vuelve cuando llegue más.',
  'Unknown coin': 'Moneda desconocida',
  'Show {count} more': 'Mostrar {count} más',
  'The app does not know the token that you receive. It may be worth nothing.':
    'La app no conoce el token que recibes. Puede que no valga nada.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} no se puede comprar aquí. Puedes elegir otra moneda.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} no se puede vender aquí. Puedes elegir otra moneda.',
  'The wallet was locked meanwhile.': 'La billetera se bloqueó mientras tanto.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Aún puede completarse: la red no respondió. Se enviará solo cuando vuelva la red y tu billetera esté desbloqueada.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Esta dirección pertenece a un token, no a una persona: las monedas que se envíen allí se perderían.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Si otro teléfono tiene este pago, aún puede enviarlo. Para impedirlo, haz ahora cualquier otro pago desde esta billetera.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Si otro teléfono tiene este pago, desactiva SOL sin conexión donde envías SOL: así ya no podrá completarse.',
  'Cancel the earlier payment': 'Cancelar el pago anterior',
  'You sent this yourself. If you claim it, nobody else can.':
    'Esto lo enviaste tú. Si lo cobras, nadie más podrá.',
  'Enter a valid email address.': 'Escribe un correo electrónico válido.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} no necesita una billetera propia. Recíbelo en tu dirección de {host}.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Solo redes EVM. Las demás monedas muestran sus pagos en su propia página.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Solo observas esta dirección. El dinero enviado aquí no se puede gastar desde esta app.',
  'The total includes the addresses that you only watch.':
    'El total incluye las direcciones que solo observas.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'Sus pagos en cola no se enviarán desde aquí, pero los firmados aún pueden completarse.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Solo redes EVM. Envía otras monedas, como BTC, desde su propia página.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Si no puedes hacerlo, puedes cancelar aquí el pago anterior por una comisión de red: así este se completará.',
  'This code asks for another coin or token than this page sends.':
    'Este código pide una moneda o un token distinto del que envía esta página.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Este código pide algo que aquí no se puede añadir, así que el pago podría no acreditarse. Pide al destinatario una dirección simple.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Este navegador puede borrar la billetera tras siete días sin visitas. Añade Dadu App a tu pantalla de inicio y recupera allí la billetera con tu frase de recuperación.',
  'Anybody can take this': 'Cualquiera puede llevarse esto',
  'If it does not arrive, {address} gets it': 'Si no llega, lo recibe {address}',
  '{address} can no longer take this': '{address} ya no podrá llevarse esto',
  '{address} can take this': '{address} puede llevarse esto',
  'It arrives on {chain} after a claim': 'Llegará a {chain} cuando lo cobres',
  'It arrives on {chain}': 'Llegará a {chain}',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {count} piezas de {kinds} tipos',
  '{amount} more': '{amount} más',
  coins: 'monedas',
  'This is about money of another address: {address}':
    'Esto afecta al dinero de otra dirección: {address}',
  'This signature counts on every network.': 'Esta firma vale en todas las redes.',
  'No sound device was found.': 'No se encontró ningún dispositivo de sonido.',
  'Another app is using the microphone.': 'Otra app está usando el micrófono.',
  "This swap does more than swap, so it can't be approved.":
    'Este canje hace algo más que canjear, así que no se puede aprobar.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Otra factura con el mismo hash de pago ya se pagó o se está pagando. Pide una nueva.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Aún puede completarse: este pago espera a uno anterior que detuviste. Haz cualquier otro pago desde esta billetera: entonces este también se completará.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'No se envió nada: este pago gasta mucho más gas de lo habitual, así que necesita tu aprobación.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'El explorador no mostró las transacciones con las que llegó este dinero. Sin ellas no se puede comprobar la comisión, así que no se firmó nada. Inténtalo más tarde.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'El explorador indica un valor incorrecto para este dinero, y la comisión sería más alta que la mostrada. No se firmó nada. Inténtalo más tarde.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'La comisión se descuenta de tu pago en espera: su cantidad pasa a ser {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'No se canceló nada: la red no aceptó el pago más pequeño.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Esta billetera tiene más, pero en demasiadas partes para un solo pago. Envía el resto después.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Hay pagos posteriores de esta billetera que esperan a este: {payments}. Si lo detienes, se completarán cuando hagas cualquier otro pago desde esta billetera.',
  'Keep it': 'Mantenerlo',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay todavía envía dinero a una billetera que no está en esta app: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'No hay {symbol} en {network} para la comisión de red. Añade un poco, o la transferencia tendrá que esperar.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'El destinatario ha pedido cobrar tu transferencia de {amount}. Solo puede pagarla el teléfono que la hizo: abre la app allí.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'El destinatario ha pedido cobrar tu transferencia de {amount}, pero aún no se puede pagar.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'El último pago de esta transferencia se deshizo; solo se cobró la comisión. Puede volver a ocurrir.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Este pago gasta mucho más gas de lo habitual. Mira su comisión de red antes de aprobar.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Enviaste {amount}. Libera este pago solo si sabes por qué la cantidad es distinta.',
  'Add {symbol} on {network} for the network fee.':
    'Añade {symbol} en {network} para la comisión de red.',
  'Add {symbol} on {network} for the amount.': 'Añade {symbol} en {network} para la cantidad.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Añade {symbol} en {network} para la cantidad y la comisión.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Esta app muestra una sola dirección de cada moneda. El dinero de las demás está a salvo, pero solo lo muestra la billetera que usabas antes: envíalo aquí desde ella.',
  'wrote in {group}': 'escribió en {group}',
  'No camera was found.': 'No se encontró ninguna cámara.',
  'Another app is using the camera.': 'Otra app está usando la cámara.',
  'Paste the text of the code, or choose a picture of it.':
    'Pega el texto del código o elige una imagen del código.',
};

/** Texts that are the same in English and Spanish. */
export const SAME: readonly string[] = [
  'Chat',
  '1 min',
  '5 min',
  '15 min',
  'Apps',
  'Selector {selector}',
  'tokens',
  'token',
  '~{minutes} min',
  '1-2 min',
  '~2-5 min',
  '~7-8 min',
  'sats',
  'Zap',
  '{points} REVIV',
  '{amount} sats',
  'Stablecoins',
];
