// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Russian. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Часть сохранённых данных не удалось прочитать; она отложена.',
  'Dadu App hit an error': 'В Dadu App произошла ошибка',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Нажмите и удерживайте текст ниже, выделите всё, скопируйте и вставьте в чат:',
  'Try again': 'Повторить',
  'Dadu App is open in another window': 'Dadu App открыт в другом окне',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Кошельком можно пользоваться только в одном окне. Если продолжить здесь, другое заблокируется.',
  'Use it here': 'Продолжить здесь',
  Pattern: 'Графический ключ',
  'Delete digit': 'Удалить цифру',
  Unlock: 'Разблокировать',
  '{count} digits entered of {total}': 'Введено цифр: {count} из {total}',
  '{count} digits entered': 'Введено цифр: {count}',
  'Create your wallet': 'Создайте кошелёк',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Эти 12 слов — ЕДИНСТВЕННЫЙ способ восстановить кошелёк. Запишите их и храните в надёжном месте. Мы не сможем восстановить их за вас. Тот, у кого есть эти слова, распоряжается вашими средствами.',
  Continue: 'Продолжить',
  'Recovery phrase hidden while the app is in the background.':
    'Пока приложение в фоне, фраза восстановления скрыта.',
  'Show again': 'Показать снова',
  'Show recovery phrase again': 'Снова показать фразу восстановления',
  'I have written down my recovery phrase': 'Фраза восстановления у меня записана',
  'I already have a recovery phrase': 'У меня уже есть фраза восстановления',
  'Import an existing recovery phrase': 'Импортировать существующую фразу восстановления',
  'Pair with your other device': 'Подключить к другому устройству',
  'Import your wallet': 'Импорт кошелька',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Введите фразу восстановления из 12 или 24 слов точно так, как вы её записали. Она не покинет это устройство.',
  'word word word ...': 'слово слово слово …',
  'Recovery phrase': 'Фраза восстановления',
  Import: 'Импортировать',
  'Back to new wallet': 'Назад к новому кошельку',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Покажите этот код прежнему устройству, затем отсканируйте код, который оно покажет в ответ. Кошелёк и контакты переедут сюда, минуя любые серверы.',
  'Scan the reply code': 'Сканировать ответный код',
  'Point at the reply code on your other device': 'Наведите на ответный код на другом устройстве',
  'Check that both devices show this code, then continue.':
    'Убедитесь, что на обоих устройствах показан этот код, и продолжайте.',
  Cancel: 'Отмена',
  'Pairing is not available on this device.': 'На этом устройстве сопряжение недоступно.',
  'That code did not match this pairing. Try again.':
    'Код не подходит к этому сопряжению. Попробуйте ещё раз.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Нативный модуль кошелька не подключён. Соберите flavor (real/mock), а не только JS.',
  'Could not create wallet: {error}': 'Не удалось создать кошелёк: {error}',
  'Could not import that phrase: {error}': 'Не удалось импортировать фразу: {error}',
  'Account derivation failed: {error}': 'Не удалось создать аккаунты из фразы: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'Ядро кошелька не ответило. Перезапустите приложение и попробуйте снова.',
  Security: 'Безопасность',
  Receive: 'Получить',
  Activity: 'История',
  Transaction: 'Транзакция',
  NFTs: 'NFT',
  NFT: 'NFT',
  Send: 'Отправить',
  Swap: 'Обмен',
  Buy: 'Купить',
  Bridge: 'Мост',
  Chat: 'Чат',
  People: 'Люди',
  Square: 'Площадь',
  eTransfers: 'Email-переводы',
  'New eTransfer': 'Новый email-перевод',
  Reissue: 'Переоформление',
  'Claim your funds': 'Заберите свои средства',
  'Red packet': 'Денежный конверт',
  'Send a transfer': 'Отправить перевод',
  Payments: 'Платежи',
  Market: 'Маркет',
  Wallet: 'Кошелёк',
  Discover: 'Обзор',
  Profile: 'Профиль',
  'APP LOCK': 'БЛОКИРОВКА ПРИЛОЖЕНИЯ',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Усиленная блокировка: ключ кошелька закрыт биометрией устройства (класс 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'Разблокировка по биометрии включена; защита усилится при следующей разблокировке.',
  'No lock: anyone with this phone can open the wallet.':
    'Без блокировки: любой, у кого в руках этот телефон, может открыть кошелёк.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'На этом устройстве нет достаточно НАДЁЖНОЙ биометрии; используйте PIN или графический ключ.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Добавьте отпечаток пальца (одного распознавания лица мало: хранилищу нужна НАДЁЖНАЯ биометрия), затем вернитесь и выберите «Биометрия».',
  'Enroll fingerprint in system settings': 'Добавить отпечаток в настройках системы',
  'AUTO-LOCK AFTER BACKGROUND': 'АВТОБЛОКИРОВКА В ФОНЕ',
  Custom: 'Своё',
  'Custom {minutes}m': 'Своё: {minutes} мин',
  mins: 'мин',
  'Custom auto-lock minutes': 'Своё время автоблокировки в минутах',
  'Set custom auto-lock': 'Задать своё время автоблокировки',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Если 10 раз подряд ввести неверные данные, устройство сотрёт хранилище кошелька и блокировку. Средства не пропадут: их по-прежнему можно восстановить фразой из 12 слов. Включайте это, только если фраза у вас записана.',
  'ERASE AFTER FAILED ATTEMPTS': 'СТИРАНИЕ ПОСЛЕ НЕВЕРНЫХ ПОПЫТОК',
  Never: 'Никогда',
  'Never erase': 'Никогда не стирать',
  'After 10': 'После 10',
  'Erase wallet after 10 failed attempts': 'Стереть кошелёк после 10 неверных попыток',
  'Set a lock first to use this.': 'Сначала задайте блокировку.',
  'Turn on erase-after-10?': 'Включить стирание после 10 попыток?',
  'Turn on': 'Включить',
  'Enter your PIN': 'Введите PIN',
  Confirm: 'Подтвердить',
  'Draw your pattern': 'Нарисуйте графический ключ',
  None: 'Нет',
  Biometric: 'Биометрия',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Нарисуйте графический ключ (от 4 точек)',
  'Draw it again to confirm': 'Нарисуйте ещё раз для подтверждения',
  'Enter a 6-8 digit PIN': 'Введите PIN из 6-8 цифр',
  'Confirm your PIN': 'Повторите PIN',
  Save: 'Сохранить',
  'Confirm your lock to change erase-after-10':
    'Чтобы изменить стирание после 10 попыток, подтвердите вход',
  'Confirm your lock to change auto-lock': 'Чтобы изменить автоблокировку, подтвердите вход',
  'Could not copy.': 'Не удалось скопировать.',
  'Lock now': 'Заблокировать',
  'Reveal your recovery phrase': 'Показать фразу восстановления',
  'Reveal your Monero recovery phrase': 'Показать фразу восстановления Monero',
  '{method} lock active': 'Блокировка включена: {method}',
  'No lock set': 'Блокировки нет',
  'PIN + biometric': 'PIN + биометрия',
  'Pattern + biometric': 'Графический ключ + биометрия',
  'Anyone with this phone can open the wallet':
    'Любой, у кого в руках этот телефон, может открыть кошелёк',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Ключ кошелька закрыт биометрией устройства (проверено аппаратно)',
  'Seal upgrades behind your biometric on next unlock':
    'Защита биометрией включится при следующей разблокировке',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'Вход по PIN, цифр: {count} (защищает приложение; добавьте биометрию, чтобы ключ был проверен аппаратно)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'Вход по PIN (защищает приложение; добавьте биометрию, чтобы ключ был проверен аппаратно)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Вход по графическому ключу (защищает приложение; добавьте биометрию, чтобы ключ кошелька был проверен аппаратно)',
  'Both steps required: your {step}, then a biometric confirm':
    'Нужны оба шага: {step}, затем подтверждение биометрией',
  'TWO-STEP UNLOCK': 'ДВУХЭТАПНАЯ РАЗБЛОКИРОВКА',
  '+ Require biometric too': '+ Ещё и биометрия',
  '+ Require PIN too': '+ Ещё и PIN',
  '+ Add a PIN step': '+ Добавить PIN',
  '+ Require pattern too': '+ Ещё и графический ключ',
  '+ Add a pattern step': '+ Добавить графический ключ',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Двухэтапная блокировка: сначала {step}, затем одно подтверждение биометрией. Нужны оба шага — одним кошелёк никогда не открыть.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'По желанию: второй фактор в дополнение к блокировке. Тогда для разблокировки нужны оба.',
  'UPGRADE YOUR PIN': 'УСИЛЬТЕ PIN',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'В вашем PIN 4 цифры. Шестизначный PIN подобрать гораздо труднее.',
  'Upgrade PIN': 'Усилить PIN',
  Immediately: 'Сразу',
  '1 min': '1 мин',
  '5 min': '5 мин',
  '15 min': '15 мин',
  pattern: 'графический ключ',
  biometrics: 'биометрия',
  'PIN, then your fingerprint': 'PIN, затем отпечаток пальца',
  'pattern, then your fingerprint': 'графический ключ, затем отпечаток пальца',
  'Too many attempts. Try again in {seconds}s.':
    'Слишком много попыток. Повторите через {seconds} с.',
  'Wrong entry. Try again.': 'Неверно. Попробуйте ещё раз.',
  'Biometric Lock Active': 'Блокировка по биометрии включена',
  'Confirm your {subject} to add the second factor':
    'Подтвердите, чтобы добавить второй фактор: {subject}',
  'Confirm your {subject} to remove the second factor':
    'Подтвердите, чтобы убрать второй фактор: {subject}',
  'Connect at least 4 dots.': 'Соедините не менее 4 точек.',
  'Two-Step Lock Active': 'Двухэтапная блокировка включена',
  'Confirm your {subject} to change the lock': 'Подтвердите, чтобы изменить блокировку: {subject}',
  'PINs did not match. Start again.': 'PIN-коды не совпали. Начните заново.',
  'Could not save the PIN. Try again.': 'Не удалось сохранить PIN. Попробуйте ещё раз.',
  'Could not add the biometric seal; the PIN is saved.':
    'Не удалось добавить защиту биометрией; PIN сохранён.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Двухэтапная разблокировка включена: сначала PIN, затем одно подтверждение биометрией.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Кошелёк остаётся закрыт биометрией: при разблокировке нужен будет этот PIN, затем одно подтверждение биометрией.',
  'PIN Lock Active': 'Блокировка по PIN включена',
  'Patterns did not match. Start again.': 'Графические ключи не совпали. Начните заново.',
  'Could not save the pattern. Try again.':
    'Не удалось сохранить графический ключ. Попробуйте ещё раз.',
  'Could not add the biometric seal; the pattern is saved.':
    'Не удалось добавить защиту биометрией; графический ключ сохранён.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Двухэтапная разблокировка включена: сначала графический ключ, затем одно подтверждение биометрией.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Кошелёк остаётся закрыт биометрией: при разблокировке нужен будет этот графический ключ, затем одно подтверждение биометрией.',
  'Pattern Lock Active': 'Блокировка по графическому ключу включена',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Кошелёк остаётся закрыт биометрией: при разблокировке нужна будет эта блокировка, затем одно подтверждение биометрией.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'Разблокировка по биометрии на этом устройстве пока недоступна. Сначала задайте PIN или графический ключ, затем попробуйте снова.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'На этом устройстве нет достаточно НАДЁЖНОЙ биометрии, а второму фактору она нужна. Добавьте её ниже и попробуйте снова.',
  'Could not switch; the biometric seal stays.':
    'Не удалось переключить; защита биометрией остаётся.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Устройство больше не может прочитать сохранённый ключ кошелька (так бывает после резервного копирования или восстановления системы). Введите ниже фразу из 12 слов, чтобы восстановить кошелёк и снова закрыть его биометрией, или оставьте нынешнюю блокировку. [{error}]',
  'RECOVERY PHRASE': 'ФРАЗА ВОССТАНОВЛЕНИЯ',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Ваши 12 слов — единственный способ восстановить этот кошелёк (например, если вы измените биометрию на этом устройстве).',
  'Reveal recovery phrase': 'Показать фразу восстановления',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Никому не сообщайте эти слова. Тот, у кого они есть, распоряжается вашими средствами. Запишите их на бумаге.',
  Copy: 'Копировать',
  Copied: 'Скопировано',
  Hide: 'Скрыть',
  'MONERO RECOVERY PHRASE': 'ФРАЗА ВОССТАНОВЛЕНИЯ MONERO',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'В вашем кошельке есть аккаунт Monero с собственной фразой из 25 слов. Откройте её, чтобы перенести XMR в приложение-компаньон Dadu App XMR с открытым кодом (баланс и отправка — там).',
  'Reveal Monero phrase (25 words)': 'Показать фразу Monero (25 слов)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Это НЕ та фраза из 12 слов, что выше. Эти 25 слов управляют ТОЛЬКО вашими Monero (XMR). Тот, у кого они есть, распоряжается этими XMR. Отсканируйте QR в приложении-компаньоне Dadu App XMR{address} или запишите слова на бумаге.',
  'Go back': 'Назад',
  Search: 'Поиск',
  Notifications: 'Уведомления',
  Apps: 'Приложения',
  '{count} unread': 'Непрочитанных: {count}',
  'Queued sends': 'Платежи в очереди',
  'Queued sends waiting here.': 'Здесь ждут платежи в очереди.',
  'You are offline.': 'Нет интернета.',
  'You can still queue sends.': 'Платежи можно ставить в очередь.',
  'View queued sends': 'Открыть очередь',
  'You are offline. You can still queue sends.': 'Нет интернета. Платежи можно ставить в очередь.',
  'Lock under Profile and unlock again to retry.':
    'Чтобы повторить, заблокируйте кошелёк в разделе Профиль и разблокируйте его.',
  'Login to your Dadr Ovadodi': 'Вход в Dadr Ovadodi',
  EMAIL: 'ЭЛ. ПОЧТА',
  'Dadr Ovadodi email': 'Email для Dadr Ovadodi',
  PASSWORD: 'ПАРОЛЬ',
  Password: 'Пароль',
  'Dadr Ovadodi password': 'Пароль Dadr Ovadodi',
  Show: 'Показать',
  'Hide password': 'Скрыть пароль',
  'Show password': 'Показать пароль',
  'Enter your email and password.': 'Введите email и пароль.',
  'Logging in...': 'Входим…',
  Login: 'Войти',
  'Use passkey or web login': 'Войти ключом доступа или через сайт',
  'Use passkey or web login instead': 'Войти ключом доступа или через сайт',
  "Couldn't reach {host}": 'Нет связи с {host}',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'Входить необязательно. Кошельком можно пользоваться уже сейчас, а войти позже из меню аккаунта.',
  'Continue without login': 'Продолжить без входа',
  'Cancel web login': 'Отменить вход через сайт',
  Skip: 'Пропустить',
  'Skip login': 'Пропустить вход',
  'Logging out of Dadr Ovadodi...': 'Выходим из Dadr Ovadodi…',
  'One App. Infinite Possibilities': 'Одно приложение. Бесконечные возможности',
  'Get started': 'Начать',
  'Unlock with biometrics': 'Разблокировать по биометрии',
  'Or use PIN': 'Или ввести PIN',
  'Erase the wallet on this device?': 'Стереть кошелёк на этом устройстве?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Устройство сотрёт хранилище кошелька и блокировку. Средства не пропадут: их по-прежнему можно восстановить фразой из 12 слов. Делайте это, только если фраза у вас записана.',
  'Erase wallet': 'Стереть кошелёк',
  'Use fingerprint': 'По отпечатку пальца',
  'Use fingerprint instead': 'Разблокировать по отпечатку пальца',
  'Cancelled. Tap the fingerprint to try again.':
    'Отменено. Коснитесь отпечатка, чтобы попробовать снова.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Усиливаем защиту кошелька (один раз). Сейчас появятся два запроса.',
  'No app lock is set. Add one in Profile > Security.':
    'Блокировка приложения не задана. Добавьте её: Профиль > Безопасность.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'Биометрия изменилась. Сбросьте хранилище и восстановите кошелёк фразой',
  'Draw your pattern to unlock': 'Нарисуйте графический ключ для разблокировки',
  'Unlocking…': 'Разблокируем…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Двухэтапная разблокировка: сначала код или графический ключ, затем одно подтверждение биометрией.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Кошелёк закрыт биометрией — разблокировка завершится одним подтверждением.',
  'Unlock your wallet': 'Разблокируйте кошелёк',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'Биометрия не ответила. Нажмите «Разблокировать», чтобы повторить, или восстановите кошелёк фразой из 12 слов.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}: нет ответа (системный вызов завис). Попробуйте ещё раз; если повторится, восстановите кошелёк фразой из 12 слов.',
  'PIN check': 'Проверка PIN',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Хранилище кошелька сброшено. Перезапустите приложение и восстановите кошелёк фразой из 12 слов.',
  'Unlock blocked. Verify your lock again.': 'Разблокировка остановлена. Подтвердите вход ещё раз.',
  'Unlock failed': 'Не удалось разблокировать',
  'to {address}': 'на {address}',
  'Contract of the token': 'Контракт токена',
  'Network fee: {fee}': 'Комиссия сети: {fee}',
  'Solana System Program transfer · native SOL': 'Перевод Solana System Program · нативный SOL',
  'network transfer': 'перевод в сети',
  'fee {fee}': 'комиссия {fee}',
  '{symbol} transfer': 'перевод {symbol}',
  Details: 'Подробности',
  'Selector {selector}': 'Селектор {selector}',
  UNLIMITED: 'БЕЗ ЛИМИТА',
  '(raw)': '(мин. единиц)',
  'Hide raw transaction details': 'Скрыть исходные данные транзакции',
  'Show raw transaction details': 'Показать исходные данные транзакции',
  'Hide raw calldata': 'Скрыть данные вызова',
  'Show raw calldata': 'Показать данные вызова',
  'Queue send': 'В очередь',
  Approve: 'Одобрить',
  Reject: 'Отклонить',
  'Decoding…': 'Расшифровка…',
  'Sign and hand off': 'Подписать и передать',
  'Requested by {origin}': 'Запрос от {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Отправится, когда появится интернет. Комиссия сети определится при отправке.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'Передать этот платёж другому телефону нельзя: для этого нужны данные о комиссии, полученные при недавнем выходе в интернет. Он подождёт неподписанным, пока не появится интернет.',
  'Est. network fee: {fee} (max)': 'Комиссия сети, прибл.: {fee} (макс.)',
  'Network: {chain}': 'Сеть: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '«Подписать и передать» подписывает сейчас, комиссия зафиксирована: {fee}.',
  'It does not expire.': 'Срок не ограничен.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Тот, кому вы передадите платёж, сможет его прочитать, но сделать с ним сможет только одно — доставить.',
  'Typed data': 'Структурированные данные',
  'unknown domain': 'неизвестный домен',
  '(chain {id})': '(сеть {id})',
  'This signature counts on another network: {chain}.':
    'Эта подпись действует в другой сети: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'Получатель разрешения сможет забрать из кошелька весь этот токен — сейчас и в будущем.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Подпись разрешает один раз потратить сумму выше (без газа). Она вступит в силу, только когда будет отправлена связанная с ней транзакция.',
  tokens: 'токены',
  'permits {address}': 'разрешение для {address}',
  'Approve signature': 'Одобрить подпись',
  'Approve token permit': 'Одобрить разрешение на токен',
  'Send SOL': 'Отправить SOL',
  'Send {symbol}': 'Отправить {symbol}',
  'Approve {symbol}': 'Одобрить {symbol}',
  token: 'токен',
  Withdraw: 'Вывод',
  Deposit: 'Депозит',
  Permit: 'Разрешение',
  'Swap tokens': 'Обмен токенов',
  'Contract call': 'Вызов контракта',
  'Unknown transaction': 'Неизвестная транзакция',
  'Unrecognized transaction': 'Нераспознанная транзакция',
  'Approve transaction': 'Одобрить транзакцию',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Функция определена по публичному справочнику сигнатур, который никто не проверяет. Всё равно сверьте получателя ниже.',
  "Couldn't load this page": 'Не удалось загрузить страницу',
  'Check your connection and try again.': 'Проверьте интернет и попробуйте снова.',
  Retry: 'Повторить',
  'Switch network': 'Сменить сеть',
  'Approve message': 'Одобрить сообщение',
  'From: {chain}': 'Сейчас: {chain}',
  'To: {chain}': 'Станет: {chain}',
  'The site asks the wallet to change its active network.':
    'Сайт просит кошелёк сменить активную сеть.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'Комиссию задала страница, которая прислала запрос (это не оценка): {fee}',
  'Transaction of {host}': 'Транзакция от {host}',
  'Login to use': 'Нужен вход',
  'Open {name}: {blurb}': 'Открыть {name}: {blurb}',
  'Queued sends and relays': 'Платежи в очереди и доставка',
  'Offline queue, mesh relay and nearby handoffs.':
    'Офлайн-очередь, доставка по mesh-сети и передача телефонам рядом.',
  'Add or manage features': 'Добавить или настроить функции',
  'Turn features on or off in Profile > Advanced.':
    'Функции включаются и выключаются здесь: Профиль > Дополнительно.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Все приложения Reviv. Dapp подключаются к кошельку сами, в приложениях SSO вход сохраняется.',
  'Pay anything.': 'Оплатите что угодно.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Вставьте или отсканируйте ссылку {host} либо выберите продавца.',
  Money: 'Деньги',
  eSends: 'Email-переводы',
  'Send funds by email': 'Отправить деньги по email',
  'Gold packets': 'Денежные конверты',
  'Gift links anyone can claim': 'Ссылки с подарком, который заберёт любой',
  'Public notes': 'Публичные посты',
  'Open the Square': 'Открыть площадь',
  'To: {address}': 'Куда: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Отправьте ровно эту сумму: платформа сама заметит платёж в сети.',
  'You have already made a payment to this address.': 'Вы уже платили на этот адрес.',
  'Pay with your wallet': 'Оплатить из кошелька',
  'This app cannot send {asset} yet.': 'Приложение пока не умеет отправлять {asset}.',
  Browse: 'Предложения',
  'No listings yet': 'Предложений пока нет',
  'Search listings': 'Поиск предложений',
  Services: 'Услуги',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Услуги оплачиваются через vIrer. Вы выплачиваете деньги, когда исполнитель всё сделал.',
  Merchants: 'Продавцы',
  'No merchants found': 'Продавцы не найдены',
  'The directory could not load. Check your connection.':
    'Каталог не загрузился. Проверьте интернет.',
  online: 'онлайн',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Вставьте или отсканируйте любую страницу оплаты, счёт или платёжную ссылку {host} — или выберите продавца ниже.',
  'Scan a payment QR': 'Сканировать платёжный QR',
  'Reading…': 'Читаем…',
  'Read the link': 'Прочитать ссылку',
  'Point at a payment QR code': 'Наведите на платёжный QR-код',
  'That is no payment link of {host}.': 'Это не платёжная ссылка {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Не удалось прочитать ссылку. Возможно, она уже оплачена, истекла или недоступна.',
  '{count} more': 'ещё {count}',
  'If this is a collection, the number stands for one of its pieces.':
    'Если это коллекция, число обозначает один из её предметов.',
  'The operator can take everything that you own of this collection.':
    'Оператор сможет забрать всё, что у вас есть из этой коллекции.',
  'The app does not know this spender. Continue only if you trust it.':
    'Приложение не знает этого получателя разрешения. Продолжайте, только если доверяете ему.',
  'The app does not know this function. It can do whatever the contract allows.':
    'Приложение не знает эту функцию. Она может сделать всё, что позволяет контракт.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Всё, что отправлено на этот адрес, пропадёт: потратить это оттуда не может никто.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'Подробности показывают лишь часть того, что делает эта транзакция. Продолжайте, только если доверяете тому, кто её запросил.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'Приложение не может прочитать эту транзакцию. Продолжайте, только если знаете, что она делает.',
  'less than a minute ago': 'меньше минуты назад',
  'a minute ago': 'минуту назад',
  '{n} minutes ago': '{n} мин назад',
  'an hour ago': 'час назад',
  '{n} hours ago': '{n} ч назад',
  'a day ago': 'день назад',
  '{n} days ago': '{n} дн. назад',
  'Bitcoin address (bc1q, 1..., 3...)': 'Адрес Bitcoin (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Введите правильный адрес Bitcoin (bc1q, 1... или 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'Подтверждённых BTC не хватает на сумму и комиссию.',
  'Litecoin address (ltc1q...)': 'Адрес Litecoin (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Введите правильный адрес Litecoin native SegWit (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Подтверждённых LTC не хватает на сумму и комиссию.',
  'Dogecoin address (D...)': 'Адрес Dogecoin (D...)',
  'Enter a valid Dogecoin address (D...).': 'Введите правильный адрес Dogecoin (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'Подтверждённых DOGE не хватает на сумму и комиссию.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Адрес Bitcoin Cash (bitcoincash:q... или q...)',
  'Enter a valid Bitcoin Cash address.': 'Введите правильный адрес Bitcoin Cash.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'Подтверждённых BCH не хватает на сумму и комиссию.',
  'Voice messages need the latest build.':
    'Для голосовых сообщений нужна последняя версия приложения.',
  'Could not load that voice message.': 'Не удалось загрузить голосовое сообщение.',
  Transfer: 'Перевод',
  'Gold packet': 'Денежный конверт',
  'Opened {k} of {n}': 'Открыто {k} из {n}',
  Claimed: 'Получено',
  'Tap to accept': 'Принять',
  'Tap to open': 'Открыть',
  'Handles can’t be looked up right now. Try again later.':
    'Сейчас искать по нику нельзя. Попробуйте позже.',
  'That does not look like a npub or a public key.': 'Это не похоже на npub или открытый ключ.',
  Open: 'Открыть',
  'handle@{domain} or npub': 'ник@{domain} или npub',
  'npub or public key': 'npub или открытый ключ',
  'Voice message': 'Голосовое сообщение',
  Photo: 'Фото',
  'Joined the group': 'Теперь в группе',
  'Public key copied': 'Открытый ключ скопирован',
  Members: 'Участники',
  You: 'Вы',
  creator: 'создатель',
  'Group name': 'Название группы',
  'Renames reach everyone with your next message.':
    'Новое название дойдёт до всех с вашим следующим сообщением.',
  'Add member': 'Добавить участника',
  'Members reach everyone with your next message.':
    'Состав группы дойдёт до всех с вашим следующим сообщением.',
  'Invite code': 'Код приглашения',
  'Could not create the group.': 'Не удалось создать группу.',
  contact: 'контакт',
  'Create group': 'Создать группу',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Людей в группе — до {count}. Она появится у всех с вашим первым сообщением.',
  'Already a member.': 'Уже в группе.',
  'Member added.': 'Участник добавлен.',
  'This group is full.': 'В группе нет мест.',
  'Open conversation': 'Открыть переписку',
  'Invalid invite code.': 'Неверный код приглашения.',
  'Search chats': 'Поиск по чатам',
  Conversations: 'Переписка',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Сквозное шифрование; ключи не покидают это устройство. Серверы видят только запечатанные конверты.',
  Scan: 'Сканер',
  'New group': 'Новая группа',
  'Start a conversation': 'Начать переписку',
  'Join a group': 'Вступить в группу',
  'Paste an invite code': 'Вставьте код приглашения',
  'Anyone with the code can join. Members see you with your next message.':
    'Вступить может любой, у кого есть код. Участники увидят вас с вашим следующим сообщением.',
  Messages: 'Сообщения',
  'No conversations yet': 'Переписки пока нет',
  'Paste a npub above to start a private chat.': 'Вставьте npub выше, чтобы начать личный чат.',
  "Point at a contact's or a group's QR code": 'Наведите на QR-код контакта или группы',
  'Pinned to top': 'Закреплено вверху',
  Unpinned: 'Откреплено',
  'Chat is off - enable it in Advanced Mode.': 'Чат выключен — включите его в расширенном режиме.',
  'Unlock your wallet to chat.': 'Чтобы писать в чат, разблокируйте кошелёк.',
  'Copy your chat key': 'Скопировать ваш ключ чата',
  'Your chat key': 'Ваш ключ чата',
  '{count} members': 'Участников: {count}',
  'Contact saved': 'Контакт сохранён',
  'npub, handle@{domain} or public key': 'npub, ник@{domain} или открытый ключ',
  'Contact name (optional)': 'Имя контакта (необязательно)',
  'Save contact': 'Сохранить контакт',
  'Contact removed': 'Контакт удалён',
  Rename: 'Переименовать',
  'Copy the npub': 'Скопировать npub',
  'Remove contact': 'Удалить контакт',
  Requests: 'Запросы',
  'Contact requests are coming soon.': 'Запросы в контакты скоро появятся.',
  Contacts: 'Контакты',
  'No contacts yet': 'Контактов пока нет',
  'Add someone by their npub or chat handle.': 'Добавьте кого-нибудь по npub или нику в чате.',
  'Add someone by their npub.': 'Добавьте кого-нибудь по npub.',
  Groups: 'Группы',
  'From your chats': 'Из ваших чатов',
  'Long-press to save someone to your contacts.':
    'Нажмите и удерживайте, чтобы сохранить человека в контакты.',
  'Clip too long - keep it under {seconds} seconds.':
    'Запись слишком длинная — нужно меньше {seconds} с.',
  'Photos need the latest build.': 'Для фото нужна последняя версия приложения.',
  'That photo is too large to send.': 'Фото слишком большое для отправки.',
  'A photo pick is already open - close it and try again.':
    'Выбор фото уже открыт — закройте его и попробуйте снова.',
  'Could not send that photo.': 'Не удалось отправить фото.',
  'No one else is in this group yet.': 'В группе пока больше никого нет.',
  'Could not send: {error}': 'Не удалось отправить: {error}',
  'That message is too long to send.': 'Сообщение слишком длинное для отправки.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Не удалось подписать сообщение. Разблокируйте кошелёк и попробуйте снова.',
  'Queued - it sends when a relay connects.': 'В очереди — уйдёт, когда подключится сервер.',
  'Send a photo': 'Отправить фото',
  'Record a voice message': 'Записать голосовое сообщение',
  Message: 'Сообщение',
  'Queued - delivers when they are online': 'В очереди — дойдёт, когда получатель будет онлайн',
  'Sending…': 'Отправляем…',
  'Sent peer-to-peer': 'Отправлено напрямую',
  'Not on this device': 'Нет на этом устройстве',
  React: 'Реакция',
  Reply: 'Ответить',
  'Copy text': 'Копировать',
  'Not sent yet': 'Ещё не отправлено',
  'No messages yet': 'Сообщений пока нет',
  'Say hello - only this group can read this thread.':
    'Поздоровайтесь — эту переписку может читать только группа.',
  'Say hello - only the two of you can read this thread.':
    'Поздоровайтесь — эту переписку можете читать только вы двое.',
  'Photo unavailable': 'Фото недоступно',
  'Stop and send': 'Остановить и отправить',
  'tap to copy the npub': 'нажмите, чтобы скопировать npub',
  'Group info': 'О группе',
  'Copy the peer public key': 'Скопировать открытый ключ собеседника',
  'Back to conversations': 'Назад к списку чатов',
  'Voice messages need the microphone permission.':
    'Для голосовых сообщений нужен доступ к микрофону.',
  'The microphone is gone. What was said until now can be sent.':
    'Микрофон отключился. Сказанное до этого момента можно отправить.',
  'Could not record.': 'Не удалось записать.',
  'decimals must be a non-negative integer':
    'число десятичных знаков должно быть целым и неотрицательным',
  'empty amount': 'сумма не указана',
  'negative amount': 'сумма отрицательная',
  'non-numeric amount': 'сумма — не число',
  'too many decimal places for this token': 'слишком много знаков после запятой для этого токена',
  'Buy crypto with your card or bank': 'Купить криптовалюту картой или через банк',
  'Turn crypto into money': 'Превратить криптовалюту в деньги',
  'Trade one token for another': 'Обменять один токен на другой',
  'Pay with coins and tokens': 'Платить монетами и токенами',
  'Move tokens between chains': 'Перевести токены в другую сеть',
  Account: 'Аккаунт',
  'Your account and its security': 'Ваш аккаунт и его безопасность',
  'Invoices, checkouts and payouts': 'Счета, страницы оплаты и выплаты',
  Assistants: 'Помощники',
  'Ask anything, in your language': 'Спросите что угодно на своём языке',
  'Drafts, letters and translations': 'Черновики, письма и переводы',
  'Pictures from a few words': 'Картинки по нескольким словам',
  More: 'Ещё',
  'Your mailbox': 'Ваш почтовый ящик',
  'Your files, everywhere': 'Ваши файлы, где бы вы ни были',
  'Answers and support': 'Ответы и поддержка',
  'Your name and picture': 'Ваше имя и фото',
  'Your pay account': 'Ваш аккаунт Pay',
  'All your payments': 'Все ваши платежи',
  'Send money to an e-mail address': 'Отправить деньги на адрес email',
  'Cash near you, on a map': 'Наличные рядом с вами, на карте',
  'Private messages': 'Личные сообщения',
  'Shops and paid services': 'Магазины и платные услуги',
  'What people are posting': 'О чём пишут люди',
  'Share money as a gift in a chat': 'Подарить деньги в чате',
  Features: 'Функции',
  Offline: 'Без интернета',
  'More Reviv': 'Ещё от Reviv',
  'Timed out reaching Pay.': 'Pay не ответил вовремя.',
  'Pay failed to load.': 'Не удалось загрузить Pay.',
  'The request was ended.': 'Запрос прерван.',
  '{title} failed': '{title}: не удалось',
  '{title} submitted': '{title}: отправлено',
  'Exchange mode': 'Режим обмена',
  'Omnichain (LayerZero)': 'Омничейн (LayerZero)',
  'You receive': 'Вы получите',
  '1:1 on {chain}': '1:1 в сети {chain}',
  Recipient: 'Получатель',
  'Recipient on {chain}': 'Получатель в сети {chain}',
  'Destination token': 'Токен в сети назначения',
  'Choose destination token': 'Выбрать токен в сети назначения',
  'No bridge route between these networks right now.': 'Сейчас между этими сетями нет маршрута.',
  'Checking route…': 'Проверяем маршрут…',
  'Loading tokens…': 'Загружаем токены…',
  'Could not load tokens.': 'Не удалось загрузить токены.',
  'Retry loading tokens': 'Загрузить токены ещё раз',
  'This needs an internet connection.': 'Для этого нужен интернет.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'REVIV придёт в сеть Base через ~2-5 мин. Комиссии моста нет: 1:1, вы заплатили только за газ.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'REVIV придёт в сеть Polygon через ~7-8 мин (state-sync). Комиссии моста нет: 1:1, вы заплатили только за газ.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Вывод начат. Заберите REVIV в сети Ethereum, когда пройдёт 7-дневное окно Optimism.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Сожжено в сети Polygon. Заберите REVIV в сети Ethereum, когда появится контрольная точка (~30-90 мин).',
  'Claim on Ethereum': 'Забрать в Ethereum',
  'Track on LayerZero': 'Следить на LayerZero',
  'Finish on {label}': 'Завершить на {label}',
  'Open {label}': 'Открыть {label}',
  'REVIV arrives on {chain} in about 1-2 min.':
    'REVIV придёт в сеть {chain} примерно через 1-2 мин.',
  'Destination transaction': 'Транзакция в сети назначения',
  'View destination transaction': 'Открыть транзакцию в сети назначения',
  'Track on LI.FI': 'Следить на LI.FI',
  'Bridge failed.': 'Перевод через мост не удался.',
  'Delivered to {chain}.': 'Доставлено в сеть {chain}.',
  '(partial fill)': '(исполнено частично)',
  'Still settling — the destination leg can take longer.':
    'Ещё в пути — в сети назначения это может занять больше времени.',
  'Source confirmed — delivering to {chain}…': 'Отправка подтверждена — доставляем в сеть {chain}…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'Зачисление в сети {chain} может занять несколько минут.',
  'Canonical REVIV': 'Канонический REVIV',
  'Omnichain REVIV': 'Омничейн REVIV',
  'Any token (cross-chain)': 'Любой токен (между сетями)',
  'You send': 'Вы отправите',
  'Recipient gets': 'Получатель получит',
  'Claim REVIV on Ethereum': 'Забрать REVIV в Ethereum',
  'Source asset': 'Что отправить',
  'Choose source asset, currently {symbol}': 'Выбрать, что отправить, сейчас {symbol}',
  'Amount side': 'Какую сумму задать',
  'Destination chain': 'Сеть назначения',
  'Destination chain {chain}': 'Сеть назначения: {chain}',
  'Bridge engine': 'Способ перевода',
  'Working…': 'Подождите…',
  'Review bridge': 'Проверить перевод',
  'Balance: {balance} {symbol}': 'Баланс: {balance} {symbol}',
  'Loading balance…': 'Загружаем баланс…',
  'Balance: unavailable': 'Баланс: нет данных',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Канонический мост REVIV: блокировка и выпуск либо сжигание через официальные мосты Base и Polygon, без посредников. 1:1, без комиссии моста.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'Омничейн REVIV переходит между сетями 1:1 через LayerZero. Вы платите за доставку и газ.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Для омничейн-перевода нужен интернет: стоимость доставки узнаётся в момент отправки.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Маршруты через {host}. Перевод между сетями занимает несколько минут.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'Мост зачислит средства в сети назначения, когда подтвердится исходная транзакция. Получаемая сумма указана за вычетом комиссий и проскальзывания.',
  'You pay': 'Вы платите',
  From: 'Откуда',
  'You receive (est.)': 'Вы получите (прибл.)',
  'Min received': 'Получите минимум',
  'Delivers at least': 'Придёт не меньше',
  Slippage: 'Проскальзывание',
  'Slippage tolerance': 'Допустимое проскальзывание',
  To: 'Куда',
  'Destination gas': 'Газ в сети назначения',
  Route: 'Маршрут',
  'Est. time': 'Время (прибл.)',
  '~{minutes} min': '~{minutes} мин',
  Quote: 'Котировка',
  'Confirm and sign': 'Подтвердить и подписать',
  'Base canonical bridge (depositERC20To)': 'Канонический мост Base (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Мост Polygon PoS (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Канонический мост Base (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Мост Polygon PoS (сжигание + выход)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Блокировка и выпуск через официальный канонический мост, без посредников. Сумма неизменна: 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Вывод через Optimism без посредников: REVIV разблокируется в сети Ethereum после 7-дневного окна оспаривания.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Выход из Polygon без посредников: сожгите сейчас, заберите в сети Ethereum, когда появится контрольная точка (~30-90 мин).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Для депозита ERC-20 сначала понадобится разовое одобрение контракту моста.',
  Fee: 'Комиссия',
  '1:1, no bridge fee (you pay gas)': '1:1, без комиссии моста (вы платите за газ)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'При отправке из Ethereum сначала понадобится разовое одобрение омничейн-контракту.',
  '1-2 min': '1-2 мин',
  'Quoting fee…': 'Узнаём комиссию…',
  '~2-5 min': '~2-5 мин',
  '~7-8 min': '~7-8 мин',
  '~7 days': '~7 дней',
  '~30-90 min + claim': '~30-90 мин, затем забрать',
  'Ready to claim': 'Можно забрать',
  'Checking status…': 'Проверяем статус…',
  'Waiting for the checkpoint': 'Ждём контрольную точку',
  'Status unavailable, retrying': 'Статус недоступен, пробуем ещё раз',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Пока эта страница открыта, она продолжает проверять. Завершить можно и на Polygon Portal в любое время: разрешения для этого не нужно.',
  'This page keeps checking while it is open.':
    'Пока эта страница открыта, она продолжает проверять.',
  'Claim failed': 'Забрать не удалось',
  Claim: 'Получение',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Сжигание {hash} записано. Выход откроется, когда Polygon передаст контрольную точку сжигания в Ethereum (уже передана).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Сжигание {hash} записано. Выход откроется, когда Polygon передаст контрольную точку сжигания в Ethereum, обычно в течение 10-90 минут.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'Доказательство готово. Проверьте и подпишите транзакцию выхода в сети Ethereum, чтобы высвободить REVIV (вы платите только за газ).',
  'Review claim': 'Проверить и забрать',
  'Finish on the Polygon Portal instead': 'Завершить на Polygon Portal',
  'Open the Polygon Portal': 'Открыть Polygon Portal',
  Back: 'Назад',
  'This was claimed before: the tokens are on Ethereum.':
    'Это уже забрали: токены в сети Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Этот кошелёк не знает такого токена в сети Ethereum.',
  'Claim {symbol}': 'Забрать {symbol}',
  'No bridge route': 'Нет маршрута через мост',
  'Approve broadcast, refreshing quote': 'Одобрение отправлено, обновляем котировку',
  'quoteSend returned a short payload': 'quoteSend вернул неполный ответ',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Этот омничейн-маршрут просит комиссию в токене ZRO, а Dadu App платит за доставку только монетой самой сети.',
  'Could not get the delivery fee. Check your connection.':
    'Не удалось узнать стоимость доставки. Проверьте интернет.',
  'Bridge {symbol}': 'Мост: {symbol}',
  'Enter an amount.': 'Введите сумму.',
  'Pick a destination token.': 'Выберите токен в сети назначения.',
  'Source and destination are the same.': 'Токен и сеть с обеих сторон одинаковые.',
  'Enter a valid recipient address.': 'Введите правильный адрес получателя.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Одобрение отправлено, но обновить котировку не удалось. Проверьте ещё раз.',
  'Could not check allowance. Check your connection.':
    'Не удалось проверить разрешённую сумму. Проверьте интернет.',
  'Approve broadcast': 'Одобрение отправлено',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'Сеть ещё не подтвердила одобрение. Попробуйте через минуту.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Ждём, пока сеть подтвердит одобрение {symbol}…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'Сервис обмена прислал не ту сделку, о которой вы просили. Попробуйте ещё раз.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'Кошелёк не может проверить, что спишет этот маршрут, поэтому он не предлагается. Попробуйте другой токен или другую сеть.',
  'The exchange service did not answer. Check your connection and try again.':
    'Сервис обмена не ответил. Проверьте интернет и попробуйте снова.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'Сеть отклонила бы этот обмен: возможно, изменилась цена. Проверьте его ещё раз.',
  'Preparing your REVIV deposit address…': 'Готовим ваш депозитный адрес REVIV…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'При покупке картой ETH в сети Base приходит на ваш депозитный адрес {address} и автоматически меняется на REVIV.',
  'Creating order…': 'Создаём заказ…',
  Region: 'Регион',
  'Country, currently {country}': 'Страна, сейчас {country}',
  Country: 'Страна',
  'US state, currently {state}': 'Штат США, сейчас {state}',
  'US state': 'Штат США',
  'Your {crypto} address': 'Ваш адрес {crypto}',
  'Checking the address…': 'Проверяем адрес…',
  'Use my wallet': 'Мой кошелёк',
  "Use this wallet's own address": 'Взять адрес этого кошелька',
  'Could not reach the quote service.': 'Сервис котировок не отвечает.',
  optimal: 'лучший вариант',
  'fee {amount}': 'комиссия {amount}',
  Done: 'Готово',
  'Sell order created': 'Заказ на продажу создан',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Укажите данные для выплаты в браузере. Отправьте {amount} {coin} на показанный там адрес с любого кошелька; если продажа не состоится, криптовалюта вернётся на ваш адрес для возврата.',
  'Open payout page': 'Открыть страницу выплаты',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Если продажа не состоится, криптовалюта вернётся на этот адрес. Данные для выплаты запросит провайдер.',
  'Payment in progress': 'Идёт оплата',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Завершите оплату в браузере. Провайдер отправит {crypto} прямо на адрес вашего кошелька; после подтверждения сумма появится в балансе и в истории.',
  'Open payment page': 'Открыть страницу оплаты',
  'REVIV delivered': 'REVIV доставлен',
  'Watching your purchase': 'Следим за покупкой',
  'ETH in deposit': 'ETH на депозите',
  'REVIV at your wallet': 'REVIV в кошельке',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'Ваш REVIV уже в кошельке. Баланс в приложении скоро обновится.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'Ваш ETH поступил на депозит. Обмен на REVIV пройдёт автоматически; как только он придёт, это будет видно здесь.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Завершите оплату в браузере. Когда провайдер доставит ETH на ваш депозит, он автоматически обменяется на REVIV; больше здесь делать ничего не нужно.',
  'No provider serves that US state. Try another.':
    'В этом штате США не работает ни один провайдер. Попробуйте другой.',
  'No provider serves that country yet.': 'В этой стране пока не работает ни один провайдер.',
  'That coin/fiat pair is unavailable in your region.':
    'Такая пара монеты и валюты в вашем регионе недоступна.',
  'Select a valid US state.': 'Выберите штат США.',
  'That address looks wrong for the selected coin.':
    'Похоже, адрес не подходит к выбранной монете.',
  'Too many requests. Wait a moment and retry.':
    'Слишком много запросов. Подождите немного и повторите.',
  'No quote for that coin/amount/region. Try another.':
    'Для такой монеты, суммы или региона нет котировки. Попробуйте другие.',
  'Check the amount, region, and wallet.': 'Проверьте сумму, регион и кошелёк.',
  'Minimum amount is {value}.': 'Минимальная сумма: {value}.',
  'Maximum amount is {value}.': 'Максимальная сумма: {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Котировка недоступна. Попробуйте другую сумму или другой способ.',
  'That does not look like a valid {ticker} address.': 'Это не похоже на адрес {ticker}.',
  'Rejected by the provider as a {ticker} address.': 'Провайдер не принял это как адрес {ticker}.',
  'You buy': 'Вы покупаете',
  'Fiat amount': 'Сумма в валюте',
  'Fiat currency, currently {currency}': 'Валюта, сейчас {currency}',
  'Crypto to buy, currently {crypto}': 'Что купить, сейчас {crypto}',
  'Fiat currency': 'Валюта',
  'Destination {crypto} address': 'Адрес {crypto} для получения',
  'Address verified.': 'Адрес проверен.',
  'Finding best rates…': 'Ищем лучший курс…',
  'Payment method': 'Способ оплаты',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, вы получите около {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': 'Купить {crypto} за {fiat}{amount}',
  'Buy failed. Please retry.': 'Купить не удалось. Попробуйте ещё раз.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Оплата картой и через банк проходит на странице провайдера ({host}, покупка). Данные KYC и платёжные данные остаются у провайдера; криптовалюта придёт на адрес выше.',
  'You sell': 'Вы продаёте',
  'Crypto amount to sell': 'Сколько криптовалюты продать',
  'Payout currency, currently {currency}': 'Валюта выплаты, сейчас {currency}',
  'Coin to sell, currently {coin}': 'Что продать, сейчас {coin}',
  'Payout currency': 'Валюта выплаты',
  Sell: 'Продать',
  'Refund {crypto} address': 'Адрес {crypto} для возврата',
  'Refund address verified.': 'Адрес для возврата проверен.',
  'Finding best payouts…': 'Ищем лучшую выплату…',
  'Payout method': 'Способ выплаты',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, вы получите около {amount}',
  'Sell {amount} {coin}': 'Продать {amount} {coin}',
  'Sell failed. Please retry.': 'Продать не удалось. Попробуйте ещё раз.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Выплата через банк и на карту проходит на странице провайдера ({host}, продажа). Данные KYC и данные для выплаты остаются у провайдера; криптовалюту вы отправляете прямо из своего кошелька.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'Обмен сделал бы больше, чем вы одобрили, поэтому ничего не подписано.',
  'Insufficient funds for the network fee.': 'Недостаточно средств на комиссию сети.',
  'Solana route query failed': 'Не удалось запросить маршрут Solana',
  'Solana swap build failed': 'Не удалось подготовить обмен в сети Solana',
  'The swap came in a form that this app does not sign.':
    'Обмен пришёл в таком виде, который приложение не подписывает.',
  'status unavailable': 'статус недоступен',
  'No bridge route found': 'Маршрут через мост не найден',
  'Vending quote unavailable': 'Котировка Vending недоступна',
  'No quote (no liquidity or unsupported pair)':
    'Нет котировки (нет ликвидности или пара не поддерживается)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Самое большое изменение курса между котировкой и подтверждением, на которое вы согласны.',
  '{pct}% slippage': 'Проскальзывание {pct}%',
  'Custom slippage percent': 'Своё проскальзывание в процентах',
  'Enter 0.01 to 10': 'Введите от 0.01 до 10',
  Apply: 'Применить',
  'Balance unavailable. Check your connection and try again.':
    'Баланс недоступен. Проверьте интернет и попробуйте снова.',
  'Could not read the network fee. Try again.':
    'Не удалось узнать комиссию сети. Попробуйте ещё раз.',
  'Insufficient {symbol} balance.': 'Недостаточно {symbol} на балансе.',
  'Amount to swap': 'Сумма обмена',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'Обмен возможен только внутри одной сети. Между сетями — через «Мост».',
  MAX: 'МАКС',
  'Use maximum balance': 'Взять весь баланс',
  'Flip swap direction': 'Поменять местами',
  'Choose destination asset, currently {symbol}': 'Выбрать, что получить, сейчас {symbol}',
  'Review swap': 'Проверить обмен',
  'You receive - choose asset': 'Вы получите — выберите актив',
  'You pay - choose asset': 'Вы платите — выберите актив',
  'Loading…': 'Загружаем…',
  'Quotes via {host}.': 'Котировки через {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Котировки через {host}. При первой продаже токена ERC-20 приложение попросит одобрение, которое останется в силе и потом. Включена комиссия {host}: {fee}%.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Котировки через {host}. При первой продаже токена ERC-20 приложение попросит одобрение, которое останется в силе и потом.',
  'Est. network fee': 'Комиссия сети (прибл.)',
  '{fee} (max)': '{fee} (макс.)',
  aggregator: 'агрегатор',
  Network: 'Сеть',
  Engine: 'Способ',
  'Includes a {fee}% {host} fee': 'Включая комиссию {host}: {fee}%',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'Минимум к получению указан с учётом проскальзывания. Курс может измениться, пока транзакция не подтверждена.',
  'Price impact': 'Влияние на цену',
  'Single-transaction approval': 'Одобрение в той же транзакции',
  'Backup route': 'Запасной маршрут',
  'Solana route': 'Маршрут Solana',
  'Swap {symbol}': 'Обмен {symbol}',
  'Swap on Solana': 'Обмен в сети Solana',
  'You pay: {amount} {symbol}': 'Вы платите: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Вы получите (прибл.): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Получите минимум: {amount} {symbol}',
  'Route: {route}': 'Маршрут: {route}',
  'Network fee is paid in SOL.': 'Комиссия сети оплачивается в SOL.',
  'Enter an amount to swap.': 'Введите сумму обмена.',
  'Cross-chain swaps use Bridge, not Swap.': 'Обмен между сетями — через «Мост», а не здесь.',
  'Solana account unavailable. Unlock and try again.':
    'Аккаунт Solana недоступен. Разблокируйте кошелёк и попробуйте снова.',
  'Quote expired and could not refresh. Review again.':
    'Котировка истекла, обновить её не удалось. Проверьте ещё раз.',
  'Quote expired. Adjust and review again.':
    'Котировка истекла. Измените данные и проверьте ещё раз.',
  'Approve failed': 'Одобрение не удалось',
  'Approve failed: {error}': 'Одобрение не удалось: {error}',
  'Refreshes in {seconds}s': 'Обновится через {seconds} с',
  'Refreshing…': 'Обновляем…',
  idle: 'ожидание',
  connecting: 'подключение',
  open: 'на связи',
  closed: 'отключено',
  dead: 'нет связи',
  'Lightning wallet': 'Кошелёк Lightning',
  Lightning: 'Lightning',
  'LND node': 'Узел LND',
  'Connect your Lightning node or wallet': 'Подключите свой узел или кошелёк Lightning',
  'Balance unknown': 'Баланс неизвестен',
  'No way to the payee was found in time.': 'Путь к получателю не нашёлся вовремя.',
  'There is no way to the payee.': 'Пути к получателю нет.',
  'The payee refused the payment.': 'Получатель отклонил платёж.',
  'Your node does not have enough balance.': 'На вашем узле недостаточно средств.',
  'The payment failed.': 'Платёж не прошёл.',
  'Invalid Lightning invoice': 'Неверный счёт Lightning',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Сначала подключите свой узел или кошелёк Lightning (раздел «Кошельки»).',
  'My LND node': 'Мой узел LND',
  'Nostr wallet': 'Кошелёк Nostr',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Ваш собственный узел Lightning, без программ-посредников: URL его REST API (https, действительный сертификат) и macaroon для счетов. Чтобы платить, нужен macaroon с правом на платежи.',
  'Node URL': 'URL узла',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon в hex (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'Сертификат TLS (необязательно, для узлов с самоподписанным)',
  'Connecting...': 'Подключаем…',
  'Connect node': 'Подключить узел',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Вставьте код подключения из своего кошелька Lightning (Alby, Zeus, coinos.io…), чтобы отправлять zap на площади.',
  'Wallet connection code': 'Код подключения кошелька',
  'Connect wallet': 'Подключить кошелёк',
  'Node disconnected.': 'Узел отключён.',
  'Wallet disconnected.': 'Кошелёк отключён.',
  'Your LND node': 'Ваш узел LND',
  'Connected wallet': 'Подключённый кошелёк',
  '{amount} sats · can receive {more}': '{amount} sats · можно получить {more}',
  'Receive with Lightning': 'Получить через Lightning',
  'Pay a Lightning invoice': 'Оплатить счёт Lightning',
  Pay: 'Оплатить',
  Refresh: 'Обновить',
  Disconnect: 'Отключить',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Вставьте или отсканируйте счёт Lightning (lnbc... или lightning:...).',
  'Lightning invoice': 'Счёт Lightning',
  'Scan a Lightning invoice': 'Сканировать счёт Lightning',
  'Point at a Lightning invoice': 'Наведите на счёт Lightning',
  Paid: 'Оплачено',
  'Paying...': 'Оплачиваем…',
  'Pay invoice': 'Оплатить счёт',
  'Paid - invoice settled': 'Счёт оплачен',
  'Waiting for payment...': 'Ждём оплату…',
  'Copy invoice': 'Копировать счёт',
  'Invoice copied': 'Счёт скопирован',
  'New invoice': 'Новый счёт',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Создайте счёт на своём узле. QR и код подойдут для любого кошелька Lightning.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Создайте счёт в своём кошельке. QR и код подойдут для любого кошелька Lightning.',
  'Amount (sats)': 'Сумма (sats)',
  'Note (optional)': 'Комментарий (необязательно)',
  'Creating...': 'Создаём…',
  'Create invoice': 'Создать счёт',
  'Enter your node URL (https://...) and macaroon hex.':
    'Введите URL узла (https://...) и macaroon в hex.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Это не похоже на сертификат (вставьте файл tls.cert).',
  'That is not a wallet connection code.': 'Это не код подключения кошелька.',
  'Node connected': 'Узел подключён',
  'Connected: {name}': 'Подключено: {name}',
  'Not a Lightning invoice (lnbc...).': 'Это не счёт Lightning (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'В этом счёте не указана сумма. Попросите счёт с суммой.',
  'No answer yet. The payment may still go through.': 'Ответа пока нет. Платёж ещё может пройти.',
  'Enter an amount in sats.': 'Введите сумму в sats.',
  'Zap {name}': 'Zap для {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Чтобы отправлять zap, подключите кошелёк Lightning (деньги остаются вашими — приложение оплачивает только те счета, которые вы одобрили).',
  'Amount in sats': 'Сумма в sats',
  sats: 'sats',
  'Say something (optional)': 'Скажите что-нибудь (необязательно)',
  'Sending...': 'Отправляем…',
  Zap: 'Zap',
  'Zap sent': 'Zap отправлен',
  'That lightning address cannot receive zaps.': 'Этот адрес Lightning не может получать zap.',
  'Amount outside what this address accepts.': 'Этот адрес не принимает такую сумму.',
  'No invoice came back - try again in a bit.': 'Счёт не пришёл — попробуйте чуть позже.',
  'Could not sign - unlock your wallet.': 'Не удалось подписать — разблокируйте кошелёк.',
  'Could not reach the lightning address.': 'Адрес Lightning не отвечает.',
  'No answer yet. The zap may still go through.': 'Ответа пока нет. Zap ещё может пройти.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Телефону не удалось записать этот zap, поэтому ничего не отправлено. Попробуйте ещё раз.',
  'Your Lightning wallet does not have enough balance.':
    'В вашем кошельке Lightning недостаточно средств.',
  'The wallet refused: {reason}': 'Кошелёк отказал: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'В mesh-режиме подписанные платежи переходят между телефонами с Dadu App поблизости, пока один из них не выйдет в интернет.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Узлы могут прочитать то, что переносят (открытые данные платежей), и знают, что это прислал телефон рядом. Расходуется заряд батареи и немного трафика. Ваши средства не тратятся, а изменить платежи нельзя.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Так же могут идти и зашифрованные сообщения чата. Люди рядом с передающим узлом увидят, что прошло зашифрованное сообщение, но не что в нём и кто его написал.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Mesh-режим выключен. Платежи для доставки отправятся, когда у этого телефона будет интернет.',
  'Open mesh mode': 'Включить mesh-режим',
  'Open for 10 minutes': 'Включить на 10 минут',
  'Mesh mode open': 'Mesh-режим включён',
  'Close mesh mode': 'Выключить mesh-режим',
  'Payments you carry: {count}': 'Платежей для доставки: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Рекомендуем для узлов, у которых уже есть mesh-сеть: добавьте в приложении Meshtastic канал с этим именем и ключом.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Для нового узла можно отсканировать этот QR в приложении Meshtastic. Внимание: импорт заменит весь список каналов узла, включая основной.',
  'Reviv channel QR': 'QR канала Reviv',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Подключите к телефону узел Meshtastic LoRa. Подписанные платежи проходят по mesh-сети километры, пока не дойдут до узла, у телефона которого есть интернет: он их и доставит.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Ключ канала встроен в приложение: любой, кто установит Dadu App, может читать то, что идёт по каналу (открытые данные платежей). LoRa — медленная радиосвязь. Расходуется заряд батареи и немного трафика. Ваши средства не тратятся, а изменить платежи нельзя.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa выключена. Переданные платежи узел отправит по радио; полученные уйдут, когда у этого телефона будет интернет.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Узел не найден. Узел соединяется только с одним телефоном — сначала отключите приложение Meshtastic на этом телефоне и проверьте, что узел включён.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'На этом узле уже есть канал {name} с другим ключом — его создал кто-то другой. Удалите или переименуйте его в приложении Meshtastic, затем подключите узел снова.',
  'LoRa via a Meshtastic node': 'LoRa через узел Meshtastic',
  'Find a node': 'Найти узел',
  'Scanning for Meshtastic nodes…': 'Ищем узлы Meshtastic…',
  'Scan again': 'Искать снова',
  'Add the {name} channel': 'Добавьте канал {name}',
  'I added it - check again': 'Канал добавлен — проверить',
  'Foreign {name} channel': 'Чужой канал {name}',
  'LoRa open': 'LoRa включена',
  'Close LoRa': 'Выключить LoRa',
  'Payments handed to the node: {count}': 'Передано узлу платежей: {count}',
  'Payments received: {count}': 'Получено платежей: {count}',
  'Encrypted messages handed to the node: {count}':
    'Передано узлу зашифрованных сообщений: {count}',
  'Encrypted messages received: {count}': 'Получено зашифрованных сообщений: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Телефон рядом хранит зашифрованные сообщения — включите mesh-режим, чтобы обменяться ими по более быстрой связи.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'Очередь узла заполнена — отправка приостановлена. Уже переданные платежи продолжают уходить.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Выключение разрывает только связь с телефоном; платежи, уже переданные узлу, продолжают путь.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Нажмите на узел, чтобы подключить его. Имена приходят от узлов; ничего, что указывало бы на вас, не отправляется.',
  'Pair with {name}': 'Подключить {name}',
  'Pairing…': 'Подключаем…',
  'LoRa pairing needs the Nearby devices permission.':
    'Чтобы подключить LoRa, нужно разрешение «Устройства поблизости».',
  'Waiting for nearby phones…': 'Ждём телефоны поблизости…',
  'Exchanging with a nearby phone…': 'Обмениваемся с телефоном рядом…',
  'Cancel send': 'Отменить отправку',
  'Removed from the queue': 'Убрано из очереди',
  Discard: 'Убрать',
  'Stop trying to send': 'Больше не отправлять',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Приложение больше не пытается его отправить. Подписанный платёж ещё может доставить другой телефон.',
  Queued: 'В очереди',
  Sending: 'Отправка',
  'Needs attention': 'Нужно решение',
  Waiting: 'Ждёт',
  'To {address}': 'На {address}',
  'Fee frozen at {fee}.': 'Комиссия зафиксирована: {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Подписан — ещё может пройти, даже если вы уберёте его отсюда.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Не подписан — отправить его может только этот телефон, когда появится интернет. Чтобы передать платёж другому телефону, при отправке выберите «Подписать и передать».',
  'Removed from the queue. The signed payment may still go through.':
    'Убрано из очереди. Подписанный платёж ещё может пройти.',
  'View on block explorer': 'Открыть в обозревателе блоков',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Здесь хранятся платежи, которые вы подписали или поставили в очередь без интернета, пока они не попадут в сеть — с этого телефона, когда появится интернет, или с любого, которому вы их передали.',
  'Signed and handed off': 'Подписано и передано',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Их ещё может доставить другой телефон: отсюда их уже не отозвать.',
  'Nothing queued': 'Очередь пуста',
  'Sends you make while offline will wait here.':
    'Здесь будут ждать платежи, сделанные без интернета.',
  'Not read yet': 'Ещё не прочитано',
  'This phone is still reading the payments that it has stored.':
    'Телефон ещё читает сохранённые на нём платежи.',
  "This coin can't be sent to the address that it comes from.":
    'Эту монету нельзя отправить на тот же адрес, с которого она уходит.',
  'Invalid address. Check it for mistakes.': 'Неверный адрес. Проверьте, нет ли ошибки.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Этому адресу нужно memo, а добавить его здесь нельзя: без него деньги бы пропали.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'На этот адрес ещё никто не платил: первый платёж должен быть не меньше {least}.',
  "This wallet's key doesn't belong to its address.":
    'Ключ этого кошелька не подходит к его адресу.',
  'Network fee changed sharply. Review the send again.':
    'Комиссия сети резко изменилась. Проверьте платёж ещё раз.',
  'Amount exceeds the spendable balance for this account.':
    'Сумма больше доступного остатка на этом аккаунте.',
  'Algorand address (58 chars)': 'Адрес Algorand (58 символов)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'После подписания этого платежа Polkadot обновился, поэтому доставить его уже нельзя.',
  'Polkadot address (1...)': 'Адрес Polkadot (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'Отправка Sui появится в одной из следующих версий — получать и видеть баланс можно уже сейчас. Ваши SUI на этом адресе в безопасности.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Отправка и баланс — в приложении-компаньоне Dadu App XMR. Откройте фразу Monero в разделе Профиль > Безопасность и отсканируйте её там.',
  'Sui address (0x...)': 'Адрес Sui (0x...)',
  'Monero address (95 chars)': 'Адрес Monero (95 символов)',
  'Download: {page}': 'Скачать: {page}',
  'Stellar address (G...)': 'Адрес Stellar (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Аккаунт Stellar ещё не пополнен (сначала получите не менее 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Этого аккаунта Stellar ещё нет, и открыть его приложение не может.',
  'Tezos address (tz1...)': 'Адрес Tezos (tz1...)',
  'TON address (EQ.../UQ...)': 'Адрес TON (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (первая отправка ещё и развернёт ваш кошелёк)',
  'up to {amount} TRX energy burn': 'до {amount} TRX на энергию',
  'Tron address (T...)': 'Адрес Tron (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'Сеть подготовила не ваш платёж, а другой, поэтому ничего не подписано.',
  'XRP address (r...)': 'Адрес XRP (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Этому адресу нужен destination tag, а добавить его здесь нельзя: без него деньги бы пропали.',
  'Cannot sign: the token has no contract.': 'Подписать нельзя: у токена нет контракта.',
  'Insufficient funds for the amount + fee.': 'Недостаточно средств на сумму и комиссию.',
  'This coin has no hard-send route in this app.':
    'Передать подписанный платёж в этой монете приложение не может.',
  'This can only be sent again from where it was started.':
    'Повторить отправку можно только там, где она была начата.',
  'Address or .dadu domain': 'Адрес или домен .dadu',
  'Recipient address': 'Адрес получателя',
  'Scan address QR code': 'Сканировать QR-код адреса',
  Amount: 'Сумма',
  '{label} in {symbol}': '{label}, {symbol}',
  'Amount to send': 'Сумма к отправке',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Больше последнего известного баланса. Возможно, с тех пор на кошелёк пришло ещё — платёж будет проверен при отправке в сеть.',
  'Balance: {balance} {symbol} (last known)': 'Баланс: {balance} {symbol} (последний известный)',
  'Enter a valid amount.': 'Введите правильную сумму.',
  'Amount exceeds balance.': 'Сумма больше баланса.',
  Sent: 'Отправлено',
  Review: 'Проверить',
  'Checking fees…': 'Узнаём комиссию…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'Сеть отвечает медленно. Можно уйти с этого экрана: приложение сообщит, чем всё закончилось.',
  'Resolving {name}…': 'Ищем {name}…',
  'Could not resolve that name.': 'Не удалось найти адрес по этому имени.',
  'This needs a connection. Try again when online.':
    'Для этого нужен интернет. Попробуйте, когда он появится.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'Сумма больше доступного остатка (не более {max} {symbol}).',
  'Estimated at send time': 'Определится при отправке',
  'An earlier payment is held up. Read the note below before you go on.':
    'Предыдущий платёж задерживается. Прочитайте примечание ниже, прежде чем продолжить.',
  'Enter a valid address or ENS name.': 'Введите правильный адрес или имя ENS.',
  'Transaction broadcast': 'Транзакция отправлена в сеть',
  'Send failed: {error}': 'Отправить не удалось: {error}',
  'This payment no longer waits here.': 'Этого платежа в очереди уже нет.',
  'Hard send needs one online visit to this wallet first.':
    'Чтобы передавать подписанные платежи, сначала откройте этот кошелёк хотя бы раз с интернетом.',
  'It does not expire. A chain upgrade can retire it.':
    'Срок не ограничен. Но после обновления сети платёж может устареть.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'У платежей Stellar нет срока. Они ждут следующего порядкового номера.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos привязывает каждый платёж к недавнему блоку, а последний, который знает этот телефон, слишком старый. Поэтому платёж встанет в очередь и уйдёт, как только появится интернет.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Действует около {minutes} мин. Передайте поскорее.',
  'Valid for 30 days.': 'Действует 30 дней.',
  'This chain does not support hard sends yet.':
    'В этой сети передача подписанных платежей пока не поддерживается.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron даёт каждой транзакции короткий срок, и подписанный без интернета платёж истёк бы раньше, чем его передадут. Поэтому он встанет в очередь и уйдёт, как только появится интернет.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand привязывает каждый платёж к номеру недавнего раунда, и подписанный платёж истекает за считаные минуты. Поэтому он встанет в очередь и уйдёт, как только появится интернет.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Кошельки Toncoin ведут порядковый номер, который меняется с каждым сообщением, поэтому на подпись без интернета полагаться нельзя. Платёж встанет в очередь и уйдёт, как только появится интернет.',
  'This coin cannot hard-send from the Dadu App.':
    'Передать подписанный платёж в этой монете Dadu App не может.',
  'Not enough confirmed funds for a hard send.':
    'Для передачи подписанного платежа не хватает подтверждённых средств.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Данные сети получены {ago}. Сеть проверит этот платёж, когда он будет отправлен.',
  'This hard send could not be queued. Try again.':
    'Не удалось поставить подписанный платёж в очередь. Попробуйте ещё раз.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Подписано. Покажите QR любому телефону с Dadu App или держите этот телефон при себе: платёж уйдёт сам, когда появится интернет.',
  'Prepare offline slots': 'Подготовить офлайн-слоты',
  'Turn offline SOL off and reclaim the slots': 'Выключить офлайн-SOL и вернуть деньги из слотов',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Нет готового офлайн-слота. Подключитесь к интернету и подготовьте офлайн-слоты.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Слишком много входов для одного пакета. Сначала объедините средства в кошельке.',
  'This coin cannot send from the Dadu App.': 'Эту монету нельзя отправить из Dadu App.',
  'Hand this payment to a nearby phone?': 'Передать этот платёж телефону рядом?',
  'Waiting for a nearby phone…': 'Ждём телефон поблизости…',
  'Sending to the nearby phone…': 'Передаём телефону рядом…',
  'Delivered. The other phone decides whether to relay it.':
    'Передано. Доставлять ли платёж, решит владелец другого телефона.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'Другой телефон видит только сам платёж и ничего о вас. Оба телефона остаются на этом экране до 60 секунд.',
  'Send to a nearby phone': 'Передать телефону рядом',
  'Take from a nearby phone': 'Принять с телефона рядом',
  'Looking for a nearby phone…': 'Ищем телефон поблизости…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Dadu App рядом предлагает платежи для доставки: {count}.',
  'Receiving from the nearby phone…': 'Принимаем с телефона рядом…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Поискать рядом телефон, который передаёт платёж? Прежде чем что-то отправится, вы подтвердите, что доставлять.',
  'Accept and receive': 'Принять',
  'Open Bluetooth settings': 'Открыть настройки Bluetooth',
  'Not now': 'Не сейчас',
  'Both phones stay in this screen for up to 60 seconds.':
    'Оба телефона остаются на этом экране до 60 секунд.',
  'Allow Nearby devices to send': 'Разрешить «Устройства поблизости» для отправки',
  'Allow Nearby devices to receive': 'Разрешить «Устройства поблизости» для приёма',
  'Nearby handoff needs the Nearby devices permission.':
    'Для передачи телефону рядом нужно разрешение «Устройства поблизости».',
  'Nearby handoff needs Bluetooth turned on.': 'Для передачи телефону рядом включите Bluetooth.',
  'The nearby connection dropped. Nothing was delivered.':
    'Связь с телефоном рядом прервалась. Ничего не передано.',
  'Nearby handoff needs Android 12 or newer.':
    'Для передачи телефону рядом нужен Android 12 или новее.',
  'This phone is already in a handoff.': 'Этот телефон уже занят передачей.',
  'No nearby Dadu App was found.': 'Рядом нет телефона с Dadu App.',
  'This payment is incomplete.': 'Платёж неполный.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'Не удалось прочитать очередь платежей на этом телефоне, поэтому в неё ничего не добавлено.',
  'Queued to send {amount} {symbol}': 'В очереди на отправку: {amount} {symbol}',
  'The send queue is full.': 'Очередь платежей заполнена.',
  'This send is already queued.': 'Этот платёж уже в очереди.',
  'That QR is not a Dadu App payment packet.': 'Этот QR — не платёжный пакет Dadu App.',
  'Relaying for others': 'Доставка для других',
  'Signed payments you relay for someone else appear here.':
    'Здесь появятся подписанные платежи, которые вы доставляете за других.',
  'Relay a handoff': 'Доставить чужой платёж',
  'Point at the QR code of a signed payment': 'Наведите на QR-код подписанного платежа',
  'Kept for relaying. It sends when this phone is online.':
    'Сохранён для доставки. Уйдёт, когда у этого телефона будет интернет.',
  'Already holding this payment.': 'Этот платёж уже у вас.',
  'Relaying the payment now.': 'Доставляем платёж.',
  'Relay a signed payment?': 'Доставить подписанный платёж?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Это не ваш платёж. Вы его только доставляете: ваши ключи не используются и ваши средства не тратятся.',
  'Keep for later': 'Отложить на потом',
  'Broadcast now': 'Отправить в сеть',
  'Drop it': 'Не брать',
  'chain {id}': 'сеть {id}',
  'Amount (as reported): {amount}': 'Сумма (как указано): {amount}',
  'Asset (as reported): {symbol}': 'Актив (как указано): {symbol}',
  'To (as reported): {address}': 'Куда (как указано): {address}',
  'This packet is malformed and can never be delivered.':
    'Этот пакет составлен неверно, доставить его невозможно.',
  'Another payment from this wallet is still waiting in the network.':
    'Другой платёж с этого кошелька ещё ждёт в сети.',
  'Another payment came first. Review the send again.':
    'Другой платёж прошёл раньше. Проверьте этот ещё раз.',
  "The network can't tell yet what became of this payment.":
    'Сеть пока не может сказать, что стало с этим платежом.',
  'The token counts in other units. Review the send again.':
    'Токен считается в других единицах. Проверьте платёж ещё раз.',
  'Amount exceeds your token balance.': 'Сумма больше вашего баланса токена.',
  'The {symbol} account of this address belongs to somebody else.':
    'Аккаунт {symbol} на этом адресе принадлежит кому-то другому.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, так как у получателя ещё нет аккаунта {symbol}',
  'Enter a valid Solana address (32-byte base58).':
    'Введите правильный адрес Solana (32 байта, base58).',
  'Solana address (base58)': 'Адрес Solana (base58)',
  'Send everything, or leave at least {least} SOL.':
    'Отправьте всё или оставьте не менее {least} SOL.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'При подписании этого платежа одна из сумм была введена неверно. Его нужно подписать заново.',
  'What this payment spends does not exist, or is spent already.':
    'То, что тратит этот платёж, не существует или уже потрачено.',
  'Amount exceeds the safe integer limit for this rail.':
    'Сумма больше, чем здесь можно точно посчитать.',
  'Network fee exceeds the send amount - refusing to sign.':
    'Комиссия сети больше отправляемой суммы — платёж не подписан.',
  'The wallet core did not answer.': 'Ядро кошелька не ответило.',
  'Login to your Dadr Ovadodi again': 'Снова войти в Dadr Ovadodi',
  'Login again': 'Войти снова',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Баланс Pay: {credit} долл. США, {points} REVIV',
  'Pay credit card': 'Карточка баланса Pay',
  'PAY CREDIT': 'БАЛАНС PAY',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Нет данных',
  'Account Balance · {host}': 'Баланс аккаунта · {host}',
  'Reading Pay balance...': 'Узнаём баланс Pay…',
  'Pay session not valid. Logout and back in, then retry.':
    'Сеанс Pay недействителен. Выйдите, войдите снова и повторите.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Не удалось узнать баланс Pay. Потяните вниз, чтобы обновить.',
  "Couldn't reach Pay. Pull to refresh.": 'Pay не отвечает. Потяните вниз, чтобы обновить.',
  'Recent payments': 'Последние платежи',
  'Could not load payments': 'Не удалось загрузить платежи',
  'No payments yet': 'Платежей пока нет',
  'Payments to your checkouts and payment links appear here.':
    'Здесь появятся платежи через ваши страницы оплаты и платёжные ссылки.',
  'Open {host}': 'Открыть {host}',
  'Open the full payments console': 'Открыть полный список платежей',
  'Open the full payments console on {host}': 'Открыть полный список платежей на {host}',
  'Payment {amount} {crypto}, {status}': 'Платёж {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Не удалось обработать ответ Pay: {error}',
  'Pay response error - please retry': 'Ошибка в ответе Pay — попробуйте ещё раз',
  'Not confirmed. Nothing was changed.': 'Не подтверждено. Ничего не изменено.',
  'Not confirmed. The wallet was not pushed.': 'Не подтверждено. Кошелёк не добавлен в Pay.',
  'Confirm with 2FA to push wallets - try again.':
    'Чтобы добавить кошельки в Pay, подтвердите через 2FA — попробуйте ещё раз.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Сеанс Pay истёк (так бывает после обновления приложения или суток без действий). Войдите снова и повторите.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Pay не отвечает. Проверьте интернет и попробуйте снова.',
  'Login to your pay account first.': 'Сначала войдите в свой аккаунт Pay.',
  'Pay is unreachable right now.': 'Pay сейчас недоступен.',
  '{symbol} unpushed': 'Убрано из Pay: {symbol}',
  'Wallets unpushed': 'Кошельки убраны из Pay',
  'Wallets unpushed from pay': 'Кошельки убраны из Pay',
  'Wallets pushed to pay': 'Кошельки добавлены в Pay',
  '{list} wallet live on pay': 'Кошелёк в Pay: {list}',
  '{list} wallets live on pay': 'Кошельки в Pay: {list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Фоновые оповещения выключены — разрешите уведомления для Dadu App в настройках системы.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Уведомления включены. Для фоновых нужны сервисы Google — локальные уведомления и колокольчик работают всегда.',
  'Could not enable notifications.': 'Не удалось включить уведомления.',
  'Select at least one coin to share.': 'Выберите хотя бы одну монету.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Открытый ключ передан — теперь Pay создаёт новый адрес для каждого платежа',
  'Derived receiving turned off': 'Получение на новые адреса выключено',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Не удалось экспортировать: {coins}. Разблокируйте кошелёк и попробуйте снова.',
  'Share the claim code': 'Сообщите код для получения',
  'The recipient has been emailed.': 'Получателю отправлено письмо.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Сообщите получателю этот код (в сообщении, по телефону — как угодно, только не на странице этого перевода). Когда он введёт код, ваше приложение само завершит отправку.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Ваш код для получения vIrer: {code}. Откройте ссылку, чтобы забрать деньги: {url}',
  'Send by SMS': 'Отправить по SMS',
  'Your vIrer claim code is {code}.': 'Ваш код для получения vIrer: {code}.',
  'Copy code': 'Копировать код',
  'Code copied': 'Код скопирован',
  'Share code': 'Поделиться',
  'Copy claim link': 'Копировать ссылку',
  'Link copied': 'Ссылка скопирована',
  'Could not fetch completions.': 'Не удалось узнать, какие переводы пора выплатить.',
  'Could not create the transfer.': 'Не удалось создать перевод.',
  'Could not look up the recipient.': 'Не удалось проверить получателя.',
  'Could not load your receiving settings.': 'Не удалось загрузить настройки получения.',
  'Could not reissue the transfer.': 'Не удалось переоформить перевод.',
  'You have received funds': 'Вам пришли деньги',
  'Security code': 'Защитный код',
  'Opening...': 'Открываем…',
  'Open transfer': 'Открыть перевод',
  'From {sender}. Available until {date}.': 'От {sender}. Можно забрать до {date}.',
  'Claim code (from the sender)': 'Код для получения (от отправителя)',
  'Your wallet address': 'Адрес вашего кошелька',
  'Use this wallet ({address})': 'Этот кошелёк ({address})',
  'Use this wallet': 'Взять этот кошелёк',
  'Claiming...': 'Получаем…',
  'Claim funds': 'Забрать средства',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Вы получите всю сумму. Комиссию и расходы сети платит отправитель.',
  'Opening your transfer...': 'Открываем ваш перевод…',
  'Funds delivered': 'Средства доставлены',
  'Sent to {address}': 'Отправлено на {address}',
  'Completing your transfer': 'Завершаем перевод',
  'Transfer delayed': 'Перевод задерживается',
  "The sender's device is completing this transfer.":
    'Устройство отправителя завершает этот перевод.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'Отправителю сообщили, что нужно пополнить кошелёк. Как только он это сделает, перевод завершится.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Обычно это занимает меньше минуты. Приложение можно закрыть: перевод завершится сам.',
  'This transfer link is not valid.': 'Эта ссылка на перевод недействительна.',
  'This transfer expired. Ask the sender to send it again.':
    'Срок этого перевода истёк. Попросите отправителя отправить его снова.',
  'The sender cancelled this transfer.': 'Отправитель отменил этот перевод.',
  'This transfer was declined and closed.': 'Этот перевод отклонён и закрыт.',
  'This transfer failed. Ask the sender to reissue it.':
    'Этот перевод не удался. Попросите отправителя переоформить его.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Перевод заблокирован: слишком много неверных попыток. Попросите отправителя разблокировать его.',
  'Every share of this red packet has been opened.':
    'Все доли этого денежного конверта уже открыты.',
  'Enter the code the sender gave you.': 'Введите код, который вам дал отправитель.',
  'That code is not correct.': 'Код неверный.',
  'Enter the claim code the sender gave you.':
    'Введите код для получения, который вам дал отправитель.',
  'Could not claim. Please try again.': 'Не удалось забрать. Попробуйте ещё раз.',
  'Could not claim. Check your connection and try again.':
    'Не удалось забрать. Проверьте интернет и попробуйте снова.',
  'That share was taken - trying the next one.': 'Эту долю уже забрали — пробуем следующую.',
  'That share is cooling down - trying the next one.':
    'Эта доля пока недоступна — пробуем следующую.',
  'Could not reach the transfer page. Check your connection.':
    'Страница перевода не отвечает. Проверьте интернет.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Код для получения неверный. Уточните его у отправителя и попробуйте снова.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'Не удалось сохранить код для получения на этом телефоне, поэтому ничего не отправлено.',
  'This transfer has no claim code, so it needs your approval.':
    'У этого перевода нет кода для получения, поэтому нужно ваше одобрение.',
  'Over your daily auto-release cap.': 'Больше вашего дневного лимита автовыплаты.',
  'Over your tap threshold.': 'Больше суммы, которую можно выплатить без вашего нажатия.',
  'Auto-release is off.': 'Автовыплата выключена.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Нет текущего курса этого актива — проверьте сумму перед выплатой.',
  '{amount} to {email}': '{amount} на {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Спросите получателя, его ли это адрес: никто этого не подтвердил.',
  'Release now': 'Выплатить сейчас',
  'New vIrer': 'Новый vIrer',
  'Some transfers need your approval to release.':
    'Для выплаты некоторых переводов нужно ваше одобрение.',
  'No eSends yet.': 'Email-переводов пока нет.',
  'Send funds to any email address; the recipient claims from a link.':
    'Отправьте деньги на любой адрес email; получатель заберёт их по ссылке.',
  'Awaiting claim': 'Ждёт получателя',
  'Awaiting release': 'Ждёт выплаты',
  Delivered: 'Доставлен',
  'Needs top-up': 'Нужно пополнить',
  'Wrong code': 'Неверный код',
  Failed: 'Не удался',
  Expired: 'Истёк',
  Cancelled: 'Отменён',
  Declined: 'Отклонён',
  Locked: 'Заблокирован',
  'Send to another email': 'На другой email',
  'Resend email': 'Письмо ещё раз',
  'Expires {date}': 'Истекает {date}',
  'Claim code: {code}': 'Код для получения: {code}',
  'Only the phone that made this transfer can release it.':
    'Выплатить этот перевод может только телефон, на котором он создан.',
  'Auto-release': 'Автовыплата',
  'Toggle auto-release': 'Включить или выключить автовыплату',
  'ON - coded transfers sign automatically': 'ВКЛ — переводы с кодом подписываются сами',
  'OFF - every release needs a tap': 'ВЫКЛ — каждую выплату нужно подтвердить нажатием',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Дневной лимит: ${cap}. Переводы без кода и всё, что сверх лимита, всегда нужно подтверждать нажатием.',
  Receiving: 'Получение',
  'Can senders see my saved wallet?': 'Видят ли отправители мой сохранённый кошелёк?',
  'ON - senders can send straight to my saved wallet':
    'ВКЛ — можно отправлять прямо на мой сохранённый кошелёк',
  'OFF - senders always use a claim link':
    'ВЫКЛ — отправители всегда посылают ссылку для получения',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'Отправители видят ваш сохранённый кошелёк Dadr Ovadodi, когда отправляют на ваш email. Ваши ключи не покидают это приложение.',
  'Could not build the release.': 'Не удалось подготовить выплату.',
  'Transfer released.': 'Перевод выплачен.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Попытка забрать перевод отклонена: код не совпал. Получатель может попробовать ещё раз.',
  'Could not release a transfer: {error}': 'Не удалось выплатить перевод: {error}',
  '{count} transfer(s) released automatically.': 'Автоматически выплачено переводов: {count}.',
  'Something went wrong': 'Что-то пошло не так',
  '{amount} · to {email}': '{amount} · на {email}',
  'Reissuing...': 'Переоформляем…',
  'Just a moment...': 'Одну минуту…',
  'Setting up the transfer and emailing your recipient.':
    'Готовим перевод и отправляем письмо получателю.',
  'Could not reissue: {error}': 'Не удалось переоформить: {error}',
  'Send this vIrer to another email': 'Отправить этот vIrer на другой email',
  'New recipient email': 'Email нового получателя',
  'The old link and code stop working. Share the new code with the new recipient.':
    'Старые ссылка и код перестанут работать. Сообщите новый код новому получателю.',
  'vIrer sent': 'vIrer отправлен',
  'Not sent - wallet balance was too low': 'Не отправлено — на кошельке не хватило средств',
  Ready: 'Готово',
  'Nothing was sent.': 'Ничего не отправлено.',
  'Back to eSends': 'Назад к email-переводам',
  'Creating your vIrer': 'Создаём ваш vIrer',
  'Review the transfer in the sheet': 'Проверьте перевод в открывшемся окне',
  'Your wallet is signing the send to the chosen wallet.':
    'Ваш кошелёк подписывает отправку на выбранный кошелёк.',
  'From {address}': 'Из {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Деньги не покинут ваш кошелёк, пока получатель не заберёт их и это приложение не выплатит перевод.',
  'Recipient email': 'Email получателя',
  Asset: 'Актив',
  'Security code (optional)': 'Защитный код (необязательно)',
  '4-8 digit PIN or passphrase': 'PIN из 4-8 цифр или кодовое слово',
  'Memo (optional)': 'Комментарий (необязательно)',
  'A note for the recipient': 'Несколько слов получателю',
  'Checking recipient...': 'Проверяем получателя…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Получатель всегда получает всю сумму. Комиссии списываются при доставке перевода.',
  'Choose how to send': 'Выберите, как отправить',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    'У {email} есть сохранённые кошельки. Отправьте напрямую или пошлите ссылку для получения, которую можно открыть где угодно.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Этого получателя ещё нет в Reviv. Он заберёт деньги по ссылке из письма.',
  'Send as a claim link instead': 'Отправить ссылку для получения',
  'Or enter an address directly': 'Или введите адрес',
  'Enter a valid 0x address.': 'Введите правильный адрес 0x.',
  'Send directly to this address': 'Отправить прямо на этот адрес',
  'Invalid amount': 'Неверная сумма',
  'This transfer was paid already.': 'Этот перевод уже оплачен.',
  '1 hour': '1 час',
  '24 hours': '24 часа',
  '7 days': '7 дней',
  '30 days': '30 дней',
  'Expires in': 'Срок',
  'This transfer is being paid. Try again in a moment.':
    'Этот перевод сейчас оплачивается. Попробуйте чуть позже.',
  'New red packet': 'Новый денежный конверт',
  Greeting: 'Пожелание',
  'Best wishes!': 'Всего наилучшего!',
  '{n} shares hold at most {amount}.': 'Долей: {n}, вместе в них не больше {amount}.',
  'Shares (lucky draw)': 'Доли (случайные суммы)',
  '{n} surprise shares': 'Долей-сюрпризов: {n}',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'Сумма делится на доли-сюрпризы: {n}. Кто открывает первым, получает случайную.',
  'Your transfer is ready': 'Ваш перевод готов',
  'Your red packet is ready': 'Ваш денежный конверт готов',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Каждая доля — отдельная сумма-сюрприз внутри конверта. Деньги не покинут ваш кошелёк, пока кто-нибудь не откроет долю.',
  'Send in chat': 'Отправить в чат',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'Ваш код для денежного конверта: {code}. Откройте ссылку, чтобы забрать деньги: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Забрать деньги может любой, у кого есть эта ссылка и код. До тех пор они не покинут ваш кошелёк.',
  'Gold packet claim QR': 'QR для получения денежного конверта',
  'Creating your red packet': 'Создаём денежный конверт',
  'Setting up the gift link.': 'Готовим ссылку-подарок.',
  'Could not create the red packet.': 'Не удалось создать денежный конверт.',
  'Creating share {i} of {n}...': 'Создаём долю {i} из {n}…',
  'Share {i} of {n} could not be created.': 'Не удалось создать долю {i} из {n}.',
  'The {done} created shares are safe in your vIrer list.':
    'Уже созданные доли ({done}) сохранены в вашем списке vIrer.',
  'share count out of range': 'недопустимое число долей',
  'amount too small to split': 'сумма слишком мала, чтобы её разделить',
  'amount too large for the per-share cap': 'сумма слишком велика для предела одной доли',
  'rng produced too few bytes': 'генератор случайных чисел дал слишком мало байтов',
  'split lost dust': 'при делении потерялся остаток',
  'Transfer sent.': 'Перевод отправлен.',
  'Gold packet sent.': 'Денежный конверт отправлен.',
  "This device's biometric can't seal a wallet":
    'Биометрией этого устройства нельзя защитить кошелёк',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'На этом устройстве нет биометрии, которой могло бы пользоваться приложение. Её заменяет кнопка: нажать её может любой, поэтому она ничего не защищает.',
  'Turn on the stand-in biometric?': 'Включить кнопку вместо биометрии?',
  'Dot {number}': 'Точка {number}',
  'Your node can’t be reached at this address.': 'Ваш узел недоступен по этому адресу.',
  'Whoever answers there doesn’t have this certificate.':
    'У того, кто отвечает по этому адресу, нет такого сертификата.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'Сертификат узла самоподписанный: вставьте и файл tls.cert.',
  'Your node didn’t answer in time.': 'Ваш узел не ответил вовремя.',
  'A message may be waiting for you.': 'Возможно, вас ждёт сообщение.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Слишком много неверных попыток. Кошелёк на этом устройстве стёрт. Перезапустите приложение и восстановите его фразой из 12 слов.',
  'Cannot sign: {error}': 'Не удаётся подписать: {error}',
  'Wallet session has ended': 'Сеанс кошелька завершён',
  'The wallet core has stopped, and the wallet session with it':
    'Ядро кошелька остановилось, а с ним и сеанс кошелька',
  'No PIN is set': 'PIN не задан',
  'No pattern is set': 'Графический ключ не задан',
  'Seal your wallet behind your biometric': 'Защитить кошелёк биометрией',
  'Set a PIN first': 'Сначала задайте PIN',
  'Set a pattern first': 'Сначала задайте графический ключ',
  'Wallet session has ended. Unlock again to change the lock.':
    'Сеанс кошелька завершён. Чтобы изменить блокировку, разблокируйте его снова.',
  'No biometric is enrolled on this device': 'На этом устройстве не настроена биометрия',
  'A PIN has 6 to 8 digits': 'В PIN должно быть от 6 до 8 цифр',
  'A pattern joins 4 to 9 different dots': 'Графический ключ соединяет от 4 до 9 разных точек',
  'Cancelled by the user': 'Отменено пользователем',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'Ключ, закрытый биометрией, не отвечает. Возможно, он стал недействительным.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'На этом устройстве сейчас нет биометрии. Включите её снова, чтобы открыть кошелёк.',
  'No wallet is stored on this device': 'На этом устройстве нет кошелька',
  'Invalid recovery phrase': 'Неверная фраза восстановления',
  'These words are not a recovery phrase. Check each word and their order.':
    'Эти слова — не фраза восстановления. Проверьте каждое слово и порядок.',
  'Word {places} is not on the list of recovery words.':
    'Слова № {places} нет в списке слов для восстановления.',
  'Words {places} are not on the list of recovery words.':
    'Слов № {places} нет в списке слов для восстановления.',
  'Open the wallet first: it has no open session': 'Сначала откройте кошелёк: открытого сеанса нет',
  'The stored wallet key was invalidated and can no longer be read':
    'Сохранённый ключ кошелька стал недействительным, прочитать его больше нельзя',
  'A wallet is already stored on this device': 'На этом устройстве уже есть кошелёк',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Здесь есть кошелёк с блокировкой. Перезапустите приложение и разблокируйте его.',
  'No wallet has been opened on this device yet': 'На этом устройстве ещё не открывали кошелёк',
  'Signed in as {email}': 'Вы вошли как {email}',
  'Login to Dadr Ovadodi': 'Войти в Dadr Ovadodi',
  'Open Profile': 'Открыть профиль',
  'Open your profile': 'Открыть ваш профиль',
  'Lock wallet': 'Заблокировать кошелёк',
  Logout: 'Выйти',
  'Logout of your Dadr Ovadodi': 'Выйти из Dadr Ovadodi',
  'Dadr Ovadodi · logs you in across Reviv apps':
    'Dadr Ovadodi · один вход во все приложения Reviv',
  Advanced: 'Дополнительно',
  'Advanced Mode': 'Расширенный режим',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Ранние модули и остальные приложения Reviv. В вашем кошельке ничего не меняется.',
  'Show unfeatured apps': 'Показать остальные приложения',
  'Gift links anyone can claim from chat or a QR code.':
    'Ссылки с подарком, который любой заберёт из чата или по QR-коду.',
  'Turned on - tap the row to open.': 'Включено — нажмите на строку, чтобы открыть.',
  Light: 'Светлая',
  Dark: 'Тёмная',
  System: 'Системная',
  'System theme': 'Тема',
  'Theme mode': 'Режим темы',
  'App language': 'Язык приложения',
  'Display currency': 'Валюта приложения',
  Diagnostics: 'Диагностика',
  'Copy diagnostics': 'Копировать диагностику',
  Clear: 'Очистить',
  'Clear diagnostics': 'Очистить диагностику',
  Close: 'Закрыть',
  'Close diagnostics': 'Закрыть диагностику',
  'no entries': 'записей нет',
  'Diagnostics copied': 'Диагностика скопирована',
  'Not signed in': 'Вход не выполнен',
  'Your distributed identity - keys on this device.':
    'Ваша распределённая цифровая личность — ключи на этом устройстве.',
  'Contacts and read state sync privately across your devices.':
    'Контакты и отметки о прочтении конфиденциально синхронизируются между вашими устройствами.',
  'Add a device': 'Добавить устройство',
  'Offline and relaying': 'Офлайн и доставка',
  'Security settings': 'Настройки безопасности',
  'Point at the code on your new device': 'Наведите на код на новом устройстве',
  'Move your identity to a new device. Nothing goes through any server.':
    'Перенесите свою цифровую личность на новое устройство, минуя любые серверы.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Продолжайте, только если новое устройство показывает тот же ключ. Тот, у кого это устройство, получит вашу фразу восстановления и доступ к вашим средствам.',
  'New device key': 'Ключ нового устройства',
  'Add this device': 'Добавить это устройство',
  'Show this code only to your new device.':
    'Показывайте этот код только своему новому устройству.',
  'Both devices show this code:': 'На обоих устройствах показан этот код:',
  'Could not read your recovery phrase. Unlock and try again.':
    'Не удалось прочитать фразу восстановления. Разблокируйте кошелёк и попробуйте снова.',
  'Network Check': 'Проверка сети',
  'Close network check': 'Закрыть проверку сети',
  'Checking providers… {done}/{total}': 'Проверяем провайдеров… {done}/{total}',
  '{ok} of {total} providers OK': 'Провайдеров работает: {ok} из {total}',
  working: 'работает',
  failed: 'ошибка',
  checking: 'проверка',
  '{symbol} on {chain}, {state}': '{symbol} в сети {chain}, {state}',
  'Check balance providers': 'Проверить провайдеров баланса',
  'Fresh address for every payment': 'Новый адрес для каждого платежа',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Передайте Pay открытый ключ, и он будет создавать новые адреса для ваших платежей. Распоряжаться деньгами этот ключ не может, а каждый адрес проверяется на этом устройстве.',
  'Unlock your wallet to share public keys.':
    'Чтобы передать открытые ключи, разблокируйте кошелёк.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'Деньги, пришедшие на новый адрес, не видны в балансе этого приложения, и отправить их отсюда нельзя. Это может другой кошелёк с вашей фразой восстановления.',
  '{symbol} derived receiving': 'Новые адреса для {symbol}',
  'Share Public Keys': 'Передать открытые ключи',
  Sync: 'Обновить',
  'Sync addresses': 'Обновить адреса',
  'Turn Off': 'Выключить',
  'Turn off derived receiving': 'Выключить получение на новые адреса',
  'address #{index}': 'адрес №{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Скрыто адресов, не прошедших проверку на этом устройстве: {count}.',
  '{count} Wallets Live': 'Кошельков в Pay: {count}',
  'Pushed to Pay': 'Добавлено в Pay',
  'Re-push': 'Ещё раз',
  'Re-push all wallets to Pay': 'Снова добавить все кошельки в Pay',
  'Unpush all wallets from Pay': 'Убрать все кошельки из Pay',
  'Unpush all': 'Убрать все',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Ваши кошельки видны в настройках Pay, в разделе адресов. Адрес Ethereum подходит для всех сетей EVM.',
  'Pay account': 'Аккаунт Pay',
  'See recent payments': 'Посмотреть последние платежи',
  'recent activity': 'последние платежи',
  'send by email': 'отправить по email',
  'Top up credit': 'Пополнить баланс',
  'Connecting to Pay...': 'Подключаемся к Pay…',
  Derived: 'Новые адреса',
  Pushed: 'В Pay',
  'Not pushed': 'Не в Pay',
  'Address copied': 'Адрес скопирован',
  '{symbol} address, tap to copy': 'Адрес {symbol}, нажмите, чтобы скопировать',
  'Unpush {symbol} from Pay': 'Убрать {symbol} из Pay',
  'Push {symbol} to Pay': 'Добавить {symbol} в Pay',
  'Message notifications': 'Уведомления о сообщениях',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Без содержания: Google узнаёт только, что вас, возможно, ждёт сообщение, но не от кого и какое. При выключении это устройство сразу удаляется из списка.',
  'Confirm with 2FA': 'Подтвердите через 2FA',
  'Cancel two-factor confirmation': 'Отменить двухфакторное подтверждение',
  'Wallets on Pay': 'Кошельки в Pay',
  'Pay session expired - push status may be stale.':
    'Сеанс Pay истёк — отметки «В Pay» могли устареть.',
  'Push Wallets to Pay': 'Добавить кошельки в Pay',
  'Add a coin or token': 'Добавить монету или токен',
  'Watch-Only Import': 'Импорт только для просмотра',
  'Custom Token (ERC-20)': 'Свой токен (ERC-20)',
  'Close {title} sheet': 'Закрыть окно «{title}»',
  Loading: 'Загрузка',
  '{wallet}, pencil renames': '{wallet}, карандаш — переименовать',
  WATCH: 'ПРОСМОТР',
  'Rename wallet': 'Переименовать кошелёк',
  Wallets: 'Кошельки',
  'The network is slow to answer. New balances show as they arrive.':
    'Сеть отвечает медленно. Новые балансы появятся по мере поступления.',
  Received: 'Получено',
  Time: 'Время',
  'Tx hash': 'Хеш транзакции',
  'Token contract': 'Контракт токена',
  'Recent sends, receives and trades': 'Последние отправки, поступления и обмены',
  'Loading activity…': 'Загружаем историю…',
  'History for {count} chain could not load.': 'Не удалось загрузить историю. Сетей: {count}.',
  'History for {count} chains could not load.': 'Не удалось загрузить историю. Сетей: {count}.',
  'Refresh activity': 'Обновить историю',
  'Activity unavailable': 'История недоступна',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Ни один обозреватель блоков не отвечает. Проверьте интернет и обновите.',
  'No activity yet': 'История пока пуста',
  'Your sends, swaps, and receives will show up here.':
    'Здесь появятся ваши отправки, обмены и поступления.',
  'Contract call: {method}': 'Вызов контракта: {method}',
  'native transfer': 'перевод монеты сети',
  'contract call': 'вызов контракта',
  'Sent {symbol}': 'Отправлено: {symbol}',
  'Received {symbol}': 'Получено: {symbol}',
  'Token transfer': 'Перевод токена',
  'Token approval': 'Одобрение токена',
  'Wrap / Unwrap': 'Обёртка токена',
  'Close sheet': 'Закрыть окно',
  '{symbol} on which chains?': '{symbol}: в каких сетях?',
  'Add 1 chain': 'Добавить 1 сеть',
  'Add {count} chains': 'Добавить сети: {count}',
  'Paste an address': 'Вставьте адрес',
  'coin (e.g. bitcoin)': 'монета (например, bitcoin)',
  Add: 'Добавить',
  '1 wallet - single wallet per seed': '1 кошелёк — один на фразу',
  'Receive + phrase reveal in-app': 'Получение и показ фразы в приложении',
  'Token on {chain}': 'Токен в сети {chain}',
  Mainnet: 'Основная сеть',
  '{count} wallet - adds another': 'Кошельков: {count} — добавится ещё один',
  '{count} wallets - adds another': 'Кошельков: {count} — добавится ещё один',
  'Could not derive that wallet': 'Не удалось создать этот кошелёк',
  'Monero is single-wallet: one address per seed.': 'У Monero один кошелёк: один адрес на фразу.',
  'Could not derive a new address for that wallet':
    'Не удалось создать новый адрес для этого кошелька',
  'Could not load activity': 'Не удалось загрузить историю',
  'No {symbol} activity yet.': 'Истории {symbol} пока нет.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    'Получить, отправить, купить, продать, обменять {symbol} или перевести через мост',
  'This coin is not available on this device.': 'Эта монета недоступна на этом устройстве.',
  "Last known balance. It won't update until your connection is live again.":
    'Последний известный баланс. Он не обновится, пока снова не появится интернет.',
  pending: 'в ожидании',
  'block {number}': 'блок {number}',
  'Wallet label': 'Название кошелька',
  'Add label': 'Добавить название',
  'Wallet label {label}. Tap to edit.': 'Название кошелька: {label}. Нажмите, чтобы изменить.',
  'Add a wallet label': 'Добавить название кошелька',
  Label: 'Название',
  'Previous wallet': 'Предыдущий кошелёк',
  'Shrink QR code': 'Уменьшить QR-код',
  'Enlarge QR code': 'Увеличить QR-код',
  'QR code of your {symbol} receive address including requested amount':
    'QR-код вашего адреса для получения {symbol} с запрошенной суммой',
  'QR code of your {symbol} receive address': 'QR-код вашего адреса для получения {symbol}',
  'Next wallet': 'Следующий кошелёк',
  'Tap to shrink': 'Нажмите, чтобы уменьшить',
  'Tap to enlarge': 'Нажмите, чтобы увеличить',
  'Receive address {address}. Tap to copy.':
    'Адрес для получения {address}. Нажмите, чтобы скопировать.',
  'Request an amount ({symbol})': 'Запросить сумму ({symbol})',
  'Requested {symbol} amount': 'Запрошенная сумма, {symbol}',
  'Current wallet {name}. Tap to switch.': 'Текущий кошелёк: {name}. Нажмите, чтобы сменить.',
  'Current wallet': 'Текущий кошелёк',
  'Choose a wallet': 'Выберите кошелёк',
  '{count} addresses': 'Адресов: {count}',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Только получение. Чтобы тратить, нужен основной кошелёк этой монеты (или производный кошелёк с собственным ключом).',
  '{symbol} on {chain}': '{symbol} в сети {chain}',
  'Hide {symbol}': 'Скрыть {symbol}',
  'Detected tokens': 'Найденные токены',
  'Hidden tokens': 'Скрытые токены',
  unavailable: 'нет данных',
  'Show {symbol} again': 'Снова показать {symbol}',
  'Cold wallet - balance unknown': 'Холодный кошелёк — баланс неизвестен',
  'That is far more than this network costs. Enter at most {most}.':
    'Это намного больше, чем берёт эта сеть. Введите не больше {most}.',
  'Enter a valid fee.': 'Введите правильную комиссию.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Этот кошелёк ещё ни разу не был в сети. Подписать платёж без интернета всё равно можно; телефон, который отправит его, проверит баланс и комиссию в сети.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Для отправки токенов нужны ещё {symbol} на комиссию сети. Убедитесь, что они есть в этом кошельке.',
  'Max fee per gas (gwei)': 'Макс. цена газа (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Число транзакций: 0 (кошелёк создан на этом устройстве).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Этот кошелёк восстановлен или добавлен, поэтому без интернета его прошлые отправки неизвестны. Если с него уже отправляли, введите число транзакций из обозревателя блоков.',
  'Transaction count': 'Число транзакций',
  'Enter a valid transaction count.': 'Введите правильное число транзакций.',
  'Signed for handoff': 'Подписано для передачи',
  'This phone will also send it when back online.':
    'Этот телефон тоже отправит платёж, когда появится интернет.',
  'Signed transaction QR': 'QR подписанной транзакции',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Сканировать может любой телефон. Откроется страница, которая доставит платёж, — приложение не нужно.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Тот, кто отсканирует код, сможет прочитать платёж, но не сможет ничего, кроме как доставить его.',
  'Transaction {id}': 'Транзакция {id}',
  'Valid for another day.': 'Действует ещё сутки.',
  '{n} days': '{n} дн',
  'Valid for another hour.': 'Действует ещё час.',
  '{n} hours': '{n} ч',
  'Valid for another minute.': 'Действует ещё минуту.',
  '{n} minutes': '{n} мин',
  'This payment has expired.': 'Срок этого платежа истёк.',
  'Valid for another {time}.': 'Действует ещё {time}.',
  '{n} seconds': '{n} с',
  'Account sequence': 'Порядковый номер аккаунта',
  'Enter a valid sequence number.': 'Введите правильный порядковый номер.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Кошелёк, который ни разу не был в сети, не может знать число своих транзакций. Посмотрите порядковый номер (sequence) в любом обозревателе XRP и введите его. Срок платежа не ограничен.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Кошелёк, который ни разу не был в сети, не может знать свой порядковый номер. Посмотрите его (sequence) в любом обозревателе Stellar и введите. Срок платежа не ограничен.',
  'Each slot holds {amount} SOL.': 'В каждом слоте лежит {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Слот — небольшой аккаунт для одного заранее оплаченного платежа. Каждый офлайн-платёж расходует один слот. Эти SOL можно вернуть.',
  'Preparing...': 'Готовим…',
  'Offline slots: {ready} of {total} ready.': 'Офлайн-слотов готово: {ready} из {total}.',
  'One slot ready.': 'Готов один слот.',
  '{count} slots ready.': 'Готово слотов: {count}.',
  'Unspent outputs unknown': 'Непотраченные выходы неизвестны',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Вставьте непотраченные выходы, по одному в строке, в виде txid:vout:amount, сумма в {symbol}. Их можно посмотреть в любом обозревателе блоков на другом телефоне.',
  'Fee rate (per virtual byte)': 'Ставка комиссии (за виртуальный байт)',
  'Unspent outputs': 'Непотраченные выходы',
  '{count} outputs, {total} {symbol} total.': 'Выходов: {count}, всего {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Без них платёж можно только поставить в очередь, пока не появится интернет.',
  'Line {n}: this output is listed twice.': 'Строка {n}: этот выход указан дважды.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Выходов больше 32. Вставьте меньше за один раз.',
  'Enter at least one line as txid:vout:amount.':
    'Введите хотя бы одну строку вида txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.': 'Строка {n}: нужен вид txid:vout:amount.',
  'Line {n}: the output id must be 64 hex characters.':
    'Строка {n}: в id выхода должно быть 64 шестнадцатеричных символа.',
  'Line {n}: the output number must be a whole number.':
    'Строка {n}: номер выхода должен быть целым числом.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Строка {n}: введите сумму так, как её показывает обозреватель.',
  'Line {n}: the amount must be greater than 0.': 'Строка {n}: сумма должна быть больше 0.',
  'Line {n}: that output is too large for one manual entry.':
    'Строка {n}: этот выход слишком велик для ручного ввода.',
  'Enter a valid fee rate.': 'Введите правильную ставку комиссии.',
  'The fee rate can be {most} at most.': 'Ставка комиссии может быть не больше {most}.',
  'Add a wallet': 'Добавить кошелёк',
  'Add wallet': 'Добавить кошелёк',
  'Choose a coin or token, label it if you like':
    'Выберите монету или токен и, если хотите, дайте название',
  'Could not load {count} wallet. Check your connection.':
    'Не загрузилось кошельков: {count}. Проверьте интернет.',
  'Could not load {count} wallets. Check your connection.':
    'Не загрузилось кошельков: {count}. Проверьте интернет.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    'Последний известный баланс с этого устройства, кошельков: {count}. Он не обновится, пока снова не появится интернет.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    'Последний известный баланс с этого устройства, кошельков: {count}. Он не обновится, пока снова не появится интернет.',
  'Not in the total, as no price came: {coins}': 'Не вошли в итог, так как нет цены: {coins}',
  'Label (e.g. Cold storage)': 'Название (например, «Накопления»)',
  'Save label': 'Сохранить название',
  'Remove from app (also unlinks from {host})': 'Убрать из приложения (и с {host})',
  'Remove from app': 'Убрать из приложения',
  'The address stays valid on-chain.': 'Адрес в сети остаётся действительным.',
  'last known': 'не обновлён',
  'Total balance unavailable': 'Общий баланс: нет данных',
  'Total balance loading': 'Общий баланс загружается',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Общий баланс {amount} {currency}, стоимость всех активов {value}, последняя известная, нет интернета',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Общий баланс {amount} {currency}, стоимость всех активов {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Кошельки ещё читаются. Если они не появятся, заблокируйте приложение и разблокируйте его.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    'Кошелёк {symbol}, {count}, нажмите, чтобы открыть, удерживайте, чтобы выбрать кошелёк',
  '{title} wallet, {address}, tap to open, long-press to manage':
    'Кошелёк {title}, {address}, нажмите, чтобы открыть, удерживайте, чтобы настроить',
  'Unknown collection': 'Неизвестная коллекция',
  'Token ID {id}': 'ID токена {id}',
  Trait: 'Свойство',
  'View on explorer': 'Открыть в обозревателе',
  'Hide this NFT': 'Скрыть этот NFT',
  'No NFTs found for this wallet.': 'В этом кошельке NFT не найдены.',
  'Open NFT gallery': 'Открыть галерею NFT',
  '{count} NFTs, open gallery': 'NFT: {count}, открыть галерею',
  'Scanning chains…': 'Проверяем сети…',
  'No NFTs yet': 'NFT пока нет',
  'NFT {name}, long-press to hide': 'NFT {name}, удерживайте, чтобы скрыть',
  'Copy address': 'Копировать адрес',
  'Copy receive address': 'Копировать адрес для получения',
  Share: 'Поделиться',
  'Share receive address': 'Поделиться адресом для получения',
  'Receive address {address}. Tap to shorten.':
    'Адрес для получения {address}. Нажмите, чтобы сократить.',
  'Receive address {address}. Tap to show the full address.':
    'Адрес для получения {address}. Нажмите, чтобы увидеть весь адрес.',
  '(no address)': '(нет адреса)',
  'tap to shorten': 'нажмите, чтобы сократить',
  'tap for the full address': 'нажмите, чтобы увидеть весь адрес',
  'Request a specific amount': 'Запросить определённую сумму',
  'Request an amount': 'Запросить сумму',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Задать',
  'Set requested amount': 'Задать запрашиваемую сумму',
  'View receive address for {symbol} on the block explorer':
    'Открыть адрес для получения {symbol} в обозревателе блоков',
  'Receive {symbol}': 'Получить {symbol}',
  'One address for every EVM chain': 'Один адрес для всех сетей EVM',
  'Deliver a payment for someone': 'Доставить чужой платёж',
  'Deliver a payment': 'Доставить платёж',
  'Asks for {amount} {symbol}': 'Запрос: {amount} {symbol}',
  'Clear requested amount': 'Убрать запрошенную сумму',
  'Transaction {hash}': 'Транзакция {hash}',
  'Search coins...': 'Поиск монет…',
  'Cancel search': 'Отменить поиск',
  'No coins found.': 'Монеты не найдены.',
  'Review send': 'Проверить',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Вы проверите расшифрованную транзакцию до того, как она будет подписана и отправлена в сеть.',
  'To address': 'На адрес',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth или FIO name@domain',
  'Scan recipient QR code': 'Сканировать QR-код получателя',
  'Select asset, current {symbol}': 'Выбрать актив, сейчас {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Предыдущий платёж с этого кошелька ждёт снижения комиссий сети, и этот ждал бы следом за ним. Сначала отправьте предыдущий с более высокой комиссией: он среди платежей в очереди.',
  'Send with a higher fee': 'Отправить с большей комиссией',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'Цена устарела. Отправку можно отменить за комиссию сети, если сеть не примет её раньше.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Можно отправить его и сейчас, с более высокой комиссией. Сеть примет только один из двух.',
  'Enter a valid {name} address.': 'Введите правильный адрес {name}.',
  'Solana base58 address': 'Адрес Solana (base58)',
  Signature: 'Подпись',
  'This code asks for a payment on a network that the app does not know.':
    'Этот код просит платёж в сети, которую приложение не знает.',
  'Photo attached': 'Фото прикреплено',
  'Uploading...': 'Загружаем…',
  'No notes with this tag yet.': 'Постов с этим тегом пока нет.',
  Repost: 'Репост',
  'Show this thread': 'Показать обсуждение',
  reposted: 'делится постом',
  'Claim your name': 'Займите свой ник',
  'Say something on the square': 'Скажите что-нибудь на площади',
  Post: 'Отправить',
  'The square is quiet.': 'На площади тихо.',
  'No followed notes yet': 'Постов из подписок пока нет',
  'Follow people and their public notes land here.':
    'Подпишитесь на людей — их публичные посты появятся здесь.',
  Following: 'В подписках',
  'No notifications yet': 'Уведомлений пока нет',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Здесь появятся упоминания, ответы, реакции, подписки и новые сообщения.',
  'zapped you': 'шлёт вам zap',
  'mentioned you': 'упоминает вас',
  'replied to your note': 'отвечает на ваш пост',
  'reacted to your note': 'реагирует на ваш пост',
  'reposted your note': 'делится вашим постом',
  'zapped your note': 'шлёт zap за ваш пост',
  'followed you': 'теперь читает вас',
  '{amount} sats': '{amount} sats',
  'messaged you': 'пишет вам',
  'No notes from them yet.': 'Постов от этого автора пока нет.',
  'Notes you have not seen yet do not show here.':
    'Посты, которых вы ещё не видели, здесь не показаны.',
  'Copy public key': 'Копировать открытый ключ',
  'Edit lightning address': 'Изменить адрес Lightning',
  'View notes': 'Посмотреть посты',
  Unfollow: 'Отписаться',
  Follow: 'Подписаться',
  'Lightning address saved.': 'Адрес Lightning сохранён.',
  'Lightning address removed.': 'Адрес Lightning удалён.',
  'Lightning address': 'Адрес Lightning',
  'Could not upload that photo.': 'Не удалось загрузить фото.',
  'Queued - it sends when the relay connects.': 'В очереди — уйдёт, когда подключится сервер.',
  'Open the square once first, then try again.':
    'Сначала откройте площадь, затем попробуйте снова.',
  'The square is off - enable it in the menu.': 'Площадь выключена — включите её в меню.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'Здесь появляются публичные посты всех, кто пишет на {host}. Потяните вниз, чтобы обновить.',
  'Note deleted.': 'Пост удалён.',
  'Delete note': 'Удалить пост',
  'Tap again to delete': 'Нажмите ещё раз, чтобы удалить',
  Thread: 'Обсуждение',
  Replies: 'Ответы',
  'Loading the thread...': 'Загружаем обсуждение…',
  'No replies yet. Start the conversation.': 'Ответов пока нет. Начните разговор.',
  'Replying to {name}': 'Ответ для {name}',
  'Reply...': 'Ответить…',
  'Handle claimed: {handle}': 'Ник теперь ваш: {handle}',
  Handle: 'Ник',
  'Claim handle': 'Занять ник',
  'Skip for now': 'Пока пропустить',
  'Follow a few accounts to seed your feed:': 'Подпишитесь на кого-нибудь, чтобы ваша лента ожила:',
  'Display name': 'Отображаемое имя',
  'Lightning address (optional)': 'Адрес Lightning (необязательно)',
  'Your handle is your identity on the square: handle@{domain}':
    'Ник — это ваше имя на площади: ник@{domain}',
  'That handle is taken.': 'Этот ник уже занят.',
  'You already picked a handle.': 'Вы уже выбрали ник.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'В нике 3-16 символов: строчные латинские буквы и цифры.',
  'Login first, then try again.': 'Сначала войдите, затем попробуйте снова.',
  'Open Private chat once first, then try again.':
    'Сначала откройте личный чат, затем попробуйте снова.',
  'Could not claim that handle.': 'Не удалось занять этот ник.',
  '0x contract address': 'Адрес контракта 0x',
  'Custom token contract address': 'Адрес контракта своего токена',
  '{count} decimals': 'знаков после запятой: {count}',
  Check: 'Проверить',
  'Search {title}': 'Поиск: {title}',
  'Add custom token': 'Добавить свой токен',
  'Select asset': 'Выберите актив',
  Stablecoins: 'Стейблкоины',
  'Tokenized Assets': 'Токенизированные активы',
  'TOTAL BALANCE': 'ОБЩИЙ БАЛАНС',
  'Balances could not load': 'Не удалось загрузить балансы',
  'Prices in {currency} could not load': 'Не удалось загрузить цены в {currency}',
  '{currency} value of all assets · last known (offline)':
    'Все активы в {currency} · последнее известное (нет интернета)',
  '{currency} value of all assets': 'Все активы в {currency}',
  '{chain} chain': 'Сеть {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, нет данных',
  'last known balance {balance}, offline': 'последний известный баланс {balance}, нет интернета',
  'balance {balance}': 'баланс {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Скоро',
  On: 'Вкл',
  Off: 'Выкл',
  "This text isn't the code that is needed here.": 'Этот текст — не тот код, который здесь нужен.',
  'No QR code was found in this picture.': 'На этой картинке QR-код не найден.',
  "This picture's code isn't the one that is needed here.":
    'Код на этой картинке — не тот, который здесь нужен.',
  "Or paste the code's text": 'Или вставьте текст кода',
  "The code's text": 'Текст кода',
  'Choose a picture of the code': 'Выбрать картинку с кодом',
  'QR code for {value}': 'QR-код: {value}',
  'This text is too long for a QR code.': 'Этот текст слишком длинный для QR-кода.',
  'Requesting camera…': 'Запрашиваем камеру…',
  'Camera permission needed': 'Нужен доступ к камере',
  'Grant camera access in Settings to scan the code.':
    'Чтобы сканировать код, разрешите доступ к камере в настройках.',
  'Grant camera access in Settings to scan an address QR.':
    'Чтобы сканировать QR адреса, разрешите доступ к камере в настройках.',
  'Camera, scanning for a QR code': 'Камера ищет QR-код',
  'Camera, scanning for an address QR code': 'Камера ищет QR-код адреса',
  'Point at an address QR code': 'Наведите на QR-код адреса',
  'Close QR scanner': 'Закрыть сканер QR',
  'Lightning invoice expired': 'Срок счёта Lightning истёк',
  'Nothing here can share this, so it was copied':
    'Здесь поделиться нельзя, поэтому текст скопирован',
  'Contract address must be a 0x… address.': 'Адрес контракта должен начинаться с 0x…',
  'That token is already in your list - find it in the search above.':
    'Этот токен уже в вашем списке — найдите его в поиске выше.',
  'Could not reach {chain} to check the contract.':
    'Нет связи с сетью {chain}, контракт не проверен.',
  'Not a valid ERC-20 contract on {chain}.': 'Это не контракт ERC-20 в сети {chain}.',
  'NFT sweep failed': 'Поиск NFT не удался',
  "Can't be shown": 'Не удаётся показать',
  "This request can't be shown, so it was refused.":
    'Этот запрос невозможно показать, поэтому он отклонён.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Ничего не отправлено: ни один блок не принял этот платёж вовремя. Его можно отправить снова.',
  "This screen couldn't be loaded": 'Не удалось загрузить этот экран',
  'Restart the app to load it. Your wallet stays as it is.':
    'Перезапустите приложение, и экран загрузится. С кошельком ничего не случится.',
  Restart: 'Перезапустить',
  'This screen needs the internet once': 'При первом открытии этому экрану нужен интернет',
  'It opens by itself when you are back online.': 'Он откроется сам, когда появится интернет.',
  'This part of the app needs the internet once.':
    'При первом открытии этой части приложения нужен интернет.',
  'Reset vault and recover with your phrase':
    'Сбросить хранилище и восстановить кошелёк фразой восстановления',
  'Cancelled. Draw your pattern to try again.':
    'Отменено. Нарисуйте графический ключ, чтобы попробовать снова.',
  'Cancelled. Tap the padlock to try again.':
    'Отменено. Нажмите на замок, чтобы попробовать снова.',
  'Cancelled. Tap Unlock to try again.':
    'Отменено. Нажмите «Разблокировать», чтобы попробовать снова.',
  'Nothing leaves your wallet': 'Из кошелька ничего не уходит',
  "The app can't tell what this allows.": 'Приложение не может определить, что это разрешает.',
  "The app can't tell what else this allows.":
    'Приложение не может определить, что ещё это разрешает.',
  "The app can't check what you get for it.": 'Что вы получите взамен, проверить нельзя.',
  "What arrives can't be checked.": 'Что придёт, проверить нельзя.',
  'Somebody else receives at least': 'Кто-то другой получит не меньше',
  'You receive at least': 'Вы получите не меньше',
  "You receive, by LI.FI's estimate": 'Вы получите, по оценке LI.FI',
  'Show the data to sign': 'Показать подписываемые данные',
  'Hide the data to sign': 'Скрыть подписываемые данные',
  'until {time}': 'до {time}',
  'What you get for it goes to another address than yours.':
    'То, что вы должны получить взамен, уйдёт на чужой адрес.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'В сети {chain} всё, что придёт, передаёт дальше контракт. Кому — приложение проверить не может.',
  'This network fee is more than three times what the network asks.':
    'Эта комиссия сети более чем втрое выше той, что просит сеть.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Эта комиссия сети меньше половины той, что просит сеть. Платёж может долго ждать и задержать все следующие.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'Серверы имён расходятся в том, кому принадлежит это имя. Попросите у получателя сам адрес.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Выключено. Шлюз ещё помнит это устройство; приложение будет сообщать ему, пока он не подтвердит.',
  'No conversation matches.': 'Подходящих чатов нет.',
  'Full photo follows when they are online': 'Полное фото дойдёт, когда собеседник будет в сети',
  'Full photo follows once they answer': 'Полное фото дойдёт, когда собеседник ответит',
  'REVIV on its way from Base': 'REVIV в пути из Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Забрать их в Ethereum можно через 7 дней после вывода.',
  'Claimed: remove': 'Получено: убрать',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Пока никто не может сказать, оплачено ли это. Загляните в свой кошелёк Lightning, прежде чем платить снова: можно заплатить дважды.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Ответа пока нет: платёж ещё может пройти. Если проверить снова, второй раз он оплачен не будет.',
  'Whoever answers there is no Lightning node.': 'Там отвечает не узел Lightning.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'Связь с этим узлом идёт по http: любой, кто её перехватит, может прочитать macaroon и платить с ним. Подключите узел заново по https.',
  'Check again': 'Проверить снова',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Используйте https: по http любой, кто перехватит связь, мог бы прочитать macaroon и платить с ним.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'На этот код не отвечает ни один кошелёк. Откройте свой кошелёк Lightning или создайте там новый код.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Телефону не удалось записать платёж, поэтому ничего не отправлено. Попробуйте ещё раз.',
  'Unlock your wallet first.': 'Сначала разблокируйте кошелёк.',
  'Zap again': 'Отправить ещё один zap',
  'Checking your earlier zap...': 'Проверяем ваш прежний zap…',
  'Your earlier zap of {amount} sats was paid.': 'Ваш прежний zap на {amount} sats оплачен.',
  'It may still go through.': 'Платёж ещё может пройти.',
  'It may have gone through.': 'Возможно, платёж прошёл.',
  'It was undone; only its fee was taken.': 'Платёж отменён; списана только комиссия.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Ничего не отправлено: кошелёк заблокирован. Платёж уйдёт после следующей разблокировки.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Ничего не отправлено: кошелёк заблокирован. Разблокируйте его и попробуйте снова.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Ничего не отправлено: кошелёк отправителя удалён из этого приложения.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Ничего не отправлено: платёж не удалось сохранить на этом телефоне.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Ничего не отправлено: платежи на этом телефоне не удалось прочитать. Попробуйте снова.',
  'Nothing was sent: the network did not answer. Try again.':
    'Ничего не отправлено: сеть не ответила. Попробуйте снова.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Ничего не отправлено: приложение закрылось до подписи этого платежа. Нажмите «Повторить» или «Убрать».',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Ничего не отправлено: операция ждала слишком долго, и цена устарела. Создайте новую.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Ничего не отправлено: этот платёж ждёт более ранний, которого нет в сети. Нажмите у более раннего «Повторить» или уберите его и сделайте другой платёж.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Ничего не отправлено: срок этого платежа истёк (пакет просрочен).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Ничего не отправлено: этот платёж уже нельзя доставить, так как его место заняла другая транзакция.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Платёж ещё может пройти, хотя сеть не ответила: проверьте его, прежде чем отправлять снова.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Платёж ещё может пройти: приложение закрылось во время отправки. «Повторить» отправит тот же платёж, а не второй.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Платёж ещё может пройти: комиссии сети поднялись выше его комиссии, и он ждёт, пока они снизятся.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Платёж ещё может пройти: он ждёт более ранний, которого нет в сети. Нажмите у более раннего «Повторить» или сделайте любой другой платёж с этого кошелька: тогда пройдёт и этот.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Платёж ещё может пройти: его более ранняя транзакция в пути.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Возможно, платёж прошёл: сеть больше его не знает. Проверьте свой аккаунт в обозревателе, прежде чем убрать платёж.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Возможно, платёж прошёл: запись о нём повреждена. Проверьте свой аккаунт в обозревателе, затем уберите платёж.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Возможно, платёж прошёл: его сохранила другая версия приложения. Проверьте свой аккаунт в обозревателе, затем нажмите «Повторить» или «Убрать».',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Не удалось узнать, нужно ли этому адресу memo, поэтому ничего не отправлено. Попробуйте позже или создайте платёж заново и решите сами.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Не удалось узнать, нужно ли этому адресу memo, а добавить его здесь нельзя. Если это адрес биржи, деньги могут пропасть.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Ничего не отправлено: этот адрес принадлежит контракту, который не принимает эту монету.',
  '{chain} was shut down. What you had there can no longer be sent.':
    'Сеть {chain} закрыта. То, что у вас там было, больше нельзя отправить.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} удерживает {percent}% с каждого платежа: получатель получит {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Средства этого кошелька пришли столькими мелкими частями, что не помещаются в один платёж. Отправьте за раз меньше.',
  '{amount} held for a transfer': 'Отложено для перевода: {amount}',
  '{amount} to {address}': '{amount} на {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Только один сервер подтвердил, что {name} принадлежит этому адресу. Сверьте адрес с получателем, прежде чем одобрить.',
  'The minimum for this address is {amount}.': 'Минимум для этого адреса: {amount}.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'С комиссией, зафиксированной для передачи, это больше, чем было в кошельке по последним данным сети. Если с тех пор деньги не пришли, тот, кто примет код как оплату, не получит ничего.',
  'Tried {count} times': 'Попыток: {count}',
  'Sign in as {email} so that your transfers can be paid.':
    'Войдите как {email}, чтобы ваши переводы можно было выплатить.',
  'Sign in so that your transfers can be paid.':
    'Войдите, чтобы ваши переводы можно было выплатить.',
  'Sign in': 'Войти',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay всё ещё создаёт адреса для {coins}. Чтобы прекратить, подтвердите через 2FA.',
  'No answer yet': 'Ответа пока нет',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'Перевод, возможно, уже создан. Телефон продолжает его искать: подождите или найдите его позже в списке. Если отправить снова, появится второй перевод.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Браузер удалил файл кошелька. Восстановите кошелёк фразой восстановления.',
  'Nothing found': 'Ничего не найдено',
  'This address is in your list already.': 'Этот адрес уже есть в вашем списке.',
  'Hidden NFTs': 'Скрытые NFT',
  'The relay takes no more for now. The app sends it again by itself.':
    'Сервер пока больше не принимает. Приложение само отправит ещё раз.',
  'The relay refused: {reason}': 'Сервер отказал: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'Сервер отклонил дату: часы телефона идут неверно. Поправьте их и попробуйте снова.',
  'Waiting for a relay': 'Ждём сервер',
  'Is being deleted': 'Удаляется',
  'Not published': 'Не опубликовано',
  Remove: 'Убрать',
  'Loading the square...': 'Загружаем площадь…',
  'The note goes once a relay is there to delete it.':
    'Пост исчезнет, как только сервер сможет его удалить.',
  '{amount} {symbol} pending': '{amount} {symbol} в пути',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Ничего не отправлено: телефону не удалось записать перевод. Попробуйте снова.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Ничего не отправлено: не хватает на сумму и комиссию сети.',
  'Nothing was sent: the network refused this payment.':
    'Ничего не отправлено: сеть отклонила этот платёж.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Платёж ещё может пройти, но цена устарела: отмените или уберите его, прежде чем создавать новый.',
  'The network has it after all: {payment}': 'Платёж всё же дошёл до сети: {payment}',
  "You aren't in this group.": 'Вас нет в этой группе.',
  'This transfer was changed on another phone of yours.':
    'Этот перевод изменён на другом вашем телефоне.',
  '{symbol} added to your wallets.': '{symbol} теперь среди ваших кошельков.',
  'Its queued sends will not be sent.':
    'Платежи этого кошелька, ждущие в очереди, не будут отправлены.',
  'Waiting payments': 'Ожидающие платежи',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Вы вышли из аккаунта, потому что на одной из веб-страниц вошёл {email}.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Забыли? Если у вас есть фраза восстановления, удалите данные приложения (в браузере — данные сайта) и восстановите кошелёк. Без фразы его не вернуть.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Затронуто больше токенов, чем можно показать, поэтому одобрить это нельзя. Лишних токенов: {count}.',
  'as a fee, which has no limit': 'как комиссия без ограничения',
  'Sign in to {host}': 'Войти на {host}',
  'Read on': 'Читать дальше',
  '{amount} shares of {symbol}': '{symbol}, долей: {amount}',
  '{count} pieces of {name}': '{name}: {count} шт.',
  'All of {name}': '{name}: всё',
  'only together with this transaction': 'только вместе с этой транзакцией',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI утверждает, что это придёт на ваш адрес. Приложение не может это проверить.',
  'If it does not arrive, the money goes to another address than yours.':
    'Если перевод не дойдёт, деньги уйдут на чужой адрес, а не на ваш.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Этого просит другая страница. Тот, у кого есть подпись, сможет пользоваться там вашим аккаунтом.',
  'The merchant sees the payment once the network has confirmed it.':
    'Продавец увидит платёж, когда сеть его подтвердит.',
  'View the order': 'Посмотреть заказ',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Контакты занимают слишком много места и больше не попадают на другие ваши телефоны. Сократите имена или удалите часть контактов.',
  'LI.FI promises at least': 'LI.FI обещает не менее',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'Сервер вашего кошелька Lightning отклонил запрос. Ничего не отправлено.',
  'Handed to another phone: {amount}': 'Передано другому телефону: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Ваши платежи, слишком длинные для радио: {count}. Передайте их в mesh-режиме.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Платёж ещё может пройти: сначала должен пройти более ранний с того же кошелька, а он ждёт снижения комиссий сети. Если вы сделали его в другом приложении, повысьте комиссию там.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Не удалось узнать, нужно ли этому адресу memo, поэтому телефон не отправил платёж. Попробуйте позже или создайте платёж заново и решите сами.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Не удалось узнать, нужен ли этому адресу destination tag, а добавить его здесь нельзя. Если это адрес биржи, деньги могут пропасть.',
  'First, this earlier payment has to go through: {payment}.':
    'Сначала должен пройти ваш более ранний платёж: {payment}.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'У этого кошелька уже ждёт наибольшее возможное число подписанных платежей: {payments}. Следующий можно будет подписать, когда один из них уйдёт.',
  'The nearby connection dropped. It may have arrived.':
    'Связь с телефоном рядом прервалась. Возможно, всё дошло.',
  'Unsigned - only this phone can deliver it when back online.':
    'Не подписан — отправить его может только этот телефон, когда появится интернет.',
  'Not confirmed yet': 'Ещё не подтверждены',
  'The sender has to open the app to complete this transfer.':
    'Чтобы завершить этот перевод, отправитель должен открыть приложение.',
  'You discarded the payment of this transfer.': 'Вы убрали платёж этого перевода.',
  'Cancel transfer': 'Отменить перевод',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Возможно, этот перевод уже оплатил другой ваш телефон. Отменяйте его, только если это не так.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'Платёж, который вы убрали, мог всё-таки пройти. Сначала посмотрите свой аккаунт в обозревателе.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'В этом окне браузера негде хранить кошелёк. Откройте приложение в обычном окне, а не в приватном.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'На телефоне нет места. Пока вы его не освободите, ничего нового сохранить нельзя.',
  'Once removed, it comes back when more arrives.': 'Если убрать, он вернётся, когда поступит ещё.',
  'Unknown coin': 'Неизвестная монета',
  'Show {count} more': 'Показать ещё {count}',
  'The app does not know the token that you receive. It may be worth nothing.':
    'Приложение не знает токен, который вы получите. Он может ничего не стоить.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} здесь купить нельзя. Можно выбрать другую монету.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} здесь продать нельзя. Можно выбрать другую монету.',
  'The wallet was locked meanwhile.': 'Тем временем кошелёк был заблокирован.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Платёж ещё может пройти: сеть не ответила. Он отправится сам, когда связь вернётся, а кошелёк будет разблокирован.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Этот адрес принадлежит токену, а не человеку: отправленные туда монеты пропали бы.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Если этот платёж есть на другом телефоне, сделайте сейчас любой другой платёж с этого кошелька: тогда этот уже не пройдёт.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Если этот платёж есть на другом телефоне, выключите офлайн-SOL там, где вы отправляете SOL: тогда он уже не пройдёт.',
  'Cancel the earlier payment': 'Отменить прежний платёж',
  'You sent this yourself. If you claim it, nobody else can.':
    'Это отправили вы сами. Если вы это получите, никто другой уже не сможет.',
  'Enter a valid email address.': 'Введите правильный адрес email.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    'Для {symbol} не нужен отдельный кошелёк. Получайте на свой адрес {host}.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Только сети EVM. Платежи других монет — на их собственных страницах.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Вы только наблюдаете за этим адресом. Присланные сюда деньги из этого приложения потратить нельзя.',
  'The total includes the addresses that you only watch.':
    'В сумму входят и адреса, за которыми вы только наблюдаете.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'Платежи этого кошелька, ждущие в очереди, отсюда не уйдут, но подписанные ещё могут пройти.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Только сети EVM. Другие монеты, например BTC, отправляйте с их собственных страниц.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Если это невозможно, более ранний платёж можно отменить здесь за комиссию сети: тогда этот пройдёт.',
  'This code asks for another coin or token than this page sends.':
    'Этот код просит другую монету или токен, а не то, что отправляет эта страница.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Этот код просит то, что здесь нельзя указать, и платёж могут не зачислить. Попросите у получателя обычный адрес.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Этот браузер может удалить кошелёк, если не заходить сюда семь дней. Добавьте Dadu App на экран «Домой» и восстановите кошелёк там фразой восстановления.',
  'Anybody can take this': 'Забрать это сможет кто угодно',
  'If it does not arrive, {address} gets it': 'Если не дойдёт, это получит {address}',
  '{address} can no longer take this': '{address} больше не сможет это забрать',
  '{address} can take this': '{address} сможет это забрать',
  'It arrives on {chain} after a claim': 'В сети {chain} это нужно будет забрать',
  'It arrives on {chain}': 'Придёт в сеть {chain}',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {count} шт., видов: {kinds}',
  '{amount} more': 'Ещё {amount}',
  coins: 'монеты',
  'This is about money of another address: {address}':
    'Это касается денег на другом адресе: {address}',
  'This signature counts on every network.': 'Эта подпись действует во всех сетях.',
  'No sound device was found.': 'Звуковое устройство не найдено.',
  'Another app is using the microphone.': 'Микрофон занят другим приложением.',
  "This swap does more than swap, so it can't be approved.":
    'Этот обмен делает что-то ещё, кроме обмена, поэтому одобрить его нельзя.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Другой счёт с тем же хешем платежа уже оплачен или оплачивается. Попросите новый.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Платёж ещё может пройти: он ждёт более ранний, который вы остановили. Сделайте любой другой платёж с этого кошелька: тогда пройдёт и этот.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Ничего не отправлено: этому платежу нужно гораздо больше газа, чем обычно, поэтому требуется ваше одобрение.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'Обозреватель не показал транзакции, которыми пришли эти деньги. Без них комиссию не проверить, поэтому ничего не подписано. Попробуйте позже.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'Обозреватель сообщает неверную сумму этих денег, и комиссия была бы выше показанной. Ничего не подписано. Попробуйте позже.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'Комиссия вычитается из вашего ожидающего платежа: его сумма станет {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Ничего не отменено: сеть не приняла уменьшенный платёж.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'В кошельке есть ещё, но слишком мелкими частями для одного платежа. Остальное отправьте потом.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Этого платежа ждут более поздние с того же кошелька: {payments}. Если его остановить, они пройдут, когда вы сделаете любой другой платёж с этого кошелька.',
  'Keep it': 'Оставить',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay всё ещё отправляет деньги на кошелёк, которого нет в этом приложении: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'В сети {network} нет {symbol} на комиссию сети. Пополните баланс, иначе переводу придётся ждать.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'Получатель запросил ваш перевод: {amount}. Выплатить его может только телефон, на котором он создан: откройте приложение там.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'Получатель запросил ваш перевод ({amount}), но выплатить его пока нельзя.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'Последний платёж этого перевода отменён; списана только комиссия. Это может повториться.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Этому платежу нужно гораздо больше газа, чем обычно. Посмотрите комиссию сети, прежде чем одобрить.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Вы отправляли {amount}. Выплачивайте, только если знаете, почему сумма отличается.',
  'Add {symbol} on {network} for the network fee.':
    'Пополните {symbol} в сети {network}: нужно на комиссию сети.',
  'Add {symbol} on {network} for the amount.':
    'Пополните {symbol} в сети {network}: нужно на сумму.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Пополните {symbol} в сети {network}: нужно на сумму и комиссию.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Приложение показывает по одному адресу каждой монеты. Деньги на других адресах в безопасности, но видны только в прежнем кошельке: отправьте их оттуда сюда.',
  'wrote in {group}': 'пишет в {group}',
  'No camera was found.': 'Камера не найдена.',
  'Another app is using the camera.': 'Камера занята другим приложением.',
  'Paste the text of the code, or choose a picture of it.':
    'Вставьте текст кода или выберите картинку с ним.',
};

/** Texts that are the same in English and Russian. */
export const SAME: readonly string[] = ['sats', 'Zap', '{points} REVIV', '{amount} sats'];
