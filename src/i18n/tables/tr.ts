// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Turkish. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Kayıtlı verilerin bir kısmı okunamadı ve bir kenara ayrıldı.',
  'Dadu App hit an error': 'Dadu App bir hatayla karşılaştı',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Aşağıdaki metne uzun basın, tümünü seçip kopyalayın ve sohbete yapıştırın:',
  'Try again': 'Tekrar dene',
  'Dadu App is open in another window': 'Dadu App başka bir pencerede açık',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Cüzdanınızı aynı anda yalnızca bir pencere kullanabilir. Burada devam ederseniz diğeri kilitlenir.',
  'Use it here': 'Burada kullan',
  Pattern: 'Desen',
  'Delete digit': 'Rakamı sil',
  Unlock: 'Kilidi aç',
  '{count} digits entered of {total}': '{total} haneden {count} hane girildi',
  '{count} digits entered': '{count} hane girildi',
  'Create your wallet': 'Cüzdanınızı oluşturun',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Bu cüzdanı kurtarmanın TEK yolu bu 12 kelimedir. Kelimeleri bir yere yazın ve güvenle saklayın. Onları sizin için kurtaramayız. Bu kelimelere sahip olan herkes paranızı kontrol eder.',
  Continue: 'Devam',
  'Recovery phrase hidden while the app is in the background.':
    'Uygulama arka plandayken kurtarma ifadesi gizlenir.',
  'Show again': 'Yeniden göster',
  'Show recovery phrase again': 'Kurtarma ifadesini yeniden göster',
  'I have written down my recovery phrase': 'Kurtarma ifademi bir yere yazdım',
  'I already have a recovery phrase': 'Zaten bir kurtarma ifadem var',
  'Import an existing recovery phrase': 'Mevcut bir kurtarma ifadesini içe aktar',
  'Pair with your other device': 'Diğer cihazınızla eşleştirin',
  'Import your wallet': 'Cüzdanınızı içe aktarın',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    '12 veya 24 kelimelik kurtarma ifadenizi tam olarak yazdığınız hâliyle girin. İfade bu cihazdan asla çıkmaz.',
  'word word word ...': 'kelime kelime kelime …',
  'Recovery phrase': 'Kurtarma ifadesi',
  Import: 'İçe aktar',
  'Back to new wallet': 'Yeni cüzdana dön',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Bu kodu mevcut cihazınıza gösterin, sonra onun gösterdiği kodu tarayın. Cüzdanınız ve kişileriniz bu cihaza taşınır; hiçbir şey bir sunucudan geçmez.',
  'Scan the reply code': 'Yanıt kodunu tara',
  'Point at the reply code on your other device': 'Kamerayı diğer cihazınızdaki yanıt koduna tutun',
  'Check that both devices show this code, then continue.':
    'İki cihazın da bu kodu gösterdiğini kontrol edin, sonra devam edin.',
  Cancel: 'İptal',
  'Pairing is not available on this device.': 'Bu cihazda eşleştirme kullanılamıyor.',
  'That code did not match this pairing. Try again.':
    'Kod bu eşleştirmeyle uyuşmadı. Tekrar deneyin.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Yerel cüzdan modülü bağlı değil. Yalnızca JS geliştirme sürümünü değil, bir türü (real/mock) derleyin.',
  'Could not create wallet: {error}': 'Cüzdan oluşturulamadı: {error}',
  'Could not import that phrase: {error}': 'İfade içe aktarılamadı: {error}',
  'Account derivation failed: {error}': 'Hesap türetilemedi: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'Cüzdan çekirdeği yanıt vermedi. Uygulamayı yeniden başlatıp tekrar deneyin.',
  Security: 'Güvenlik',
  Receive: 'Para al',
  Activity: 'Hareketler',
  Transaction: 'İşlem',
  NFTs: "NFT'ler",
  NFT: 'NFT',
  Send: 'Gönder',
  Swap: 'Takas',
  Buy: 'Satın al',
  Bridge: 'Köprü',
  Chat: 'Sohbet',
  People: 'Kişiler',
  Square: 'Meydan',
  eTransfers: 'e-Transferler',
  'New eTransfer': 'Yeni e-Transfer',
  Reissue: 'Yeniden oluştur',
  'Claim your funds': 'Paranızı alın',
  'Red packet': 'Hediye zarfı',
  'Send a transfer': 'Transfer gönder',
  Payments: 'Ödemeler',
  Market: 'Pazaryeri',
  Wallet: 'Cüzdan',
  Discover: 'Keşfet',
  Profile: 'Profil',
  'APP LOCK': 'UYGULAMA KİLİDİ',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Güçlü kilit: cüzdan anahtarı, cihazınızın biyometrisiyle mühürlü (Sınıf 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'Biyometrik kilit açma etkin; güçlü mühür, kilidi bir sonraki açışınızda devreye girer.',
  'No lock: anyone with this phone can open the wallet.':
    'Kilit yok: bu telefonu eline alan herkes cüzdanı açabilir.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Bu cihazda GÜÇLÜ biyometri yok; PIN veya desen kullanın.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    "Parmak izi ekleyin (yalnızca yüzle açma yetmez: bu kasa GÜÇLÜ sınıfı ister), sonra geri gelip Biyometri'yi seçin.",
  'Enroll fingerprint in system settings': 'Sistem ayarlarında parmak izi ekle',
  'AUTO-LOCK AFTER BACKGROUND': 'ARKA PLANDA OTOMATİK KİLİTLENME',
  Custom: 'Özel',
  'Custom {minutes}m': 'Özel: {minutes} dk',
  mins: 'dk',
  'Custom auto-lock minutes': 'Otomatik kilit için özel dakika',
  'Set custom auto-lock': 'Özel otomatik kilit süresini ayarla',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Art arda 10 kez yanlış giriş yapılırsa bu cihaz cüzdan kasasını ve kilidi siler. Paranız kaybolmaz: 12 kelimelik kurtarma ifadenizle geri alınabilir. Bunu yalnızca ifadeniz bir yerde yazılıysa açın.',
  'ERASE AFTER FAILED ATTEMPTS': 'BAŞARISIZ DENEMELERDEN SONRA SİL',
  Never: 'Asla',
  'Never erase': 'Asla silme',
  'After 10': '10 hatada',
  'Erase wallet after 10 failed attempts': '10 başarısız denemeden sonra cüzdanı sil',
  'Set a lock first to use this.': 'Bunu kullanmak için önce bir kilit belirleyin.',
  'Turn on erase-after-10?': '10 hatada silme açılsın mı?',
  'Turn on': 'Aç',
  'Enter your PIN': "PIN'inizi girin",
  Confirm: 'Onayla',
  'Draw your pattern': 'Deseninizi çizin',
  None: 'Yok',
  Biometric: 'Biyometri',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Bir desen çizin (4+ nokta)',
  'Draw it again to confirm': 'Onaylamak için yeniden çizin',
  'Enter a 6-8 digit PIN': '6-8 haneli bir PIN girin',
  'Confirm your PIN': "PIN'inizi yeniden girin",
  Save: 'Kaydet',
  'Confirm your lock to change erase-after-10':
    '10 hatada silme ayarını değiştirmek için kilidinizi doğrulayın',
  'Confirm your lock to change auto-lock': 'Otomatik kilidi değiştirmek için kilidinizi doğrulayın',
  'Could not copy.': 'Kopyalanamadı.',
  'Lock now': 'Şimdi kilitle',
  'Reveal your recovery phrase': 'Kurtarma ifadenizi görüntüleyin',
  'Reveal your Monero recovery phrase': 'Monero kurtarma ifadenizi görüntüleyin',
  '{method} lock active': '{method} kilidi etkin',
  'No lock set': 'Kilit belirlenmedi',
  'PIN + biometric': 'PIN + biyometri',
  'Pattern + biometric': 'Desen + biyometri',
  'Anyone with this phone can open the wallet': 'Bu telefonu eline alan herkes cüzdanı açabilir',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Cüzdan anahtarı, cihazınızın biyometrisiyle mühürlü (donanımla doğrulanmış)',
  'Seal upgrades behind your biometric on next unlock':
    'Cüzdan anahtarı, kilidi bir sonraki açışınızda biyometrinizle mühürlenir',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    "{count} haneli PIN'inizle açılır (uygulamayı korur; donanımla doğrulanmış anahtar için biyometri ekleyin)",
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    "PIN'inizle açılır (uygulamayı korur; donanımla doğrulanmış anahtar için biyometri ekleyin)",
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Çizdiğiniz desenle açılır (uygulamayı korur; donanımla doğrulanmış anahtar için biyometri ekleyin)',
  'Both steps required: your {step}, then a biometric confirm':
    'İki adım da gerekli: önce {step}, ardından biyometrik onay',
  'TWO-STEP UNLOCK': 'İKİ ADIMLI KİLİT AÇMA',
  '+ Require biometric too': '+ Biyometri de iste',
  '+ Require PIN too': '+ PIN de iste',
  '+ Add a PIN step': '+ PIN adımı ekle',
  '+ Require pattern too': '+ Desen de iste',
  '+ Add a pattern step': '+ Desen adımı ekle',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'İki adımlı kilit: önce {step}, ardından bir biyometrik onay. İkisi de gereklidir; tek adım cüzdanı asla açamaz.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'İsteğe bağlı: kilide ek olarak ikinci bir adım isteyin. O zaman kilidi açmak için ikisi de gerekir.',
  'UPGRADE YOUR PIN': "PIN'İNİZİ GÜÇLENDİRİN",
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    "PIN'iniz 4 haneli. Altı haneli PIN'leri tahmin etmek çok daha zordur.",
  'Upgrade PIN': "PIN'i güçlendir",
  Immediately: 'Hemen',
  '1 min': '1 dk',
  '5 min': '5 dk',
  '15 min': '15 dk',
  pattern: 'desen',
  biometrics: 'biyometri',
  'PIN, then your fingerprint': 'PIN, ardından parmak izi',
  'pattern, then your fingerprint': 'desen, ardından parmak izi',
  'Too many attempts. Try again in {seconds}s.':
    'Çok fazla deneme yapıldı. {seconds} sn sonra tekrar deneyin.',
  'Wrong entry. Try again.': 'Yanlış giriş. Tekrar deneyin.',
  'Biometric Lock Active': 'Biyometri kilidi etkin',
  'Confirm your {subject} to add the second factor':
    'İkinci adımı eklemek için doğrulayın: {subject}',
  'Confirm your {subject} to remove the second factor':
    'İkinci adımı kaldırmak için doğrulayın: {subject}',
  'Connect at least 4 dots.': 'En az 4 noktayı birleştirin.',
  'Two-Step Lock Active': 'İki adımlı kilit etkin',
  'Confirm your {subject} to change the lock': 'Kilidi değiştirmek için doğrulayın: {subject}',
  'PINs did not match. Start again.': "PIN'ler uyuşmadı. Baştan başlayın.",
  'Could not save the PIN. Try again.': 'PIN kaydedilemedi. Tekrar deneyin.',
  'Could not add the biometric seal; the PIN is saved.':
    'Biyometrik mühür eklenemedi; PIN kaydedildi.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    "İki adımlı kilit açma etkin: önce PIN'iniz, ardından bir biyometrik onay.",
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Cüzdanınız biyometriyle mühürlü kalır: kilidi açarken önce bu PIN, ardından bir biyometrik onay istenir.',
  'PIN Lock Active': 'PIN kilidi etkin',
  'Patterns did not match. Start again.': 'Desenler uyuşmadı. Baştan başlayın.',
  'Could not save the pattern. Try again.': 'Desen kaydedilemedi. Tekrar deneyin.',
  'Could not add the biometric seal; the pattern is saved.':
    'Biyometrik mühür eklenemedi; desen kaydedildi.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'İki adımlı kilit açma etkin: önce deseniniz, ardından bir biyometrik onay.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Cüzdanınız biyometriyle mühürlü kalır: kilidi açarken önce bu desen, ardından bir biyometrik onay istenir.',
  'Pattern Lock Active': 'Desen kilidi etkin',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Cüzdanınız biyometriyle mühürlü kalır: kilidi açarken önce bu kilit, ardından bir biyometrik onay istenir.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'Biyometrik kilit açma bu cihazda şu hâliyle kullanılamıyor. Önce bir PIN veya desen belirleyin, sonra tekrar deneyin.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Bu cihazda GÜÇLÜ biyometri yok; ikinci adım için gerekli. Aşağıdan ekleyip tekrar deneyin.',
  'Could not switch; the biometric seal stays.': 'Değiştirilemedi; biyometrik mühür kalıyor.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Bu cihaz kayıtlı cüzdan anahtarını artık okuyamıyor (işletim sistemi yedeği alındıktan veya geri yüklendikten sonra olur). Cüzdanı yeniden mühürlemek için aşağıda 12 kelimelik ifadenizle kurtarın ya da mevcut kilidinizi koruyun. [{error}]',
  'RECOVERY PHRASE': 'KURTARMA İFADESİ',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Bu cüzdanı kurtarmanın tek yolu 12 kelimenizdir (örneğin bu cihazdaki biyometri kaydını değiştirirseniz).',
  'Reveal recovery phrase': 'Kurtarma ifadesini göster',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Bu kelimeleri asla paylaşmayın. Onlara sahip olan herkes paranızı kontrol eder. Kâğıda yazın, internete bağlı bir yerde tutmayın.',
  Copy: 'Kopyala',
  Copied: 'Kopyalandı',
  Hide: 'Gizle',
  'MONERO RECOVERY PHRASE': 'MONERO KURTARMA İFADESİ',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Cüzdanınızda kendi 25 kelimelik ifadesi olan bir Monero hesabı var. XMR varlığınızı açık kaynaklı Dadu App XMR yardımcı uygulamasına taşımak için bu ifadeyi gösterin (bakiye ve gönderme orada).',
  'Reveal Monero phrase (25 words)': 'Monero ifadesini göster (25 kelime)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Bu, yukarıdaki 12 kelimelik ifadeniz DEĞİLDİR. Bu 25 kelime YALNIZCA Monero (XMR) varlığınızı kontrol eder. Onlara sahip olan herkes XMR varlığınızı kontrol eder. QR kodunu Dadu App XMR yardımcı uygulamasıyla{address} tarayın ya da kelimeleri kâğıda yazın.',
  'Go back': 'Geri dön',
  Search: 'Ara',
  Notifications: 'Bildirimler',
  Apps: 'Uygulamalar',
  '{count} unread': '{count} okunmamış',
  'Queued sends': 'Bekleyen ödemeler',
  'Queued sends waiting here.': 'Burada sırada bekleyen ödemeler var.',
  'You are offline.': 'Çevrimdışısınız.',
  'You can still queue sends.': 'Yine de ödemeleri sıraya alabilirsiniz.',
  'View queued sends': 'Bekleyenleri gör',
  'You are offline. You can still queue sends.':
    'Çevrimdışısınız. Yine de ödemeleri sıraya alabilirsiniz.',
  'Lock under Profile and unlock again to retry.':
    'Tekrar denemek için Profil bölümünden kilitleyip yeniden açın.',
  'Login to your Dadr Ovadodi': 'Dadr Ovadodi hesabınıza giriş yapın',
  EMAIL: 'E-POSTA',
  'Dadr Ovadodi email': 'Dadr Ovadodi e-postası',
  PASSWORD: 'PAROLA',
  Password: 'Parola',
  'Dadr Ovadodi password': 'Dadr Ovadodi parolası',
  Show: 'Göster',
  'Hide password': 'Parolayı gizle',
  'Show password': 'Parolayı göster',
  'Enter your email and password.': 'E-postanızı ve parolanızı girin.',
  'Logging in...': 'Giriş yapılıyor…',
  Login: 'Giriş yap',
  'Use passkey or web login': 'Geçiş anahtarı veya web ile giriş',
  'Use passkey or web login instead': 'Bunun yerine geçiş anahtarı veya web ile giriş yap',
  "Couldn't reach {host}": '{host} adresine ulaşılamadı',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'Giriş isteğe bağlıdır. Cüzdanı şimdi kullanıp daha sonra hesap menüsünden giriş yapabilirsiniz.',
  'Continue without login': 'Giriş yapmadan devam et',
  'Cancel web login': 'Web ile girişi iptal et',
  Skip: 'Atla',
  'Skip login': 'Girişi atla',
  'Logging out of Dadr Ovadodi...': 'Dadr Ovadodi hesabından çıkış yapılıyor…',
  'One App. Infinite Possibilities': 'Tek uygulama. Sonsuz olanak',
  'Get started': 'Başla',
  'Unlock with biometrics': 'Biyometriyle kilidi aç',
  'Or use PIN': 'Veya PIN kullan',
  'Erase the wallet on this device?': 'Bu cihazdaki cüzdan silinsin mi?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Bu cihaz cüzdan kasasını ve kilidi siler. Paranız kaybolmaz: 12 kelimelik kurtarma ifadenizle geri alınabilir. Bunu yalnızca ifadeniz bir yerde yazılıysa yapın.',
  'Erase wallet': 'Cüzdanı sil',
  'Use fingerprint': 'Parmak izi kullan',
  'Use fingerprint instead': 'Bunun yerine parmak izi kullan',
  'Cancelled. Tap the fingerprint to try again.':
    'İptal edildi. Tekrar denemek için parmak izine dokunun.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Cüzdan güvenliği yükseltiliyor (bir kereliğine). Ardından iki onay istenecek.',
  'No app lock is set. Add one in Profile > Security.':
    'Uygulama kilidi yok. Profil > Güvenlik bölümünden ekleyin.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'Biyometri değişti. Kasayı sıfırlayıp ifadenizle kurtarın',
  'Draw your pattern to unlock': 'Kilidi açmak için deseninizi çizin',
  'Unlocking…': 'Kilit açılıyor…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    "İki adımlı kilit açma: önce PIN'iniz veya deseniniz, ardından bir biyometrik onay.",
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Cüzdanınız biyometriyle mühürlü: kilit, son olarak bir biyometrik onayla açılır.',
  'Unlock your wallet': 'Cüzdanınızın kilidini açın',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'Biyometrik onay yanıt vermedi. Tekrar denemek için “Kilidi aç”a dokunun ya da 12 kelimelik ifadenizle kurtarın.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step} yanıt vermedi (sistem çağrısı takıldı). Tekrar deneyin; yinelenirse 12 kelimelik ifadenizle kurtarın.',
  'PIN check': 'PIN denetimi',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Cüzdan kasası sıfırlandı. Uygulamayı yeniden başlatın, sonra 12 kelimelik ifadenizle kurtarın.',
  'Unlock blocked. Verify your lock again.':
    'Kilit açma engellendi. Kilidinizi yeniden doğrulayın.',
  'Unlock failed': 'Kilit açılamadı',
  'to {address}': 'alıcı: {address}',
  'Contract of the token': 'Token sözleşmesi',
  'Network fee: {fee}': 'Ağ ücreti: {fee}',
  'Solana System Program transfer · native SOL': 'Solana System Program transferi · yerel SOL',
  'network transfer': 'ağ transferi',
  'fee {fee}': 'ücret: {fee}',
  '{symbol} transfer': '{symbol} transferi',
  Details: 'Ayrıntılar',
  'Selector {selector}': 'İşlev kodu: {selector}',
  UNLIMITED: 'SINIRSIZ',
  '(raw)': '(ham)',
  'Hide raw transaction details': 'Ham işlem ayrıntılarını gizle',
  'Show raw transaction details': 'Ham işlem ayrıntılarını göster',
  'Hide raw calldata': 'Ham çağrı verisini gizle',
  'Show raw calldata': 'Ham çağrı verisini göster',
  'Queue send': 'Sıraya al',
  Approve: 'Onayla',
  Reject: 'Reddet',
  'Decoding…': 'Çözülüyor…',
  'Sign and hand off': 'İmzala ve devret',
  'Requested by {origin}': 'İsteyen: {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Yeniden çevrimiçi olduğunuzda gönderilir. Ağ ücreti gönderim anında belirlenir.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'Bu ödeme devredilemiyor: bunun için yakın zamanda çevrimiçiyken kaydedilmiş ücret verisi gerekir. Ödeme, yeniden çevrimiçi olana dek imzasız bekler.',
  'Est. network fee: {fee} (max)': 'Tahmini ağ ücreti: {fee} (en fazla)',
  'Network: {chain}': 'Ağ: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '“İmzala ve devret” hemen imzalar; ücret şu tutarda sabitlenir: {fee}.',
  'It does not expire.': 'Süresi dolmaz.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Devrettiğiniz kişi ödemeyi okuyabilir, ama yalnızca ulaştırabilir.',
  'Typed data': 'Yapılandırılmış veri',
  'unknown domain': 'bilinmeyen alan',
  '(chain {id})': '(zincir {id})',
  'This signature counts on another network: {chain}.': 'Bu imza başka bir ağda geçerli: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'Harcama izni vereceğiniz adres, bu tokenın tamamını cüzdanınızdan şimdi de sonra da alabilir.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'İmzalarsanız yukarıdaki tutarın bir kez harcanmasına izin verirsiniz (gas ödenmez). İzin, ancak bağlı olduğu işlem gönderilince geçerli olur.',
  tokens: 'token',
  'permits {address}': 'izin verilen: {address}',
  'Approve signature': 'İmzayı onayla',
  'Approve token permit': 'Token iznini onayla',
  'Send SOL': 'SOL gönder',
  'Send {symbol}': '{symbol} gönder',
  'Approve {symbol}': '{symbol} onayı',
  token: 'token',
  Withdraw: 'Çekme',
  Deposit: 'Yatırma',
  Permit: 'İzin',
  'Swap tokens': 'Token takası',
  'Contract call': 'Sözleşme çağrısı',
  'Unknown transaction': 'Bilinmeyen işlem',
  'Unrecognized transaction': 'Tanınmayan işlem',
  'Approve transaction': 'İşlemi onayla',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Bu işlev, herkese açık ama denetlenmeyen işlev imzaları dizininden tanındı. Aşağıdaki hedefi yine de kontrol edin.',
  "Couldn't load this page": 'Bu sayfa yüklenemedi',
  'Check your connection and try again.': 'Bağlantınızı kontrol edip tekrar deneyin.',
  Retry: 'Tekrar dene',
  'Switch network': 'Ağ değiştir',
  'Approve message': 'Mesajı onayla',
  'From: {chain}': 'Şimdiki: {chain}',
  'To: {chain}': 'Yeni: {chain}',
  'The site asks the wallet to change its active network.':
    'Site, cüzdandan etkin ağını değiştirmesini istiyor.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'Ücreti, isteği yapan sayfa belirledi (tahmin edilmedi): {fee}',
  'Transaction of {host}': '{host} işlemi',
  'Login to use': 'Önce giriş yapın',
  'Open {name}: {blurb}': '{name} uygulamasını aç: {blurb}',
  'Queued sends and relays': 'Bekleyen ödemeler ve iletim',
  'Offline queue, mesh relay and nearby handoffs.':
    'Çevrimdışı sıra, mesh ile iletme ve yakındaki telefona devretme.',
  'Add or manage features': 'Özellik ekle veya yönet',
  'Turn features on or off in Profile > Advanced.':
    'Özellikleri Profil > Gelişmiş bölümünden açıp kapatın.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    "Tüm Reviv uygulamaları. Cüzdan dapp'leri kendiliğinden bağlanır; SSO uygulamalarında oturumunuz açık kalır.",
  'Pay anything.': 'Dilediğinizi ödeyin.',
  'Paste or scan links of {host}, or browse merchant listings.':
    '{host} bağlantılarını yapıştırın veya tarayın ya da satıcı ilanlarına göz atın.',
  Money: 'Para',
  eSends: 'e-Transferler',
  'Send funds by email': 'E-postayla para gönderin',
  'Gold packets': 'Hediye zarfları',
  'Gift links anyone can claim': 'Herkesin alabileceği hediye bağlantıları',
  'Public notes': 'Herkese açık gönderiler',
  'Open the Square': "Meydan'ı aç",
  'To: {address}': 'Alıcı: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Tam olarak bu tutarı gönderin; platform ödemeyi zincir üzerinde görür.',
  'You have already made a payment to this address.': 'Bu adrese zaten bir ödeme yaptınız.',
  'Pay with your wallet': 'Cüzdanla öde',
  'This app cannot send {asset} yet.': 'Bu uygulama henüz {asset} gönderemiyor.',
  Browse: 'Göz at',
  'No listings yet': 'Henüz ilan yok',
  'Search listings': 'İlanlarda ara',
  Services: 'Hizmetler',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Hizmetler vIrer ile ödenir. Sağlayıcı hizmeti verdikten sonra ödemeyi siz serbest bırakırsınız.',
  Merchants: 'Satıcılar',
  'No merchants found': 'Satıcı bulunamadı',
  'The directory could not load. Check your connection.':
    'Dizin yüklenemedi. Bağlantınızı kontrol edin.',
  online: 'çevrimiçi',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Bir {host} ödeme sayfası, faturası veya ödeme bağlantısı yapıştırın ya da tarayın; isterseniz aşağıdaki satıcı ilanlarına göz atın.',
  'Scan a payment QR': 'Ödeme QR kodu tara',
  'Reading…': 'Okunuyor…',
  'Read the link': 'Bağlantıyı oku',
  'Point at a payment QR code': 'Kamerayı ödeme QR koduna tutun',
  'That is no payment link of {host}.': 'Bu bir {host} ödeme bağlantısı değil.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Bağlantı okunamadı. Ödenmiş, süresi dolmuş veya erişilemez olabilir.',
  '{count} more': '{count} tane daha',
  'If this is a collection, the number stands for one of its pieces.':
    'Bu bir koleksiyonsa, sayı parçalarından birini gösterir.',
  'The operator can take everything that you own of this collection.':
    'İzin vereceğiniz adres, bu koleksiyonda sahip olduğunuz her şeyi alabilir.',
  'The app does not know this spender. Continue only if you trust it.':
    'Uygulama, harcama izni vereceğiniz bu adresi tanımıyor. Yalnızca ona güveniyorsanız devam edin.',
  'The app does not know this function. It can do whatever the contract allows.':
    'Uygulama bu işlevi tanımıyor. Sözleşmenin izin verdiği her şeyi yapabilir.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'Bu adrese gönderilenler kaybolur: oradan kimse harcayamaz.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'Ayrıntılar bu işlemin yaptıklarının yalnızca bir kısmını gösteriyor. Yalnızca isteyene güveniyorsanız devam edin.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'Uygulama bu işlemi okuyamıyor. Yalnızca ne yaptığını biliyorsanız devam edin.',
  'less than a minute ago': 'az önce',
  'a minute ago': 'bir dakika önce',
  '{n} minutes ago': '{n} dakika önce',
  'an hour ago': 'bir saat önce',
  '{n} hours ago': '{n} saat önce',
  'a day ago': 'bir gün önce',
  '{n} days ago': '{n} gün önce',
  'Bitcoin address (bc1q, 1..., 3...)': 'Bitcoin adresi (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Geçerli bir Bitcoin adresi girin (bc1q, 1... veya 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'Onaylanmış BTC, tutar + ücret için yetmiyor.',
  'Litecoin address (ltc1q...)': 'Litecoin adresi (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Geçerli bir Litecoin yerel SegWit adresi girin (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Onaylanmış LTC, tutar + ücret için yetmiyor.',
  'Dogecoin address (D...)': 'Dogecoin adresi (D...)',
  'Enter a valid Dogecoin address (D...).': 'Geçerli bir Dogecoin adresi girin (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'Onaylanmış DOGE, tutar + ücret için yetmiyor.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Bitcoin Cash adresi (bitcoincash:q... veya q...)',
  'Enter a valid Bitcoin Cash address.': 'Geçerli bir Bitcoin Cash adresi girin.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'Onaylanmış BCH, tutar + ücret için yetmiyor.',
  'Voice messages need the latest build.': 'Sesli mesajlar için en yeni sürüm gerekir.',
  'Could not load that voice message.': 'Sesli mesaj yüklenemedi.',
  Transfer: 'Transfer',
  'Gold packet': 'Hediye zarfı',
  'Opened {k} of {n}': '{k}/{n} açıldı',
  Claimed: 'Alındı',
  'Tap to accept': 'Kabul etmek için dokunun',
  'Tap to open': 'Açmak için dokunun',
  'Handles can’t be looked up right now. Try again later.':
    'Kullanıcı adları şu anda aranamıyor. Daha sonra tekrar deneyin.',
  'That does not look like a npub or a public key.': 'Bu bir npub veya açık anahtara benzemiyor.',
  Open: 'Aç',
  'handle@{domain} or npub': 'ad@{domain} veya npub',
  'npub or public key': 'npub veya açık anahtar',
  'Voice message': 'Sesli mesaj',
  Photo: 'Fotoğraf',
  'Joined the group': 'Gruba katıldı',
  'Public key copied': 'Açık anahtar kopyalandı',
  Members: 'Üyeler',
  You: 'Siz',
  creator: 'kurucu',
  'Group name': 'Grup adı',
  'Renames reach everyone with your next message.':
    'Yeni ad, bir sonraki mesajınızla herkese ulaşır.',
  'Add member': 'Üye ekle',
  'Members reach everyone with your next message.':
    'Yeni üyeler, bir sonraki mesajınızla herkese bildirilir.',
  'Invite code': 'Davet kodu',
  'Could not create the group.': 'Grup oluşturulamadı.',
  contact: 'kişi',
  'Create group': 'Grup oluştur',
  'Up to {count} people. The group reaches everyone with your first message.':
    'En fazla {count} kişi. Grup, ilk mesajınızla herkese ulaşır.',
  'Already a member.': 'Zaten üye.',
  'Member added.': 'Üye eklendi.',
  'This group is full.': 'Bu grup dolu.',
  'Open conversation': 'Sohbeti aç',
  'Invalid invite code.': 'Geçersiz davet kodu.',
  'Search chats': 'Sohbetlerde ara',
  Conversations: 'Sohbetler',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Bu cihazdan asla çıkmayan anahtarlarla uçtan uca şifreli. Aktarıcılar yalnızca kapalı zarflar görür.',
  Scan: 'Tara',
  'New group': 'Yeni grup',
  'Start a conversation': 'Sohbet başlat',
  'Join a group': 'Gruba katıl',
  'Paste an invite code': 'Davet kodunu yapıştırın',
  'Anyone with the code can join. Members see you with your next message.':
    'Kodu bilen herkes katılabilir. Üyeler sizi bir sonraki mesajınızla görür.',
  Messages: 'Mesajlar',
  'No conversations yet': 'Henüz sohbet yok',
  'Paste a npub above to start a private chat.':
    'Özel bir sohbet başlatmak için yukarıya bir npub yapıştırın.',
  "Point at a contact's or a group's QR code": 'Kamerayı bir kişinin veya grubun QR koduna tutun',
  'Pinned to top': 'Üste sabitlendi',
  Unpinned: 'Sabitleme kaldırıldı',
  'Chat is off - enable it in Advanced Mode.': "Sohbet kapalı: Gelişmiş Mod'dan açın.",
  'Unlock your wallet to chat.': 'Sohbet için cüzdanınızın kilidini açın.',
  'Copy your chat key': 'Sohbet anahtarınızı kopyalayın',
  'Your chat key': 'Sohbet anahtarınız',
  '{count} members': '{count} üye',
  'Contact saved': 'Kişi kaydedildi',
  'npub, handle@{domain} or public key': 'npub, ad@{domain} veya açık anahtar',
  'Contact name (optional)': 'Kişi adı (isteğe bağlı)',
  'Save contact': 'Kişiyi kaydet',
  'Contact removed': 'Kişi kaldırıldı',
  Rename: 'Adı değiştir',
  'Copy the npub': 'npub kopyala',
  'Remove contact': 'Kişiyi kaldır',
  Requests: 'İstekler',
  'Contact requests are coming soon.': 'Kişi istekleri yakında geliyor.',
  Contacts: 'Kayıtlı kişiler',
  'No contacts yet': 'Henüz kayıtlı kişi yok',
  'Add someone by their npub or chat handle.': 'npub veya sohbet kullanıcı adıyla birini ekleyin.',
  'Add someone by their npub.': 'npub ile birini ekleyin.',
  Groups: 'Gruplar',
  'From your chats': 'Sohbetlerinizden',
  'Long-press to save someone to your contacts.': 'Birini kişilerinize kaydetmek için uzun basın.',
  'Clip too long - keep it under {seconds} seconds.':
    'Kayıt çok uzun: {seconds} saniyeden kısa tutun.',
  'Photos need the latest build.': 'Fotoğraflar için en yeni sürüm gerekir.',
  'That photo is too large to send.': 'Fotoğraf gönderilemeyecek kadar büyük.',
  'A photo pick is already open - close it and try again.':
    'Fotoğraf seçimi zaten açık: kapatıp tekrar deneyin.',
  'Could not send that photo.': 'Fotoğraf gönderilemedi.',
  'No one else is in this group yet.': 'Bu grupta henüz başka kimse yok.',
  'Could not send: {error}': 'Gönderilemedi: {error}',
  'That message is too long to send.': 'Mesaj gönderilemeyecek kadar uzun.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Mesaj imzalanamadı. Cüzdanınızın kilidini açıp tekrar deneyin.',
  'Queued - it sends when a relay connects.': 'Sırada: bir aktarıcı bağlanınca gönderilir.',
  'Send a photo': 'Fotoğraf gönder',
  'Record a voice message': 'Sesli mesaj kaydet',
  Message: 'Mesaj',
  'Queued - delivers when they are online': 'Sırada: karşı taraf çevrimiçi olunca ulaşır',
  'Sending…': 'Gönderiliyor…',
  'Sent peer-to-peer': 'Doğrudan cihaza gönderildi',
  'Not on this device': 'Bu cihazda değil',
  React: 'Tepki ver',
  Reply: 'Yanıtla',
  'Copy text': 'Metni kopyala',
  'Not sent yet': 'Henüz gönderilmedi',
  'No messages yet': 'Henüz mesaj yok',
  'Say hello - only this group can read this thread.':
    'Merhaba deyin: bu sohbeti yalnızca bu grup okuyabilir.',
  'Say hello - only the two of you can read this thread.':
    'Merhaba deyin: bu sohbeti yalnızca ikiniz okuyabilirsiniz.',
  'Photo unavailable': 'Fotoğraf görüntülenemiyor',
  'Stop and send': 'Durdur ve gönder',
  'tap to copy the npub': 'npub kopyalamak için dokunun',
  'Group info': 'Grup bilgileri',
  'Copy the peer public key': 'Karşı tarafın açık anahtarını kopyala',
  'Back to conversations': 'Sohbetlere dön',
  'Voice messages need the microphone permission.': 'Sesli mesajlar için mikrofon izni gerekir.',
  'The microphone is gone. What was said until now can be sent.':
    'Mikrofon bağlantısı koptu. Şimdiye kadar söylenenler gönderilebilir.',
  'Could not record.': 'Kaydedilemedi.',
  'decimals must be a non-negative integer':
    'ondalık basamak sayısı negatif olmayan bir tam sayı olmalı',
  'empty amount': 'tutar boş',
  'negative amount': 'tutar negatif',
  'non-numeric amount': 'tutar sayı değil',
  'too many decimal places for this token': 'bu token için çok fazla ondalık basamak',
  'Buy crypto with your card or bank': 'Kartınızla veya bankanızla kripto alın',
  'Turn crypto into money': 'Kriptoyu paraya çevirin',
  'Trade one token for another': 'Bir tokenı başkasıyla takas edin',
  'Pay with coins and tokens': 'Coin ve tokenlarla ödeyin',
  'Move tokens between chains': 'Tokenları zincirler arasında taşıyın',
  Account: 'Hesap',
  'Your account and its security': 'Hesabınız ve güvenliği',
  'Invoices, checkouts and payouts': 'Faturalar, ödeme sayfaları ve para çıkışları',
  Assistants: 'Asistanlar',
  'Ask anything, in your language': 'Kendi dilinizde istediğinizi sorun',
  'Drafts, letters and translations': 'Taslaklar, mektuplar ve çeviriler',
  'Pictures from a few words': 'Birkaç kelimeden resimler',
  More: 'Diğer',
  'Your mailbox': 'Posta kutunuz',
  'Your files, everywhere': 'Dosyalarınız, her yerde',
  'Answers and support': 'Yanıtlar ve destek',
  'Your name and picture': 'Adınız ve resminiz',
  'Your pay account': 'Pay hesabınız',
  'All your payments': 'Tüm ödemeleriniz',
  'Send money to an e-mail address': 'Bir e-posta adresine para gönderin',
  'Cash near you, on a map': 'Yakınınızdaki nakit, haritada',
  'Private messages': 'Özel mesajlar',
  'Shops and paid services': 'Mağazalar ve ücretli hizmetler',
  'What people are posting': 'İnsanların paylaştıkları',
  'Share money as a gift in a chat': 'Sohbette hediye olarak para paylaşın',
  Features: 'Özellikler',
  Offline: 'Çevrimdışı',
  'More Reviv': 'Diğer Reviv uygulamaları',
  'Timed out reaching Pay.': "Pay'e zamanında ulaşılamadı.",
  'Pay failed to load.': 'Pay yüklenemedi.',
  'The request was ended.': 'İstek sonlandırıldı.',
  '{title} failed': '{title} işlemi başarısız',
  '{title} submitted': '{title} işlemi gönderildi',
  'Exchange mode': 'İşlem türü',
  'Omnichain (LayerZero)': 'Çok zincirli (LayerZero)',
  'You receive': 'Alacağınız',
  '1:1 on {chain}': '{chain} ağında 1:1',
  Recipient: 'Alıcı',
  'Recipient on {chain}': '{chain} ağındaki alıcı',
  'Destination token': 'Hedef token',
  'Choose destination token': 'Hedef token seç',
  'No bridge route between these networks right now.':
    'Şu anda bu ağlar arasında köprü rotası yok.',
  'Checking route…': 'Rota kontrol ediliyor…',
  'Loading tokens…': 'Tokenlar yükleniyor…',
  'Could not load tokens.': 'Tokenlar yüklenemedi.',
  'Retry loading tokens': 'Tokenları yüklemeyi tekrar dene',
  'This needs an internet connection.': 'Bunun için internet bağlantısı gerekir.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'REVIV, ~2-5 dk içinde Base ağına ulaşır. Köprü ücreti yok: 1:1, yalnızca gas ödediniz.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'REVIV, durum eşitlemesiyle ~7-8 dk içinde Polygon ağına ulaşır. Köprü ücreti yok: 1:1, yalnızca gas ödediniz.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Çekme başlatıldı. REVIV tokenlarınızı 7 günlük Optimism süresinden sonra Ethereum ağında talep edin.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Polygon ağında yakıldı. Kontrol noktası ulaşınca (~30-90 dk) REVIV tokenlarınızı Ethereum ağında talep edin.',
  'Claim on Ethereum': "Ethereum'da talep et",
  'Track on LayerZero': "LayerZero'da takip et",
  'Finish on {label}': '{label} üzerinde tamamla',
  'Open {label}': '{label} sayfasını aç',
  'REVIV arrives on {chain} in about 1-2 min.':
    'REVIV, yaklaşık 1-2 dk içinde {chain} ağına ulaşır.',
  'Destination transaction': 'Hedef işlem',
  'View destination transaction': 'Hedef işlemi görüntüle',
  'Track on LI.FI': "LI.FI'da takip et",
  'Bridge failed.': 'Köprü başarısız oldu.',
  'Delivered to {chain}.': '{chain} ağına ulaştı.',
  '(partial fill)': '(kısmen gerçekleşti)',
  'Still settling — the destination leg can take longer.':
    'Hâlâ sonuçlanıyor: hedef zincirdeki kısım daha uzun sürebilir.',
  'Source confirmed — delivering to {chain}…':
    'Kaynak işlem onaylandı: {chain} ağına ulaştırılıyor…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'Tutarın {chain} ağına ulaşması birkaç dakika sürebilir.',
  'Canonical REVIV': 'Kanonik REVIV',
  'Omnichain REVIV': 'Çok zincirli REVIV',
  'Any token (cross-chain)': 'Herhangi bir token (zincirler arası)',
  'You send': 'Göndereceğiniz',
  'Recipient gets': 'Alıcıya ulaşacak',
  'Claim REVIV on Ethereum': "REVIV'i Ethereum'da talep et",
  'Source asset': 'Kaynak varlık',
  'Choose source asset, currently {symbol}': 'Kaynak varlığı seç, şu an {symbol}',
  'Amount side': 'Girilen tutarın türü',
  'Destination chain': 'Hedef zincir',
  'Destination chain {chain}': 'Hedef zincir: {chain}',
  'Bridge engine': 'Köprü yöntemi',
  'Working…': 'İşleniyor…',
  'Review bridge': 'Aktarımı incele',
  'Balance: {balance} {symbol}': 'Bakiye: {balance} {symbol}',
  'Loading balance…': 'Bakiye yükleniyor…',
  'Balance: unavailable': 'Bakiye: bilinmiyor',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Kanonik REVIV köprüsü: resmî Base ve Polygon köprüleriyle, aracıya güven gerektirmeyen kilitleme-basma / yakma. 1:1, köprü ücreti yok.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'Çok zincirli REVIV, LayerZero ile zincirler arasında 1:1 taşınır. Ulaştırma ücretini ve gas ödersiniz.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Çok zincirli gönderimde güncel ulaştırma ücreti için bağlantı gerekir.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Rotalar: {host}. Zincirler arası işlemin sonuçlanması birkaç dakika sürer.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'Köprüler, kaynak işlem onaylandıktan sonra hedef zincirde sonuçlanır. Alınan tutar, ücretler ve fiyat kayması düşülmüş hâlidir.',
  'You pay': 'Ödeyeceğiniz',
  From: 'Kaynak',
  'You receive (est.)': 'Alacağınız (tahmini)',
  'Min received': 'En az alınacak',
  'Delivers at least': 'En az ulaşacak',
  Slippage: 'Fiyat kayması',
  'Slippage tolerance': 'Fiyat kayması toleransı',
  To: 'Hedef',
  'Destination gas': 'Hedefteki gas',
  Route: 'Rota',
  'Est. time': 'Tahmini süre',
  '~{minutes} min': '~{minutes} dk',
  Quote: 'Teklif',
  'Confirm and sign': 'Onayla ve imzala',
  'Base canonical bridge (depositERC20To)': 'Base kanonik köprüsü (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Polygon PoS köprüsü (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Base kanonik köprüsü (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Polygon PoS köprüsü (yakma + çıkış)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Resmî kanonik köprüyle, aracıya güven gerektirmeyen kilitleme-basma. Tutar 1:1 olarak sabittir.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Aracıya güven gerektirmeyen Optimism çekimi: REVIV tokenlarınız, 7 günlük itiraz süresinden sonra Ethereum ağında açılır.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Aracıya güven gerektirmeyen Polygon çıkışı: şimdi yakın, kontrol noktası ulaşınca (~30-90 dk) Ethereum ağında talep edin.',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'ERC-20 yatırırken önce köprü sözleşmesi için tek seferlik bir onay istenir.',
  Fee: 'Ücret',
  '1:1, no bridge fee (you pay gas)': '1:1, köprü ücreti yok (gas ödersiniz)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    "Ethereum'dan gönderirken önce çok zincirli sözleşme için tek seferlik bir onay istenir.",
  '1-2 min': '1-2 dk',
  'Quoting fee…': 'Ücret hesaplanıyor…',
  '~2-5 min': '~2-5 dk',
  '~7-8 min': '~7-8 dk',
  '~7 days': '~7 gün',
  '~30-90 min + claim': '~30-90 dk + talep',
  'Ready to claim': 'Talep edilmeye hazır',
  'Checking status…': 'Durum kontrol ediliyor…',
  'Waiting for the checkpoint': 'Kontrol noktası bekleniyor',
  'Status unavailable, retrying': 'Durum alınamadı, tekrar deneniyor',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    "Bu sayfa açık kaldığı sürece kontrol eder. İstediğiniz zaman Polygon Portal'da da tamamlayabilirsiniz; talep etmek kimsenin iznine bağlı değildir.",
  'This page keeps checking while it is open.': 'Bu sayfa açık kaldığı sürece kontrol eder.',
  'Claim failed': 'Talep başarısız',
  Claim: 'Talep',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Yakma işlemi {hash} kaydedildi. Çıkış, Polygon yakma kontrol noktasını Ethereum ağına yazınca açılır (yazıldı).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Yakma işlemi {hash} kaydedildi. Çıkış, Polygon yakma kontrol noktasını Ethereum ağına yazınca açılır; bu genellikle 10-90 dakika sürer.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    "Kanıt hazır. REVIV tokenlarınızı serbest bırakmak için Ethereum'daki çıkış işlemini inceleyip imzalayın (yalnızca gas ödersiniz).",
  'Review claim': 'Talebi incele',
  'Finish on the Polygon Portal instead': "Bunun yerine Polygon Portal'da tamamla",
  'Open the Polygon Portal': "Polygon Portal'ı aç",
  Back: 'Geri',
  'This was claimed before: the tokens are on Ethereum.':
    'Bu daha önce talep edildi: tokenlar Ethereum ağında.',
  'This wallet does not know the token on Ethereum.':
    'Bu cüzdan, tokenı Ethereum ağında tanımıyor.',
  'Claim {symbol}': '{symbol} talebi',
  'No bridge route': 'Köprü rotası yok',
  'Approve broadcast, refreshing quote': 'Onay ağa gönderildi, teklif yenileniyor',
  'quoteSend returned a short payload': 'quoteSend eksik veri döndürdü',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Bu çok zincirli rota ücreti ZRO tokenıyla istedi; Dadu App ulaştırma ücretini yalnızca ağın kendi coiniyle öder.',
  'Could not get the delivery fee. Check your connection.':
    'Ulaştırma ücreti öğrenilemedi. Bağlantınızı kontrol edin.',
  'Bridge {symbol}': '{symbol} köprüsü',
  'Enter an amount.': 'Bir tutar girin.',
  'Pick a destination token.': 'Bir hedef token seçin.',
  'Source and destination are the same.': 'Kaynak ve hedef aynı.',
  'Enter a valid recipient address.': 'Geçerli bir alıcı adresi girin.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Onay ağa gönderildi, ama yeni teklif alınamadı. Yeniden inceleyin.',
  'Could not check allowance. Check your connection.':
    'Harcama izni kontrol edilemedi. Bağlantınızı kontrol edin.',
  'Approve broadcast': 'Onay ağa gönderildi',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'Ağ, onayı henüz doğrulamadı. Bir dakika sonra tekrar deneyin.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Ağın {symbol} onayını doğrulaması bekleniyor…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'Takas servisi istediğinizden farklı bir işlemle yanıt verdi. Tekrar deneyin.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'Cüzdan bu rotanın ne alacağını kontrol edemiyor; bu yüzden rota sunulmuyor. Başka bir token veya zincir deneyin.',
  'The exchange service did not answer. Check your connection and try again.':
    'Takas servisi yanıt vermedi. Bağlantınızı kontrol edip tekrar deneyin.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'Ağ bu işlemi reddedecekti: fiyat değişmiş olabilir. Yeniden inceleyin.',
  'Preparing your REVIV deposit address…': 'REVIV yatırma adresiniz hazırlanıyor…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    "Kartla alımlarda ETH, Base ağındaki yatırma adresinize gelir ({address}) ve otomatik olarak REVIV'e çevrilir.",
  'Creating order…': 'Sipariş oluşturuluyor…',
  Region: 'Bölge',
  'Country, currently {country}': 'Ülke, şu an {country}',
  Country: 'Ülke',
  'US state, currently {state}': 'ABD eyaleti, şu an {state}',
  'US state': 'ABD eyaleti',
  'Your {crypto} address': '{crypto} adresiniz',
  'Checking the address…': 'Adres kontrol ediliyor…',
  'Use my wallet': 'Cüzdanımı kullan',
  "Use this wallet's own address": 'Bu cüzdanın kendi adresini kullan',
  'Could not reach the quote service.': 'Teklif servisine ulaşılamadı.',
  optimal: 'en uygun',
  'fee {amount}': 'ücret: {amount}',
  Done: 'Bitti',
  'Sell order created': 'Satış siparişi oluşturuldu',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Para alma bilgilerini tarayıcıda tamamlayın. Orada gösterilen adrese herhangi bir cüzdandan {amount} {coin} gönderirsiniz; satış tamamlanamazsa kripto iade adresinize döner.',
  'Open payout page': 'Para alma sayfasını aç',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Satış tamamlanamazsa kripto bu adrese geri gelir. Para alma bilgileriniz sağlayıcının sayfasında alınır.',
  'Payment in progress': 'Ödeme sürüyor',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    "Ödemeyi tarayıcıda tamamlayın. Sağlayıcı {crypto} tutarını doğrudan cüzdan adresinize gönderir; onaylanınca bakiyelerde ve Hareketler'de görünür.",
  'Open payment page': 'Ödeme sayfasını aç',
  'REVIV delivered': 'REVIV ulaştı',
  'Watching your purchase': 'Alımınız izleniyor',
  'ETH in deposit': 'Yatırma adresindeki ETH',
  'REVIV at your wallet': 'Cüzdanınızdaki REVIV',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'REVIV tokenlarınız cüzdanınıza ulaştı. Bakiyeler birazdan tüm uygulamada güncellenir.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    "ETH, yatırma adresine ulaştı. REVIV'e çevirme otomatiktir; ulaştığı anda bu sayfada görünür.",
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    "Ödemeyi tarayıcıda tamamlayın. Sağlayıcı ETH tutarını yatırma adresinize gönderince otomatik olarak REVIV'e çevrilir; burada yapmanız gereken başka bir şey yok.",
  'No provider serves that US state. Try another.':
    'Hiçbir sağlayıcı bu ABD eyaletinde hizmet vermiyor. Başka bir eyalet deneyin.',
  'No provider serves that country yet.': 'Henüz hiçbir sağlayıcı bu ülkede hizmet vermiyor.',
  'That coin/fiat pair is unavailable in your region.':
    'Bu coin/para birimi çifti bölgenizde kullanılamıyor.',
  'Select a valid US state.': 'Geçerli bir ABD eyaleti seçin.',
  'That address looks wrong for the selected coin.':
    'Bu adres, seçilen coin için yanlış görünüyor.',
  'Too many requests. Wait a moment and retry.': 'Çok fazla istek. Biraz bekleyip tekrar deneyin.',
  'No quote for that coin/amount/region. Try another.':
    'Bu coin/tutar/bölge için teklif yok. Başka bir seçenek deneyin.',
  'Check the amount, region, and wallet.': 'Tutarı, bölgeyi ve cüzdanı kontrol edin.',
  'Minimum amount is {value}.': 'En düşük tutar: {value}.',
  'Maximum amount is {value}.': 'En yüksek tutar: {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Teklif alınamadı. Başka bir tutar veya yöntem deneyin.',
  'That does not look like a valid {ticker} address.':
    'Bu, geçerli bir {ticker} adresine benzemiyor.',
  'Rejected by the provider as a {ticker} address.':
    'Sağlayıcı bunu {ticker} adresi olarak kabul etmedi.',
  'You buy': 'Alacağınız',
  'Fiat amount': 'Para tutarı',
  'Fiat currency, currently {currency}': 'Para birimi, şu an {currency}',
  'Crypto to buy, currently {crypto}': 'Alınacak kripto, şu an {crypto}',
  'Fiat currency': 'Para birimi',
  'Destination {crypto} address': 'Hedef {crypto} adresi',
  'Address verified.': 'Adres doğrulandı.',
  'Finding best rates…': 'En iyi fiyatlar aranıyor…',
  'Payment method': 'Ödeme yöntemi',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, yaklaşık {amount} {crypto} alırsınız',
  'Buy {crypto} with {fiat}{amount}': '{fiat}{amount} ile {crypto} satın al',
  'Buy failed. Please retry.': 'Satın alma başarısız. Lütfen tekrar deneyin.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Kart ve banka ödemeleri sağlayıcının kendi sayfasında yapılır ({host} alım hizmeti). KYC ve ödeme bilgileri sağlayıcıda kalır; kripto yukarıdaki adrese gönderilir.',
  'You sell': 'Satacağınız',
  'Crypto amount to sell': 'Satılacak kripto tutarı',
  'Payout currency, currently {currency}': 'Alınacak para birimi, şu an {currency}',
  'Coin to sell, currently {coin}': 'Satılacak coin, şu an {coin}',
  'Payout currency': 'Alınacak para birimi',
  Sell: 'Sat',
  'Refund {crypto} address': '{crypto} iade adresi',
  'Refund address verified.': 'İade adresi doğrulandı.',
  'Finding best payouts…': 'En iyi satış teklifleri aranıyor…',
  'Payout method': 'Para alma yöntemi',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, yaklaşık {amount} alırsınız',
  'Sell {amount} {coin}': '{amount} {coin} sat',
  'Sell failed. Please retry.': 'Satış başarısız. Lütfen tekrar deneyin.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Banka ve kart ödemeleri sağlayıcının kendi sayfasında yapılır ({host} satış hizmeti). KYC ve para alma bilgileri sağlayıcıda kalır; kriptoyu doğrudan kendi cüzdanınızdan gönderirsiniz.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'Takas, kabul ettiğinizden fazlasını yapacaktı; bu yüzden hiçbir şey imzalanmadı.',
  'Insufficient funds for the network fee.': 'Bakiye ağ ücretine yetmiyor.',
  'Solana route query failed': 'Solana rota sorgusu başarısız',
  'Solana swap build failed': 'Solana takası hazırlanamadı',
  'The swap came in a form that this app does not sign.':
    'Takas, bu uygulamanın imzalamadığı bir biçimde geldi.',
  'status unavailable': 'durum alınamıyor',
  'No bridge route found': 'Köprü rotası bulunamadı',
  'Vending quote unavailable': 'Satış teklifi alınamıyor',
  'No quote (no liquidity or unsupported pair)':
    'Teklif yok (likidite yok veya çift desteklenmiyor)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Teklif ile onay arasında kabul edeceğiniz en yüksek fiyat değişimi.',
  '{pct}% slippage': '%{pct} fiyat kayması',
  'Custom slippage percent': 'Özel fiyat kayması yüzdesi',
  'Enter 0.01 to 10': '0.01 ile 10 arası girin',
  Apply: 'Uygula',
  'Balance unavailable. Check your connection and try again.':
    'Bakiye alınamadı. Bağlantınızı kontrol edip tekrar deneyin.',
  'Could not read the network fee. Try again.': 'Ağ ücreti okunamadı. Tekrar deneyin.',
  'Insufficient {symbol} balance.': 'Yetersiz {symbol} bakiyesi.',
  'Amount to swap': 'Takas edilecek tutar',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    "Satılan ve alınan aynı zincirde olmalı. Zincirler arası için Köprü'yü kullanın.",
  MAX: 'MAKS',
  'Use maximum balance': 'Bakiyenin tamamını kullan',
  'Flip swap direction': 'Takas yönünü çevir',
  'Choose destination asset, currently {symbol}': 'Hedef varlığı seç, şu an {symbol}',
  'Review swap': 'Takası incele',
  'You receive - choose asset': 'Alacağınız: varlık seçin',
  'You pay - choose asset': 'Ödeyeceğiniz: varlık seçin',
  'Loading…': 'Yükleniyor…',
  'Quotes via {host}.': 'Teklifler: {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Teklifler: {host}. Bir ERC-20 tokenını ilk kez satarken uygulama onay ister; bu onay sonra da geçerli kalır. %{fee} {host} ücreti dahildir.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Teklifler: {host}. Bir ERC-20 tokenını ilk kez satarken uygulama onay ister; bu onay sonra da geçerli kalır.',
  'Est. network fee': 'Tahmini ağ ücreti',
  '{fee} (max)': '{fee} (en fazla)',
  aggregator: 'toplayıcı',
  Network: 'Ağ',
  Engine: 'Yöntem',
  'Includes a {fee}% {host} fee': '%{fee} {host} ücreti dahil',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'En az alınacak tutar, fiyat kayması düşülmüş hâlidir. Fiyat, işlem onaylanana kadar değişebilir.',
  'Price impact': 'Fiyat etkisi',
  'Single-transaction approval': 'Tek işlemde onay',
  'Backup route': 'Yedek rota',
  'Solana route': 'Solana rotası',
  'Swap {symbol}': '{symbol} takası',
  'Swap on Solana': "Solana'da takas",
  'You pay: {amount} {symbol}': 'Ödeyeceğiniz: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Alacağınız (tahmini): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'En az alınacak: {amount} {symbol}',
  'Route: {route}': 'Rota: {route}',
  'Network fee is paid in SOL.': 'Ağ ücreti SOL ile ödenir.',
  'Enter an amount to swap.': 'Takas edilecek tutarı girin.',
  'Cross-chain swaps use Bridge, not Swap.':
    "Zincirler arası takas için Takas'ı değil, Köprü'yü kullanın.",
  'Solana account unavailable. Unlock and try again.':
    'Solana hesabı kullanılamıyor. Kilidi açıp tekrar deneyin.',
  'Quote expired and could not refresh. Review again.':
    'Teklifin süresi doldu ve yenilenemedi. Yeniden inceleyin.',
  'Quote expired. Adjust and review again.': 'Teklifin süresi doldu. Düzenleyip yeniden inceleyin.',
  'Approve failed': 'Onay başarısız',
  'Approve failed: {error}': 'Onay başarısız: {error}',
  'Refreshes in {seconds}s': '{seconds} sn sonra yenilenir',
  'Refreshing…': 'Yenileniyor…',
  idle: 'boşta',
  connecting: 'bağlanıyor',
  open: 'açık',
  closed: 'kapalı',
  dead: 'yanıtsız',
  'Lightning wallet': 'Lightning cüzdanı',
  Lightning: 'Lightning',
  'LND node': 'LND düğümü',
  'Connect your Lightning node or wallet': 'Lightning düğümünüzü veya cüzdanınızı bağlayın',
  'Balance unknown': 'Bakiye bilinmiyor',
  'No way to the payee was found in time.': 'Alıcıya giden bir yol zamanında bulunamadı.',
  'There is no way to the payee.': 'Alıcıya giden bir yol yok.',
  'The payee refused the payment.': 'Alıcı ödemeyi reddetti.',
  'Your node does not have enough balance.': 'Düğümünüzde yeterli bakiye yok.',
  'The payment failed.': 'Ödeme başarısız oldu.',
  'Invalid Lightning invoice': 'Geçersiz Lightning faturası',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Önce Lightning düğümünüzü veya cüzdanınızı bağlayın (Cüzdanlar bölümü).',
  'My LND node': 'LND düğümüm',
  'Nostr wallet': 'Nostr cüzdanı',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    "Kendi Lightning düğümünüz, aracı yazılım olmadan: REST API için URL (https, geçerli sertifika) ve bir fatura macaroon'u. Ödeme yapmak için ödeme izni olan bir macaroon gerekir.",
  'Node URL': "Düğüm URL'si",
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Hex olarak macaroon (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'TLS sertifikası (isteğe bağlı, kendinden imzalı düğümler için)',
  'Connecting...': 'Bağlanıyor…',
  'Connect node': 'Düğümü bağla',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    "Meydan'da zap göndermek için Lightning cüzdanınızdan (Alby, Zeus, coinos.io…) bir cüzdan bağlantı kodu yapıştırın.",
  'Wallet connection code': 'Cüzdan bağlantı kodu',
  'Connect wallet': 'Cüzdanı bağla',
  'Node disconnected.': 'Düğüm bağlantısı kesildi.',
  'Wallet disconnected.': 'Cüzdan bağlantısı kesildi.',
  'Your LND node': 'LND düğümünüz',
  'Connected wallet': 'Bağlı cüzdan',
  '{amount} sats · can receive {more}': '{amount} sats · alınabilir: {more}',
  'Receive with Lightning': 'Lightning ile para al',
  'Pay a Lightning invoice': 'Lightning faturası öde',
  Pay: 'Öde',
  Refresh: 'Yenile',
  Disconnect: 'Bağlantıyı kes',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Bir Lightning faturası yapıştırın veya tarayın (lnbc... veya lightning:...).',
  'Lightning invoice': 'Lightning faturası',
  'Scan a Lightning invoice': 'Lightning faturası tara',
  'Point at a Lightning invoice': 'Kamerayı Lightning faturasına tutun',
  Paid: 'Ödendi',
  'Paying...': 'Ödeniyor…',
  'Pay invoice': 'Faturayı öde',
  'Paid - invoice settled': 'Ödendi: fatura tahsil edildi',
  'Waiting for payment...': 'Ödeme bekleniyor…',
  'Copy invoice': 'Faturayı kopyala',
  'Invoice copied': 'Fatura kopyalandı',
  'New invoice': 'Yeni fatura',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Düğümünüzde bir fatura oluşturun. QR ve kod her Lightning cüzdanında çalışır.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Cüzdanınızda bir fatura oluşturun. QR ve kod her Lightning cüzdanında çalışır.',
  'Amount (sats)': 'Tutar (sats)',
  'Note (optional)': 'Not (isteğe bağlı)',
  'Creating...': 'Oluşturuluyor…',
  'Create invoice': 'Fatura oluştur',
  'Enter your node URL (https://...) and macaroon hex.':
    "Düğümünüzün URL adresini (https://...) ve hex olarak macaroon'u girin.",
  'That does not look like a certificate (paste the tls.cert file).':
    'Bu bir sertifikaya benzemiyor (tls.cert dosyasını yapıştırın).',
  'That is not a wallet connection code.': 'Bu bir cüzdan bağlantı kodu değil.',
  'Node connected': 'Düğüm bağlandı',
  'Connected: {name}': 'Bağlandı: {name}',
  'Not a Lightning invoice (lnbc...).': 'Bu bir Lightning faturası değil (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Bu faturada tutar yazmıyor. Tutarı olan bir fatura isteyin.',
  'No answer yet. The payment may still go through.':
    'Henüz yanıt yok. Ödeme yine de gerçekleşebilir.',
  'Enter an amount in sats.': 'Sats olarak bir tutar girin.',
  'Zap {name}': '{name} için zap',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Zap göndermek için bir Lightning cüzdanı bağlayın (para sizin kalır: uygulama yalnızca onayladığınız faturaları öder).',
  'Amount in sats': 'Sats olarak tutar',
  sats: 'sats',
  'Say something (optional)': 'Bir şey söyleyin (isteğe bağlı)',
  'Sending...': 'Gönderiliyor…',
  Zap: 'Zap',
  'Zap sent': 'Zap gönderildi',
  'That lightning address cannot receive zaps.': 'Bu Lightning adresi zap alamıyor.',
  'Amount outside what this address accepts.': 'Tutar, bu adresin kabul ettiği sınırların dışında.',
  'No invoice came back - try again in a bit.': 'Fatura gelmedi: biraz sonra tekrar deneyin.',
  'Could not sign - unlock your wallet.': 'İmzalanamadı: cüzdanınızın kilidini açın.',
  'Could not reach the lightning address.': 'Lightning adresine ulaşılamadı.',
  'No answer yet. The zap may still go through.': 'Henüz yanıt yok. Zap yine de gerçekleşebilir.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    "Bu telefon zap'i kaydedemedi, bu yüzden hiçbir şey gönderilmedi. Tekrar deneyin.",
  'Your Lightning wallet does not have enough balance.':
    'Lightning cüzdanınızda yeterli bakiye yok.',
  'The wallet refused: {reason}': 'Cüzdan reddetti: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'Mesh modu, imzalı ödemeleri yakındaki Dadu App uygulamaları arasında, içlerinden biri internete ulaşana kadar taşır.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Düğümler taşıdıklarını (herkese açık ödeme verisi) okuyabilir ve onları yakındaki bir telefonun gönderdiğini bilir. Pil ve biraz internet kullanılır. Sizin paranızdan hiçbir şey harcanmaz ve ödemeler değiştirilemez.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Şifreli sohbet mesajları da bu yolla taşınabilir. Mesajı ileten düğümün yakınındakiler şifreli bir mesajın geçtiğini görebilir; ne yazdığını veya kimin yazdığını göremez.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Mesh modu kapandı. Taşınan ödemeler, bu telefon çevrimiçi olunca gönderilir.',
  'Open mesh mode': 'Mesh modunu aç',
  'Open for 10 minutes': '10 dakikalığına aç',
  'Mesh mode open': 'Mesh modu açık',
  'Close mesh mode': 'Mesh modunu kapat',
  'Payments you carry: {count}': 'Taşıdığınız ödemeler: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Zaten bir mesh ağında olan düğümler için önerilir: Meshtastic uygulamasında bu ad ve anahtarla bir kanal ekleyin.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Yeni bir düğümde ise bu QR kodunu Meshtastic uygulamasında tarayın. Uyarı: içe aktarma, birincil kanal dahil düğümün tüm kanal listesinin yerine geçer.',
  'Reviv channel QR': 'Reviv kanalının QR kodu',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Bu telefonu bir Meshtastic LoRa düğümüyle eşleştirin. İmzalı ödemeler, telefonu internete bağlı bir düğüm onları iletene kadar mesh üzerinden kilometrelerce yol alır.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Kanal anahtarı bu uygulamayla birlikte gelir: Dadu App yükleyen herkes kanalda taşınanları (herkese açık ödeme verisi) okuyabilir. LoRa yavaş, veri hızı düşük bir telsiz bağlantısıdır. Pil ve biraz internet kullanılır. Sizin paranızdan hiçbir şey harcanmaz ve ödemeler değiştirilemez.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa kapandı. Verilen ödemeleri düğüm yayar; alınan ödemeler, bu telefon çevrimiçi olunca gönderilir.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Düğüm bulunamadı. Bir düğüm aynı anda tek telefon bağlantısı kabul eder: önce bu telefondaki Meshtastic uygulamasının bağlantısını kesin ve düğümün açık olduğundan emin olun.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Bu düğümde {name} adlı ama anahtarı farklı bir kanal zaten var: onu başka biri oluşturmuş. Meshtastic uygulamasında kanalı kaldırın veya adını değiştirin, sonra yeniden eşleştirin.',
  'LoRa via a Meshtastic node': 'Meshtastic düğümüyle LoRa',
  'Find a node': 'Düğüm bul',
  'Scanning for Meshtastic nodes…': 'Meshtastic düğümleri aranıyor…',
  'Scan again': 'Yeniden ara',
  'Add the {name} channel': '{name} kanalını ekleyin',
  'I added it - check again': 'Ekledim, yeniden kontrol et',
  'Foreign {name} channel': 'Yabancı {name} kanalı',
  'LoRa open': 'LoRa açık',
  'Close LoRa': "LoRa'yı kapat",
  'Payments handed to the node: {count}': 'Düğüme verilen ödemeler: {count}',
  'Payments received: {count}': 'Alınan ödemeler: {count}',
  'Encrypted messages handed to the node: {count}': 'Düğüme verilen şifreli mesajlar: {count}',
  'Encrypted messages received: {count}': 'Alınan şifreli mesajlar: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Yakındaki bir telefonda şifreli mesajlar bekliyor: daha hızlı bağlantıyla aktarmak için mesh modunu açın.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'Düğümün yayın sırası dolu: gönderme duraklatıldı. Daha önce verilen ödemeler yayılmaya devam eder.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Kapatmak yalnızca telefon bağlantısını keser; düğüme verilmiş ödemeler yoluna devam eder.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Eşleştirmek için bir düğüme dokunun. Adlar düğümden gelir; kimliğinizi belli edecek hiçbir şey asla gönderilmez.',
  'Pair with {name}': '{name} ile eşleştir',
  'Pairing…': 'Eşleştiriliyor…',
  'LoRa pairing needs the Nearby devices permission.':
    'LoRa ile eşleştirmek için Yakındaki cihazlar izni gerekir.',
  'Waiting for nearby phones…': 'Yakındaki telefonlar bekleniyor…',
  'Exchanging with a nearby phone…': 'Yakındaki bir telefonla aktarım sürüyor…',
  'Cancel send': 'Ödemeyi iptal et',
  'Removed from the queue': 'Sıradan kaldırıldı',
  Discard: 'Kaldır',
  'Stop trying to send': 'Göndermeyi bırak',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Bu uygulama denemeyi bıraktı. İmzalı ödemeyi başka bir telefon yine de iletebilir.',
  Queued: 'Sırada',
  Sending: 'Gönderiliyor',
  'Needs attention': 'Müdahale gerekiyor',
  Waiting: 'Bekliyor',
  'To {address}': 'Alıcı: {address}',
  'Fee frozen at {fee}.': 'Ücret sabitlendi: {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'İmzalı: buradan kaldırsanız bile ödeme yine de gerçekleşebilir.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'İmzasız: çevrimiçi olunca yalnızca bu telefon ulaştırabilir. Bir ödemeyi başka telefona vermek için gönderirken “İmzala ve devret”i seçin.',
  'Removed from the queue. The signed payment may still go through.':
    'Sıradan kaldırıldı. İmzalı ödeme yine de gerçekleşebilir.',
  'View on block explorer': 'Blok gezgininde görüntüle',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Çevrimdışıyken imzaladığınız veya sıraya aldığınız ödemeler internete ulaşana kadar burada durur. Onları, yeniden bağlanınca bu telefon ya da devrettiğiniz herhangi bir telefon ulaştırır.',
  'Signed and handed off': 'İmzalanıp devredildi',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Başka bir telefon yine de iletebilir; burada durdurmak ödemeyi geri çekmez.',
  'Nothing queued': 'Bekleyen ödeme yok',
  'Sends you make while offline will wait here.':
    'Çevrimdışıyken yaptığınız ödemeler burada bekler.',
  'Not read yet': 'Henüz okunmadı',
  'This phone is still reading the payments that it has stored.':
    'Bu telefon, kayıtlı ödemeleri hâlâ okuyor.',
  "This coin can't be sent to the address that it comes from.":
    'Bu coin, gönderildiği adresin kendisine gönderilemez.',
  'Invalid address. Check it for mistakes.': 'Geçersiz adres. Hata olup olmadığını kontrol edin.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Bu adres için memo gerekir, ama burada eklenemiyor: memo olmadan para kaybolur.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'Bu adrese henüz kimse ödeme yapmadı: ilk ödeme en az {least} olmalı.',
  "This wallet's key doesn't belong to its address.":
    'Bu cüzdanın anahtarı, cüzdanın adresine ait değil.',
  'Network fee changed sharply. Review the send again.':
    'Ağ ücreti çok değişti. Ödemeyi yeniden inceleyin.',
  'Amount exceeds the spendable balance for this account.':
    'Tutar, bu hesabın harcanabilir bakiyesini aşıyor.',
  'Algorand address (58 chars)': 'Algorand adresi (58 karakter)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'Polkadot bu ödeme imzalandıktan sonra güncellendi, bu yüzden ödeme artık ulaştırılamaz.',
  'Polkadot address (1...)': 'Polkadot adresi (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'Sui gönderimi yakındaki bir sürümde gelecek; alma ve bakiyeler şimdiden çalışıyor. SUI varlığınız bu adreste güvende.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Gönderme ve bakiyeler Dadu App XMR yardımcı uygulamasında. Profil > Güvenlik bölümünde Monero ifadenizi gösterip orada tarayın.',
  'Sui address (0x...)': 'Sui adresi (0x...)',
  'Monero address (95 chars)': 'Monero adresi (95 karakter)',
  'Download: {page}': 'İndirme: {page}',
  'Stellar address (G...)': 'Stellar adresi (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Stellar hesabında henüz para yok (önce hesaba en az 1 XLM gelmeli)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Bu Stellar hesabı henüz yok ve bu uygulama hesap açamıyor.',
  'Tezos address (tz1...)': 'Tezos adresi (tz1...)',
  'TON address (EQ.../UQ...)': 'TON adresi (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (ilk gönderim cüzdanınızı da kurar)',
  'up to {amount} TRX energy burn': 'enerji için en fazla {amount} TRX yakılır',
  'Tron address (T...)': 'Tron adresi (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'Ağ sizinkinden farklı bir ödeme hazırladı, bu yüzden hiçbir şey imzalanmadı.',
  'XRP address (r...)': 'XRP adresi (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Bu adres için hedef etiketi (destination tag) gerekir, ama burada eklenemiyor: etiket olmadan para kaybolur.',
  'Cannot sign: the token has no contract.': 'İmzalanamıyor: tokenın sözleşmesi yok.',
  'Insufficient funds for the amount + fee.': 'Bakiye, tutar + ücret için yetmiyor.',
  'This coin has no hard-send route in this app.':
    'Bu uygulamada bu coinin ödemeleri devredilemez.',
  'This can only be sent again from where it was started.':
    'Bu, yalnızca başlatıldığı yerden yeniden gönderilebilir.',
  'Address or .dadu domain': 'Adres veya .dadu alan adı',
  'Recipient address': 'Alıcının adresi',
  'Scan address QR code': 'Adresin QR kodunu tara',
  Amount: 'Tutar',
  '{label} in {symbol}': '{label} ({symbol})',
  'Amount to send': 'Gönderilecek tutar',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Son bilinen bakiyeden fazla. Cüzdana o zamandan beri para gelmiş olabilir: ödeme, ağa gönderilirken kontrol edilir.',
  'Balance: {balance} {symbol} (last known)': 'Bakiye: {balance} {symbol} (son bilinen)',
  'Enter a valid amount.': 'Geçerli bir tutar girin.',
  'Amount exceeds balance.': 'Tutar bakiyeyi aşıyor.',
  Sent: 'Gönderildi',
  Review: 'İncele',
  'Checking fees…': 'Ücretler kontrol ediliyor…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'Ağ yavaş. Bu ekrandan çıkabilirsiniz: uygulama sonucu bildirir.',
  'Resolving {name}…': '{name} çözümleniyor…',
  'Could not resolve that name.': 'Bu ad çözümlenemedi.',
  'This needs a connection. Try again when online.':
    'Bunun için bağlantı gerekir. Çevrimiçi olunca tekrar deneyin.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'Tutar, harcanabilir bakiyenizi aşıyor (en fazla {max} {symbol}).',
  'Estimated at send time': 'Gönderirken tahmin edilir',
  'An earlier payment is held up. Read the note below before you go on.':
    'Önceki bir ödeme takıldı. Devam etmeden önce aşağıdaki notu okuyun.',
  'Enter a valid address or ENS name.': 'Geçerli bir adres veya ENS adı girin.',
  'Transaction broadcast': 'İşlem ağa gönderildi',
  'Send failed: {error}': 'Gönderilemedi: {error}',
  'This payment no longer waits here.': 'Bu ödeme artık burada beklemiyor.',
  'Hard send needs one online visit to this wallet first.':
    'Devretmek için bu cüzdanın önce bir kez çevrimiçi açılması gerekir.',
  'It does not expire. A chain upgrade can retire it.':
    'Süresi dolmaz. Bir zincir güncellemesi onu geçersiz kılabilir.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Stellar ödemelerinin süresi dolmaz. Bir sonraki sıra numarasını beklerler.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos her ödemeyi yakın zamandaki bir bloğa bağlar; bu telefonun bildiği son blok ise çok eski. Ödeme bunun yerine sıraya alınır ve yeniden çevrimiçi olduğunuz anda gönderilir.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Yaklaşık {minutes} dakika geçerli. Kısa sürede devredin.',
  'Valid for 30 days.': '30 gün geçerli.',
  'This chain does not support hard sends yet.': 'Bu zincirde ödemeler henüz devredilemiyor.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron her işleme kısa bir süre tanır; çevrimdışı imzalanan bir ödeme daha devredilemeden geçersiz olur. Ödeme bunun yerine sıraya alınır ve yeniden çevrimiçi olduğunuz anda gönderilir.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand her ödemeyi yakın zamandaki bir tur numarasına bağlar; imzalı bir ödeme dakikalar içinde geçersiz olur. Ödeme bunun yerine sıraya alınır ve yeniden çevrimiçi olduğunuz anda gönderilir.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Toncoin cüzdanlarında her mesajla değişen bir sıra numarası vardır; bu yüzden çevrimdışı bir imzaya güvenilemez. Ödeme bunun yerine sıraya alınır ve yeniden çevrimiçi olduğunuz anda gönderilir.',
  'This coin cannot hard-send from the Dadu App.': 'Bu coinin ödemeleri Dadu App ile devredilemez.',
  'Not enough confirmed funds for a hard send.':
    'Devredilecek ödeme için onaylanmış bakiye yetersiz.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Zincir verisi {ago} alındı. Ağ bu ödemeyi, ağa gönderilirken kontrol eder.',
  'This hard send could not be queued. Try again.':
    'Devredilecek ödeme sıraya alınamadı. Tekrar deneyin.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'İmzalandı. QR kodunu herhangi bir Dadu App uygulamasına okutun ya da bu telefonu yakınınızda tutun: çevrimiçi olunca kendiliğinden gönderir.',
  'Prepare offline slots': 'Çevrimdışı yuva hazırla',
  'Turn offline SOL off and reclaim the slots': "Çevrimdışı SOL'u kapat ve yuvaları geri al",
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Hazır çevrimdışı yuva yok. Bir kez bağlanıp çevrimdışı yuva hazırlayın.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Tek bir ödeme paketi için çok fazla girdi var. Önce cüzdandaki tutarları birleştirin.',
  'This coin cannot send from the Dadu App.': 'Bu coin Dadu App ile gönderilemez.',
  'Hand this payment to a nearby phone?': 'Bu ödeme yakındaki bir telefona devredilsin mi?',
  'Waiting for a nearby phone…': 'Yakındaki bir telefon bekleniyor…',
  'Sending to the nearby phone…': 'Yakındaki telefona gönderiliyor…',
  'Delivered. The other phone decides whether to relay it.':
    'Ulaştı. İletip iletmeyeceğine diğer telefon karar verir.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'Diğer telefon yalnızca ödeme verisini görür, sizinle ilgili hiçbir şeyi görmez. İki telefon da 60 saniyeye kadar bu ekranda kalır.',
  'Send to a nearby phone': 'Yakındaki telefona gönder',
  'Take from a nearby phone': 'Yakındaki telefondan al',
  'Looking for a nearby phone…': 'Yakındaki telefon aranıyor…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Yakındaki bir Dadu App, ulaştırılmak üzere {count} ödeme sunuyor.',
  'Receiving from the nearby phone…': 'Yakındaki telefondan alınıyor…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Ödeme devreden yakındaki bir telefon aransın mı? Herhangi bir şey gönderilmeden önce neyin iletileceğini siz onaylarsınız.',
  'Accept and receive': 'Kabul et ve al',
  'Open Bluetooth settings': 'Bluetooth ayarlarını aç',
  'Not now': 'Şimdi değil',
  'Both phones stay in this screen for up to 60 seconds.':
    'İki telefon da 60 saniyeye kadar bu ekranda kalır.',
  'Allow Nearby devices to send': 'Göndermek için Yakındaki cihazlar iznini verin',
  'Allow Nearby devices to receive': 'Almak için Yakındaki cihazlar iznini verin',
  'Nearby handoff needs the Nearby devices permission.':
    'Yakındaki telefona devretmek için Yakındaki cihazlar izni gerekir.',
  'Nearby handoff needs Bluetooth turned on.':
    'Yakındaki telefona devretmek için Bluetooth açık olmalı.',
  'The nearby connection dropped. Nothing was delivered.':
    'Yakındaki telefonla bağlantı koptu. Hiçbir şey ulaştırılmadı.',
  'Nearby handoff needs Android 12 or newer.':
    'Yakındaki telefona devretmek için Android 12 veya üstü gerekir.',
  'This phone is already in a handoff.': 'Bu telefon zaten bir devretme işleminde.',
  'No nearby Dadu App was found.': 'Yakında Dadu App bulunamadı.',
  'This payment is incomplete.': 'Bu ödeme eksik.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'Bu telefondaki ödeme sırası okunamadı, bu yüzden hiçbir şey sıraya alınmadı.',
  'Queued to send {amount} {symbol}': 'Gönderilmek üzere sıraya alındı: {amount} {symbol}',
  'The send queue is full.': 'Ödeme sırası dolu.',
  'This send is already queued.': 'Bu ödeme zaten sırada.',
  'That QR is not a Dadu App payment packet.': 'Bu QR, bir Dadu App ödeme paketi değil.',
  'Relaying for others': 'Başkaları için iletme',
  'Signed payments you relay for someone else appear here.':
    'Başkası için ilettiğiniz imzalı ödemeler burada görünür.',
  'Relay a handoff': 'Devredilen ödemeyi ilet',
  'Point at the QR code of a signed payment': 'Kamerayı imzalı ödemenin QR koduna tutun',
  'Kept for relaying. It sends when this phone is online.':
    'İletilmek üzere saklandı. Bu telefon çevrimiçi olunca gönderilir.',
  'Already holding this payment.': 'Bu ödeme zaten sizde.',
  'Relaying the payment now.': 'Ödeme şimdi iletiliyor.',
  'Relay a signed payment?': 'İmzalı ödeme iletilsin mi?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Bu sizin ödemeniz değil. Yalnızca ulaştırıyorsunuz; hiçbir anahtar kullanılmaz ve sizin paranızdan hiçbir şey harcanmaz.',
  'Keep for later': 'Sonrası için sakla',
  'Broadcast now': 'Şimdi ağa gönder',
  'Drop it': 'Vazgeç',
  'chain {id}': 'zincir {id}',
  'Amount (as reported): {amount}': 'Tutar (bildirilen): {amount}',
  'Asset (as reported): {symbol}': 'Varlık (bildirilen): {symbol}',
  'To (as reported): {address}': 'Alıcı (bildirilen): {address}',
  'This packet is malformed and can never be delivered.': 'Bu paket bozuk ve asla ulaştırılamaz.',
  'Another payment from this wallet is still waiting in the network.':
    'Bu cüzdandan yapılan başka bir ödeme ağda hâlâ bekliyor.',
  'Another payment came first. Review the send again.':
    'Başka bir ödeme önce geldi. Ödemeyi yeniden inceleyin.',
  "The network can't tell yet what became of this payment.":
    'Ağ, bu ödemeye ne olduğunu henüz bildiremiyor.',
  'The token counts in other units. Review the send again.':
    'Token farklı bir ondalık birim kullanıyor. Ödemeyi yeniden inceleyin.',
  'Amount exceeds your token balance.': 'Tutar, token bakiyenizi aşıyor.',
  'The {symbol} account of this address belongs to somebody else.':
    'Bu adresin {symbol} hesabı başka birine ait.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, çünkü alıcının henüz {symbol} hesabı yok',
  'Enter a valid Solana address (32-byte base58).':
    'Geçerli bir Solana adresi girin (32 baytlık base58).',
  'Solana address (base58)': 'Solana adresi (base58)',
  'Send everything, or leave at least {least} SOL.':
    'Tamamını gönderin ya da en az {least} SOL bırakın.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Bu ödeme imzalanırken bir tutar yanlış girilmiş. Yeniden imzalanması gerekir.',
  'What this payment spends does not exist, or is spent already.':
    'Bu ödemenin harcadığı tutar yok ya da zaten harcanmış.',
  'Amount exceeds the safe integer limit for this rail.':
    'Tutar, bu yöntemin güvenli tam sayı sınırını aşıyor.',
  'Network fee exceeds the send amount - refusing to sign.':
    'Ağ ücreti gönderilen tutarı aşıyor: imzalanmıyor.',
  'The wallet core did not answer.': 'Cüzdan çekirdeği yanıt vermedi.',
  'Login to your Dadr Ovadodi again': 'Dadr Ovadodi hesabınıza yeniden giriş yapın',
  'Login again': 'Yeniden giriş yap',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Pay bakiyesi: {credit} ABD doları, {points} REVIV',
  'Pay credit card': 'Pay bakiyesi kartı',
  'PAY CREDIT': 'PAY BAKİYESİ',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Bilinmiyor',
  'Account Balance · {host}': 'Hesap bakiyesi · {host}',
  'Reading Pay balance...': 'Pay bakiyesi okunuyor…',
  'Pay session not valid. Logout and back in, then retry.':
    'Pay oturumu geçerli değil. Çıkış yapıp yeniden giriş yapın, sonra tekrar deneyin.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Pay bakiyesi okunamadı. Yenilemek için aşağı çekin.',
  "Couldn't reach Pay. Pull to refresh.": "Pay'e ulaşılamadı. Yenilemek için aşağı çekin.",
  'Recent payments': 'Son ödemeler',
  'Could not load payments': 'Ödemeler yüklenemedi',
  'No payments yet': 'Henüz ödeme yok',
  'Payments to your checkouts and payment links appear here.':
    'Ödeme sayfalarınıza ve ödeme bağlantılarınıza yapılan ödemeler burada görünür.',
  'Open {host}': '{host} sayfasını aç',
  'Open the full payments console': 'Tam ödeme panelini aç',
  'Open the full payments console on {host}': '{host} üzerinde tam ödeme panelini aç',
  'Payment {amount} {crypto}, {status}': 'Ödeme: {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Pay yanıtı işlenirken bir sorun oluştu: {error}',
  'Pay response error - please retry': 'Pay yanıtında hata: lütfen tekrar deneyin',
  'Not confirmed. Nothing was changed.': 'Onaylanmadı. Hiçbir şey değiştirilmedi.',
  'Not confirmed. The wallet was not pushed.': "Onaylanmadı. Cüzdan Pay'e eklenmedi.",
  'Confirm with 2FA to push wallets - try again.':
    "Cüzdanları Pay'e eklemek için 2FA ile onaylayın: tekrar deneyin.",
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Pay oturumunuzun süresi doldu (uygulama güncellemelerinden veya boşta geçen bir günden sonra olur). Yeniden giriş yapıp tekrar deneyin.',
  "Couldn't reach Pay. Check your connection and try again.":
    "Pay'e ulaşılamadı. Bağlantınızı kontrol edip tekrar deneyin.",
  'Login to your pay account first.': 'Önce Pay hesabınıza giriş yapın.',
  'Pay is unreachable right now.': "Pay'e şu anda ulaşılamıyor.",
  '{symbol} unpushed': "{symbol} Pay'den kaldırıldı",
  'Wallets unpushed': 'Cüzdanlar kaldırıldı',
  'Wallets unpushed from pay': "Cüzdanlar Pay'den kaldırıldı",
  'Wallets pushed to pay': "Cüzdanlar Pay'e eklendi",
  '{list} wallet live on pay': "Pay'de etkin cüzdan: {list}",
  '{list} wallets live on pay': "Pay'de etkin cüzdanlar: {list}",
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Arka plan uyarıları kapalı: sistem ayarlarında Dadu App için bildirimlere izin verin.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Bildirimler açık. Arka planda bildirim için Google hizmetleri gerekir; yerel bildirimler ve zil her zaman çalışır.',
  'Could not enable notifications.': 'Bildirimler açılamadı.',
  'Select at least one coin to share.': 'Paylaşmak için en az bir coin seçin.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Açık anahtar paylaşıldı: Pay artık her ödeme için yeni bir alma adresi oluşturuyor',
  'Derived receiving turned off': 'Türetilmiş adreslerle alma kapatıldı',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Dışa aktarılamadı: {coins}. Cüzdanınızın kilidini açıp tekrar deneyin.',
  'Share the claim code': 'Teslim kodunu paylaşın',
  'The recipient has been emailed.': 'Alıcıya e-posta gönderildi.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Bu kodu alıcıyla paylaşın (mesaj, telefon; bu transfer sayfası dışında her yolla). Kodu girince uygulamanız gönderimi otomatik olarak tamamlar.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'vIrer teslim kodunuz: {code}. Parayı almak için bağlantıyı açın: {url}',
  'Send by SMS': 'SMS ile gönder',
  'Your vIrer claim code is {code}.': 'vIrer teslim kodunuz: {code}.',
  'Copy code': 'Kodu kopyala',
  'Code copied': 'Kod kopyalandı',
  'Share code': 'Kodu paylaş',
  'Copy claim link': 'Teslim bağlantısını kopyala',
  'Link copied': 'Bağlantı kopyalandı',
  'Could not fetch completions.': 'Tamamlanacak transferler alınamadı.',
  'Could not create the transfer.': 'Transfer oluşturulamadı.',
  'Could not look up the recipient.': 'Alıcının bilgilerine bakılamadı.',
  'Could not load your receiving settings.': 'Alma ayarlarınız yüklenemedi.',
  'Could not reissue the transfer.': 'Transfer yeniden oluşturulamadı.',
  'You have received funds': 'Size para geldi',
  'Security code': 'Güvenlik kodu',
  'Opening...': 'Açılıyor…',
  'Open transfer': 'Transferi aç',
  'From {sender}. Available until {date}.': 'Gönderen: {sender}. Son gün: {date}.',
  'Claim code (from the sender)': 'Teslim kodu (gönderenden)',
  'Your wallet address': 'Cüzdan adresiniz',
  'Use this wallet ({address})': 'Bu cüzdanı kullan ({address})',
  'Use this wallet': 'Bu cüzdanı kullan',
  'Claiming...': 'Alınıyor…',
  'Claim funds': 'Parayı al',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Tutarın tamamını alırsınız. Ücreti ve ağ maliyetini gönderen öder.',
  'Opening your transfer...': 'Transferiniz açılıyor…',
  'Funds delivered': 'Para ulaştı',
  'Sent to {address}': 'Gönderildiği adres: {address}',
  'Completing your transfer': 'Transferiniz tamamlanıyor',
  'Transfer delayed': 'Transfer gecikti',
  "The sender's device is completing this transfer.": 'Gönderenin cihazı bu transferi tamamlıyor.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'Gönderene cüzdanına para yüklemesi gerektiği bildirildi. Yükler yüklemez transfer tamamlanır.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Bu genellikle bir dakikadan kısa sürer. Uygulamayı kapatabilirsiniz; transfer kendiliğinden tamamlanır.',
  'This transfer link is not valid.': 'Bu transfer bağlantısı geçerli değil.',
  'This transfer expired. Ask the sender to send it again.':
    'Bu transferin süresi doldu. Gönderenden yeniden göndermesini isteyin.',
  'The sender cancelled this transfer.': 'Gönderen bu transferi iptal etti.',
  'This transfer was declined and closed.': 'Bu transfer reddedildi ve kapatıldı.',
  'This transfer failed. Ask the sender to reissue it.':
    'Bu transfer başarısız oldu. Gönderenden yeniden oluşturmasını isteyin.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Bu transfer, çok fazla yanlış denemeden sonra kilitlendi. Gönderenden kilidini açmasını isteyin.',
  'Every share of this red packet has been opened.': 'Bu hediye zarfının tüm parçaları açıldı.',
  'Enter the code the sender gave you.': 'Gönderenin size verdiği kodu girin.',
  'That code is not correct.': 'Bu kod doğru değil.',
  'Enter the claim code the sender gave you.': 'Gönderenin size verdiği teslim kodunu girin.',
  'Could not claim. Please try again.': 'Para alınamadı. Lütfen tekrar deneyin.',
  'Could not claim. Check your connection and try again.':
    'Para alınamadı. Bağlantınızı kontrol edip tekrar deneyin.',
  'That share was taken - trying the next one.': 'O parça alınmış: sıradaki deneniyor.',
  'That share is cooling down - trying the next one.':
    'O parça kısa süre beklemede: sıradaki deneniyor.',
  'Could not reach the transfer page. Check your connection.':
    'Transfer sayfasına ulaşılamadı. Bağlantınızı kontrol edin.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Bu teslim kodu doğru değildi. Gönderene sorup tekrar deneyin.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'Teslim kodu bu telefonda saklanamadı, bu yüzden hiçbir şey gönderilmedi.',
  'This transfer has no claim code, so it needs your approval.':
    'Bu transferin teslim kodu yok, bu yüzden onayınız gerekiyor.',
  'Over your daily auto-release cap.': 'Günlük otomatik serbest bırakma sınırınızı aşıyor.',
  'Over your tap threshold.': 'Dokunmadan izin verdiğiniz tutarı aşıyor.',
  'Auto-release is off.': 'Otomatik serbest bırakma kapalı.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Bu varlığın güncel fiyatı yok: serbest bırakmadan önce tutarı onaylayın.',
  '{amount} to {email}': '{email} adresine {amount}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Alıcıya bu adresin kendisine ait olup olmadığını sorun: bunu kimse kanıtlamadı.',
  'Release now': 'Şimdi serbest bırak',
  'New vIrer': 'Yeni vIrer',
  'Some transfers need your approval to release.':
    'Bazı transferlerin serbest bırakılması için onayınız gerekiyor.',
  'No eSends yet.': 'Henüz e-Transfer yok.',
  'Send funds to any email address; the recipient claims from a link.':
    'Herhangi bir e-posta adresine para gönderin; alıcı parayı bir bağlantıdan alır.',
  'Awaiting claim': 'Alınmayı bekliyor',
  'Awaiting release': 'Serbest bırakma bekliyor',
  Delivered: 'Ulaştı',
  'Needs top-up': 'Bakiye yüklenmeli',
  'Wrong code': 'Yanlış kod',
  Failed: 'Başarısız',
  Expired: 'Süresi doldu',
  Cancelled: 'İptal edildi',
  Declined: 'Reddedildi',
  Locked: 'Kilitli',
  'Send to another email': 'Başka e-postaya gönder',
  'Resend email': 'E-postayı tekrar gönder',
  'Expires {date}': 'Son gün: {date}',
  'Claim code: {code}': 'Teslim kodu: {code}',
  'Only the phone that made this transfer can release it.':
    'Bu transferi yalnızca onu oluşturan telefon serbest bırakabilir.',
  'Auto-release': 'Otomatik serbest bırakma',
  'Toggle auto-release': 'Otomatik serbest bırakmayı aç veya kapat',
  'ON - coded transfers sign automatically': 'AÇIK: kodlu transferler otomatik imzalanır',
  'OFF - every release needs a tap': 'KAPALI: her biri için dokunmanız gerekir',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Günlük sınır: ${cap}. Kodsuz transferler ve sınırı aşan her şey için her zaman dokunmanız gerekir.',
  Receiving: 'Para alma',
  'Can senders see my saved wallet?': 'Gönderenler kayıtlı cüzdanımı görebilsin mi?',
  'ON - senders can send straight to my saved wallet':
    'AÇIK: gönderenler doğrudan kayıtlı cüzdanıma gönderebilir',
  'OFF - senders always use a claim link':
    'KAPALI: gönderenler her zaman teslim bağlantısı kullanır',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'E-postanıza para gönderenler, kayıtlı Dadr Ovadodi cüzdanınızı görür. Anahtarlarınız bu uygulamadan asla çıkmaz.',
  'Could not build the release.': 'Serbest bırakma hazırlanamadı.',
  'Transfer released.': 'Transfer serbest bırakıldı.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Bir alma isteği reddedildi: kod uyuşmadı. Alıcı tekrar deneyebilir.',
  'Could not release a transfer: {error}': 'Bir transfer serbest bırakılamadı: {error}',
  '{count} transfer(s) released automatically.':
    '{count} transfer otomatik olarak serbest bırakıldı.',
  'Something went wrong': 'Bir sorun oluştu',
  '{amount} · to {email}': '{amount} · alıcı: {email}',
  'Reissuing...': 'Yeniden oluşturuluyor…',
  'Just a moment...': 'Bir dakika…',
  'Setting up the transfer and emailing your recipient.':
    'Transfer hazırlanıyor ve alıcınıza e-posta gönderiliyor.',
  'Could not reissue: {error}': 'Yeniden oluşturulamadı: {error}',
  'Send this vIrer to another email': "Bu vIrer'i başka bir e-postaya gönderin",
  'New recipient email': 'Yeni alıcının e-postası',
  'The old link and code stop working. Share the new code with the new recipient.':
    'Eski bağlantı ve kod artık çalışmaz. Yeni kodu yeni alıcıyla paylaşın.',
  'vIrer sent': 'vIrer gönderildi',
  'Not sent - wallet balance was too low': 'Gönderilmedi: cüzdan bakiyesi çok düşüktü',
  Ready: 'Hazır',
  'Nothing was sent.': 'Hiçbir şey gönderilmedi.',
  'Back to eSends': 'e-Transferlere dön',
  'Creating your vIrer': 'vIrer oluşturuluyor',
  'Review the transfer in the sheet': 'Transferi açılan pencerede inceleyin',
  'Your wallet is signing the send to the chosen wallet.':
    'Cüzdanınız, seçilen cüzdana gönderimi imzalıyor.',
  'From {address}': 'Gönderen: {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Alıcı parayı alana ve bu uygulama transferi serbest bırakana kadar cüzdanınızdan hiçbir şey çıkmaz.',
  'Recipient email': 'Alıcının e-postası',
  Asset: 'Varlık',
  'Security code (optional)': 'Güvenlik kodu (isteğe bağlı)',
  '4-8 digit PIN or passphrase': '4-8 haneli PIN veya parola',
  'Memo (optional)': 'Açıklama (isteğe bağlı)',
  'A note for the recipient': 'Alıcıya bir not',
  'Checking recipient...': 'Alıcı kontrol ediliyor…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Alıcılar her zaman tutarın tamamını alır. Ücretler, transfer ulaştığında alınır.',
  'Choose how to send': 'Nasıl gönderileceğini seçin',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} adresinin kayıtlı cüzdanları var. Doğrudan gönderin ya da her yerde açılabilen bir teslim bağlantısı gönderin.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    "Bu alıcı henüz Reviv'de değil. Parayı e-postasındaki bir bağlantıdan alacak.",
  'Send as a claim link instead': 'Bunun yerine teslim bağlantısı gönder',
  'Or enter an address directly': 'Veya doğrudan bir adres girin',
  'Enter a valid 0x address.': 'Geçerli bir 0x adresi girin.',
  'Send directly to this address': 'Doğrudan bu adrese gönder',
  'Invalid amount': 'Geçersiz tutar',
  'This transfer was paid already.': 'Bu transfer zaten ödendi.',
  '1 hour': '1 saat',
  '24 hours': '24 saat',
  '7 days': '7 gün',
  '30 days': '30 gün',
  'Expires in': 'Geçerlilik süresi',
  'This transfer is being paid. Try again in a moment.':
    'Bu transfer şu anda ödeniyor. Birazdan tekrar deneyin.',
  'New red packet': 'Yeni hediye zarfı',
  Greeting: 'Kutlama mesajı',
  'Best wishes!': 'En iyi dileklerimle!',
  '{n} shares hold at most {amount}.': '{n} parçaya en fazla {amount} sığar.',
  'Shares (lucky draw)': 'Parça sayısı (sürpriz)',
  '{n} surprise shares': '{n} sürpriz parça',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'Tutar {n} sürpriz parçaya bölünür. Önce açana rastgele biri düşer.',
  'Your transfer is ready': 'Transferiniz hazır',
  'Your red packet is ready': 'Hediye zarfınız hazır',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Her parça, zarfın içinde ayrı bir sürpriz tutardır. Biri açana kadar cüzdanınızdan hiçbir şey çıkmaz.',
  'Send in chat': 'Sohbette gönder',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'Hediye zarfınızın kodu: {code}. Parayı almak için bağlantıyı açın: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Bu bağlantıya ve koda sahip olan herkes parayı alabilir. O zamana kadar cüzdanınızdan hiçbir şey çıkmaz.',
  'Gold packet claim QR': 'Hediye zarfını almak için QR kodu',
  'Creating your red packet': 'Hediye zarfınız oluşturuluyor',
  'Setting up the gift link.': 'Hediye bağlantısı hazırlanıyor.',
  'Could not create the red packet.': 'Hediye zarfı oluşturulamadı.',
  'Creating share {i} of {n}...': 'Parça oluşturuluyor: {i}/{n}…',
  'Share {i} of {n} could not be created.': 'Parça oluşturulamadı: {i}/{n}.',
  'The {done} created shares are safe in your vIrer list.':
    'Oluşturulan {done} parça vIrer listenizde güvende.',
  'share count out of range': 'parça sayısı sınırların dışında',
  'amount too small to split': 'tutar bölünemeyecek kadar küçük',
  'amount too large for the per-share cap': 'tutar, parça başına sınır için çok büyük',
  'rng produced too few bytes': 'rastgele sayı üreteci çok az bayt üretti',
  'split lost dust': 'bölme sırasında küsurat kayboldu',
  'Transfer sent.': 'Transfer gönderildi.',
  'Gold packet sent.': 'Hediye zarfı gönderildi.',
  "This device's biometric can't seal a wallet":
    'Bu cihazın biyometrisi bir cüzdanı mühürleyemiyor',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Bu cihazda uygulamanın kullanabileceği bir biyometri yok. Yerine bir düğme var: ona herkes basabilir, bu yüzden hiçbir şeyi korumaz.',
  'Turn on the stand-in biometric?': 'Biyometri yerine geçen düğme açılsın mı?',
  'Dot {number}': 'Nokta {number}',
  'Your node can’t be reached at this address.': 'Düğümünüze bu adresten ulaşılamıyor.',
  'Whoever answers there doesn’t have this certificate.':
    'Orada yanıt verenin sertifikası bu değil.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'Düğümün sertifikası kendinden imzalı: tls.cert dosyasını da yapıştırın.',
  'Your node didn’t answer in time.': 'Düğümünüz zamanında yanıt vermedi.',
  'A message may be waiting for you.': 'Sizi bekleyen bir mesaj olabilir.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Çok fazla başarısız deneme. Bu cihazdaki cüzdan silindi. Uygulamayı yeniden başlatıp 12 kelimelik ifadenizle kurtarın.',
  'Cannot sign: {error}': 'İmzalanamıyor: {error}',
  'Wallet session has ended': 'Cüzdan oturumu sona erdi',
  'The wallet core has stopped, and the wallet session with it':
    'Cüzdan çekirdeği durdu, cüzdan oturumu da onunla birlikte sona erdi',
  'No PIN is set': 'PIN belirlenmemiş',
  'No pattern is set': 'Desen belirlenmemiş',
  'Seal your wallet behind your biometric': 'Cüzdanınızı biyometrinizle mühürleyin',
  'Set a PIN first': 'Önce bir PIN belirleyin',
  'Set a pattern first': 'Önce bir desen belirleyin',
  'Wallet session has ended. Unlock again to change the lock.':
    'Cüzdan oturumu sona erdi. Kilidi değiştirmek için cüzdanın kilidini yeniden açın.',
  'No biometric is enrolled on this device': 'Bu cihazda kayıtlı biyometri yok',
  'A PIN has 6 to 8 digits': 'PIN 6 ila 8 hanelidir',
  'A pattern joins 4 to 9 different dots': 'Desen 4 ila 9 farklı noktayı birleştirir',
  'Cancelled by the user': 'Kullanıcı iptal etti',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'Biyometriyle korunan anahtar yanıt vermiyor. Geçersiz kılınmış olabilir.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Bu cihazda artık biyometri yok. Cüzdanı açmak için yeniden etkinleştirin.',
  'No wallet is stored on this device': 'Bu cihazda kayıtlı cüzdan yok',
  'Invalid recovery phrase': 'Geçersiz kurtarma ifadesi',
  'These words are not a recovery phrase. Check each word and their order.':
    'Bu kelimeler bir kurtarma ifadesi oluşturmuyor. Her kelimeyi ve kelimelerin sırasını kontrol edin.',
  'Word {places} is not on the list of recovery words.':
    '{places} numaralı kelime, kurtarma kelimeleri listesinde yok.',
  'Words {places} are not on the list of recovery words.':
    '{places} numaralı kelimeler, kurtarma kelimeleri listesinde yok.',
  'Open the wallet first: it has no open session': 'Önce cüzdanı açın: açık bir oturumu yok',
  'The stored wallet key was invalidated and can no longer be read':
    'Kayıtlı cüzdan anahtarı geçersiz kılındı ve artık okunamıyor',
  'A wallet is already stored on this device': 'Bu cihazda zaten kayıtlı bir cüzdan var',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Burada kilitli bir cüzdan kayıtlı. Uygulamayı yeniden başlatıp kilidini açın.',
  'No wallet has been opened on this device yet': 'Bu cihazda henüz bir cüzdan açılmadı',
  'Signed in as {email}': 'Giriş yapan hesap: {email}',
  'Login to Dadr Ovadodi': 'Dadr Ovadodi ile giriş yap',
  'Open Profile': 'Profili aç',
  'Open your profile': 'Profilinizi açın',
  'Lock wallet': 'Cüzdanı kilitle',
  Logout: 'Çıkış yap',
  'Logout of your Dadr Ovadodi': 'Dadr Ovadodi hesabınızdan çıkış yapın',
  'Dadr Ovadodi · logs you in across Reviv apps':
    'Dadr Ovadodi · tüm Reviv uygulamalarında oturumunuzu açar',
  Advanced: 'Gelişmiş',
  'Advanced Mode': 'Gelişmiş Mod',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Erken aşamadaki modüller ve öne çıkarılmamış Reviv uygulamaları. Cüzdanınızda hiçbir şey değişmez.',
  'Show unfeatured apps': 'Öne çıkarılmamış uygulamaları göster',
  'Gift links anyone can claim from chat or a QR code.':
    'Herkesin sohbetten veya QR koduyla alabileceği hediye bağlantıları.',
  'Turned on - tap the row to open.': 'Etkinleştirildi: açmak için satıra dokunun.',
  Light: 'Açık',
  Dark: 'Koyu',
  System: 'Sistem',
  'System theme': 'Sistem teması',
  'Theme mode': 'Tema modu',
  'App language': 'Uygulama dili',
  'Display currency': 'Gösterilen para birimi',
  Diagnostics: 'Tanılama',
  'Copy diagnostics': 'Tanılamayı kopyala',
  Clear: 'Temizle',
  'Clear diagnostics': 'Tanılamayı temizle',
  Close: 'Kapat',
  'Close diagnostics': 'Tanılamayı kapat',
  'no entries': 'kayıt yok',
  'Diagnostics copied': 'Tanılama kopyalandı',
  'Not signed in': 'Giriş yapılmadı',
  'Your distributed identity - keys on this device.':
    'Merkeziyetsiz kimliğiniz: anahtarlar bu cihazda.',
  'Contacts and read state sync privately across your devices.':
    'Kişiler ve okundu durumu, cihazlarınız arasında size özel olarak eşitlenir.',
  'Add a device': 'Cihaz ekle',
  'Offline and relaying': 'Çevrimdışı ve iletme',
  'Security settings': 'Güvenlik ayarları',
  'Point at the code on your new device': 'Kamerayı yeni cihazınızdaki koda tutun',
  'Move your identity to a new device. Nothing goes through any server.':
    'Kimliğinizi yeni bir cihaza taşıyın. Hiçbir şey bir sunucudan geçmez.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Yalnızca yeni cihazınız aynı anahtarı gösteriyorsa devam edin. O cihaz kimdeyse kurtarma ifadenizi alır ve paranızı kontrol eder.',
  'New device key': 'Yeni cihazın anahtarı',
  'Add this device': 'Bu cihazı ekle',
  'Show this code only to your new device.': 'Bu kodu yalnızca yeni cihazınıza gösterin.',
  'Both devices show this code:': 'İki cihaz da bu kodu gösterir:',
  'Could not read your recovery phrase. Unlock and try again.':
    'Kurtarma ifadeniz okunamadı. Kilidi açıp tekrar deneyin.',
  'Network Check': 'Ağ denetimi',
  'Close network check': 'Ağ denetimini kapat',
  'Checking providers… {done}/{total}': 'Sağlayıcılar kontrol ediliyor… {done}/{total}',
  '{ok} of {total} providers OK': 'Çalışan sağlayıcılar: {ok}/{total}',
  working: 'çalışıyor',
  failed: 'başarısız',
  checking: 'kontrol ediliyor',
  '{symbol} on {chain}, {state}': '{chain} ağında {symbol}, {state}',
  'Check balance providers': 'Bakiye sağlayıcılarını kontrol et',
  'Fresh address for every payment': 'Her ödeme için yeni adres',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Açık anahtarınızı paylaşın; Pay, ödemeleriniz için yeni alma adresleri oluştursun. Bununla asla para aktarılamaz ve her adres bu cihazda doğrulanır.',
  'Unlock your wallet to share public keys.':
    'Açık anahtarları paylaşmak için cüzdanınızın kilidini açın.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'Yeni adrese gelen para bu uygulamanın bakiyesinde görünmez ve buradan gönderilemez. Kurtarma ifadenizi kullanan başka bir cüzdan bunu yapabilir.',
  '{symbol} derived receiving': '{symbol} için türetilmiş adreslerle alma',
  'Share Public Keys': 'Açık anahtarları paylaş',
  Sync: 'Eşitle',
  'Sync addresses': 'Adresleri eşitle',
  'Turn Off': 'Kapat',
  'Turn off derived receiving': 'Türetilmiş adreslerle almayı kapat',
  'address #{index}': 'adres #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Bu cihazda doğrulanamayan {count} adres gizlendi.',
  '{count} Wallets Live': '{count} cüzdan etkin',
  'Pushed to Pay': "Pay'e eklendi",
  'Re-push': 'Yeniden ekle',
  'Re-push all wallets to Pay': "Tüm cüzdanları Pay'e yeniden ekle",
  'Unpush all wallets from Pay': "Tüm cüzdanları Pay'den kaldır",
  'Unpush all': 'Tümünü kaldır',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Cüzdanlarınız Pay ayarlarında, Adresler altında etkin. Ethereum adresi tüm EVM zincirlerini kapsar.',
  'Pay account': 'Pay hesabı',
  'See recent payments': 'Son ödemeleri gör',
  'recent activity': 'son hareketler',
  'send by email': 'e-postayla gönder',
  'Top up credit': 'Bakiye yükle',
  'Connecting to Pay...': "Pay'e bağlanıyor…",
  Derived: 'Türetilmiş',
  Pushed: 'Eklendi',
  'Not pushed': 'Eklenmedi',
  'Address copied': 'Adres kopyalandı',
  '{symbol} address, tap to copy': '{symbol} adresi, kopyalamak için dokunun',
  'Unpush {symbol} from Pay': "{symbol} cüzdanını Pay'den kaldır",
  'Push {symbol} to Pay': "{symbol} cüzdanını Pay'e ekle",
  'Message notifications': 'Mesaj bildirimleri',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'İçeriksiz: Google yalnızca bekleyen bir mesaj olabileceğini öğrenir; kimden geldiğini veya ne olduğunu asla öğrenmez. Kapatınca bu cihaz hemen kaldırılır.',
  'Confirm with 2FA': '2FA ile onaylayın',
  'Cancel two-factor confirmation': 'İki adımlı onayı iptal et',
  'Wallets on Pay': "Pay'deki cüzdanlar",
  'Pay session expired - push status may be stale.':
    'Pay oturumunun süresi doldu: cüzdanların durumu güncel olmayabilir.',
  'Push Wallets to Pay': "Cüzdanları Pay'e ekle",
  'Add a coin or token': 'Coin veya token ekleyin',
  'Watch-Only Import': 'Salt izleme adresi',
  'Custom Token (ERC-20)': 'Özel token (ERC-20)',
  'Close {title} sheet': '{title} penceresini kapat',
  Loading: 'Yükleniyor',
  '{wallet}, pencil renames': '{wallet}, kalem düğmesi adı değiştirir',
  WATCH: 'İZLEME',
  'Rename wallet': 'Cüzdanın adını değiştir',
  Wallets: 'Cüzdanlar',
  'The network is slow to answer. New balances show as they arrive.':
    'Ağ yavaş yanıt veriyor. Yeni bakiyeler geldikçe görünür.',
  Received: 'Alındı',
  Time: 'Zaman',
  'Tx hash': "İşlem hash'i",
  'Token contract': 'Token sözleşmesi',
  'Recent sends, receives and trades': 'Son gönderme, alma ve takaslar',
  'Loading activity…': 'Hareketler yükleniyor…',
  'History for {count} chain could not load.': '{count} zincirin geçmişi yüklenemedi.',
  'History for {count} chains could not load.': '{count} zincirin geçmişi yüklenemedi.',
  'Refresh activity': 'Hareketleri yenile',
  'Activity unavailable': 'Hareketler alınamadı',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Hiçbir zincir gezginine ulaşılamadı. Bağlantınızı kontrol edip yenileyin.',
  'No activity yet': 'Henüz hareket yok',
  'Your sends, swaps, and receives will show up here.':
    'Gönderdikleriniz, aldıklarınız ve takaslarınız burada görünür.',
  'Contract call: {method}': 'Sözleşme çağrısı: {method}',
  'native transfer': 'yerel coin transferi',
  'contract call': 'sözleşme çağrısı',
  'Sent {symbol}': '{symbol} gönderildi',
  'Received {symbol}': '{symbol} alındı',
  'Token transfer': 'Token transferi',
  'Token approval': 'Token onayı',
  'Wrap / Unwrap': 'Sarma / Çözme',
  'Close sheet': 'Pencereyi kapat',
  '{symbol} on which chains?': '{symbol} hangi zincirlerde?',
  'Add 1 chain': '1 zincir ekle',
  'Add {count} chains': '{count} zincir ekle',
  'Paste an address': 'Bir adres yapıştırın',
  'coin (e.g. bitcoin)': 'coin (ör. bitcoin)',
  Add: 'Ekle',
  '1 wallet - single wallet per seed': '1 cüzdan: her ifade için tek cüzdan',
  'Receive + phrase reveal in-app': 'Alma ve ifadeyi gösterme uygulamada',
  'Token on {chain}': '{chain} ağında token',
  Mainnet: 'Ana ağ',
  '{count} wallet - adds another': '{count} cüzdan: bir tane daha ekler',
  '{count} wallets - adds another': '{count} cüzdan: bir tane daha ekler',
  'Could not derive that wallet': 'Bu cüzdan türetilemedi',
  'Monero is single-wallet: one address per seed.':
    'Monero tek cüzdanlıdır: her ifade için bir adres.',
  'Could not derive a new address for that wallet': 'Bu cüzdan için yeni adres türetilemedi',
  'Could not load activity': 'Hareketler yüklenemedi',
  'No {symbol} activity yet.': 'Henüz {symbol} hareketi yok.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    '{symbol}: al, gönder, satın al, sat, takas et veya köprüyle taşı',
  'This coin is not available on this device.': 'Bu coin bu cihazda kullanılamıyor.',
  "Last known balance. It won't update until your connection is live again.":
    'Son bilinen bakiye. Bağlantınız geri gelene kadar güncellenmez.',
  pending: 'beklemede',
  'block {number}': 'blok {number}',
  'Wallet label': 'Cüzdan etiketi',
  'Add label': 'Etiket ekle',
  'Wallet label {label}. Tap to edit.': 'Cüzdan etiketi: {label}. Düzenlemek için dokunun.',
  'Add a wallet label': 'Cüzdana etiket ekle',
  Label: 'Etiket',
  'Previous wallet': 'Önceki cüzdan',
  'Shrink QR code': 'QR kodunu küçült',
  'Enlarge QR code': 'QR kodunu büyüt',
  'QR code of your {symbol} receive address including requested amount':
    '{symbol} alma adresinizin istenen tutarı da içeren QR kodu',
  'QR code of your {symbol} receive address': '{symbol} alma adresinizin QR kodu',
  'Next wallet': 'Sonraki cüzdan',
  'Tap to shrink': 'Küçültmek için dokunun',
  'Tap to enlarge': 'Büyütmek için dokunun',
  'Receive address {address}. Tap to copy.': 'Alma adresi: {address}. Kopyalamak için dokunun.',
  'Request an amount ({symbol})': 'Tutar isteyin ({symbol})',
  'Requested {symbol} amount': 'İstenen {symbol} tutarı',
  'Current wallet {name}. Tap to switch.': 'Geçerli cüzdan: {name}. Değiştirmek için dokunun.',
  'Current wallet': 'Geçerli cüzdan',
  'Choose a wallet': 'Bir cüzdan seçin',
  '{count} addresses': '{count} adres',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Yalnızca alma. Harcamak için bu coinin varsayılan cüzdanı (veya kendi anahtarı olan türetilmiş bir cüzdan) gerekir.',
  '{symbol} on {chain}': '{chain} ağında {symbol}',
  'Hide {symbol}': '{symbol} tokenını gizle',
  'Detected tokens': 'Bulunan tokenlar',
  'Hidden tokens': 'Gizlenen tokenlar',
  unavailable: 'bilinmiyor',
  'Show {symbol} again': '{symbol} tokenını yeniden göster',
  'Cold wallet - balance unknown': 'Soğuk cüzdan: bakiye bilinmiyor',
  'That is far more than this network costs. Enter at most {most}.':
    'Bu, bu ağın maliyetinden çok daha fazla. En fazla {most} girin.',
  'Enter a valid fee.': 'Geçerli bir ücret girin.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Bu cüzdan hiç çevrimiçi olmadı. Yine de çevrimdışı bir ödeme imzalayabilirsiniz; bakiyeyi ve ücreti, ödemeyi ağa gönderen telefon kontrol eder.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Token gönderirken ağ ücreti için ayrıca {symbol} gerekir. Bu cüzdanda biraz bulunduğundan emin olun.',
  'Max fee per gas (gwei)': 'Gas başına en yüksek ücret (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'İşlem sayısı: 0 (cüzdan bu cihazda oluşturuldu).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Bu cüzdan kurtarıldı veya eklendi; bu yüzden geçmiş gönderimleri çevrimdışıyken bilinmiyor. Daha önce gönderim yaptıysa işlem sayısını bir blok gezgininden alıp girin.',
  'Transaction count': 'İşlem sayısı',
  'Enter a valid transaction count.': 'Geçerli bir işlem sayısı girin.',
  'Signed for handoff': 'Devredilmek üzere imzalandı',
  'This phone will also send it when back online.': 'Bu telefon da çevrimiçi olunca gönderir.',
  'Signed transaction QR': 'İmzalı işlemin QR kodu',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Bunu herhangi bir telefon tarayabilir. Ödemeyi ulaştıran bir sayfa açılır; uygulama gerekmez.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Bunu tarayan kişi ödemeyi okuyabilir, ama yalnızca ulaştırabilir.',
  'Transaction {id}': 'İşlem {id}',
  'Valid for another day.': 'Bir gün daha geçerli.',
  '{n} days': '{n} gün',
  'Valid for another hour.': 'Bir saat daha geçerli.',
  '{n} hours': '{n} saat',
  'Valid for another minute.': 'Bir dakika daha geçerli.',
  '{n} minutes': '{n} dakika',
  'This payment has expired.': 'Bu ödemenin süresi doldu.',
  'Valid for another {time}.': '{time} daha geçerli.',
  '{n} seconds': '{n} saniye',
  'Account sequence': 'Hesabın sıra numarası',
  'Enter a valid sequence number.': 'Geçerli bir sıra numarası girin.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Hiç çevrimiçi olmamış bir cüzdan kendi işlem sayısını bilemez. Sıra numarasını herhangi bir XRP gezgininden okuyup girin. Ödemenin süresi dolmaz.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Hiç çevrimiçi olmamış bir cüzdan kendi sıra numarasını bilemez. Sıra numarasını herhangi bir Stellar gezgininden okuyup girin. Ödemenin süresi dolmaz.',
  'Each slot holds {amount} SOL.': 'Her yuvada {amount} SOL tutulur.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Yuva, ücreti önceden ödenmiş tek bir gönderimi tutan küçük bir hesaptır. Her çevrimdışı gönderim bir yuva kullanır. SOL geri alınabilir.',
  'Preparing...': 'Hazırlanıyor…',
  'Offline slots: {ready} of {total} ready.': 'Çevrimdışı yuvalar: {ready}/{total} hazır.',
  'One slot ready.': 'Bir yuva hazır.',
  '{count} slots ready.': '{count} yuva hazır.',
  'Unspent outputs unknown': 'Harcanmamış çıktılar bilinmiyor',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Harcanmamış çıktıları her satıra bir tane olacak şekilde txid:vout:amount biçiminde, {symbol} cinsinden yapıştırın. Bunları başka bir telefondaki herhangi bir blok gezgininden okuyun.',
  'Fee rate (per virtual byte)': 'Ücret oranı (sanal bayt başına)',
  'Unspent outputs': 'Harcanmamış çıktılar',
  '{count} outputs, {total} {symbol} total.': '{count} çıktı, toplam {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Bunlar olmadan ödeme, yeniden çevrimiçi olana kadar yalnızca sıraya alınabilir.',
  'Line {n}: this output is listed twice.': 'Satır {n}: bu çıktı iki kez yazılmış.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'Bu, 32 çıktıdan fazla. Her seferinde daha azını yapıştırın.',
  'Enter at least one line as txid:vout:amount.': 'En az bir satır girin: txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Satır {n}: her satırı txid:vout:amount biçiminde girin.',
  'Line {n}: the output id must be 64 hex characters.':
    'Satır {n}: çıktı kimliği 64 hex karakter olmalı.',
  'Line {n}: the output number must be a whole number.':
    'Satır {n}: çıktı numarası tam sayı olmalı.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Satır {n}: tutarı gezginin gösterdiği gibi girin.',
  'Line {n}: the amount must be greater than 0.': 'Satır {n}: tutar 0 değerinden büyük olmalı.',
  'Line {n}: that output is too large for one manual entry.':
    'Satır {n}: bu çıktı elle girmek için çok büyük.',
  'Enter a valid fee rate.': 'Geçerli bir ücret oranı girin.',
  'The fee rate can be {most} at most.': 'Ücret oranı en fazla {most} olabilir.',
  'Add a wallet': 'Bir cüzdan ekleyin',
  'Add wallet': 'Cüzdan ekle',
  'Choose a coin or token, label it if you like': 'Coin veya token seçin, isterseniz etiketleyin',
  'Could not load {count} wallet. Check your connection.':
    '{count} cüzdan yüklenemedi. Bağlantınızı kontrol edin.',
  'Could not load {count} wallets. Check your connection.':
    '{count} cüzdan yüklenemedi. Bağlantınızı kontrol edin.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} cüzdan, bu cihazdaki son bilinen bakiyeyi gösteriyor. Bağlantınız geri gelene kadar güncellenmez.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} cüzdan, bu cihazdaki son bilinen bakiyeyi gösteriyor. Bağlantınız geri gelene kadar güncellenmez.',
  'Not in the total, as no price came: {coins}':
    'Fiyatı alınamadığı için toplama dahil değil: {coins}',
  'Label (e.g. Cold storage)': 'Etiket (ör. soğuk saklama)',
  'Save label': 'Etiketi kaydet',
  'Remove from app (also unlinks from {host})': 'Uygulamadan kaldır ({host} sitesinden de)',
  'Remove from app': 'Uygulamadan kaldır',
  'The address stays valid on-chain.': 'Adres zincirde geçerli kalır.',
  'last known': 'son bilinen',
  'Total balance unavailable': 'Toplam bakiye alınamadı',
  'Total balance loading': 'Toplam bakiye yükleniyor',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Toplam bakiye {amount} {currency}, tüm varlıkların değeri {value}, çevrimdışı, son bilinen',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Toplam bakiye {amount} {currency}, tüm varlıkların değeri {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Cüzdanlarınız hâlâ okunuyor. Görünmezlerse uygulamayı kilitleyip kilidini açın.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    '{symbol} cüzdanı, {count}, açmak için dokunun, cüzdan seçmek için uzun basın',
  '{title} wallet, {address}, tap to open, long-press to manage':
    '{title} cüzdanı, {address}, açmak için dokunun, yönetmek için uzun basın',
  'Unknown collection': 'Bilinmeyen koleksiyon',
  'Token ID {id}': 'Token kimliği {id}',
  Trait: 'Özellik',
  'View on explorer': 'Gezginde görüntüle',
  'Hide this NFT': "Bu NFT'yi gizle",
  'No NFTs found for this wallet.': 'Bu cüzdanda NFT bulunamadı.',
  'Open NFT gallery': 'NFT galerisini aç',
  '{count} NFTs, open gallery': '{count} NFT, galeriyi aç',
  'Scanning chains…': 'Zincirler taranıyor…',
  'No NFTs yet': 'Henüz NFT yok',
  'NFT {name}, long-press to hide': 'NFT {name}, gizlemek için uzun basın',
  'Copy address': 'Adresi kopyala',
  'Copy receive address': 'Alma adresini kopyala',
  Share: 'Paylaş',
  'Share receive address': 'Alma adresini paylaş',
  'Receive address {address}. Tap to shorten.': 'Alma adresi: {address}. Kısaltmak için dokunun.',
  'Receive address {address}. Tap to show the full address.':
    'Alma adresi: {address}. Tam adresi görmek için dokunun.',
  '(no address)': '(adres yok)',
  'tap to shorten': 'kısaltmak için dokunun',
  'tap for the full address': 'tam adres için dokunun',
  'Request a specific amount': 'Belirli bir tutar isteyin',
  'Request an amount': 'Tutar iste',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Belirle',
  'Set requested amount': 'İstenen tutarı belirle',
  'View receive address for {symbol} on the block explorer':
    '{symbol} alma adresini blok gezgininde görüntüle',
  'Receive {symbol}': '{symbol} alma adresi',
  'One address for every EVM chain': 'Tüm EVM zincirleri için tek adres',
  'Deliver a payment for someone': 'Başkasının ödemesini ulaştır',
  'Deliver a payment': 'Ödeme ulaştır',
  'Asks for {amount} {symbol}': 'İstenen: {amount} {symbol}',
  'Clear requested amount': 'İstenen tutarı temizle',
  'Transaction {hash}': 'İşlem {hash}',
  'Search coins...': 'Coin ara…',
  'Cancel search': 'Aramayı iptal et',
  'No coins found.': 'Coin bulunamadı.',
  'Review send': 'Ödemeyi incele',
  'You will review the decoded transaction before it is signed and broadcast.':
    'İmzalanıp ağa gönderilmeden önce işlemin okunabilir hâlini inceleyeceksiniz.',
  'To address': 'Alıcının adresi',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth veya FIO ad@alan',
  'Scan recipient QR code': 'Alıcının QR kodunu tara',
  'Select asset, current {symbol}': 'Varlık seç, şu an {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Bu cüzdandan yapılan önceki bir ödeme ağ ücretlerinin düşmesini bekliyor; bu ödeme de onun arkasında bekler. Önce öncekini daha yüksek ücretle gönderin: onu bekleyen ödemeler arasında bulursunuz.',
  'Send with a higher fee': 'Daha yüksek ücretle gönder',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'Fiyatı artık güncel değil. Ağ daha önce kabul etmezse, bir ağ ücreti karşılığında iptal edebilirsiniz.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Bu ödemeyi daha yüksek ücretle şimdi de gönderebilirsiniz. Ağ, ikisinden yalnızca birini kabul eder.',
  'Enter a valid {name} address.': 'Geçerli bir {name} adresi girin.',
  'Solana base58 address': 'Solana base58 adresi',
  Signature: 'İmza',
  'This code asks for a payment on a network that the app does not know.':
    'Bu kod, uygulamanın tanımadığı bir ağda ödeme istiyor.',
  'Photo attached': 'Fotoğraf eklendi',
  'Uploading...': 'Yükleniyor…',
  'No notes with this tag yet.': 'Bu etiketle henüz gönderi yok.',
  Repost: 'Yeniden paylaş',
  'Show this thread': 'Bu konuşmayı göster',
  reposted: 'yeniden paylaştı',
  'Claim your name': 'Adınızı alın',
  'Say something on the square': "Meydan'da bir şey söyleyin",
  Post: 'Paylaş',
  'The square is quiet.': 'Meydan sessiz.',
  'No followed notes yet': 'Takip edilenlerden henüz gönderi yok',
  'Follow people and their public notes land here.':
    'İnsanları takip edin; herkese açık gönderileri burada görünür.',
  Following: 'Takip edilenler',
  'No notifications yet': 'Henüz bildirim yok',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Bahsetmeler, yanıtlar, tepkiler, takipler ve yeni mesajlar burada görünür.',
  'zapped you': 'size zap gönderdi',
  'mentioned you': 'sizden bahsetti',
  'replied to your note': 'gönderinizi yanıtladı',
  'reacted to your note': 'gönderinize tepki verdi',
  'reposted your note': 'gönderinizi yeniden paylaştı',
  'zapped your note': 'gönderinize zap yolladı',
  'followed you': 'sizi takip etti',
  '{amount} sats': '{amount} sats',
  'messaged you': 'size mesaj gönderdi',
  'No notes from them yet.': 'Henüz gönderisi yok.',
  'Notes you have not seen yet do not show here.': 'Henüz görmediğiniz gönderiler burada görünmez.',
  'Copy public key': 'Açık anahtarı kopyala',
  'Edit lightning address': 'Lightning adresini düzenle',
  'View notes': 'Gönderileri gör',
  Unfollow: 'Takibi bırak',
  Follow: 'Takip et',
  'Lightning address saved.': 'Lightning adresi kaydedildi.',
  'Lightning address removed.': 'Lightning adresi kaldırıldı.',
  'Lightning address': 'Lightning adresi',
  'Could not upload that photo.': 'Fotoğraf yüklenemedi.',
  'Queued - it sends when the relay connects.': 'Sırada: aktarıcı bağlanınca gönderilir.',
  'Open the square once first, then try again.':
    "Önce Meydan'ı bir kez açın, sonra tekrar deneyin.",
  'The square is off - enable it in the menu.': 'Meydan kapalı: menüden açın.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    '{host} üzerindeki herkesin açık gönderileri burada görünür. Yenilemek için aşağı çekin.',
  'Note deleted.': 'Gönderi silindi.',
  'Delete note': 'Gönderiyi sil',
  'Tap again to delete': 'Silmek için tekrar dokunun',
  Thread: 'Konuşma',
  Replies: 'Yanıtlar',
  'Loading the thread...': 'Konuşma yükleniyor…',
  'No replies yet. Start the conversation.': 'Henüz yanıt yok. Konuşmayı siz başlatın.',
  'Replying to {name}': 'Yanıtlanan: {name}',
  'Reply...': 'Yanıtla…',
  'Handle claimed: {handle}': 'Kullanıcı adı alındı: {handle}',
  Handle: 'Kullanıcı adı',
  'Claim handle': 'Kullanıcı adını al',
  'Skip for now': 'Şimdilik atla',
  'Follow a few accounts to seed your feed:': 'Akışınızı doldurmak için birkaç hesabı takip edin:',
  'Display name': 'Görünen ad',
  'Lightning address (optional)': 'Lightning adresi (isteğe bağlı)',
  'Your handle is your identity on the square: handle@{domain}':
    "Kullanıcı adınız, Meydan'daki kimliğinizdir: ad@{domain}",
  'That handle is taken.': 'Bu kullanıcı adı alınmış.',
  'You already picked a handle.': 'Zaten bir kullanıcı adı seçtiniz.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'Kullanıcı adları 3-16 karakterdir: küçük harfler ve rakamlar.',
  'Login first, then try again.': 'Önce giriş yapın, sonra tekrar deneyin.',
  'Open Private chat once first, then try again.':
    'Önce özel sohbeti bir kez açın, sonra tekrar deneyin.',
  'Could not claim that handle.': 'Bu kullanıcı adı alınamadı.',
  '0x contract address': '0x sözleşme adresi',
  'Custom token contract address': 'Özel token sözleşmesinin adresi',
  '{count} decimals': '{count} ondalık basamak',
  Check: 'Kontrol et',
  'Search {title}': 'Ara: {title}',
  'Add custom token': 'Özel token ekle',
  'Select asset': 'Varlık seç',
  Stablecoins: 'Stablecoinler',
  'Tokenized Assets': 'Tokenlaştırılmış varlıklar',
  'TOTAL BALANCE': 'TOPLAM BAKİYE',
  'Balances could not load': 'Bakiyeler yüklenemedi',
  'Prices in {currency} could not load': '{currency} fiyatları yüklenemedi',
  '{currency} value of all assets · last known (offline)':
    'Tüm varlıkların {currency} değeri · son bilinen (çevrimdışı)',
  '{currency} value of all assets': 'Tüm varlıkların {currency} değeri',
  '{chain} chain': '{chain} zinciri',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, bakiye bilinmiyor',
  'last known balance {balance}, offline': 'son bilinen bakiye {balance}, çevrimdışı',
  'balance {balance}': 'bakiye {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Yakında',
  On: 'Açık',
  Off: 'Kapalı',
  "This text isn't the code that is needed here.": 'Bu metin, burada gereken kod değil.',
  'No QR code was found in this picture.': 'Bu resimde QR kodu bulunamadı.',
  "This picture's code isn't the one that is needed here.":
    'Bu resimdeki kod, burada gereken kod değil.',
  "Or paste the code's text": 'Veya kodun metnini yapıştırın',
  "The code's text": 'Kodun metni',
  'Choose a picture of the code': 'Kodun resmini seçin',
  'QR code for {value}': 'QR kodu: {value}',
  'This text is too long for a QR code.': 'Bu metin bir QR kodu için çok uzun.',
  'Requesting camera…': 'Kamera izni isteniyor…',
  'Camera permission needed': 'Kamera izni gerekli',
  'Grant camera access in Settings to scan the code.':
    "Kodu taramak için Ayarlar'dan kamera izni verin.",
  'Grant camera access in Settings to scan an address QR.':
    "Adres QR kodunu taramak için Ayarlar'dan kamera izni verin.",
  'Camera, scanning for a QR code': 'Kamera, QR kodu arıyor',
  'Camera, scanning for an address QR code': 'Kamera, adres QR kodu arıyor',
  'Point at an address QR code': 'Kamerayı adresin QR koduna tutun',
  'Close QR scanner': 'QR tarayıcıyı kapat',
  'Lightning invoice expired': 'Lightning faturasının süresi doldu',
  'Nothing here can share this, so it was copied': 'Burada paylaşılamıyor, bu yüzden kopyalandı',
  'Contract address must be a 0x… address.': 'Sözleşme adresi bir 0x… adresi olmalı.',
  'That token is already in your list - find it in the search above.':
    'Bu token zaten listenizde: yukarıdaki aramada bulabilirsiniz.',
  'Could not reach {chain} to check the contract.':
    'Sözleşmeyi kontrol etmek için {chain} ağına ulaşılamadı.',
  'Not a valid ERC-20 contract on {chain}.': '{chain} ağında geçerli bir ERC-20 sözleşmesi değil.',
  'NFT sweep failed': 'NFT taraması başarısız',
  "Can't be shown": 'Gösterilemiyor',
  "This request can't be shown, so it was refused.": 'Bu istek gösterilemediği için reddedildi.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Hiçbir şey gönderilmedi: hiçbir blok bu ödemeyi zamanında almadı. Yeniden gönderebilirsiniz.',
  "This screen couldn't be loaded": 'Bu ekran yüklenemedi',
  'Restart the app to load it. Your wallet stays as it is.':
    'Yüklemek için uygulamayı yeniden başlatın. Cüzdanınız olduğu gibi kalır.',
  Restart: 'Yeniden başlat',
  'This screen needs the internet once': 'Bu ekran ilk açılışta internet gerektirir',
  'It opens by itself when you are back online.':
    'Yeniden çevrimiçi olduğunuzda kendiliğinden açılır.',
  'This part of the app needs the internet once.':
    'Uygulamanın bu bölümü ilk açılışta internet gerektirir.',
  'Reset vault and recover with your phrase': 'Kasayı sıfırla ve kurtarma ifadenizle kurtar',
  'Cancelled. Draw your pattern to try again.':
    'İptal edildi. Tekrar denemek için deseninizi çizin.',
  'Cancelled. Tap the padlock to try again.':
    'İptal edildi. Tekrar denemek için asma kilide dokunun.',
  'Cancelled. Tap Unlock to try again.': 'İptal edildi. Tekrar denemek için “Kilidi aç”a dokunun.',
  'Nothing leaves your wallet': 'Cüzdanınızdan hiçbir şey çıkmaz',
  "The app can't tell what this allows.": 'Uygulama bunun neye izin verdiğini belirleyemiyor.',
  "The app can't tell what else this allows.":
    'Uygulama bunun başka neye izin verdiğini belirleyemiyor.',
  "The app can't check what you get for it.": 'Karşılığında ne alacağınız kontrol edilemiyor.',
  "What arrives can't be checked.": 'Neyin ulaşacağı kontrol edilemiyor.',
  'Somebody else receives at least': 'Bir başkasının alacağı en az tutar',
  'You receive at least': 'En az alacağınız tutar',
  "You receive, by LI.FI's estimate": 'Alacağınız tutar, LI.FI tahminine göre',
  'Show the data to sign': 'İmzalanacak verileri göster',
  'Hide the data to sign': 'İmzalanacak verileri gizle',
  'until {time}': '{time} tarihine kadar',
  'What you get for it goes to another address than yours.':
    'Karşılığında almanız gereken, sizin adresinize değil, başka bir adrese gider.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    '{chain} ağında ulaşanı bir sözleşme aktarır. Uygulama kime aktardığını kontrol edemez.',
  'This network fee is more than three times what the network asks.':
    'Bu ağ ücreti, ağın istediğinin üç katından fazla.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Bu ağ ücreti, ağın istediğinin yarısından az. Ödeme uzun süre bekleyebilir ve sonraki tüm ödemeleri bekletebilir.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'Ad sunucuları bu adın kime ait olduğu konusunda anlaşamıyor. Alıcıdan adresin kendisini isteyin.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Kapalı. Ağ geçidi bu cihazı hâlâ tanıyor; uygulama, ağ geçidi onaylayana kadar ona haber verecek.',
  'No conversation matches.': 'Eşleşen sohbet yok.',
  'Full photo follows when they are online': 'Tam fotoğraf, karşı taraf çevrimiçi olunca gider',
  'Full photo follows once they answer': 'Tam fotoğraf, karşı taraf yanıtlayınca gider',
  'REVIV on its way from Base': 'Base ağından gelmekte olan REVIV',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Çekme işleminden 7 gün sonra Ethereum ağında talep edebilirsiniz.',
  'Claimed: remove': 'Talep edildi: kaldır',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Bunun ödenip ödenmediği henüz bilinmiyor. Yeniden ödemeden önce Lightning cüzdanınıza bakın: iki kez ödeyebilirsiniz.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Henüz yanıt yok: ödeme yine de gerçekleşebilir. Tekrar kontrol ederseniz ikinci kez ödenmez.',
  'Whoever answers there is no Lightning node.': 'Orada yanıt veren bir Lightning düğümü değil.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    "Bu düğüme http ile bağlanılıyor: bağlantıyı izleyen herkes macaroon'u okuyup onunla ödeme yapabilir. https ile yeniden bağlayın.",
  'Check again': 'Tekrar kontrol et',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    "https kullanın: http ile bağlantıyı izleyen herkes macaroon'u okuyup onunla ödeme yapabilir.",
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Bu koda hiçbir cüzdan yanıt vermiyor. Lightning cüzdanınızı açın ya da orada yeni bir kod oluşturun.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Bu telefon ödemeyi kaydedemedi, bu yüzden hiçbir şey gönderilmedi. Tekrar deneyin.',
  'Unlock your wallet first.': 'Önce cüzdanınızın kilidini açın.',
  'Zap again': 'Yeniden zap gönder',
  'Checking your earlier zap...': "Önceki zap'iniz kontrol ediliyor…",
  'Your earlier zap of {amount} sats was paid.': "Önceki zap'iniz ({amount} sats) ödendi.",
  'It may still go through.': 'Hâlâ gerçekleşebilir.',
  'It may have gone through.': 'Gerçekleşmiş olabilir.',
  'It was undone; only its fee was taken.': 'Ödeme geri alındı; yalnızca ücreti kesildi.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Hiçbir şey gönderilmedi: cüzdan kilitli. Kilidini açtığınızda ödeme gönderilir.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Hiçbir şey gönderilmedi: cüzdan kilitli. Kilidini açıp tekrar deneyin.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Hiçbir şey gönderilmedi: gönderen cüzdan bu uygulamadan kaldırıldı.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Hiçbir şey gönderilmedi: ödeme bu telefona kaydedilemedi.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Hiçbir şey gönderilmedi: bu telefondaki ödemeler okunamadı. Tekrar deneyin.',
  'Nothing was sent: the network did not answer. Try again.':
    'Hiçbir şey gönderilmedi: ağ yanıt vermedi. Tekrar deneyin.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Hiçbir şey gönderilmedi: uygulama bu ödeme imzalanmadan kapandı. Tekrar deneyin veya ödemeyi kaldırın.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Hiçbir şey gönderilmedi: işlem çok uzun bekledi ve fiyatı güncelliğini yitirdi. Yeni bir işlem yapın.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Hiçbir şey gönderilmedi: bu ödeme, ağda bulunmayan daha önceki bir ödemeyi bekliyor. Önceki ödemeyi tekrar deneyin ya da onu kaldırıp başka bir ödeme yapın.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Hiçbir şey gönderilmedi: bu ödemenin süresi doldu (paketin süresi geçti).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Hiçbir şey gönderilmedi: başka bir işlem yerini kullandığı için bu ödeme artık iletilemez.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Ağ yanıt vermese de ödeme hâlâ gerçekleşebilir: yeniden göndermeden önce kontrol edin.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Hâlâ gerçekleşebilir: uygulama bu ödeme gönderilirken kapandı. “Tekrar dene” aynı ödemeyi gönderir, asla ikinci bir ödeme yapmaz.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Hâlâ gerçekleşebilir: ağ ücretleri bu ödemenin ücretini aştı; düşene kadar bekliyor.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Hâlâ gerçekleşebilir: bu ödeme, ağda bulunmayan daha önceki bir ödemeyi bekliyor. Önceki ödemeyi tekrar deneyin ya da bu cüzdandan başka herhangi bir ödeme yapın: o zaman bu da gerçekleşir.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Hâlâ gerçekleşebilir: bu ödemenin daha önceki bir işlemi ağa gönderildi.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Gerçekleşmiş olabilir: ağ bu ödemeyi artık tanımıyor. Ödemeyi kaldırmadan önce hesabınızı gezginde kontrol edin.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Gerçekleşmiş olabilir: bu ödemenin kaydı hasarlı. Hesabınızı gezginde kontrol edin, sonra ödemeyi kaldırın.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Gerçekleşmiş olabilir: bu ödemeyi uygulamanın başka bir sürümü kaydetti. Hesabınızı gezginde kontrol edin, sonra tekrar deneyin veya ödemeyi kaldırın.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Bu adres için memo gerekip gerekmediği öğrenilemedi, bu yüzden hiçbir şey gönderilmedi. Daha sonra deneyin ya da ödemeyi yeniden yapıp kendiniz karar verin.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Bu adres için memo gerekip gerekmediği öğrenilemedi ve burada memo eklenemez. Adres bir borsaya aitse para kaybolabilir.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Hiçbir şey gönderilmedi: bu adres, bu coini kabul etmeyen bir sözleşmeye ait.',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain} ağı kapatıldı. Orada sahip olduklarınız artık gönderilemez.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} her ödemeden %{percent} keser: alıcıya {amount} {symbol} ulaşır.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'Bu cüzdandakiler o kadar çok küçük parça hâlinde geldi ki tek bir ödemeye sığmıyor. Tek seferde daha az gönderin.',
  '{amount} held for a transfer': '{amount} bir transfer için ayrıldı',
  '{amount} to {address}': '{amount} → {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    '{name} adının bu adrese ait olduğunu yalnızca bir sunucu doğruladı. Onaylamadan önce adresi alıcıya sorun.',
  'The minimum for this address is {amount}.':
    'Bu adrese gönderilebilecek en düşük tutar: {amount}.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Devretmek için sabitlenen ücretle birlikte bu, ağın son bildirdiği cüzdan bakiyesinden fazla. O zamandan beri para gelmediyse kodu ödeme olarak kabul eden kişi hiçbir şey almaz.',
  'Tried {count} times': '{count} kez denendi',
  'Sign in as {email} so that your transfers can be paid.':
    'Transferlerinizin ödenebilmesi için {email} olarak giriş yapın.',
  'Sign in so that your transfers can be paid.': 'Transferlerinizin ödenebilmesi için giriş yapın.',
  'Sign in': 'Giriş yap',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay hâlâ {coins} için adres türetiyor. Durdurmak için 2FA ile onaylayın.',
  'No answer yet': 'Henüz yanıt yok',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'Transfer oluşmuş olabilir. Telefonunuz onu aramaya devam ediyor: lütfen bekleyin ya da daha sonra listenizde bulun. Yeniden gönderirseniz ikinci bir transfer oluşur.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Bu tarayıcı cüzdanın dosyasını sildi. Cüzdanı kurtarma ifadenizle kurtarın.',
  'Nothing found': 'Hiçbir şey bulunamadı',
  'This address is in your list already.': 'Bu adres zaten listenizde.',
  'Hidden NFTs': "Gizli NFT'ler",
  'The relay takes no more for now. The app sends it again by itself.':
    'Aktarıcı şimdilik daha fazlasını almıyor. Uygulama kendiliğinden yeniden gönderir.',
  'The relay refused: {reason}': 'Aktarıcı reddetti: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'Aktarıcı tarihi reddetti: bu telefonun saati yanlış. Düzeltip tekrar deneyin.',
  'Waiting for a relay': 'Aktarıcı bekleniyor',
  'Is being deleted': 'Siliniyor',
  'Not published': 'Yayımlanmadı',
  Remove: 'Kaldır',
  'Loading the square...': 'Meydan yükleniyor…',
  'The note goes once a relay is there to delete it.':
    'Gönderi, onu silecek bir aktarıcı bulunduğunda kaldırılır.',
  '{amount} {symbol} pending': '{amount} {symbol} beklemede',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Hiçbir şey gönderilmedi: bu telefon transferi kaydedemedi. Tekrar deneyin.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Hiçbir şey gönderilmedi: tutar ve ağ ücreti için yeterli bakiye yok.',
  'Nothing was sent: the network refused this payment.':
    'Hiçbir şey gönderilmedi: ağ bu ödemeyi reddetti.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Hâlâ gerçekleşebilir ama fiyatı güncelliğini yitirdi: yenisini yapmadan önce iptal edin veya kaldırın.',
  'The network has it after all: {payment}': 'Ödeme yine de ağa ulaşmış: {payment}',
  "You aren't in this group.": 'Bu grupta değilsiniz.',
  'This transfer was changed on another phone of yours.':
    'Bu transfer başka bir telefonunuzda değiştirildi.',
  '{symbol} added to your wallets.': '{symbol} cüzdanlarınıza eklendi.',
  'Its queued sends will not be sent.': 'Bu cüzdanın bekleyen ödemeleri gönderilmeyecek.',
  'Waiting payments': 'Bekleyen ödemeler',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Çıkışınız yapıldı, çünkü web sayfalarından birinde {email} ile giriş yapılmıştı.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Unuttunuz mu? Kurtarma ifadeniz varsa bu uygulamanın verilerini (tarayıcıda: site verilerini) silip cüzdanı kurtarabilirsiniz. İfade olmadan cüzdan geri getirilemez.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Gösterilebilecekten {count} fazla token hareket ettiriyor, bu yüzden onaylanamaz.',
  'as a fee, which has no limit': 'sınırı olmayan bir ücret olarak',
  'Sign in to {host}': '{host} sitesine giriş yap',
  'Read on': 'Okumaya devam et',
  '{amount} shares of {symbol}': '{amount} {symbol} payı',
  '{count} pieces of {name}': '{name} koleksiyonundan {count} parça',
  'All of {name}': '{name}: tamamı',
  'only together with this transaction': 'yalnızca bu işlemle birlikte',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI bunun adresinize ulaşacağını söylüyor. Uygulama bunu kontrol edemez.',
  'If it does not arrive, the money goes to another address than yours.':
    'Ulaşmazsa para sizin adresinize değil, başka bir adrese gider.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Bunu başka bir sayfa istiyor. İmzaya sahip olan kişi oradaki hesabınızı kullanabilir.',
  'The merchant sees the payment once the network has confirmed it.':
    'Satıcı ödemeyi, ağ doğruladıktan sonra görür.',
  'View the order': 'Siparişi görüntüle',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Kişileriniz çok yer kaplıyor ve artık diğer telefonlarınıza ulaşmıyor. Adları kısaltın veya bazılarını kaldırın.',
  'LI.FI promises at least': "LI.FI'nin en az vadettiği",
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'Lightning cüzdanınızın aktarıcısı isteği reddetti. Hiçbir şey gönderilmedi.',
  'Handed to another phone: {amount}': 'Başka bir telefona devredildi: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Telsiz için fazla uzun olan ödemeleriniz: {count}. Onları mesh modunda devredin.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Hâlâ gerçekleşebilir: önce aynı cüzdandan yapılan daha önceki bir ödeme tamamlanmalı; o da ağ ücretlerinin düşmesini bekliyor. Onu başka bir uygulamada yaptıysanız ücretini orada artırın.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Bu adres için memo gerekip gerekmediği öğrenilemedi, bu yüzden bu telefon ödemeyi göndermedi. Daha sonra deneyin ya da ödemeyi yeniden yapıp kendiniz karar verin.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Bu adres için hedef etiketi (destination tag) gerekip gerekmediği öğrenilemedi ve burada eklenemez. Adres bir borsaya aitse para kaybolabilir.',
  'First, this earlier payment has to go through: {payment}.':
    'Önce daha önceki ödemenizin tamamlanması bekleniyor: {payment}.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Bu cüzdanda daha fazla imzalı ödeme bekleyemez: {payments}. Biri gönderilince sıradaki imzalanabilir.',
  'The nearby connection dropped. It may have arrived.':
    'Yakındaki telefonla bağlantı koptu. Ulaşmış olabilir.',
  'Unsigned - only this phone can deliver it when back online.':
    'İmzasız: çevrimiçi olunca yalnızca bu telefon gönderebilir.',
  'Not confirmed yet': 'Ağda henüz doğrulanmadı',
  'The sender has to open the app to complete this transfer.':
    'Bu transferin tamamlanması için gönderenin uygulamayı açması gerekiyor.',
  'You discarded the payment of this transfer.': 'Bu transferin ödemesini kaldırdınız.',
  'Cancel transfer': 'Transferi iptal et',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Başka bir telefonunuz bu transferi ödemiş olabilir. Yalnızca hiçbiri ödemediyse iptal edin.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'Kaldırdığınız ödeme yine de gerçekleşmiş olabilir. Önce gezginde hesabınıza bakın.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Bu tarayıcı penceresinde cüzdan için yer yok. Uygulamayı gizli pencerede değil, normal bir pencerede açın.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Bu telefon dolu. Yer açana kadar yeni bir şey kaydedilemez.',
  'Once removed, it comes back when more arrives.': 'Kaldırırsanız yenisi geldiğinde geri döner.',
  'Unknown coin': 'Bilinmeyen coin',
  'Show {count} more': '{count} tane daha göster',
  'The app does not know the token that you receive. It may be worth nothing.':
    'Uygulama alacağınız tokenı tanımıyor. Hiçbir değeri olmayabilir.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} burada satın alınamaz. Başka bir coin seçebilirsiniz.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} burada satılamaz. Başka bir coin seçebilirsiniz.',
  'The wallet was locked meanwhile.': 'Cüzdan bu arada kilitlendi.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Hâlâ gerçekleşebilir: ağ yanıt vermedi. Ağ geri gelince ve cüzdanınızın kilidi açıkken kendiliğinden gönderilir.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Bu adres bir kişiye değil, bir tokena ait: oraya gönderilen coinler kaybolur.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Bu ödeme başka bir telefondaysa şimdi bu cüzdandan başka bir ödeme yapın: o zaman bu ödeme artık gerçekleşemez.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    "Bu ödeme başka bir telefondaysa SOL gönderdiğiniz yerde çevrimdışı SOL'u kapatın: o zaman artık gerçekleşemez.",
  'Cancel the earlier payment': 'Önceki ödemeyi iptal et',
  'You sent this yourself. If you claim it, nobody else can.':
    'Bunu kendiniz gönderdiniz. Siz alırsanız başka kimse alamaz.',
  'Enter a valid email address.': 'Geçerli bir e-posta adresi girin.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} için ayrı bir cüzdan gerekmez. {host} adresinize alabilirsiniz.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Yalnızca EVM zincirleri. Diğer coinlerin ödemeleri kendi sayfalarındadır.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Bu adresi yalnızca izliyorsunuz. Buraya gönderilen para bu uygulamadan harcanamaz.',
  'The total includes the addresses that you only watch.':
    'Toplam, yalnızca izlediğiniz adresleri de içerir.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'Bu cüzdanın bekleyen ödemeleri buradan gönderilmeyecek, ama imzalanmış olanlar hâlâ gerçekleşebilir.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Yalnızca EVM zincirleri. BTC gibi diğer coinleri kendi sayfalarından gönderin.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Bunu yapamıyorsanız önceki ödemeyi burada bir ağ ücreti karşılığında iptal edebilirsiniz: o zaman bu ödeme gerçekleşir.',
  'This code asks for another coin or token than this page sends.':
    'Bu kod, bu sayfanın gönderdiğinden başka bir coin ya da token istiyor.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Bu kod burada eklenemeyen bir şey istiyor, bu yüzden ödeme alıcının hesabına geçmeyebilir. Alıcıdan yalın bir adres isteyin.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    "Yedi gün boyunca ziyaret etmezseniz bu tarayıcı cüzdanı silebilir. Dadu App'i ana ekranınıza ekleyin ve cüzdanı orada kurtarma ifadenizle kurtarın.",
  'Anybody can take this': 'Bunu herkes alabilir',
  'If it does not arrive, {address} gets it': 'Ulaşmazsa {address} alır',
  '{address} can no longer take this': '{address} artık bunu alamaz',
  '{address} can take this': '{address} bunu alabilir',
  'It arrives on {chain} after a claim': '{chain} ağında talep ettiğinizde ulaşır',
  'It arrives on {chain}': '{chain} ağına ulaşır',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {kinds} türden {count} parça',
  '{amount} more': '{amount} daha',
  coins: 'coin',
  'This is about money of another address: {address}':
    'Bu, başka bir adresteki parayla ilgili: {address}',
  'This signature counts on every network.': 'Bu imza tüm ağlarda geçerlidir.',
  'No sound device was found.': 'Ses aygıtı bulunamadı.',
  'Another app is using the microphone.': 'Mikrofonu başka bir uygulama kullanıyor.',
  "This swap does more than swap, so it can't be approved.":
    'Bu takas, takas dışında başka şeyler de yapıyor; bu yüzden onaylanamaz.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    "Aynı ödeme hash'ine sahip başka bir fatura ödendi veya şu anda ödeniyor. Yeni bir fatura isteyin.",
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Hâlâ gerçekleşebilir: bu ödeme, durdurduğunuz daha önceki bir ödemeyi bekliyor. Bu cüzdandan başka herhangi bir ödeme yapın: o zaman bu da gerçekleşir.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Hiçbir şey gönderilmedi: bu ödeme normalden çok daha fazla gas harcıyor, bu yüzden onayınız gerekiyor.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'Gezgin, bu paranın geldiği işlemleri göstermedi. Onlar olmadan ücret kontrol edilemediği için hiçbir şey imzalanmadı. Daha sonra tekrar deneyin.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'Gezgin bu para için yanlış bir tutar bildiriyor; bu yüzden ücret gösterilenden yüksek olurdu. Hiçbir şey imzalanmadı. Daha sonra tekrar deneyin.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'Ücret, bekleyen ödemenizden düşülür: o ödemenin yeni tutarı {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Hiçbir şey iptal edilmedi: ağ, tutarı azaltılan ödemeyi kabul etmedi.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Bu cüzdanda daha fazlası var, ama tek bir ödemeye sığmayacak kadar çok parça hâlinde. Kalanını sonra gönderin.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Bu cüzdandan yapılan sonraki ödemeler bunu bekliyor: {payments}. Bunu durdurursanız onlar, bu cüzdandan başka herhangi bir ödeme yaptığınızda gerçekleşir.',
  'Keep it': 'Kalsın',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay hâlâ bu uygulamada olmayan bir cüzdana para gönderiyor: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    '{network} ağında ağ ücreti için {symbol} yok. Biraz ekleyin, yoksa transferin beklemesi gerekir.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'Alıcı transferinizi almak istiyor: {amount}. Bunu yalnızca transferi oluşturan telefon ödeyebilir: uygulamayı orada açın.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'Alıcı transferinizi almak istiyor ({amount}), ama transfer henüz ödenemiyor.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'Bu transferin son ödemesi geri alındı; yalnızca ücreti kesildi. Bu yine olabilir.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Bu ödeme normalden çok daha fazla gas harcıyor. Onaylamadan önce ağ ücretine bakın.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    '{amount} göndermiştiniz. Yalnızca tutarın neden farklı olduğunu biliyorsanız serbest bırakın.',
  'Add {symbol} on {network} for the network fee.':
    'Ağ ücreti için {network} ağında {symbol} ekleyin.',
  'Add {symbol} on {network} for the amount.': 'Tutar için {network} ağında {symbol} ekleyin.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Tutar ve ücret için {network} ağında {symbol} ekleyin.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Bu uygulama her coin için tek bir adres gösterir. Diğer adreslerdeki para güvende, ama yalnızca daha önce kullandığınız cüzdanda görünür: parayı oradan buraya gönderin.',
  'wrote in {group}': '{group} grubuna yazdı',
  'No camera was found.': 'Kamera bulunamadı.',
  'Another app is using the camera.': 'Kamerayı başka bir uygulama kullanıyor.',
  'Paste the text of the code, or choose a picture of it.':
    'Kodun metnini yapıştırın veya resmini seçin.',
};

/** Texts that are the same in English and Turkish. */
export const SAME: readonly string[] = [
  'token',
  'Transfer',
  'sats',
  'Zap',
  '{points} REVIV',
  '{amount} sats',
];
