// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Japanese. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    '保存データの一部を読み込めなかったため、別に保管しました。',
  'Dadu App hit an error': 'Dadu Appでエラーが発生しました',
  'Long-press the text below, select all, copy, and paste it in chat:':
    '下のテキストを長押しして全選択し、コピーしてチャットに貼り付けてください：',
  'Try again': '再試行',
  'Dadu App is open in another window': 'Dadu Appは別のウィンドウで開いています',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'ウォレットを使えるウィンドウは一度に1つだけです。ここで続けると、もう一方はロックされます。',
  'Use it here': 'ここで使う',
  Pattern: 'パターン',
  'Delete digit': '数字を1つ削除',
  Unlock: 'ロック解除',
  '{count} digits entered of {total}': '{total}桁中{count}桁を入力済み',
  '{count} digits entered': '{count}桁を入力済み',
  'Create your wallet': 'ウォレットを作成',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'この12個の単語は、このウォレットを復元する唯一の手段です。書き留めて、安全に保管してください。運営側で復元することはできません。この単語を知る人は誰でも、資金を自由に動かせます。',
  Continue: '次へ',
  'Recovery phrase hidden while the app is in the background.':
    'アプリがバックグラウンドにある間、リカバリーフレーズは表示されません。',
  'Show again': 'もう一度表示',
  'Show recovery phrase again': 'リカバリーフレーズをもう一度表示',
  'I have written down my recovery phrase': 'リカバリーフレーズを書き留めました',
  'I already have a recovery phrase': 'リカバリーフレーズを持っています',
  'Import an existing recovery phrase': '既存のリカバリーフレーズをインポート',
  'Pair with your other device': '別の端末とペアリング',
  'Import your wallet': 'ウォレットをインポート',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    '12語または24語のリカバリーフレーズを、書き留めたとおりに入力してください。この端末の外に出ることはありません。',
  'word word word ...': '単語 単語 単語 …',
  'Recovery phrase': 'リカバリーフレーズ',
  Import: 'インポート',
  'Back to new wallet': '新しいウォレットの作成に戻る',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'このコードを、すでに使っている端末に読み取らせてから、その端末に表示されるコードをスキャンしてください。ウォレットと連絡先が移行されます。サーバーは一切経由しません。',
  'Scan the reply code': '返信コードをスキャン',
  'Point at the reply code on your other device':
    'もう一方の端末の返信コードにカメラを向けてください',
  'Check that both devices show this code, then continue.':
    '両方の端末にこのコードが表示されていることを確認してから、次へ進んでください。',
  Cancel: 'キャンセル',
  'Pairing is not available on this device.': 'この端末ではペアリングを利用できません。',
  'That code did not match this pairing. Try again.':
    'そのコードは今回のペアリングのものではありません。もう一度お試しください。',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'ネイティブのウォレットモジュールがリンクされていません。JSのみの開発版ではなく、フレーバー（real/mock）をビルドしてください。',
  'Could not create wallet: {error}': 'ウォレットを作成できませんでした：{error}',
  'Could not import that phrase: {error}': 'フレーズをインポートできませんでした：{error}',
  'Account derivation failed: {error}': 'アカウントを生成できませんでした：{error}',
  'The wallet core did not answer. Restart the app and try again.':
    'ウォレットコアが応答しませんでした。アプリを再起動して、もう一度お試しください。',
  Security: 'セキュリティ',
  Receive: '受取',
  Activity: '履歴',
  Transaction: '取引',
  NFTs: 'NFT',
  NFT: 'NFT',
  Send: '送信',
  Swap: 'スワップ',
  Buy: '購入',
  Bridge: 'ブリッジ',
  Chat: 'チャット',
  People: 'つながり',
  Square: '広場',
  eTransfers: 'メール送金',
  'New eTransfer': '新しいメール送金',
  Reissue: '再発行',
  'Claim your funds': '資金の受け取り',
  'Red packet': 'ポチ袋',
  'Send a transfer': '送金する',
  Payments: '支払い',
  Market: 'マーケット',
  Wallet: 'ウォレット',
  Discover: '見つける',
  Profile: 'プロフィール',
  'APP LOCK': 'アプリロック',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    '強力なロック：ウォレットの鍵は、端末の生体認証（クラス3）で保護されています。',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    '生体認証でのロック解除はオンです。次回のロック解除時に、強力な保護へ切り替わります。',
  'No lock: anyone with this phone can open the wallet.':
    'ロックなし：この端末を手にした人は誰でもウォレットを開けます。',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'この端末には強度の高い（STRONG）生体認証がありません。PINかパターンを使ってください。',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    '指紋を登録してから（顔認証だけでは不十分です。この保管庫にはSTRONGクラスが必要です）、ここに戻って「生体認証」を選んでください。',
  'Enroll fingerprint in system settings': 'システム設定で指紋を登録',
  'AUTO-LOCK AFTER BACKGROUND': 'バックグラウンド移行後の自動ロック',
  Custom: 'カスタム',
  'Custom {minutes}m': 'カスタム：{minutes}分',
  mins: '分',
  'Custom auto-lock minutes': '自動ロックまでの時間（分）を指定',
  'Set custom auto-lock': '指定した時間で自動ロックを設定',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    '10回続けて入力を間違えると、この端末からウォレットの保管庫とロックが消去されます。資金は失われません。12語のリカバリーフレーズで引き続き復元できます。フレーズを書き留めてある場合にのみ、オンにしてください。',
  'ERASE AFTER FAILED ATTEMPTS': '入力失敗時の消去',
  Never: 'しない',
  'Never erase': '消去しない',
  'After 10': '10回で消去',
  'Erase wallet after 10 failed attempts': '10回失敗したらウォレットを消去',
  'Set a lock first to use this.': '使うには、先にロックを設定してください。',
  'Turn on erase-after-10?': '10回失敗時の消去をオンにしますか？',
  'Turn on': 'オンにする',
  'Enter your PIN': 'PINを入力',
  Confirm: '確認',
  'Draw your pattern': 'パターンを入力',
  None: 'なし',
  Biometric: '生体認証',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'パターンを入力（4点以上）',
  'Draw it again to confirm': '確認のため、もう一度入力',
  'Enter a 6-8 digit PIN': '6-8桁のPINを入力',
  'Confirm your PIN': '確認のため、PINをもう一度入力',
  Save: '保存',
  'Confirm your lock to change erase-after-10':
    '10回失敗時の消去を変更するには、ロックの確認が必要です',
  'Confirm your lock to change auto-lock': '自動ロックを変更するには、ロックの確認が必要です',
  'Could not copy.': 'コピーできませんでした。',
  'Lock now': '今すぐロック',
  'Reveal your recovery phrase': 'リカバリーフレーズを表示',
  'Reveal your Monero recovery phrase': 'Moneroのリカバリーフレーズを表示',
  '{method} lock active': '{method}ロックが有効です',
  'No lock set': 'ロック未設定',
  'PIN + biometric': 'PIN + 生体認証',
  'Pattern + biometric': 'パターン + 生体認証',
  'Anyone with this phone can open the wallet': 'この端末を手にした人は誰でもウォレットを開けます',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'ウォレットの鍵は端末の生体認証で保護されています（ハードウェアで検証済み）',
  'Seal upgrades behind your biometric on next unlock':
    '次回のロック解除時に、生体認証による保護へ切り替わります',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    '{count}桁のPINでロックを解除します（アプリの入口を守ります。鍵をハードウェアで検証するには、生体認証を追加してください）',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'PINでロックを解除します（アプリの入口を守ります。鍵をハードウェアで検証するには、生体認証を追加してください）',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'パターンでロックを解除します（アプリの入口を守ります。鍵をハードウェアで検証するには、生体認証を追加してください）',
  'Both steps required: your {step}, then a biometric confirm':
    '両方の手順が必要です：{step}、続いて生体認証',
  'TWO-STEP UNLOCK': '2段階ロック解除',
  '+ Require biometric too': '+ 生体認証も必須にする',
  '+ Require PIN too': '+ PINも必須にする',
  '+ Add a PIN step': '+ PINの手順を追加',
  '+ Require pattern too': '+ パターンも必須にする',
  '+ Add a pattern step': '+ パターンの手順を追加',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    '2段階ロック：まず{step}、続いて生体認証で1回確認します。両方が必要で、片方だけでは決してウォレットを開けません。',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    '任意：ロックに加えて、2つ目の要素を必須にします。ロック解除には両方が必要になります。',
  'UPGRADE YOUR PIN': 'PINの強化',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    '現在のPINは4桁です。6桁のPINは、はるかに推測されにくくなります。',
  'Upgrade PIN': 'PINを強化',
  Immediately: 'すぐに',
  '1 min': '1分',
  '5 min': '5分',
  '15 min': '15分',
  pattern: 'パターン',
  biometrics: '生体認証',
  'PIN, then your fingerprint': 'PIN、続いて指紋',
  'pattern, then your fingerprint': 'パターン、続いて指紋',
  'Too many attempts. Try again in {seconds}s.':
    '試行回数が多すぎます。{seconds}秒後にもう一度お試しください。',
  'Wrong entry. Try again.': '入力が正しくありません。もう一度お試しください。',
  'Biometric Lock Active': '生体認証ロックが有効になりました',
  'Confirm your {subject} to add the second factor': '2つ目の要素を追加するための確認：{subject}',
  'Confirm your {subject} to remove the second factor':
    '2つ目の要素を削除するための確認：{subject}',
  'Connect at least 4 dots.': '4つ以上の点をつないでください。',
  'Two-Step Lock Active': '2段階ロックが有効になりました',
  'Confirm your {subject} to change the lock': 'ロックを変更するための確認：{subject}',
  'PINs did not match. Start again.': 'PINが一致しませんでした。最初からやり直してください。',
  'Could not save the PIN. Try again.': 'PINを保存できませんでした。もう一度お試しください。',
  'Could not add the biometric seal; the PIN is saved.':
    '生体認証による保護を追加できませんでした。PINは保存されています。',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    '2段階ロック解除がオンです：まずPIN、続いて生体認証で1回確認します。',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'ウォレットは引き続き生体認証で保護されます。ロック解除時には、このPINに続いて生体認証で1回確認します。',
  'PIN Lock Active': 'PINロックが有効になりました',
  'Patterns did not match. Start again.':
    'パターンが一致しませんでした。最初からやり直してください。',
  'Could not save the pattern. Try again.':
    'パターンを保存できませんでした。もう一度お試しください。',
  'Could not add the biometric seal; the pattern is saved.':
    '生体認証による保護を追加できませんでした。パターンは保存されています。',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    '2段階ロック解除がオンです：まずパターン、続いて生体認証で1回確認します。',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'ウォレットは引き続き生体認証で保護されます。ロック解除時には、このパターンに続いて生体認証で1回確認します。',
  'Pattern Lock Active': 'パターンロックが有効になりました',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'ウォレットは引き続き生体認証で保護されます。ロック解除時には、このロックに続いて生体認証で1回確認します。',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'この端末では、現状のままでは生体認証でロックを解除できません。先にPINかパターンを設定してから、もう一度お試しください。',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'この端末には、2つ目の要素に必要な強度の高い（STRONG）生体認証がありません。下から登録して、もう一度お試しください。',
  'Could not switch; the biometric seal stays.':
    '切り替えられませんでした。生体認証による保護はそのまま残ります。',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'この端末では、保存されたウォレットの鍵を読み取れなくなりました（OSのバックアップや復元の後に起こります）。下の12語のフレーズで復元してウォレットを保護し直すか、現在のロックをそのまま使ってください。[{error}]',
  'RECOVERY PHRASE': 'リカバリーフレーズ',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'この12個の単語は、このウォレットを復元する唯一の手段です（この端末の生体認証の登録を変更した場合など）。',
  'Reveal recovery phrase': 'リカバリーフレーズを表示',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'この単語は誰にも教えないでください。知っている人は誰でも、資金を自由に動かせます。紙に書き留めてください。',
  Copy: 'コピー',
  Copied: 'コピーしました',
  Hide: '隠す',
  'MONERO RECOVERY PHRASE': 'MONEROのリカバリーフレーズ',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'このウォレットには、専用の25語のフレーズを持つMoneroアカウントがあります。フレーズを表示すると、XMRをオープンソースのDadu App XMRコンパニオンアプリに移せます（残高表示と送信はそちらで行います）。',
  'Reveal Monero phrase (25 words)': 'Moneroのフレーズを表示（25語）',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'これは上の12語のフレーズではありません。この25語で動かせるのはMonero（XMR）だけです。知っている人は誰でも、そのXMRを自由に動かせます。QRをDadu App XMRコンパニオンアプリ{address}でスキャンするか、紙に書き留めてください。',
  'Go back': '戻る',
  Search: '検索',
  Notifications: '通知',
  Apps: 'アプリ',
  '{count} unread': '未読{count}件',
  'Queued sends': '送信待ち',
  'Queued sends waiting here.': '送信待ちの送金があります。',
  'You are offline.': 'オフラインです。',
  'You can still queue sends.': '送金は送信待ちに追加できます。',
  'View queued sends': '送信待ちを見る',
  'You are offline. You can still queue sends.': 'オフラインです。送金は送信待ちに追加できます。',
  'Lock under Profile and unlock again to retry.':
    '再試行するには、プロフィールからロックして解除してください。',
  'Login to your Dadr Ovadodi': 'Dadr Ovadodiにログイン',
  EMAIL: 'メールアドレス',
  'Dadr Ovadodi email': 'Dadr Ovadodiのメールアドレス',
  PASSWORD: 'パスワード',
  Password: 'パスワード',
  'Dadr Ovadodi password': 'Dadr Ovadodiのパスワード',
  Show: '表示',
  'Hide password': 'パスワードを隠す',
  'Show password': 'パスワードを表示',
  'Enter your email and password.': 'メールアドレスとパスワードを入力してください。',
  'Logging in...': 'ログイン中…',
  Login: 'ログイン',
  'Use passkey or web login': 'パスキーかウェブでログイン',
  'Use passkey or web login instead': '代わりにパスキーかウェブでログイン',
  "Couldn't reach {host}": '{host}に接続できませんでした',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'ログインは任意です。ウォレットは今すぐ使えます。後からアカウントメニューでログインできます。',
  'Continue without login': 'ログインせずに続ける',
  'Cancel web login': 'ウェブログインをキャンセル',
  Skip: 'スキップ',
  'Skip login': 'ログインをスキップ',
  'Logging out of Dadr Ovadodi...': 'Dadr Ovadodiからログアウト中…',
  'One App. Infinite Possibilities': 'ひとつのアプリ、無限の可能性',
  'Get started': 'はじめる',
  'Unlock with biometrics': '生体認証でロック解除',
  'Or use PIN': 'またはPINを使う',
  'Erase the wallet on this device?': 'この端末のウォレットを消去しますか？',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'この端末からウォレットの保管庫とロックが消去されます。資金は失われません。12語のリカバリーフレーズで引き続き復元できます。フレーズを書き留めてある場合にのみ、実行してください。',
  'Erase wallet': 'ウォレットを消去',
  'Use fingerprint': '指紋を使う',
  'Use fingerprint instead': '代わりに指紋を使う',
  'Cancelled. Tap the fingerprint to try again.':
    'キャンセルしました。もう一度試すには、指紋をタップしてください。',
  'Upgrading wallet security (one time). Two prompts follow.':
    'ウォレットの安全性を強化しています（1回のみ）。この後、確認が2回表示されます。',
  'No app lock is set. Add one in Profile > Security.':
    'アプリロックが未設定です。「プロフィール > セキュリティ」で追加できます。',
  'Biometrics changed. Reset vault and recover with your phrase':
    '生体認証が変更されました。保管庫をリセットして、フレーズで復元してください',
  'Draw your pattern to unlock': 'パターンを入力してロック解除',
  'Unlocking…': 'ロック解除中…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    '2段階ロック解除：まずPINかパターン、続いて生体認証で1回確認します。',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'ウォレットは生体認証で保護されています。最後に生体認証で1回確認すると、ロックが解除されます。',
  'Unlock your wallet': 'ウォレットのロックを解除',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    '生体認証の確認が応答しませんでした。「ロック解除」をタップして再試行するか、12語のフレーズで復元してください。',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}が応答しませんでした（ネイティブ呼び出しが停止）。もう一度お試しください。繰り返す場合は、12語のフレーズで復元してください。',
  'PIN check': 'PINの確認',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'ウォレットの保管庫をリセットしました。アプリを再起動してから、12語のフレーズで復元してください。',
  'Unlock blocked. Verify your lock again.':
    'ロック解除がブロックされました。もう一度ロックを確認してください。',
  'Unlock failed': 'ロックを解除できませんでした',
  'to {address}': '{address}へ',
  'Contract of the token': 'トークンのコントラクト',
  'Network fee: {fee}': 'ネットワーク手数料：{fee}',
  'Solana System Program transfer · native SOL': 'Solana System Programによる送金 · ネイティブSOL',
  'network transfer': 'ネットワーク送金',
  'fee {fee}': '手数料 {fee}',
  '{symbol} transfer': '{symbol}の送金',
  Details: '詳細',
  'Selector {selector}': 'セレクター {selector}',
  UNLIMITED: '無制限',
  '(raw)': '（生の値）',
  'Hide raw transaction details': '取引の生データを隠す',
  'Show raw transaction details': '取引の生データを表示',
  'Hide raw calldata': 'コールデータを隠す',
  'Show raw calldata': 'コールデータを表示',
  'Queue send': '送信待ちに追加',
  Approve: '承認',
  Reject: '拒否',
  'Decoding…': '解読中…',
  'Sign and hand off': '署名して渡す',
  'Requested by {origin}': '要求元：{origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'オンラインに戻ると送信されます。ネットワーク手数料は送信時に決まります。',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'この送金では受け渡しを利用できません。最近オンラインだったときの手数料データが必要です。この送金は、オンラインに戻るまで未署名のまま待機します。',
  'Est. network fee: {fee} (max)': 'ネットワーク手数料（概算）：{fee}（最大）',
  'Network: {chain}': 'ネットワーク：{chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '「署名して渡す」を選ぶと今すぐ署名し、手数料は次の額に固定されます：{fee}。',
  'It does not expire.': '期限はありません。',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    '渡した相手は送金の内容を読めますが、できるのは届けることだけです。',
  'Typed data': '型付きデータ',
  'unknown domain': '不明なドメイン',
  '(chain {id})': '（チェーン{id}）',
  'This signature counts on another network: {chain}.':
    'この署名は別のネットワークで有効です：{chain}。',
  'The spender can take all of this token from your wallet, now and later.':
    '承認先は、ウォレットにあるこのトークンを、今も今後もすべて引き出せます。',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    '署名すると、上の金額の使用を1回だけ許可します（ガス代不要）。対になる取引が送信されて初めて有効になります。',
  tokens: 'トークン',
  'permits {address}': '{address}に許可',
  'Approve signature': '署名を承認',
  'Approve token permit': 'トークンの使用許可を承認',
  'Send SOL': 'SOLを送信',
  'Send {symbol}': '{symbol}を送信',
  'Approve {symbol}': '{symbol}を承認',
  token: 'トークン',
  Withdraw: '引き出し',
  Deposit: '入金',
  Permit: '許可',
  'Swap tokens': 'トークンをスワップ',
  'Contract call': 'コントラクト呼び出し',
  'Unknown transaction': '不明な取引',
  'Unrecognized transaction': '識別できない取引',
  'Approve transaction': '取引を承認',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'この関数は、公開の関数シグネチャ一覧から特定したものです。一覧の内容は審査されていません。下の送付先も必ず確認してください。',
  "Couldn't load this page": 'このページを読み込めませんでした',
  'Check your connection and try again.': '接続を確認して、もう一度お試しください。',
  Retry: '再試行',
  'Switch network': 'ネットワークを切り替え',
  'Approve message': 'メッセージを承認',
  'From: {chain}': '変更前：{chain}',
  'To: {chain}': '変更後：{chain}',
  'The site asks the wallet to change its active network.':
    'サイトが、ウォレットで使うネットワークの変更を求めています。',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    '手数料は要求元のページが設定したものです（見積もりではありません）：{fee}',
  'Transaction of {host}': '{host}の取引',
  'Login to use': '使うにはログイン',
  'Open {name}: {blurb}': '{name}を開く：{blurb}',
  'Queued sends and relays': '送信待ちと中継',
  'Offline queue, mesh relay and nearby handoffs.':
    'オフラインの送信待ち、メッシュ中継、近くの端末との受け渡し。',
  'Add or manage features': '機能の追加と管理',
  'Turn features on or off in Profile > Advanced.':
    '機能のオン・オフは「プロフィール > 上級者向け」で切り替えられます。',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Revivのすべてのアプリ。ウォレットのdAppは自動で接続され、SSOアプリはログインしたままになります。',
  'Pay anything.': '何でも支払えます。',
  'Paste or scan links of {host}, or browse merchant listings.':
    '{host}のリンクを貼り付けるかスキャンしてください。店舗の掲載からも探せます。',
  Money: 'お金',
  eSends: 'メール送金',
  'Send funds by email': 'メールアドレスに送金',
  'Gold packets': 'ポチ袋',
  'Gift links anyone can claim': '誰でも受け取れるギフトリンク',
  'Public notes': 'みんなの投稿',
  'Open the Square': '広場を開く',
  'To: {address}': '送付先：{address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'この金額ちょうどを送ってください。支払いはブロックチェーン上で検出されます。',
  'You have already made a payment to this address.':
    'このアドレスには、すでに支払いを行っています。',
  'Pay with your wallet': 'ウォレットで支払う',
  'This app cannot send {asset} yet.': 'このアプリは{asset}の送信にまだ対応していません。',
  Browse: '一覧',
  'No listings yet': '掲載はまだありません',
  'Search listings': '掲載を検索',
  Services: 'サービス',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'サービスの代金はvIrerで支払います。提供者がサービスを提供した後に、送金を実行します。',
  Merchants: '店舗',
  'No merchants found': '店舗が見つかりません',
  'The directory could not load. Check your connection.':
    '店舗一覧を読み込めませんでした。接続を確認してください。',
  online: 'オンライン',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    '{host}の決済ページ、請求書、支払いリンクを貼り付けるかスキャンしてください。下の店舗の掲載からも探せます。',
  'Scan a payment QR': '支払い用QRをスキャン',
  'Reading…': '読み取り中…',
  'Read the link': 'リンクを読み取る',
  'Point at a payment QR code': '支払い用QRコードにカメラを向けてください',
  'That is no payment link of {host}.': '{host}の支払いリンクではありません。',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'リンクを読み取れませんでした。支払い済み、期限切れ、または接続できない可能性があります。',
  '{count} more': 'ほか{count}件',
  'If this is a collection, the number stands for one of its pieces.':
    'これがコレクションの場合、数字はその中の1点を表します。',
  'The operator can take everything that you own of this collection.':
    '承認先は、このコレクションで所有しているものをすべて持ち出せます。',
  'The app does not know this spender. Continue only if you trust it.':
    'アプリはこの承認先を把握していません。信頼できる場合にのみ続けてください。',
  'The app does not know this function. It can do whatever the contract allows.':
    'アプリはこの関数を把握していません。コントラクトが許すことは何でも実行できます。',
  'What is sent to this address is lost: nobody can spend it from there.':
    'このアドレスに送ったものは失われます。そこから取り出すことは誰にもできません。',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    '詳細に表示されているのは、この取引が行うことの一部だけです。要求元を信頼できる場合にのみ続けてください。',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'アプリはこの取引を読み取れません。何が行われるか分かっている場合にのみ続けてください。',
  'less than a minute ago': 'たった今',
  'a minute ago': '1分前',
  '{n} minutes ago': '{n}分前',
  'an hour ago': '1時間前',
  '{n} hours ago': '{n}時間前',
  'a day ago': '1日前',
  '{n} days ago': '{n}日前',
  'Bitcoin address (bc1q, 1..., 3...)': 'Bitcoinアドレス（bc1q、1...、3...）',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    '有効なBitcoinアドレスを入力してください（bc1q、1...、3...）。',
  'Not enough confirmed BTC to cover the amount + fee.':
    '確認済みのBTCが、金額と手数料の合計に足りません。',
  'Litecoin address (ltc1q...)': 'Litecoinアドレス（ltc1q...）',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    '有効なLitecoinのネイティブSegWitアドレスを入力してください（ltc1q...）。',
  'Not enough confirmed LTC to cover the amount + fee.':
    '確認済みのLTCが、金額と手数料の合計に足りません。',
  'Dogecoin address (D...)': 'Dogecoinアドレス（D...）',
  'Enter a valid Dogecoin address (D...).': '有効なDogecoinアドレスを入力してください（D...）。',
  'Not enough confirmed DOGE to cover the amount + fee.':
    '確認済みのDOGEが、金額と手数料の合計に足りません。',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Bitcoin Cashアドレス（bitcoincash:q...またはq...）',
  'Enter a valid Bitcoin Cash address.': '有効なBitcoin Cashアドレスを入力してください。',
  'Not enough confirmed BCH to cover the amount + fee.':
    '確認済みのBCHが、金額と手数料の合計に足りません。',
  'Voice messages need the latest build.':
    '音声メッセージを使うには、アプリを最新版に更新してください。',
  'Could not load that voice message.': '音声メッセージを読み込めませんでした。',
  Transfer: '送金',
  'Gold packet': 'ポチ袋',
  'Opened {k} of {n}': '{n}口中{k}口が開封済み',
  Claimed: '受取済み',
  'Tap to accept': 'タップで受け取る',
  'Tap to open': 'タップで開封',
  'Handles can’t be looked up right now. Try again later.':
    '現在、ユーザー名を検索できません。後でもう一度お試しください。',
  'That does not look like a npub or a public key.': 'npubでも公開鍵でもないようです。',
  Open: '開く',
  'handle@{domain} or npub': 'ユーザー名@{domain}またはnpub',
  'npub or public key': 'npubまたは公開鍵',
  'Voice message': '音声メッセージ',
  Photo: '写真',
  'Joined the group': 'グループに参加しました',
  'Public key copied': '公開鍵をコピーしました',
  Members: 'メンバー',
  You: '自分',
  creator: '作成者',
  'Group name': 'グループ名',
  'Renames reach everyone with your next message.':
    '名前の変更は、次のメッセージと一緒に全員に届きます。',
  'Add member': 'メンバーを追加',
  'Members reach everyone with your next message.':
    'メンバーの変更は、次のメッセージと一緒に全員に届きます。',
  'Invite code': '招待コード',
  'Could not create the group.': 'グループを作成できませんでした。',
  contact: '連絡先',
  'Create group': 'グループを作成',
  'Up to {count} people. The group reaches everyone with your first message.':
    '最大{count}人。グループは、最初のメッセージと一緒に全員に届きます。',
  'Already a member.': 'すでにメンバーです。',
  'Member added.': 'メンバーを追加しました。',
  'This group is full.': 'このグループは満員です。',
  'Open conversation': '会話を開く',
  'Invalid invite code.': '招待コードが無効です。',
  'Search chats': 'チャットを検索',
  Conversations: '会話',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'この端末から決して出ない鍵で、エンドツーエンドで暗号化されています。リレーに見えるのは、暗号化されたデータだけです。',
  Scan: 'スキャン',
  'New group': '新しいグループ',
  'Start a conversation': '会話を始める',
  'Join a group': 'グループに参加',
  'Paste an invite code': '招待コードを貼り付け',
  'Anyone with the code can join. Members see you with your next message.':
    'コードがあれば誰でも参加できます。参加したことは、次に送るメッセージでメンバーに伝わります。',
  Messages: 'メッセージ',
  'No conversations yet': '会話はまだありません',
  'Paste a npub above to start a private chat.':
    '上にnpubを貼り付けると、プライベートチャットを始められます。',
  "Point at a contact's or a group's QR code": '連絡先かグループのQRコードにカメラを向けてください',
  'Pinned to top': '一番上に固定しました',
  Unpinned: '固定を解除しました',
  'Chat is off - enable it in Advanced Mode.':
    'チャットはオフです。上級者モードでオンにしてください。',
  'Unlock your wallet to chat.': 'チャットするには、ウォレットのロックを解除してください。',
  'Copy your chat key': 'チャット用の鍵をコピー',
  'Your chat key': 'チャット用の鍵',
  '{count} members': 'メンバー{count}人',
  'Contact saved': '連絡先を保存しました',
  'npub, handle@{domain} or public key': 'npub、ユーザー名@{domain}、または公開鍵',
  'Contact name (optional)': '連絡先の名前（任意）',
  'Save contact': '連絡先を保存',
  'Contact removed': '連絡先を削除しました',
  Rename: '名前を変更',
  'Copy the npub': 'npubをコピー',
  'Remove contact': '連絡先を削除',
  Requests: 'リクエスト',
  'Contact requests are coming soon.': '連絡先のリクエストは近日公開です。',
  Contacts: '連絡先',
  'No contacts yet': '連絡先はまだありません',
  'Add someone by their npub or chat handle.': 'npubかチャットのユーザー名で追加できます。',
  'Add someone by their npub.': 'npubで追加できます。',
  Groups: 'グループ',
  'From your chats': 'チャットした相手',
  'Long-press to save someone to your contacts.': '長押しすると連絡先に保存できます。',
  'Clip too long - keep it under {seconds} seconds.':
    '録音が長すぎます。{seconds}秒以内にしてください。',
  'Photos need the latest build.': '写真を使うには、アプリを最新版に更新してください。',
  'That photo is too large to send.': 'この写真は大きすぎて送信できません。',
  'A photo pick is already open - close it and try again.':
    '写真の選択画面がすでに開いています。閉じてから、もう一度お試しください。',
  'Could not send that photo.': '写真を送信できませんでした。',
  'No one else is in this group yet.': 'このグループには、まだほかに誰もいません。',
  'Could not send: {error}': '送信できませんでした：{error}',
  'That message is too long to send.': 'メッセージが長すぎて送信できません。',
  'Could not sign the message. Unlock your wallet and try again.':
    'メッセージに署名できませんでした。ウォレットのロックを解除して、もう一度お試しください。',
  'Queued - it sends when a relay connects.': '送信待ちです。リレーに接続すると送信されます。',
  'Send a photo': '写真を送信',
  'Record a voice message': '音声メッセージを録音',
  Message: 'メッセージ',
  'Queued - delivers when they are online': '送信待ち：相手がオンラインになると届きます',
  'Sending…': '送信中…',
  'Sent peer-to-peer': '端末間で直接送信済み',
  'Not on this device': 'この端末にはありません',
  React: 'リアクション',
  Reply: '返信',
  'Copy text': 'テキストをコピー',
  'Not sent yet': '未送信',
  'No messages yet': 'メッセージはまだありません',
  'Say hello - only this group can read this thread.':
    'まずはひとこと。このスレッドを読めるのは、このグループだけです。',
  'Say hello - only the two of you can read this thread.':
    'まずはひとこと。このスレッドを読めるのは、2人だけです。',
  'Photo unavailable': '写真を表示できません',
  'Stop and send': '停止して送信',
  'tap to copy the npub': 'タップでnpubをコピー',
  'Group info': 'グループ情報',
  'Copy the peer public key': '相手の公開鍵をコピー',
  'Back to conversations': '会話の一覧に戻る',
  'Voice messages need the microphone permission.': '音声メッセージにはマイクの権限が必要です。',
  'The microphone is gone. What was said until now can be sent.':
    'マイクが使えなくなりました。ここまでの録音は送信できます。',
  'Could not record.': '録音できませんでした。',
  'decimals must be a non-negative integer': '小数点以下の桁数は0以上の整数にしてください',
  'empty amount': '金額が空です',
  'negative amount': '金額がマイナスです',
  'non-numeric amount': '金額が数字ではありません',
  'too many decimal places for this token': 'このトークンでは小数点以下の桁数が多すぎます',
  'Buy crypto with your card or bank': 'カードや銀行で暗号資産を購入',
  'Turn crypto into money': '暗号資産をお金に換える',
  'Trade one token for another': 'トークンを別のトークンに交換',
  'Pay with coins and tokens': 'コインやトークンで支払う',
  'Move tokens between chains': 'チェーン間でトークンを移動',
  Account: 'アカウント',
  'Your account and its security': 'アカウントとセキュリティ',
  'Invoices, checkouts and payouts': '請求書、決済ページ、出金',
  Assistants: 'アシスタント',
  'Ask anything, in your language': 'どんなことでも、日本語で質問',
  'Drafts, letters and translations': '下書き、手紙、翻訳',
  'Pictures from a few words': '短い言葉から画像を作成',
  More: 'その他',
  'Your mailbox': 'メールボックス',
  'Your files, everywhere': 'どこからでもファイルを利用',
  'Answers and support': 'よくある質問とサポート',
  'Your name and picture': '名前と写真',
  'Your pay account': 'Payアカウント',
  'All your payments': 'すべての支払い',
  'Send money to an e-mail address': 'メールアドレスに送金',
  'Cash near you, on a map': '近くの現金窓口を地図で表示',
  'Private messages': 'プライベートメッセージ',
  'Shops and paid services': 'お店と有料サービス',
  'What people are posting': 'みんなの最新の投稿',
  'Share money as a gift in a chat': 'チャットでお金を贈り物として分け合う',
  Features: '機能',
  Offline: 'オフライン',
  'More Reviv': 'その他のReviv',
  'Timed out reaching Pay.': '時間内にPayに接続できませんでした。',
  'Pay failed to load.': 'Payを読み込めませんでした。',
  'The request was ended.': 'リクエストは終了しました。',
  '{title} failed': '{title}に失敗しました',
  '{title} submitted': '{title}の取引を送信しました',
  'Exchange mode': '取引の種類',
  'Omnichain (LayerZero)': 'オムニチェーン（LayerZero）',
  'You receive': '受取額',
  '1:1 on {chain}': '{chain}で1:1',
  Recipient: '送付先',
  'Recipient on {chain}': '{chain}の送付先アドレス',
  'Destination token': '受け取るトークン',
  'Choose destination token': '受け取るトークンを選択',
  'No bridge route between these networks right now.':
    '現在、このネットワーク間にはブリッジのルートがありません。',
  'Checking route…': 'ルートを確認中…',
  'Loading tokens…': 'トークンを読み込み中…',
  'Could not load tokens.': 'トークンを読み込めませんでした。',
  'Retry loading tokens': 'トークンの読み込みを再試行',
  'This needs an internet connection.': 'インターネット接続が必要です。',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'REVIVは約2-5分でBaseに届きます。1:1でブリッジ手数料はなく、支払ったのはガス代だけです。',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'REVIVは状態同期により約7-8分でPolygonに届きます。1:1でブリッジ手数料はなく、支払ったのはガス代だけです。',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    '引き出しを開始しました。Optimismの7日間の待機期間が過ぎたら、EthereumでREVIVを受け取ってください。',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Polygonでバーンしました。チェックポイントが反映されたら（約30-90分）、EthereumでREVIVを受け取ってください。',
  'Claim on Ethereum': 'Ethereumで受け取る',
  'Track on LayerZero': 'LayerZeroで追跡',
  'Finish on {label}': '{label}で完了する',
  'Open {label}': '{label}を開く',
  'REVIV arrives on {chain} in about 1-2 min.': 'REVIVは約1-2分で{chain}に届きます。',
  'Destination transaction': '移動先での取引',
  'View destination transaction': '移動先での取引を表示',
  'Track on LI.FI': 'LI.FIで追跡',
  'Bridge failed.': 'ブリッジに失敗しました。',
  'Delivered to {chain}.': '{chain}に届きました。',
  '(partial fill)': '（一部のみ）',
  'Still settling — the destination leg can take longer.':
    'まだ処理中です。移動先での処理には時間がかかることがあります。',
  'Source confirmed — delivering to {chain}…': '移動元で確認済み。{chain}に届けています…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    '{chain}に反映されるまで数分かかることがあります。',
  'Canonical REVIV': 'REVIV（公式ブリッジ）',
  'Omnichain REVIV': 'REVIV（オムニチェーン）',
  'Any token (cross-chain)': '任意のトークン（クロスチェーン）',
  'You send': '送信額',
  'Recipient gets': '受取額',
  'Claim REVIV on Ethereum': 'EthereumでREVIVを受け取る',
  'Source asset': '送る資産',
  'Choose source asset, currently {symbol}': '送る資産を選択、現在は{symbol}',
  'Amount side': '金額の基準',
  'Destination chain': '移動先チェーン',
  'Destination chain {chain}': '移動先チェーン：{chain}',
  'Bridge engine': 'ブリッジの方式',
  'Working…': '処理中…',
  'Review bridge': 'ブリッジ内容を確認',
  'Balance: {balance} {symbol}': '残高：{balance} {symbol}',
  'Loading balance…': '残高を読み込み中…',
  'Balance: unavailable': '残高：取得不可',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    '公式REVIVブリッジ：BaseとPolygonの公式ブリッジを使い、第三者に頼らずロック＆ミント／バーンで移動します。1:1で、ブリッジ手数料はありません。',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'オムニチェーンREVIVは、LayerZeroを通じてチェーン間を1:1で移動します。配送手数料とガス代がかかります。',
  'Omnichain sends need a connection for the live delivery fee.':
    'オムニチェーンの送信には、最新の配送手数料を取得するための接続が必要です。',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    '{host}を経由します。クロスチェーンの決済には数分かかります。',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'ブリッジは、移動元の取引が確認された後に移動先チェーンで決済されます。受取額は、手数料とスリッページを差し引いた額です。',
  'You pay': '支払額',
  From: '送付元',
  'You receive (est.)': '受取額（概算）',
  'Min received': '最低受取額',
  'Delivers at least': '最低着金額',
  Slippage: 'スリッページ',
  'Slippage tolerance': 'スリッページ許容範囲',
  To: '送付先',
  'Destination gas': '移動先のガス代',
  Route: 'ルート',
  'Est. time': '所要時間（目安）',
  '~{minutes} min': '約{minutes}分',
  Quote: '見積もり',
  'Confirm and sign': '確認して署名',
  'Base canonical bridge (depositERC20To)': 'Base公式ブリッジ（depositERC20To）',
  'Polygon PoS bridge (depositFor)': 'Polygon PoSブリッジ（depositFor）',
  'Base canonical bridge (withdrawTo)': 'Base公式ブリッジ（withdrawTo）',
  'Polygon PoS bridge (burn + exit)': 'Polygon PoSブリッジ（バーン + 引き出し）',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    '公式ブリッジを使い、第三者に頼らずロック＆ミントで移動します。金額は1:1で固定です。',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    '第三者に頼らないOptimismの引き出し：7日間のチャレンジ期間が過ぎると、EthereumでREVIVを受け取れるようになります。',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    '第三者に頼らないPolygonからの引き出し：今バーンし、チェックポイントが反映されたら（約30-90分）Ethereumで受け取ります。',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'ERC-20の入金では、先にブリッジのコントラクトへの1回限りの承認が求められます。',
  Fee: '手数料',
  '1:1, no bridge fee (you pay gas)': '1:1、ブリッジ手数料なし（ガス代は必要）',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Ethereumからの送信では、先にオムニチェーンのコントラクトへの1回限りの承認が求められます。',
  '1-2 min': '1-2分',
  'Quoting fee…': '手数料を見積もり中…',
  '~2-5 min': '約2-5分',
  '~7-8 min': '約7-8分',
  '~7 days': '約7日',
  '~30-90 min + claim': '約30-90分 + 受け取り',
  'Ready to claim': '受け取れます',
  'Checking status…': '状況を確認中…',
  'Waiting for the checkpoint': 'チェックポイントを待っています',
  'Status unavailable, retrying': '状況を取得できません。再試行中',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'このページを開いている間、確認を続けます。Polygon Portalでもいつでも完了できます。受け取りの手続きは誰でも行えます。',
  'This page keeps checking while it is open.': 'このページを開いている間、確認を続けます。',
  'Claim failed': '受け取りに失敗しました',
  Claim: '受け取り',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'バーン{hash}を記録しました。PolygonがバーンのチェックポイントをEthereumに記録すると、引き出せるようになります（記録済み）。',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'バーン{hash}を記録しました。PolygonがバーンのチェックポイントをEthereumに記録すると、引き出せるようになります。通常は10-90分以内です。',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    '証明ができました。Ethereumでの引き出し取引を確認して署名すると、REVIVを受け取れます（かかるのはガス代だけです）。',
  'Review claim': '受け取り内容を確認',
  'Finish on the Polygon Portal instead': '代わりにPolygon Portalで完了する',
  'Open the Polygon Portal': 'Polygon Portalを開く',
  Back: '戻る',
  'This was claimed before: the tokens are on Ethereum.':
    'すでに受け取り済みです。トークンはEthereumにあります。',
  'This wallet does not know the token on Ethereum.':
    'このウォレットは、Ethereum上のこのトークンを把握していません。',
  'Claim {symbol}': '{symbol}を受け取る',
  'No bridge route': 'ブリッジのルートがありません',
  'Approve broadcast, refreshing quote': '承認を送信しました。見積もりを更新中',
  'quoteSend returned a short payload': 'quoteSendの応答データが短すぎます',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'このオムニチェーンルートはZROトークンでの手数料を提示しましたが、Dadu Appは配送手数料をネイティブのガスでのみ支払います。',
  'Could not get the delivery fee. Check your connection.':
    '配送手数料を取得できませんでした。接続を確認してください。',
  'Bridge {symbol}': '{symbol}をブリッジ',
  'Enter an amount.': '金額を入力してください。',
  'Pick a destination token.': '受け取るトークンを選んでください。',
  'Source and destination are the same.': '移動元と移動先が同じです。',
  'Enter a valid recipient address.': '有効な送付先アドレスを入力してください。',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    '承認を送信しましたが、見積もりを更新できませんでした。もう一度内容を確認してください。',
  'Could not check allowance. Check your connection.':
    '承認額を確認できませんでした。接続を確認してください。',
  'Approve broadcast': '承認を送信しました',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'ネットワークがまだ承認を確認していません。1分後にもう一度お試しください。',
  'Waiting for the network to confirm the approval of {symbol}…':
    '{symbol}の承認がネットワークで確認されるのを待っています…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    '交換サービスから、依頼した内容と異なる交換が提示されました。もう一度お試しください。',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'このルートが何を引き出すのかをウォレットで確認できないため、提示しません。別のトークンかチェーンをお試しください。',
  'The exchange service did not answer. Check your connection and try again.':
    '交換サービスから応答がありませんでした。接続を確認して、もう一度お試しください。',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'ネットワークがこの交換を拒否する見込みです。価格が動いた可能性があります。もう一度内容を確認してください。',
  'Preparing your REVIV deposit address…': 'REVIVの入金アドレスを準備中…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'カードで購入すると、ETHがBaseの入金アドレス{address}に届き、自動でREVIVに交換されます。',
  'Creating order…': '注文を作成中…',
  Region: '地域',
  'Country, currently {country}': '国、現在は{country}',
  Country: '国',
  'US state, currently {state}': '米国の州、現在は{state}',
  'US state': '米国の州',
  'Your {crypto} address': '自分の{crypto}アドレス',
  'Checking the address…': 'アドレスを確認中…',
  'Use my wallet': '自分のウォレットを使う',
  "Use this wallet's own address": 'このウォレットのアドレスを使う',
  'Could not reach the quote service.': '見積もりサービスに接続できませんでした。',
  optimal: '最適',
  'fee {amount}': '手数料 {amount}',
  Done: '完了',
  'Sell order created': '売却の注文を作成しました',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'ブラウザーで受取方法の入力を完了してください。そこに表示されるアドレスへ、任意のウォレットから{amount} {coin}を送ります。売却が成立しない場合、暗号資産は返金先アドレスに戻ります。',
  'Open payout page': '受取手続きのページを開く',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    '売却が成立しない場合、暗号資産はこのアドレスに戻ります。受取方法の情報は事業者のページで入力します。',
  'Payment in progress': '支払い手続き中',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'ブラウザーで支払いを完了してください。{crypto}は事業者からウォレットのアドレスに直接送られ、確認されると残高と履歴に表示されます。',
  'Open payment page': '支払いページを開く',
  'REVIV delivered': 'REVIVが届きました',
  'Watching your purchase': '購入の状況を確認中',
  'ETH in deposit': '入金アドレスのETH',
  'REVIV at your wallet': 'ウォレットのREVIV',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'REVIVがウォレットに届きました。まもなくアプリ全体の残高が更新されます。',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'ETHが入金アドレスに届きました。REVIVへの交換は自動です。届いた時点でこのページに表示されます。',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'ブラウザーで支払いを完了してください。事業者から入金アドレスにETHが届くと、自動でREVIVに交換されます。ここでの操作は必要ありません。',
  'No provider serves that US state. Try another.':
    'この州に対応している事業者がありません。別の州をお試しください。',
  'No provider serves that country yet.': 'この国に対応している事業者はまだありません。',
  'That coin/fiat pair is unavailable in your region.':
    'このコインと法定通貨の組み合わせは、お住まいの地域では利用できません。',
  'Select a valid US state.': '有効な米国の州を選んでください。',
  'That address looks wrong for the selected coin.':
    '選んだコインのアドレスとして正しくないようです。',
  'Too many requests. Wait a moment and retry.':
    'リクエストが多すぎます。少し待ってから、もう一度お試しください。',
  'No quote for that coin/amount/region. Try another.':
    'このコイン・金額・地域の見積もりはありません。条件を変えてお試しください。',
  'Check the amount, region, and wallet.': '金額、地域、ウォレットを確認してください。',
  'Minimum amount is {value}.': '最小金額は{value}です。',
  'Maximum amount is {value}.': '最大金額は{value}です。',
  'Quote unavailable. Try a different amount or method.':
    '見積もりを取得できません。別の金額か方法をお試しください。',
  'That does not look like a valid {ticker} address.': '有効な{ticker}アドレスではないようです。',
  'Rejected by the provider as a {ticker} address.':
    '{ticker}アドレスとして事業者に受け付けられませんでした。',
  'You buy': '購入額',
  'Fiat amount': '法定通貨の金額',
  'Fiat currency, currently {currency}': '法定通貨、現在は{currency}',
  'Crypto to buy, currently {crypto}': '購入する暗号資産、現在は{crypto}',
  'Fiat currency': '法定通貨',
  'Destination {crypto} address': '受取用の{crypto}アドレス',
  'Address verified.': 'アドレスを確認しました。',
  'Finding best rates…': '最適なレートを検索中…',
  'Payment method': '支払い方法',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}、受取額は約{amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': '{fiat}{amount}で{crypto}を購入',
  'Buy failed. Please retry.': '購入に失敗しました。もう一度お試しください。',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'カードと銀行での支払いは、事業者のページ（{host}のオンランプ）で行います。KYCと支払い情報は事業者が管理し、暗号資産は上のアドレスに届きます。',
  'You sell': '売却額',
  'Crypto amount to sell': '売却する暗号資産の数量',
  'Payout currency, currently {currency}': '受取通貨、現在は{currency}',
  'Coin to sell, currently {coin}': '売却するコイン、現在は{coin}',
  'Payout currency': '受取通貨',
  Sell: '売却',
  'Refund {crypto} address': '返金先の{crypto}アドレス',
  'Refund address verified.': '返金先アドレスを確認しました。',
  'Finding best payouts…': '最適な受取額を検索中…',
  'Payout method': '受取方法',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}、受取額は約{amount}',
  'Sell {amount} {coin}': '{amount} {coin}を売却',
  'Sell failed. Please retry.': '売却に失敗しました。もう一度お試しください。',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    '銀行とカードでの受取は、事業者のページ（{host}のオフランプ）で行います。KYCと受取方法の情報は事業者が管理し、暗号資産は自分のウォレットから直接送ります。',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'このスワップには同意した内容を超える動作が含まれていたため、署名は行われませんでした。',
  'Insufficient funds for the network fee.': 'ネットワーク手数料の分の残高が足りません。',
  'Solana route query failed': 'Solanaのルートを取得できませんでした',
  'Solana swap build failed': 'Solanaのスワップを作成できませんでした',
  'The swap came in a form that this app does not sign.':
    'このスワップは、アプリが署名できない形式で届きました。',
  'status unavailable': '状況を取得できません',
  'No bridge route found': 'ブリッジのルートが見つかりません',
  'Vending quote unavailable': '販売の見積もりを取得できません',
  'No quote (no liquidity or unsupported pair)': '見積もりなし（流動性不足または未対応のペア）',
  'Maximum change in rate you will accept between quote and confirmation.':
    '見積もりから確定までに許容するレート変動の上限です。',
  '{pct}% slippage': 'スリッページ{pct}%',
  'Custom slippage percent': 'スリッページを指定（%）',
  'Enter 0.01 to 10': '0.01から10の範囲で入力',
  Apply: '適用',
  'Balance unavailable. Check your connection and try again.':
    '残高を取得できません。接続を確認して、もう一度お試しください。',
  'Could not read the network fee. Try again.':
    'ネットワーク手数料を取得できませんでした。もう一度お試しください。',
  'Insufficient {symbol} balance.': '{symbol}の残高が足りません。',
  'Amount to swap': 'スワップする金額',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    '売却と購入は同じチェーンで行う必要があります。チェーンをまたぐ場合はブリッジを使ってください。',
  MAX: '最大',
  'Use maximum balance': '最大残高を使う',
  'Flip swap direction': 'スワップの向きを入れ替え',
  'Choose destination asset, currently {symbol}': '受け取る資産を選択、現在は{symbol}',
  'Review swap': 'スワップ内容を確認',
  'You receive - choose asset': '受け取る資産を選択',
  'You pay - choose asset': '支払う資産を選択',
  'Loading…': '読み込み中…',
  'Quotes via {host}.': '見積もりは{host}経由です。',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    '見積もりは{host}経由です。ERC-20の売却では、先に1回限りの承認が求められることがあります。{host}の手数料{fee}%が含まれます。',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    '見積もりは{host}経由です。ERC-20の売却では、先に1回限りの承認が求められることがあります。',
  'Est. network fee': 'ネットワーク手数料（概算）',
  '{fee} (max)': '{fee}（最大）',
  aggregator: 'アグリゲーター',
  Network: 'ネットワーク',
  Engine: '方式',
  'Includes a {fee}% {host} fee': '{host}の手数料{fee}%を含む',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    '最低受取額は、スリッページを差し引いた額です。取引が確認されるまでにレートが変わることがあります。',
  'Price impact': '価格への影響',
  'Single-transaction approval': '1回の取引で承認',
  'Backup route': '予備ルート',
  'Solana route': 'Solanaルート',
  'Swap {symbol}': '{symbol}をスワップ',
  'Swap on Solana': 'Solanaでスワップ',
  'You pay: {amount} {symbol}': '支払額：{amount} {symbol}',
  'You receive (est.): {amount} {symbol}': '受取額（概算）：{amount} {symbol}',
  'Min received: {amount} {symbol}': '最低受取額：{amount} {symbol}',
  'Route: {route}': 'ルート：{route}',
  'Network fee is paid in SOL.': 'ネットワーク手数料はSOLで支払います。',
  'Enter an amount to swap.': 'スワップする金額を入力してください。',
  'Cross-chain swaps use Bridge, not Swap.':
    'チェーンをまたぐ交換には、スワップではなくブリッジを使います。',
  'Solana account unavailable. Unlock and try again.':
    'Solanaアカウントを利用できません。ロックを解除して、もう一度お試しください。',
  'Quote expired and could not refresh. Review again.':
    '見積もりの期限が切れ、更新できませんでした。もう一度内容を確認してください。',
  'Quote expired. Adjust and review again.':
    '見積もりの期限が切れました。調整して、もう一度内容を確認してください。',
  'Approve failed': '承認に失敗しました',
  'Approve failed: {error}': '承認に失敗しました：{error}',
  'Refreshes in {seconds}s': '{seconds}秒後に更新',
  'Refreshing…': '更新中…',
  idle: '待機中',
  connecting: '接続中',
  open: '接続済み',
  closed: '切断',
  dead: '応答なし',
  'Lightning wallet': 'ライトニングウォレット',
  Lightning: 'ライトニング',
  'LND node': 'LNDノード',
  'Connect your Lightning node or wallet': 'ライトニングのノードかウォレットを接続',
  'Balance unknown': '残高不明',
  'No way to the payee was found in time.': '受取人までの経路が時間内に見つかりませんでした。',
  'There is no way to the payee.': '受取人までの経路がありません。',
  'The payee refused the payment.': '受取人が支払いを拒否しました。',
  'Your node does not have enough balance.': 'ノードの残高が足りません。',
  'The payment failed.': '支払いに失敗しました。',
  'Invalid Lightning invoice': 'ライトニングインボイスが無効です',
  'Connect your Lightning node or wallet first (Wallets section).':
    '先にライトニングのノードかウォレットを接続してください（「ウォレット」の項目）。',
  'My LND node': '自分のLNDノード',
  'Nostr wallet': 'Nostrウォレット',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    '自分のライトニングノードに、ブリッジ用ソフトなしで接続します。REST APIのURL（https、有効な証明書）とinvoice macaroonが必要です。支払うには、支払い権限のあるmacaroonが必要です。',
  'Node URL': 'ノードのURL',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'macaroonの16進数（invoice.macaroon、xxd -p）',
  'TLS certificate (optional, for self-signed nodes)': 'TLS証明書（任意、自己署名のノード用）',
  'Connecting...': '接続中…',
  'Connect node': 'ノードを接続',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'ライトニングウォレット（Alby、Zeus、coinos.ioなど）のウォレット接続コードを貼り付けると、広場でZapできます。',
  'Wallet connection code': 'ウォレット接続コード',
  'Connect wallet': 'ウォレットを接続',
  'Node disconnected.': 'ノードの接続を解除しました。',
  'Wallet disconnected.': 'ウォレットの接続を解除しました。',
  'Your LND node': '自分のLNDノード',
  'Connected wallet': '接続済みのウォレット',
  '{amount} sats · can receive {more}': '{amount} sats · {more}まで受取可能',
  'Receive with Lightning': 'ライトニングで受け取る',
  'Pay a Lightning invoice': 'ライトニングインボイスを支払う',
  Pay: '支払う',
  Refresh: '更新',
  Disconnect: '接続を解除',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'ライトニングインボイス（lnbc...またはlightning:...）を貼り付けるかスキャンしてください。',
  'Lightning invoice': 'ライトニングインボイス',
  'Scan a Lightning invoice': 'ライトニングインボイスをスキャン',
  'Point at a Lightning invoice': 'ライトニングインボイスにカメラを向けてください',
  Paid: '支払い済み',
  'Paying...': '支払い中…',
  'Pay invoice': 'インボイスを支払う',
  'Paid - invoice settled': '支払い済み：インボイスは決済されました',
  'Waiting for payment...': '支払いを待っています…',
  'Copy invoice': 'インボイスをコピー',
  'Invoice copied': 'インボイスをコピーしました',
  'New invoice': '新しいインボイス',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'ノードでインボイスを作成します。QRとコードは、どのライトニングウォレットでも使えます。',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'ウォレットでインボイスを作成します。QRとコードは、どのライトニングウォレットでも使えます。',
  'Amount (sats)': '金額（sats）',
  'Note (optional)': 'メモ（任意）',
  'Creating...': '作成中…',
  'Create invoice': 'インボイスを作成',
  'Enter your node URL (https://...) and macaroon hex.':
    'ノードのURL（https://...）とmacaroonの16進数を入力してください。',
  'That does not look like a certificate (paste the tls.cert file).':
    '証明書ではないようです（tls.certファイルを貼り付けてください）。',
  'That is not a wallet connection code.': 'ウォレット接続コードではありません。',
  'Node connected': 'ノードを接続しました',
  'Connected: {name}': '接続しました：{name}',
  'Not a Lightning invoice (lnbc...).': 'ライトニングインボイスではありません（lnbc...）。',
  'This invoice names no amount. Ask for one that does.':
    'このインボイスには金額がありません。金額入りのインボイスを依頼してください。',
  'No answer yet. The payment may still go through.':
    'まだ応答がありません。支払いはまだ成立する可能性があります。',
  'Enter an amount in sats.': '金額をsatsで入力してください。',
  'Zap {name}': '{name}にZap',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Zapするには、ライトニングウォレットを接続してください（お金は自分の管理下にあるままです。アプリが支払うのは、承認したインボイスだけです）。',
  'Amount in sats': '金額（sats）',
  sats: 'sats',
  'Say something (optional)': 'ひとこと添える（任意）',
  'Sending...': '送信中…',
  Zap: 'Zap',
  'Zap sent': 'Zapを送りました',
  'That lightning address cannot receive zaps.': 'このライトニングアドレスはZapを受け取れません。',
  'Amount outside what this address accepts.': 'このアドレスが受け付ける範囲外の金額です。',
  'No invoice came back - try again in a bit.':
    'インボイスが返ってきませんでした。少し後でもう一度お試しください。',
  'Could not sign - unlock your wallet.':
    '署名できませんでした。ウォレットのロックを解除してください。',
  'Could not reach the lightning address.': 'ライトニングアドレスに接続できませんでした。',
  'No answer yet. The zap may still go through.':
    'まだ応答がありません。Zapはまだ成立する可能性があります。',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'この端末にZapを記録できなかったため、何も送信されませんでした。もう一度お試しください。',
  'Your Lightning wallet does not have enough balance.':
    'ライトニングウォレットの残高が足りません。',
  'The wallet refused: {reason}': 'ウォレットに拒否されました：{reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'メッシュモードでは、近くのDadu App同士が署名済みの送金を受け渡し、どれかがインターネットにつながるまで運びます。',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'ノードは運んでいるもの（公開の送金データ）を読むことができ、近くの端末から送られたことも分かります。バッテリーとわずかなデータ通信を使います。自分の資金が使われることはなく、送金の内容が変えられることもありません。',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    '暗号化されたチャットメッセージも一緒に運べます。転送するノードの近くにいる人には、暗号化メッセージが通ったことは分かりますが、内容や差出人は分かりません。',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'メッシュモードを終了しました。預かっている送金は、この端末がオンラインになると送信されます。',
  'Open mesh mode': 'メッシュモードを開始',
  'Open for 10 minutes': '10分間オンにする',
  'Mesh mode open': 'メッシュモードはオンです',
  'Close mesh mode': 'メッシュモードを終了',
  'Payments you carry: {count}': '預かっている送金：{count}件',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'すでにメッシュがあるノードにおすすめ：Meshtasticアプリで、この名前と鍵のチャンネルを追加してください。',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    '新しいノードの場合は、代わりにこのQRをMeshtasticアプリでスキャンしてください。注意：インポートすると、プライマリーを含むノードのチャンネル一覧全体が置き換わります。',
  'Reviv channel QR': 'RevivチャンネルのQR',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'この端末をMeshtasticのLoRaノードとペアリングします。署名済みの送金はメッシュを通じて数キロ先まで運ばれ、端末がインターネットにつながっているノードが見つかると中継されます。',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'チャンネルの鍵はこのアプリに含まれています。Dadu Appをインストールした人は誰でも、チャンネルが運ぶもの（公開の送金データ）を読めます。LoRaは低速の無線です。バッテリーとわずかなデータ通信を使います。自分の資金が使われることはなく、送金の内容が変えられることもありません。',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRaを終了しました。渡した送金はノードから発信され、受け取った送金はこの端末がオンラインになると送信されます。',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'ノードが見つかりません。ノードが一度に接続できる端末は1台だけです。先にこの端末のMeshtasticアプリの接続を切り、ノードの電源が入っていることを確認してください。',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'このノードには、{name}という名前で鍵の異なるチャンネルがすでにあります。別の人が作成したものです。Meshtasticアプリで削除するか名前を変えてから、もう一度ペアリングしてください。',
  'LoRa via a Meshtastic node': 'Meshtasticノード経由のLoRa',
  'Find a node': 'ノードを探す',
  'Scanning for Meshtastic nodes…': 'Meshtasticノードを検索中…',
  'Scan again': 'もう一度検索',
  'Add the {name} channel': '{name}チャンネルを追加',
  'I added it - check again': '追加したので再確認',
  'Foreign {name} channel': '別の人の{name}チャンネル',
  'LoRa open': 'LoRaはオンです',
  'Close LoRa': 'LoRaを終了',
  'Payments handed to the node: {count}': 'ノードに渡した送金：{count}件',
  'Payments received: {count}': '受け取った送金：{count}件',
  'Encrypted messages handed to the node: {count}': 'ノードに渡した暗号化メッセージ：{count}件',
  'Encrypted messages received: {count}': '受け取った暗号化メッセージ：{count}件',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    '近くの端末が暗号化メッセージを預かっています。メッシュモードを開始すると、より速い無線で受け渡しできます。',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'ノードの無線の送信待ちがいっぱいのため、送信を一時停止しています。渡し済みの送金は引き続き発信されます。',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    '終了しても、切れるのは端末との接続だけです。ノードに渡し済みの送金は運ばれ続けます。',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'ノードをタップしてペアリングします。名前はノードから届いたものです。個人を特定できる情報は一切送信されません。',
  'Pair with {name}': '{name}とペアリング',
  'Pairing…': 'ペアリング中…',
  'LoRa pairing needs the Nearby devices permission.':
    'LoRaのペアリングには「付近のデバイス」の権限が必要です。',
  'Waiting for nearby phones…': '近くの端末を待っています…',
  'Exchanging with a nearby phone…': '近くの端末と受け渡し中…',
  'Cancel send': '送信をキャンセル',
  'Removed from the queue': '送信待ちから削除しました',
  Discard: '破棄',
  'Stop trying to send': '送信の試行をやめる',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'このアプリは送信の試行をやめました。署名済みの送金は、他の端末によってまだ届けられる可能性があります。',
  Queued: '送信待ち',
  Sending: '送信中',
  'Needs attention': '要確認',
  Waiting: '待機中',
  'To {address}': '送付先：{address}',
  'Fee frozen at {fee}.': '固定された手数料：{fee}。',
  'Signed - it may still go through, even after you discard it here.':
    '署名済みです。ここで破棄しても、まだ成立する可能性があります。',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    '未署名です。オンラインに戻ったときに、この端末からのみ届けられます。別の端末に渡すには、送信時に「署名して渡す」を選んでください。',
  'Removed from the queue. The signed payment may still go through.':
    '送信待ちから削除しました。署名済みの送金は、まだ成立する可能性があります。',
  'View on block explorer': 'ブロックエクスプローラーで表示',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'オフライン中に署名した送金や送信待ちの送金は、インターネットに届くまでここに残ります。この端末が再接続したとき、または渡した相手の端末から届けられます。',
  'Signed and handed off': '署名して渡した送金',
  'May still be delivered by a courier; stopping here cannot recall it.':
    '他の端末によってまだ届けられる可能性があります。ここで止めても取り戻せません。',
  'Nothing queued': '送信待ちはありません',
  'Sends you make while offline will wait here.': 'オフライン中の送金は、ここで待機します。',
  'Not read yet': 'まだ読み込んでいません',
  'This phone is still reading the payments that it has stored.':
    'この端末に保存されている送金を、まだ読み込んでいます。',
  "This coin can't be sent to the address that it comes from.":
    'このコインは、送金元と同じアドレスには送れません。',
  'Invalid address. Check it for mistakes.': 'アドレスが無効です。間違いがないか確認してください。',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'このアドレスにはメモが必要ですが、ここでは追加できません。メモがないと、お金は失われます。',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'このアドレスにはまだ入金がありません。最初の送金は{least}以上にする必要があります。',
  "This wallet's key doesn't belong to its address.":
    'このウォレットの鍵は、ウォレットのアドレスと一致しません。',
  'Network fee changed sharply. Review the send again.':
    'ネットワーク手数料が大きく変わりました。送金内容をもう一度確認してください。',
  'Amount exceeds the spendable balance for this account.':
    'このアカウントで使える残高を超えています。',
  'Algorand address (58 chars)': 'Algorandアドレス（58文字）',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'この送金の署名後にPolkadotがアップグレードされたため、もう届けることができません。',
  'Polkadot address (1...)': 'Polkadotアドレス（1...）',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'Suiの送信は今後のバージョンで対応します。受取と残高表示は今すぐ使えます。SUIはこのアドレスに安全に保管されています。',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    '送信と残高表示は、Dadu App XMRコンパニオンアプリで行います。「プロフィール > セキュリティ」でMoneroのフレーズを表示し、そのアプリでスキャンしてください。',
  'Sui address (0x...)': 'Suiアドレス（0x...）',
  'Monero address (95 chars)': 'Moneroアドレス（95文字）',
  'Download: {page}': 'ダウンロード：{page}',
  'Stellar address (G...)': 'Stellarアドレス（G...）',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Stellarアカウントにまだ入金がありません（先に1 XLM以上を受け取ってください）',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'このStellarアカウントはまだ存在せず、このアプリでは開設できません。',
  'Tezos address (tz1...)': 'Tezosアドレス（tz1...）',
  'TON address (EQ.../UQ...)': 'TONアドレス（EQ.../UQ...）',
  '~0.03 TON (first send also deploys your wallet)':
    '約0.03 TON（初回の送信ではウォレットの有効化も行います）',
  'up to {amount} TRX energy burn': 'エネルギー消費は最大{amount} TRX',
  'Tron address (T...)': 'Tronアドレス（T...）',
  'The network prepared another payment than yours, so nothing was signed.':
    'ネットワークが用意した送金が指定した内容と異なっていたため、署名は行われませんでした。',
  'XRP address (r...)': 'XRPアドレス（r...）',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'このアドレスには宛先タグが必要ですが、ここでは追加できません。宛先タグがないと、お金は失われます。',
  'Cannot sign: the token has no contract.': '署名できません：トークンにコントラクトがありません。',
  'Insufficient funds for the amount + fee.': '残高が、金額と手数料の合計に足りません。',
  'This coin has no hard-send route in this app.':
    'このコインは、このアプリのオフライン署名送金に対応していません。',
  'This can only be sent again from where it was started.':
    'もう一度送れるのは、最初に送信を始めた場所からだけです。',
  'Address or .dadu domain': 'アドレスまたは.daduドメイン',
  'Recipient address': '送付先アドレス',
  'Scan address QR code': 'アドレスのQRコードをスキャン',
  Amount: '金額',
  '{label} in {symbol}': '{label}（{symbol}）',
  'Amount to send': '送信する金額',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    '最後に確認した残高を超えています。その後、ウォレットに入金があった可能性もあります。送金は、ネットワークに送信されるときに確認されます。',
  'Balance: {balance} {symbol} (last known)': '残高：{balance} {symbol}（最終確認時）',
  'Enter a valid amount.': '有効な金額を入力してください。',
  'Amount exceeds balance.': '残高を超えています。',
  Sent: '送信済み',
  Review: '内容を確認',
  'Checking fees…': '手数料を確認中…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'ネットワークの応答が遅くなっています。この画面を離れても、結果はアプリがお知らせします。',
  'Resolving {name}…': '{name}のアドレスを照会中…',
  'Could not resolve that name.': 'その名前のアドレスが見つかりませんでした。',
  'This needs a connection. Try again when online.':
    '接続が必要です。オンラインのときにもう一度お試しください。',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    '使える残高を超えています（最大{max} {symbol}）。',
  'Estimated at send time': '送信時に見積もり',
  'An earlier payment is held up. Read the note below before you go on.':
    '以前の送金が滞っています。続ける前に、下の説明をお読みください。',
  'Enter a valid address or ENS name.': '有効なアドレスかENS名を入力してください。',
  'Transaction broadcast': '取引を送信しました',
  'Send failed: {error}': '送信に失敗しました：{error}',
  'This payment no longer waits here.': 'この送金は、もうここで待機していません。',
  'Hard send needs one online visit to this wallet first.':
    'オフライン署名送金の前に、一度オンラインでこのウォレットを開く必要があります。',
  'It does not expire. A chain upgrade can retire it.':
    '期限はありません。チェーンのアップグレードで無効になることがあります。',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Stellarの送金に期限はありません。次のシーケンス番号を待ちます。',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezosの送金はすべて最近のブロックに結び付きますが、この端末が把握している最後のブロックは古すぎます。代わりに送信待ちに入り、オンラインに戻るとすぐに送信されます。',
  'Valid for about {minutes} minutes. Hand it over soon.':
    '約{minutes}分間有効です。早めに渡してください。',
  'Valid for 30 days.': '30日間有効です。',
  'This chain does not support hard sends yet.':
    'このチェーンはまだオフライン署名送金に対応していません。',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tronはすべての取引に短い有効期限を設けるため、オフラインで署名した送金は渡す前に無効になります。代わりに送信待ちに入り、オンラインに戻るとすぐに送信されます。',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorandの送金はすべて最近のラウンド番号に結び付くため、署名済みの送金は数分で無効になります。代わりに送信待ちに入り、オンラインに戻るとすぐに送信されます。',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Toncoinのウォレットはメッセージごとに変わるシーケンス番号を使うため、オフラインで署名しても有効とは限りません。代わりに送信待ちに入り、オンラインに戻るとすぐに送信されます。',
  'This coin cannot hard-send from the Dadu App.':
    'このコインは、Dadu Appのオフライン署名送金に対応していません。',
  'Not enough confirmed funds for a hard send.':
    'オフライン署名送金に使える確認済みの残高が足りません。',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'チェーン情報の時点：{ago}。この送金は、送信時にネットワークで確認されます。',
  'This hard send could not be queued. Try again.':
    'このオフライン署名送金を送信待ちに追加できませんでした。もう一度お試しください。',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    '署名しました。QRをほかのDadu Appに読み取らせるか、この端末を手元に置いておいてください。オンラインに戻ると自動で送信されます。',
  'Prepare offline slots': 'オフライン枠を準備',
  'Turn offline SOL off and reclaim the slots': 'オフラインSOLをオフにして枠を回収',
  'No offline slot is ready. Connect once and prepare offline slots.':
    '使えるオフライン枠がありません。一度接続して、オフライン枠を準備してください。',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    '1回のオフライン署名送金に対してインプットが多すぎます。先にウォレットの残高をまとめてください。',
  'This coin cannot send from the Dadu App.': 'このコインはDadu Appから送信できません。',
  'Hand this payment to a nearby phone?': 'この送金を近くの端末に渡しますか？',
  'Waiting for a nearby phone…': '近くの端末を待っています…',
  'Sending to the nearby phone…': '近くの端末に送信中…',
  'Delivered. The other phone decides whether to relay it.':
    '渡しました。中継するかどうかは、相手の端末が決めます。',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    '相手の端末に見えるのは送金データだけで、個人の情報は一切見えません。両方の端末は、最大60秒間この画面のままになります。',
  'Send to a nearby phone': '近くの端末に送る',
  'Take from a nearby phone': '近くの端末から受け取る',
  'Looking for a nearby phone…': '近くの端末を探しています…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    '近くのDadu Appに、届けてほしい送金が{count}件あります。',
  'Receiving from the nearby phone…': '近くの端末から受信中…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    '送金を渡そうとしている近くの端末を探しますか？中継する内容を確認するまで、何も送信されません。',
  'Accept and receive': '承諾して受け取る',
  'Open Bluetooth settings': 'Bluetoothの設定を開く',
  'Not now': '今はしない',
  'Both phones stay in this screen for up to 60 seconds.':
    '両方の端末は、最大60秒間この画面のままになります。',
  'Allow Nearby devices to send': '送るために「付近のデバイス」を許可',
  'Allow Nearby devices to receive': '受け取るために「付近のデバイス」を許可',
  'Nearby handoff needs the Nearby devices permission.':
    '近くの端末との受け渡しには「付近のデバイス」の権限が必要です。',
  'Nearby handoff needs Bluetooth turned on.':
    '近くの端末との受け渡しには、Bluetoothをオンにする必要があります。',
  'The nearby connection dropped. Nothing was delivered.':
    '近くの端末との接続が切れました。何も渡されていません。',
  'Nearby handoff needs Android 12 or newer.':
    '近くの端末との受け渡しには、Android 12以降が必要です。',
  'This phone is already in a handoff.': 'この端末はすでに受け渡し中です。',
  'No nearby Dadu App was found.': '近くにDadu Appが見つかりませんでした。',
  'This payment is incomplete.': 'この送金は不完全です。',
  'The send queue could not be read on this phone, so nothing was queued.':
    'この端末の送信待ちを読み込めなかったため、何も追加されませんでした。',
  'Queued to send {amount} {symbol}': '{amount} {symbol}を送信待ちに追加しました',
  'The send queue is full.': '送信待ちがいっぱいです。',
  'This send is already queued.': 'この送金はすでに送信待ちです。',
  'That QR is not a Dadu App payment packet.': 'このQRはDadu Appの送金データではありません。',
  'Relaying for others': '他の人の送金を中継',
  'Signed payments you relay for someone else appear here.':
    '他の人のために中継する署名済みの送金が、ここに表示されます。',
  'Relay a handoff': '預かった送金を中継',
  'Point at the QR code of a signed payment': '署名済みの送金のQRコードにカメラを向けてください',
  'Kept for relaying. It sends when this phone is online.':
    '中継用に保管しました。この端末がオンラインになると送信されます。',
  'Already holding this payment.': 'この送金はすでに預かっています。',
  'Relaying the payment now.': '送金を中継しています。',
  'Relay a signed payment?': '署名済みの送金を中継しますか？',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'これは自分の送金ではありません。届けるだけです。鍵は使われず、自分の資金が使われることもありません。',
  'Keep for later': '保管しておく',
  'Broadcast now': '今すぐ送信',
  'Drop it': '預からない',
  'chain {id}': 'チェーン{id}',
  'Amount (as reported): {amount}': '金額（申告値）：{amount}',
  'Asset (as reported): {symbol}': '資産（申告値）：{symbol}',
  'To (as reported): {address}': '送付先（申告値）：{address}',
  'This packet is malformed and can never be delivered.':
    'この送金データは形式が正しくないため、届けることはできません。',
  'Another payment from this wallet is still waiting in the network.':
    'このウォレットの別の送金が、まだネットワークで待機しています。',
  'Another payment came first. Review the send again.':
    '別の送金が先に処理されました。送金内容をもう一度確認してください。',
  "The network can't tell yet what became of this payment.":
    'この送金がどうなったか、ネットワークではまだ分かりません。',
  'The token counts in other units. Review the send again.':
    'このトークンの単位が想定と異なります。送金内容をもう一度確認してください。',
  'Amount exceeds your token balance.': 'トークンの残高を超えています。',
  'The {symbol} account of this address belongs to somebody else.':
    'このアドレスの{symbol}アカウントは、別の人のものです。',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL（受取人がまだ{symbol}アカウントを持っていないため）',
  'Enter a valid Solana address (32-byte base58).':
    '有効なSolanaアドレスを入力してください（32バイトのbase58）。',
  'Solana address (base58)': 'Solanaアドレス（base58）',
  'Send everything, or leave at least {least} SOL.':
    'すべて送るか、{least} SOL以上を残してください。',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'この送金の署名時に、誤った金額が入力されていました。署名し直す必要があります。',
  'What this payment spends does not exist, or is spent already.':
    'この送金が使う残高は、存在しないか、すでに使われています。',
  'Amount exceeds the safe integer limit for this rail.':
    'この方式で安全に扱える整数の上限を超える金額です。',
  'Network fee exceeds the send amount - refusing to sign.':
    'ネットワーク手数料が送金額を上回るため、署名しません。',
  'The wallet core did not answer.': 'ウォレットコアが応答しませんでした。',
  'Login to your Dadr Ovadodi again': 'Dadr Ovadodiにもう一度ログイン',
  'Login again': 'もう一度ログイン',
  'Pay credit, {credit} US dollars, {points} REVIV': 'Pay残高、{credit}米ドル、{points} REVIV',
  'Pay credit card': 'Pay残高カード',
  'PAY CREDIT': 'Pay残高',
  '{points} REVIV': '{points} REVIV',
  Unavailable: '取得不可',
  'Account Balance · {host}': 'アカウント残高 · {host}',
  'Reading Pay balance...': 'Pay残高を読み込み中…',
  'Pay session not valid. Logout and back in, then retry.':
    'Payのセッションが無効です。ログアウトしてログインし直してから、もう一度お試しください。',
  "Couldn't read Pay balance. Pull to refresh.":
    'Pay残高を読み込めませんでした。下に引いて更新してください。',
  "Couldn't reach Pay. Pull to refresh.": 'Payに接続できませんでした。下に引いて更新してください。',
  'Recent payments': '最近の支払い',
  'Could not load payments': '支払いを読み込めませんでした',
  'No payments yet': '支払いはまだありません',
  'Payments to your checkouts and payment links appear here.':
    '自分の決済ページや支払いリンクへの支払いが、ここに表示されます。',
  'Open {host}': '{host}を開く',
  'Open the full payments console': '支払いの管理画面を開く',
  'Open the full payments console on {host}': '{host}で支払いの管理画面を開く',
  'Payment {amount} {crypto}, {status}': '支払い {amount} {crypto}、{status}',
  'Something went wrong handling the Pay response: {error}':
    'Payの応答の処理中に問題が発生しました：{error}',
  'Pay response error - please retry': 'Payの応答エラーです。もう一度お試しください',
  'Not confirmed. Nothing was changed.': '確認されませんでした。何も変更されていません。',
  'Not confirmed. The wallet was not pushed.':
    '確認されませんでした。ウォレットは登録されていません。',
  'Confirm with 2FA to push wallets - try again.':
    'ウォレットを登録するには2FAでの確認が必要です。もう一度お試しください。',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Payのセッションの期限が切れました（アプリの更新後や、1日使わなかったときに起こります）。ログインし直して、もう一度お試しください。',
  "Couldn't reach Pay. Check your connection and try again.":
    'Payに接続できませんでした。接続を確認して、もう一度お試しください。',
  'Login to your pay account first.': '先にPayアカウントにログインしてください。',
  'Pay is unreachable right now.': '現在、Payに接続できません。',
  '{symbol} unpushed': '{symbol}の登録を解除しました',
  'Wallets unpushed': 'ウォレットの登録を解除しました',
  'Wallets unpushed from pay': 'Payからウォレットの登録を解除しました',
  'Wallets pushed to pay': 'ウォレットをPayに登録しました',
  '{list} wallet live on pay': 'Payで有効なウォレット：{list}',
  '{list} wallets live on pay': 'Payで有効なウォレット：{list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'バックグラウンド通知はオフです。システム設定でDadu Appの通知を許可してください。',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    '通知をオンにしました。バックグラウンドのプッシュ通知にはGoogleのサービスが必要です。端末内の通知とベルは常に使えます。',
  'Could not enable notifications.': '通知を有効にできませんでした。',
  'Select at least one coin to share.': '共有するコインを1つ以上選んでください。',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    '公開鍵を共有しました。Payが支払いごとに新しい受取アドレスを生成します',
  'Derived receiving turned off': '自動生成アドレスでの受取をオフにしました',
  'Could not export {coins}. Unlock your wallet and try again.':
    '{coins}を書き出せませんでした。ウォレットのロックを解除して、もう一度お試しください。',
  'Share the claim code': '受取コードを共有',
  'The recipient has been emailed.': '受取人にメールを送りました。',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'このコードを相手に伝えてください（メッセージや電話など、この送金ページ以外の方法で）。相手がコードを入力すると、アプリが自動で送金を完了します。',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'vIrerの受取コードは{code}です。受け取るにはリンクを開いてください：{url}',
  'Send by SMS': 'SMSで送信',
  'Your vIrer claim code is {code}.': 'vIrerの受取コードは{code}です。',
  'Copy code': 'コードをコピー',
  'Code copied': 'コードをコピーしました',
  'Share code': 'コードを共有',
  'Copy claim link': '受取リンクをコピー',
  'Link copied': 'リンクをコピーしました',
  'Could not fetch completions.': '完了待ちの送金を取得できませんでした。',
  'Could not create the transfer.': '送金を作成できませんでした。',
  'Could not look up the recipient.': '受取人を確認できませんでした。',
  'Could not load your receiving settings.': '受取設定を読み込めませんでした。',
  'Could not reissue the transfer.': '送金を再発行できませんでした。',
  'You have received funds': '資金が届いています',
  'Security code': 'セキュリティコード',
  'Opening...': '開いています…',
  'Open transfer': '送金を開く',
  'From {sender}. Available until {date}.': '送金者：{sender}。{date}まで受け取れます。',
  'Claim code (from the sender)': '受取コード（送金者から）',
  'Your wallet address': '自分のウォレットアドレス',
  'Use this wallet ({address})': 'このウォレットを使う（{address}）',
  'Use this wallet': 'このウォレットを使う',
  'Claiming...': '手続き中…',
  'Claim funds': '資金を受け取る',
  'You receive the full amount. The sender pays the fee and the network cost.':
    '全額を受け取れます。手数料とネットワーク費用は送金者が負担します。',
  'Opening your transfer...': '送金を開いています…',
  'Funds delivered': '資金が届きました',
  'Sent to {address}': '{address}に送信しました',
  'Completing your transfer': '送金を完了しています',
  'Transfer delayed': '送金が遅れています',
  "The sender's device is completing this transfer.": '送金者の端末がこの送金を完了しています。',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'ウォレットに入金するよう、送金者に通知しました。入金され次第、完了します。',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    '通常は1分以内に終わります。アプリを閉じても、送金は自動で完了します。',
  'This transfer link is not valid.': 'この送金リンクは無効です。',
  'This transfer expired. Ask the sender to send it again.':
    'この送金は期限切れです。もう一度送るよう、送金者に依頼してください。',
  'The sender cancelled this transfer.': '送金者がこの送金をキャンセルしました。',
  'This transfer was declined and closed.': 'この送金は拒否され、終了しました。',
  'This transfer failed. Ask the sender to reissue it.':
    'この送金は失敗しました。送金者に再発行を依頼してください。',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    '間違った入力が多すぎたため、この送金はロックされました。送金者にロック解除を依頼してください。',
  'Every share of this red packet has been opened.': 'このポチ袋は、すべて開封済みです。',
  'Enter the code the sender gave you.': '送金者から受け取ったコードを入力してください。',
  'That code is not correct.': 'コードが正しくありません。',
  'Enter the claim code the sender gave you.': '送金者から受け取った受取コードを入力してください。',
  'Could not claim. Please try again.': '受け取れませんでした。もう一度お試しください。',
  'Could not claim. Check your connection and try again.':
    '受け取れませんでした。接続を確認して、もう一度お試しください。',
  'That share was taken - trying the next one.':
    'その1口は先に受け取られました。次の1口を試しています。',
  'That share is cooling down - trying the next one.':
    'その1口は一時的に待機中です。次の1口を試しています。',
  'Could not reach the transfer page. Check your connection.':
    '送金ページに接続できませんでした。接続を確認してください。',
  'That claim code was not correct. Check it with the sender and try again.':
    '受取コードが正しくありませんでした。送金者に確認して、もう一度お試しください。',
  'The claim code could not be stored on this phone, so nothing was sent.':
    '受取コードをこの端末に保存できなかったため、何も送信されませんでした。',
  'This transfer has no claim code, so it needs your approval.':
    'この送金には受取コードがないため、承認が必要です。',
  'Over your daily auto-release cap.': '自動実行の1日の上限を超えています。',
  'Over your tap threshold.': 'タップでの確認が必要な金額を超えています。',
  'Auto-release is off.': '自動実行はオフです。',
  'No live rate for this asset - confirm the amount before releasing.':
    'この資産の現在のレートがありません。実行する前に金額を確認してください。',
  '{amount} to {email}': '{email}へ{amount}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'このアドレスが本人のものか、受取人に確かめてください。本人のものだという証明はありません。',
  'Release now': '送金を実行',
  'New vIrer': '新しいvIrer',
  'Some transfers need your approval to release.': '実行するのに承認が必要な送金があります。',
  'No eSends yet.': 'メール送金はまだありません。',
  'Send funds to any email address; the recipient claims from a link.':
    'どのメールアドレスにも送金できます。受取人はリンクから受け取ります。',
  'Awaiting claim': '受取待ち',
  'Awaiting release': '実行待ち',
  Delivered: '到着済み',
  'Needs top-up': '要入金',
  'Wrong code': 'コード不一致',
  Failed: '失敗',
  Expired: '期限切れ',
  Cancelled: 'キャンセル済み',
  Declined: '拒否',
  Locked: 'ロック中',
  'Send to another email': '別のメールアドレスに送る',
  'Resend email': 'メールを再送信',
  'Expires {date}': '期限：{date}',
  'Claim code: {code}': '受取コード：{code}',
  'Only the phone that made this transfer can release it.':
    'この送金を実行できるのは、作成した端末だけです。',
  'Auto-release': '送金の自動実行',
  'Toggle auto-release': '送金の自動実行を切り替え',
  'ON - coded transfers sign automatically': 'オン：コード付きの送金は自動で署名されます',
  'OFF - every release needs a tap': 'オフ：実行には毎回タップが必要です',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    '1日の上限：${cap}。受取コードのない送金と、上限を超える送金には、必ずタップが必要です。',
  Receiving: '受取',
  'Can senders see my saved wallet?': '送金者に保存済みウォレットを見せますか？',
  'ON - senders can send straight to my saved wallet':
    'オン：送金者は保存済みウォレットに直接送れます',
  'OFF - senders always use a claim link': 'オフ：送金者は常に受取リンクを使います',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'メールアドレスに送金する人には、Dadr Ovadodiに保存したウォレットが見えます。鍵がこのアプリの外に出ることはありません。',
  'Could not build the release.': '送金の実行を準備できませんでした。',
  'Transfer released.': '送金を実行しました。',
  'A claim was rejected: the code did not match. The recipient can try again.':
    '受け取りが拒否されました：コードが一致しませんでした。受取人はもう一度試せます。',
  'Could not release a transfer: {error}': '送金を実行できませんでした：{error}',
  '{count} transfer(s) released automatically.': '{count}件の送金を自動で実行しました。',
  'Something went wrong': '問題が発生しました',
  '{amount} · to {email}': '{amount} · {email}へ',
  'Reissuing...': '再発行中…',
  'Just a moment...': '少々お待ちください…',
  'Setting up the transfer and emailing your recipient.':
    '送金を準備し、受取人にメールを送っています。',
  'Could not reissue: {error}': '再発行できませんでした：{error}',
  'Send this vIrer to another email': 'このvIrerを別のメールアドレスに送る',
  'New recipient email': '新しい受取人のメールアドレス',
  'The old link and code stop working. Share the new code with the new recipient.':
    '以前のリンクとコードは使えなくなります。新しいコードを新しい受取人に伝えてください。',
  'vIrer sent': 'vIrerを送りました',
  'Not sent - wallet balance was too low': '未送信：ウォレットの残高が足りませんでした',
  Ready: '準備完了',
  'Nothing was sent.': '何も送信されていません。',
  'Back to eSends': 'メール送金に戻る',
  'Creating your vIrer': 'vIrerを作成中',
  'Review the transfer in the sheet': '表示された画面で送金内容を確認してください',
  'Your wallet is signing the send to the chosen wallet.':
    '選んだウォレットへの送金に、ウォレットが署名しています。',
  'From {address}': '送付元：{address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    '相手が受け取りの手続きをし、このアプリが送金を実行するまで、ウォレットからは何も出ていきません。',
  'Recipient email': '受取人のメールアドレス',
  Asset: '資産',
  'Security code (optional)': 'セキュリティコード（任意）',
  '4-8 digit PIN or passphrase': '4-8桁のPINまたはパスフレーズ',
  'Memo (optional)': 'メモ（任意）',
  'A note for the recipient': '受取人へのメッセージ',
  'Checking recipient...': '受取人を確認中…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    '受取人は常に全額を受け取ります。手数料は、送金が届いたときにかかります。',
  'Choose how to send': '送り方を選択',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email}には保存済みウォレットがあります。直接送るか、どこでも開ける受取リンクを送れます。',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'この受取人はまだRevivを使っていません。メールのリンクから受け取ります。',
  'Send as a claim link instead': '代わりに受取リンクで送る',
  'Or enter an address directly': 'またはアドレスを直接入力',
  'Enter a valid 0x address.': '有効な0xアドレスを入力してください。',
  'Send directly to this address': 'このアドレスに直接送る',
  'Invalid amount': '金額が無効です',
  'This transfer was paid already.': 'この送金はすでに支払い済みです。',
  '1 hour': '1時間',
  '24 hours': '24時間',
  '7 days': '7日',
  '30 days': '30日',
  'Expires in': '有効期限',
  'This transfer is being paid. Try again in a moment.':
    'この送金は支払い処理中です。少し後でもう一度お試しください。',
  'New red packet': '新しいポチ袋',
  Greeting: 'ひとこと',
  'Best wishes!': 'ほんの気持ちです！',
  '{n} shares hold at most {amount}.': '{n}口に入れられるのは{amount}までです。',
  'Shares (lucky draw)': '口数（くじ引き）',
  '{n} surprise shares': 'お楽しみ{n}口',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    '金額は{n}口にランダムに分かれます。開いた人から順に、どれか1口を受け取ります。',
  'Your transfer is ready': '送金の準備ができました',
  'Your red packet is ready': 'ポチ袋の準備ができました',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'ポチ袋の中身は、1口ごとに金額の違うお楽しみです。誰かが開封するまで、ウォレットからは何も出ていきません。',
  'Send in chat': 'チャットで送る',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'ポチ袋のコードは{code}です。受け取るにはリンクを開いてください：{url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'このリンクとコードがあれば、誰でも受け取れます。受け取られるまで、ウォレットからは何も出ていきません。',
  'Gold packet claim QR': 'ポチ袋の受取QR',
  'Creating your red packet': 'ポチ袋を作成中',
  'Setting up the gift link.': 'ギフトリンクを準備しています。',
  'Could not create the red packet.': 'ポチ袋を作成できませんでした。',
  'Creating share {i} of {n}...': '{n}口中{i}口目を作成中…',
  'Share {i} of {n} could not be created.': '{n}口中{i}口目を作成できませんでした。',
  'The {done} created shares are safe in your vIrer list.':
    '作成済みの{done}口は、vIrerの一覧に安全に残っています。',
  'share count out of range': '口数が範囲外です',
  'amount too small to split': '金額が小さすぎて分けられません',
  'amount too large for the per-share cap': '1口あたりの上限を超える金額です',
  'rng produced too few bytes': '乱数のバイト数が足りません',
  'split lost dust': '分割で端数が失われました',
  'Transfer sent.': '送金しました。',
  'Gold packet sent.': 'ポチ袋を送りました。',
  "This device's biometric can't seal a wallet":
    'この端末の生体認証では、ウォレットを保護できません',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'この端末には、アプリで使える生体認証がありません。代わりにボタンを使います。誰でも押せるため、何も保護されません。',
  'Turn on the stand-in biometric?': '生体認証の代わりのボタンをオンにしますか？',
  'Dot {number}': '点{number}',
  'Your node can’t be reached at this address.': 'このアドレスではノードに接続できません。',
  'Whoever answers there doesn’t have this certificate.':
    '応答した相手は、この証明書を持っていません。',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'ノードの証明書は独自のものです。tls.certファイルも貼り付けてください。',
  'Your node didn’t answer in time.': 'ノードが時間内に応答しませんでした。',
  'A message may be waiting for you.': 'メッセージが届いている可能性があります。',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    '失敗した回数が多すぎるため、この端末のウォレットは消去されました。アプリを再起動し、12語のフレーズで復元してください。',
  'Cannot sign: {error}': '署名できません：{error}',
  'Wallet session has ended': 'ウォレットのセッションは終了しました',
  'The wallet core has stopped, and the wallet session with it':
    'ウォレットコアが停止し、ウォレットのセッションも終了しました',
  'No PIN is set': 'PINが設定されていません',
  'No pattern is set': 'パターンが設定されていません',
  'Seal your wallet behind your biometric': 'ウォレットを生体認証で保護',
  'Set a PIN first': '先にPINを設定してください',
  'Set a pattern first': '先にパターンを設定してください',
  'Wallet session has ended. Unlock again to change the lock.':
    'ウォレットのセッションが終了しました。ロックを変更するには、もう一度ロックを解除してください。',
  'No biometric is enrolled on this device': 'この端末には生体認証が登録されていません',
  'A PIN has 6 to 8 digits': 'PINは6桁から8桁の数字です',
  'A pattern joins 4 to 9 different dots': 'パターンは4個から9個の異なる点をつなぎます',
  'Cancelled by the user': 'キャンセルしました',
  'The key behind the biometric does not answer. It may have been invalidated.':
    '生体認証で保護された鍵が応答しません。無効になった可能性があります。',
  'This device has no biometric now. Turn it on again to open the wallet.':
    '現在、この端末には生体認証がありません。ウォレットを開くには、もう一度オンにしてください。',
  'No wallet is stored on this device': 'この端末にウォレットは保存されていません',
  'Invalid recovery phrase': 'リカバリーフレーズが無効です',
  'These words are not a recovery phrase. Check each word and their order.':
    'これらの単語はリカバリーフレーズではありません。各単語と順番を確認してください。',
  'Word {places} is not on the list of recovery words.':
    '{places}番目の単語は、リカバリー用の単語リストにありません。',
  'Words {places} are not on the list of recovery words.':
    '次の位置の単語は、リカバリー用の単語リストにありません：{places}。',
  'Open the wallet first: it has no open session':
    '先にウォレットを開いてください。開いているセッションがありません',
  'The stored wallet key was invalidated and can no longer be read':
    '保存されているウォレットの鍵は無効になり、もう読み取れません',
  'A wallet is already stored on this device': 'この端末にはすでにウォレットが保存されています',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'ロック付きのウォレットがここに保存されています。アプリを再起動して、ロックを解除してください。',
  'No wallet has been opened on this device yet': 'この端末では、まだウォレットが開かれていません',
  'Signed in as {email}': '{email}でログイン中',
  'Login to Dadr Ovadodi': 'Dadr Ovadodiにログイン',
  'Open Profile': 'プロフィールを開く',
  'Open your profile': '自分のプロフィールを開く',
  'Lock wallet': 'ウォレットをロック',
  Logout: 'ログアウト',
  'Logout of your Dadr Ovadodi': 'Dadr Ovadodiからログアウト',
  'Dadr Ovadodi · logs you in across Reviv apps': 'Dadr Ovadodi · Revivの各アプリに共通のログイン',
  Advanced: '上級者向け',
  'Advanced Mode': '上級者モード',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    '開発初期の機能と、おすすめ以外のRevivアプリです。ウォレットには何も影響しません。',
  'Show unfeatured apps': 'おすすめ以外のアプリを表示',
  'Gift links anyone can claim from chat or a QR code.':
    'チャットやQRコードから、誰でも受け取れるギフトリンク。',
  'Turned on - tap the row to open.': 'オンにしました。行をタップすると開きます。',
  Light: 'ライト',
  Dark: 'ダーク',
  System: 'システム',
  'System theme': 'テーマ',
  'Theme mode': 'テーマの種類',
  'App language': 'アプリの言語',
  'Display currency': '表示通貨',
  Diagnostics: '診断情報',
  'Copy diagnostics': '診断情報をコピー',
  Clear: 'クリア',
  'Clear diagnostics': '診断情報をクリア',
  Close: '閉じる',
  'Close diagnostics': '診断情報を閉じる',
  'no entries': '記録なし',
  'Diagnostics copied': '診断情報をコピーしました',
  'Not signed in': '未ログイン',
  'Your distributed identity - keys on this device.': '分散型ID。鍵はこの端末にあります。',
  'Contacts and read state sync privately across your devices.':
    '連絡先と既読の状態は、自分の端末間で非公開のまま同期されます。',
  'Add a device': '端末を追加',
  'Offline and relaying': 'オフラインと中継',
  'Security settings': 'セキュリティ設定',
  'Point at the code on your new device': '新しい端末のコードにカメラを向けてください',
  'Move your identity to a new device. Nothing goes through any server.':
    'ウォレットと連絡先を新しい端末に移します。サーバーは一切経由しません。',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    '新しい端末に同じ鍵が表示されている場合にのみ続けてください。その端末を持つ人は、あなたのリカバリーフレーズを受け取り、資金を動かせるようになります。',
  'New device key': '新しい端末の鍵',
  'Add this device': 'この端末を追加',
  'Show this code only to your new device.': 'このコードは、自分の新しい端末にだけ見せてください。',
  'Both devices show this code:': '両方の端末に表示されるコード：',
  'Could not read your recovery phrase. Unlock and try again.':
    'リカバリーフレーズを読み取れませんでした。ロックを解除して、もう一度お試しください。',
  'Network Check': 'ネットワーク確認',
  'Close network check': 'ネットワーク確認を閉じる',
  'Checking providers… {done}/{total}': '提供元を確認中… {done}/{total}',
  '{ok} of {total} providers OK': '{total}件中{ok}件の提供元が正常',
  working: '正常',
  failed: '失敗',
  checking: '確認中',
  '{symbol} on {chain}, {state}': '{chain}の{symbol}、{state}',
  'Check balance providers': '残高の提供元を確認',
  'Fresh address for every payment': '支払いごとに新しいアドレス',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    '公開鍵を共有すると、Payが支払いごとに新しい受取アドレスを生成します。公開鍵で資金を動かすことは決してできません。アドレスはすべてこの端末で検証されます。',
  'Unlock your wallet to share public keys.':
    '公開鍵を共有するには、ウォレットのロックを解除してください。',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    '新しいアドレスに届いたお金は、このアプリの残高に表示されず、ここからは送れません。同じリカバリーフレーズを使う別のウォレットアプリからは送れます。',
  '{symbol} derived receiving': '{symbol}の自動生成アドレスでの受取',
  'Share Public Keys': '公開鍵を共有',
  Sync: '同期',
  'Sync addresses': 'アドレスを同期',
  'Turn Off': 'オフにする',
  'Turn off derived receiving': '自動生成アドレスでの受取をオフにする',
  'address #{index}': 'アドレス #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'この端末で検証できなかった{count}件のアドレスを非表示にしました。',
  '{count} Wallets Live': '{count}個のウォレットが有効',
  'Pushed to Pay': 'Payに登録済み',
  'Re-push': '再登録',
  'Re-push all wallets to Pay': 'すべてのウォレットをPayに再登録',
  'Unpush all wallets from Pay': 'すべてのウォレットをPayから登録解除',
  'Unpush all': 'すべて登録解除',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'ウォレットは、Payの設定の「アドレス」で有効になっています。EthereumアドレスがすべてのEVMチェーンに対応します。',
  'Pay account': 'Payアカウント',
  'See recent payments': '最近の支払いを見る',
  'recent activity': '最近の履歴',
  'send by email': 'メールで送金',
  'Top up credit': '残高をチャージ',
  'Connecting to Pay...': 'Payに接続中…',
  Derived: '自動生成',
  Pushed: '登録済み',
  'Not pushed': '未登録',
  'Address copied': 'アドレスをコピーしました',
  '{symbol} address, tap to copy': '{symbol}アドレス、タップでコピー',
  'Unpush {symbol} from Pay': '{symbol}をPayから登録解除',
  'Push {symbol} to Pay': '{symbol}をPayに登録',
  'Message notifications': 'メッセージの通知',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    '通知に内容は含まれません。Googleに伝わるのは、メッセージが届いている可能性だけで、相手や内容は伝わりません。オフにすると、この端末の登録はすぐに削除されます。',
  'Confirm with 2FA': '2FAで確認',
  'Cancel two-factor confirmation': '2段階認証の確認をキャンセル',
  'Wallets on Pay': 'Payのウォレット',
  'Pay session expired - push status may be stale.':
    'Payのセッションの期限が切れました。登録状況が古い可能性があります。',
  'Push Wallets to Pay': 'ウォレットをPayに登録',
  'Add a coin or token': 'コインかトークンを追加',
  'Watch-Only Import': '閲覧専用でインポート',
  'Custom Token (ERC-20)': 'カスタムトークン（ERC-20）',
  'Close {title} sheet': '「{title}」を閉じる',
  Loading: '読み込み中',
  '{wallet}, pencil renames': '{wallet}、鉛筆で名前を変更',
  WATCH: '閲覧専用',
  'Rename wallet': 'ウォレット名を変更',
  Wallets: 'ウォレット',
  'The network is slow to answer. New balances show as they arrive.':
    'ネットワークの応答が遅くなっています。新しい残高は届き次第表示されます。',
  Received: '受取済み',
  Time: '日時',
  'Tx hash': '取引ハッシュ',
  'Token contract': 'トークンのコントラクト',
  'Recent sends, receives and trades': '最近の送信、受取、交換',
  'Loading activity…': '履歴を読み込み中…',
  'History for {count} chain could not load.': '{count}個のチェーンの履歴を読み込めませんでした。',
  'History for {count} chains could not load.': '{count}個のチェーンの履歴を読み込めませんでした。',
  'Refresh activity': '履歴を更新',
  'Activity unavailable': '履歴を取得できません',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'どのチェーンのエクスプローラーにも接続できませんでした。接続を確認して更新してください。',
  'No activity yet': '履歴はまだありません',
  'Your sends, swaps, and receives will show up here.':
    '送信、スワップ、受取がここに表示されます。',
  'Contract call: {method}': 'コントラクト呼び出し：{method}',
  'native transfer': 'ネイティブ通貨の送金',
  'contract call': 'コントラクト呼び出し',
  'Sent {symbol}': '{symbol}を送信',
  'Received {symbol}': '{symbol}を受取',
  'Token transfer': 'トークンの送金',
  'Token approval': 'トークンの承認',
  'Wrap / Unwrap': 'ラップ／アンラップ',
  'Close sheet': '閉じる',
  '{symbol} on which chains?': '{symbol}をどのチェーンで追加しますか？',
  'Add 1 chain': '1個のチェーンを追加',
  'Add {count} chains': '{count}個のチェーンを追加',
  'Paste an address': 'アドレスを貼り付け',
  'coin (e.g. bitcoin)': 'コイン（例：bitcoin）',
  Add: '追加',
  '1 wallet - single wallet per seed': 'ウォレットは1個のみ（フレーズごと）',
  'Receive + phrase reveal in-app': '受取とフレーズの表示はアプリ内で',
  'Token on {chain}': '{chain}のトークン',
  Mainnet: 'メインネット',
  '{count} wallet - adds another': 'ウォレット{count}個：もう1つ追加',
  '{count} wallets - adds another': 'ウォレット{count}個：もう1つ追加',
  'Could not derive that wallet': 'そのウォレットを生成できませんでした',
  'Monero is single-wallet: one address per seed.':
    'Moneroのウォレットは1つだけです。フレーズごとにアドレスは1つです。',
  'Could not derive a new address for that wallet':
    'そのウォレットの新しいアドレスを生成できませんでした',
  'Could not load activity': '履歴を読み込めませんでした',
  'No {symbol} activity yet.': '{symbol}の履歴はまだありません。',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    '{symbol}の受取、送信、購入、売却、スワップ、ブリッジ',
  'This coin is not available on this device.': 'このコインは、この端末では利用できません。',
  "Last known balance. It won't update until your connection is live again.":
    '最後に確認した残高です。接続が回復するまで更新されません。',
  pending: '処理中',
  'block {number}': 'ブロック{number}',
  'Wallet label': 'ウォレットのラベル',
  'Add label': 'ラベルを追加',
  'Wallet label {label}. Tap to edit.': 'ウォレットのラベル：{label}。タップで編集。',
  'Add a wallet label': 'ウォレットにラベルを追加',
  Label: 'ラベル',
  'Previous wallet': '前のウォレット',
  'Shrink QR code': 'QRコードを縮小',
  'Enlarge QR code': 'QRコードを拡大',
  'QR code of your {symbol} receive address including requested amount':
    '{symbol}の受取アドレスのQRコード（指定した金額を含む）',
  'QR code of your {symbol} receive address': '{symbol}の受取アドレスのQRコード',
  'Next wallet': '次のウォレット',
  'Tap to shrink': 'タップで縮小',
  'Tap to enlarge': 'タップで拡大',
  'Receive address {address}. Tap to copy.': '受取アドレス{address}。タップでコピー。',
  'Request an amount ({symbol})': '受け取る金額を指定（{symbol}）',
  'Requested {symbol} amount': '指定した{symbol}の金額',
  'Current wallet {name}. Tap to switch.': '現在のウォレット：{name}。タップで切り替え。',
  'Current wallet': '現在のウォレット',
  'Choose a wallet': 'ウォレットを選択',
  '{count} addresses': 'アドレス{count}件',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    '受取専用です。送るには、このコインの標準ウォレット（または専用の鍵を持つ、生成したウォレット）が必要です。',
  '{symbol} on {chain}': '{chain}の{symbol}',
  'Hide {symbol}': '{symbol}を非表示',
  'Detected tokens': '検出されたトークン',
  'Hidden tokens': '非表示のトークン',
  unavailable: '取得不可',
  'Show {symbol} again': '{symbol}を再表示',
  'Cold wallet - balance unknown': 'コールドウォレット：残高不明',
  'That is far more than this network costs. Enter at most {most}.':
    'このネットワークの費用を大きく上回っています。{most}以下で入力してください。',
  'Enter a valid fee.': '有効な手数料を入力してください。',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'このウォレットは一度もオンラインになっていません。それでもオフラインで送金に署名できます。残高と手数料は、ネットワークに送信する端末が確認します。',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'トークンの送信には、ネットワーク手数料として{symbol}も必要です。このウォレットに残高があることを確認してください。',
  'Max fee per gas (gwei)': 'ガスあたりの最大手数料（gwei）',
  'Transaction count: 0 (wallet created on this device).':
    '取引回数：0（この端末で作成したウォレット）。',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'このウォレットは復元または追加されたものなので、オフラインでは過去の送信が分かりません。送信したことがある場合は、ブロックエクスプローラーで取引回数を調べて入力してください。',
  'Transaction count': '取引回数',
  'Enter a valid transaction count.': '有効な取引回数を入力してください。',
  'Signed for handoff': '受け渡し用に署名済み',
  'This phone will also send it when back online.': 'この端末も、オンラインに戻ると送信します。',
  'Signed transaction QR': '署名済み取引のQR',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'どの端末でもスキャンできます。開いたページから送金が届けられます。アプリは不要です。',
  'Whoever scans this can read the payment, but can only deliver it.':
    'スキャンした人は送金の内容を読めますが、できるのは届けることだけです。',
  'Transaction {id}': '取引 {id}',
  'Valid for another day.': 'あと1日有効です。',
  '{n} days': '{n}日',
  'Valid for another hour.': 'あと1時間有効です。',
  '{n} hours': '{n}時間',
  'Valid for another minute.': 'あと1分有効です。',
  '{n} minutes': '{n}分',
  'This payment has expired.': 'この送金は期限切れです。',
  'Valid for another {time}.': 'あと{time}有効です。',
  '{n} seconds': '{n}秒',
  'Account sequence': 'アカウントのシーケンス',
  'Enter a valid sequence number.': '有効なシーケンス番号を入力してください。',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    '一度もオンラインになっていないウォレットでは、取引回数が分かりません。XRPのエクスプローラーでシーケンスを調べて入力してください。この送金に期限はありません。',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    '一度もオンラインになっていないウォレットでは、シーケンスが分かりません。Stellarのエクスプローラーでシーケンス番号を調べて入力してください。この送金に期限はありません。',
  'Each slot holds {amount} SOL.': '枠1つに{amount} SOLが入っています。',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    '枠とは、送信1回分を前払いしておく小さなアカウントです。オフラインで送信するたびに、枠を1つ使います。SOLは取り戻せます。',
  'Preparing...': '準備中…',
  'Offline slots: {ready} of {total} ready.': 'オフライン枠：{total}個中{ready}個が準備完了。',
  'One slot ready.': '枠が1個準備できました。',
  '{count} slots ready.': '枠が{count}個準備できました。',
  'Unspent outputs unknown': '未使用アウトプット不明',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    '未使用アウトプットを、txid:vout:amountの形式で1行に1件ずつ、{symbol}単位で貼り付けてください。別の端末のブロックエクスプローラーで調べられます。',
  'Fee rate (per virtual byte)': '手数料率（仮想バイトあたり）',
  'Unspent outputs': '未使用アウトプット',
  '{count} outputs, {total} {symbol} total.': 'アウトプット{count}件、合計{total} {symbol}。',
  'Without them the payment can only be queued until you are back online.':
    'これがないと、送金はオンラインに戻るまで送信待ちにしかできません。',
  'Line {n}: this output is listed twice.': '{n}行目：このアウトプットは重複しています。',
  'That is more than 32 outputs. Paste fewer at a time.':
    'アウトプットが32件を超えています。件数を減らして貼り付けてください。',
  'Enter at least one line as txid:vout:amount.':
    'txid:vout:amountの形式で、1行以上入力してください。',
  'Line {n}: enter each line as txid:vout:amount.':
    '{n}行目：各行をtxid:vout:amountの形式で入力してください。',
  'Line {n}: the output id must be 64 hex characters.':
    '{n}行目：アウトプットIDは64文字の16進数にしてください。',
  'Line {n}: the output number must be a whole number.':
    '{n}行目：アウトプット番号は整数にしてください。',
  'Line {n}: enter the amount as the explorer shows it.':
    '{n}行目：金額はエクスプローラーの表示どおりに入力してください。',
  'Line {n}: the amount must be greater than 0.': '{n}行目：金額は0より大きくしてください。',
  'Line {n}: that output is too large for one manual entry.':
    '{n}行目：このアウトプットは、手入力1件には大きすぎます。',
  'Enter a valid fee rate.': '有効な手数料率を入力してください。',
  'The fee rate can be {most} at most.': '手数料率は最大{most}です。',
  'Add a wallet': 'ウォレットを追加',
  'Add wallet': 'ウォレットを追加',
  'Choose a coin or token, label it if you like': 'コインかトークンを選択。ラベルも付けられます',
  'Could not load {count} wallet. Check your connection.':
    '{count}個のウォレットを読み込めませんでした。接続を確認してください。',
  'Could not load {count} wallets. Check your connection.':
    '{count}個のウォレットを読み込めませんでした。接続を確認してください。',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count}個のウォレットは、この端末で最後に確認した残高を表示しています。接続が回復するまで更新されません。',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count}個のウォレットは、この端末で最後に確認した残高を表示しています。接続が回復するまで更新されません。',
  'Not in the total, as no price came: {coins}':
    '価格を取得できず、合計に含まれていません：{coins}',
  'Label (e.g. Cold storage)': 'ラベル（例：長期保管用）',
  'Save label': 'ラベルを保存',
  'Remove from app (also unlinks from {host})': 'アプリから削除（{host} からも解除）',
  'Remove from app': 'アプリから削除',
  'The address stays valid on-chain.': 'アドレスはブロックチェーン上で有効なままです。',
  'last known': '最終確認時',
  'Total balance unavailable': '合計残高を取得できません',
  'Total balance loading': '合計残高を読み込み中',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    '合計残高{amount} {currency}、全資産の評価額{value}、オフライン中の最終確認時',
  'Total balance {amount} {currency}, {value} value of all assets':
    '合計残高{amount} {currency}、全資産の評価額{value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'ウォレットをまだ読み込んでいます。表示されない場合は、アプリをロックしてから解除してください。',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    '{symbol}ウォレット、{count}、タップで開く、長押しでウォレットを選択',
  '{title} wallet, {address}, tap to open, long-press to manage':
    '{title}ウォレット、{address}、タップで開く、長押しで管理',
  'Unknown collection': '不明なコレクション',
  'Token ID {id}': 'トークンID {id}',
  Trait: '特性',
  'View on explorer': 'エクスプローラーで表示',
  'Hide this NFT': 'このNFTを非表示',
  'No NFTs found for this wallet.': 'このウォレットにNFTは見つかりませんでした。',
  'Open NFT gallery': 'NFTギャラリーを開く',
  '{count} NFTs, open gallery': 'NFT {count}件、ギャラリーを開く',
  'Scanning chains…': 'チェーンを検索中…',
  'No NFTs yet': 'NFTはまだありません',
  'NFT {name}, long-press to hide': 'NFT {name}、長押しで非表示',
  'Copy address': 'アドレスをコピー',
  'Copy receive address': '受取アドレスをコピー',
  Share: '共有',
  'Share receive address': '受取アドレスを共有',
  'Receive address {address}. Tap to shorten.': '受取アドレス{address}。タップで短縮表示。',
  'Receive address {address}. Tap to show the full address.':
    '受取アドレス{address}。タップで全体を表示。',
  '(no address)': '（アドレスなし）',
  'tap to shorten': 'タップで短縮表示',
  'tap for the full address': 'タップで全体を表示',
  'Request a specific amount': '受け取る金額を指定',
  'Request an amount': '金額を指定',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: '設定',
  'Set requested amount': '指定した金額を設定',
  'View receive address for {symbol} on the block explorer':
    '{symbol}の受取アドレスをブロックエクスプローラーで表示',
  'Receive {symbol}': '{symbol}を受け取る',
  'One address for every EVM chain': 'すべてのEVMチェーンに共通のアドレス',
  'Deliver a payment for someone': '他の人の送金を届ける',
  'Deliver a payment': '送金を届ける',
  'Asks for {amount} {symbol}': '指定金額：{amount} {symbol}',
  'Clear requested amount': '指定した金額をクリア',
  'Transaction {hash}': '取引 {hash}',
  'Search coins...': 'コインを検索…',
  'Cancel search': '検索をキャンセル',
  'No coins found.': 'コインが見つかりません。',
  'Review send': '送信内容を確認',
  'You will review the decoded transaction before it is signed and broadcast.':
    '署名してネットワークに送信する前に、解読した取引の内容を確認します。',
  'To address': '送付先アドレス',
  '0x…, name.eth or FIO name@domain': '0x…、name.eth、またはFIO名 name@domain',
  'Scan recipient QR code': '送付先のQRコードをスキャン',
  'Select asset, current {symbol}': '資産を選択、現在は{symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'このウォレットの以前の送金が、ネットワーク手数料が下がるのを待っています。この送金もその後ろで待つことになります。先に、以前の送金の手数料を上げて送ってください。「送信待ち」の中にあります。',
  'Send with a higher fee': '手数料を上げて送信',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    '価格が古くなっています。ネットワーク手数料を払えばキャンセルできますが、先にネットワークが受け付けた場合はできません。',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    '手数料を上げて今すぐ送ることもできます。ネットワークが受け付けるのは、2つのうち1つだけです。',
  'Enter a valid {name} address.': '有効な{name}アドレスを入力してください。',
  'Solana base58 address': 'Solanaのbase58アドレス',
  Signature: '署名',
  'This code asks for a payment on a network that the app does not know.':
    'このコードは、アプリが把握していないネットワークでの支払いを求めています。',
  'Photo attached': '写真を添付しました',
  'Uploading...': 'アップロード中…',
  'No notes with this tag yet.': 'このタグの投稿はまだありません。',
  Repost: 'リポスト',
  'Show this thread': 'このスレッドを表示',
  reposted: 'さんがリポスト',
  'Claim your name': 'ユーザー名を取得',
  'Say something on the square': '広場でひとこと',
  Post: '投稿',
  'The square is quiet.': '広場は静かです。',
  'No followed notes yet': 'フォロー中の投稿はまだありません',
  'Follow people and their public notes land here.':
    '誰かをフォローすると、その人の公開投稿がここに届きます。',
  Following: 'フォロー中',
  'No notifications yet': '通知はまだありません',
  'Mentions, replies, reactions, follows and new messages land here.':
    'メンション、返信、リアクション、フォロー、新着メッセージがここに届きます。',
  'zapped you': 'さんがZapしました',
  'mentioned you': 'さんがメンションしました',
  'replied to your note': 'さんが投稿に返信しました',
  'reacted to your note': 'さんが投稿にリアクションしました',
  'reposted your note': 'さんが投稿をリポストしました',
  'zapped your note': 'さんが投稿にZapしました',
  'followed you': 'さんがフォローしました',
  '{amount} sats': '{amount} sats',
  'messaged you': 'さんからメッセージ',
  'No notes from them yet.': 'この人の投稿はまだありません。',
  'Notes you have not seen yet do not show here.': 'まだ見ていない投稿は、ここに表示されません。',
  'Copy public key': '公開鍵をコピー',
  'Edit lightning address': 'ライトニングアドレスを編集',
  'View notes': '投稿を見る',
  Unfollow: 'フォロー解除',
  Follow: 'フォロー',
  'Lightning address saved.': 'ライトニングアドレスを保存しました。',
  'Lightning address removed.': 'ライトニングアドレスを削除しました。',
  'Lightning address': 'ライトニングアドレス',
  'Could not upload that photo.': '写真をアップロードできませんでした。',
  'Queued - it sends when the relay connects.': '送信待ちです。リレーに接続すると送信されます。',
  'Open the square once first, then try again.':
    '先に一度広場を開いてから、もう一度お試しください。',
  'The square is off - enable it in the menu.': '広場はオフです。メニューでオンにしてください。',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    '{host}のみんなの公開投稿がここに届きます。下に引くと更新できます。',
  'Note deleted.': '投稿を削除しました。',
  'Delete note': '投稿を削除',
  'Tap again to delete': 'もう一度タップで削除',
  Thread: 'スレッド',
  Replies: '返信',
  'Loading the thread...': 'スレッドを読み込み中…',
  'No replies yet. Start the conversation.': '返信はまだありません。会話を始めてみましょう。',
  'Replying to {name}': '{name}さんに返信',
  'Reply...': '返信…',
  'Handle claimed: {handle}': 'ユーザー名を取得しました：{handle}',
  Handle: 'ユーザー名',
  'Claim handle': 'ユーザー名を取得',
  'Skip for now': '今はスキップ',
  'Follow a few accounts to seed your feed:':
    'まずは、いくつかのアカウントをフォローしてみましょう：',
  'Display name': '表示名',
  'Lightning address (optional)': 'ライトニングアドレス（任意）',
  'Your handle is your identity on the square: handle@{domain}':
    'ユーザー名は、広場での自分の名前です：ユーザー名@{domain}',
  'That handle is taken.': 'そのユーザー名はすでに使われています。',
  'You already picked a handle.': 'ユーザー名はすでに選択済みです。',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'ユーザー名は3-16文字の英小文字と数字です。',
  'Login first, then try again.': '先にログインしてから、もう一度お試しください。',
  'Open Private chat once first, then try again.':
    '先に一度プライベートチャットを開いてから、もう一度お試しください。',
  'Could not claim that handle.': 'ユーザー名を取得できませんでした。',
  '0x contract address': '0xコントラクトアドレス',
  'Custom token contract address': 'カスタムトークンのコントラクトアドレス',
  '{count} decimals': '小数点以下{count}桁',
  Check: '確認',
  'Search {title}': '「{title}」の中から検索',
  'Add custom token': 'カスタムトークンを追加',
  'Select asset': '資産を選択',
  Stablecoins: 'ステーブルコイン',
  'Tokenized Assets': 'トークン化資産',
  'TOTAL BALANCE': '合計残高',
  'Balances could not load': '残高を読み込めませんでした',
  'Prices in {currency} could not load': '{currency}での価格を読み込めませんでした',
  '{currency} value of all assets · last known (offline)':
    '全資産の{currency}評価額 · 最終確認時（オフライン）',
  '{currency} value of all assets': '全資産の{currency}評価額',
  '{chain} chain': '{chain}チェーン',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}、{name}、{chain}、取得不可',
  'last known balance {balance}, offline': '最終確認時の残高{balance}、オフライン',
  'balance {balance}': '残高{balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}、{name}、{chain}、{state}',
  'Coming soon': '近日公開',
  On: 'オン',
  Off: 'オフ',
  "This text isn't the code that is needed here.":
    'このテキストは、ここで必要なコードではありません。',
  'No QR code was found in this picture.': 'この画像にQRコードは見つかりませんでした。',
  "This picture's code isn't the one that is needed here.":
    'この画像のコードは、ここで必要なものではありません。',
  "Or paste the code's text": 'またはコードのテキストを貼り付け',
  "The code's text": 'コードのテキスト',
  'Choose a picture of the code': 'コードの画像を選択',
  'QR code for {value}': '{value}のQRコード',
  'This text is too long for a QR code.': 'このテキストは長すぎてQRコードにできません。',
  'Requesting camera…': 'カメラの使用を求めています…',
  'Camera permission needed': 'カメラの権限が必要です',
  'Grant camera access in Settings to scan the code.':
    'コードをスキャンするには、設定でカメラの使用を許可してください。',
  'Grant camera access in Settings to scan an address QR.':
    'アドレスのQRをスキャンするには、設定でカメラの使用を許可してください。',
  'Camera, scanning for a QR code': 'カメラ、QRコードをスキャン中',
  'Camera, scanning for an address QR code': 'カメラ、アドレスのQRコードをスキャン中',
  'Point at an address QR code': 'アドレスのQRコードにカメラを向けてください',
  'Close QR scanner': 'QRスキャナーを閉じる',
  'Lightning invoice expired': 'ライトニングインボイスの期限が切れています',
  'Nothing here can share this, so it was copied': 'ここでは共有できないため、コピーしました',
  'Contract address must be a 0x… address.': 'コントラクトアドレスは0x…の形式にしてください。',
  'That token is already in your list - find it in the search above.':
    'そのトークンはすでに一覧にあります。上の検索で見つけられます。',
  'Could not reach {chain} to check the contract.':
    'コントラクトを確認するために{chain}に接続できませんでした。',
  'Not a valid ERC-20 contract on {chain}.': '{chain}の有効なERC-20コントラクトではありません。',
  'NFT sweep failed': 'NFTを検索できませんでした',
  "Can't be shown": '表示できません',
  "This request can't be shown, so it was refused.":
    'このリクエストは表示できないため、拒否されました。',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    '何も送信されていません：期限内にこの送金を取り込んだブロックがありませんでした。もう一度送れます。',
  "This screen couldn't be loaded": 'この画面を読み込めませんでした',
  'Restart the app to load it. Your wallet stays as it is.':
    '読み込むにはアプリを再起動してください。ウォレットはそのまま残ります。',
  Restart: '再起動',
  'This screen needs the internet once': 'この画面を初めて開くときはネットワーク接続が必要です',
  'It opens by itself when you are back online.': 'オンラインに戻ると自動的に開きます。',
  'This part of the app needs the internet once.':
    'アプリのこの部分を初めて使うときはネットワーク接続が必要です。',
  'Reset vault and recover with your phrase': '保管庫をリセットしてリカバリーフレーズで復元',
  'Cancelled. Draw your pattern to try again.':
    'キャンセルしました。もう一度試すには、パターンを描いてください。',
  'Cancelled. Tap the padlock to try again.':
    'キャンセルしました。もう一度試すには、錠のアイコンをタップしてください。',
  'Cancelled. Tap Unlock to try again.':
    'キャンセルしました。もう一度試すには、「ロック解除」をタップしてください。',
  'Nothing leaves your wallet': 'ウォレットからは何も出ていきません',
  "The app can't tell what this allows.": 'これが何を許可するのか、アプリには判断できません。',
  "The app can't tell what else this allows.": 'ほかに何を許可するのか、アプリには判断できません。',
  "The app can't check what you get for it.": '引き換えに何を受け取るかは確認できません。',
  "What arrives can't be checked.": '何が届くかは確認できません。',
  'Somebody else receives at least': '別の人が受け取る最低額',
  'You receive at least': 'あなたが受け取る最低額',
  "You receive, by LI.FI's estimate": '受け取る額（LI.FIの見積もり）',
  'Show the data to sign': '署名するデータを表示',
  'Hide the data to sign': '署名するデータを隠す',
  'until {time}': '{time}まで',
  'What you get for it goes to another address than yours.':
    '引き換えに受け取るものは、あなたのものではないアドレスに送られます。',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    '{chain}では、届いたものをコントラクトが転送します。誰に渡るかはアプリでは確認できません。',
  'This network fee is more than three times what the network asks.':
    'このネットワーク手数料は、ネットワークが求める額の3倍を超えています。',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'このネットワーク手数料は、ネットワークが求める額の半分未満です。この送金は長く待たされ、以降の送金もすべて止まることがあります。',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'この名前が誰のものか、サーバーの回答が一致しません。アドレスそのものを教えてもらってください。',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'オフ。ゲートウェイにはまだこの端末が登録されています。解除が伝わるまで、アプリが通知を続けます。',
  'No conversation matches.': '一致する会話はありません。',
  'Full photo follows when they are online': '相手がオンラインになると元の写真が届きます',
  'Full photo follows once they answer': '相手が返信すると元の写真が届きます',
  'REVIV on its way from Base': 'Baseから移動中のREVIV',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    '引き出しの7日後にEthereumで受け取れます。',
  'Claimed: remove': '受取済み：削除',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    '支払われたかどうか、まだ確認できません。もう一度支払う前に、ライトニングウォレットを確認してください。二重に支払われるおそれがあります。',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'まだ応答がありません。支払いはまだ成立する可能性があります。もう一度確認しても、二重に支払われることはありません。',
  'Whoever answers there is no Lightning node.':
    'そこで応答しているのはライトニングノードではありません。',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'このノードにはhttpで接続しています。通信経路上の誰でもmacaroonを読み取り、支払いに使えます。httpsで接続し直してください。',
  'Check again': 'もう一度確認',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'httpsを使ってください。httpでは、通信経路上の誰でもmacaroonを読み取り、支払いに使えてしまいます。',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'このコードに応答するウォレットがありません。ライトニングウォレットを開くか、そこで新しいコードを作ってください。',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'この端末に支払いを記録できなかったため、何も送信されていません。もう一度お試しください。',
  'Unlock your wallet first.': '先にウォレットのロックを解除してください。',
  'Zap again': 'もう一度Zapする',
  'Checking your earlier zap...': '以前のZapを確認しています…',
  'Your earlier zap of {amount} sats was paid.': '以前の{amount} satsのZapは支払い済みです。',
  'It may still go through.': 'まだ成立する可能性があります。',
  'It may have gone through.': '成立した可能性があります。',
  'It was undone; only its fee was taken.': '取り消されました。手数料だけが引かれました。',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    '何も送信されていません：ウォレットがロックされています。次にロックを解除すると送信されます。',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    '何も送信されていません：ウォレットがロックされています。ロックを解除して、もう一度お試しください。',
  'Nothing was sent: the sending wallet was removed from this app.':
    '何も送信されていません：送信元のウォレットはこのアプリから削除されました。',
  'Nothing was sent: the payment could not be stored on this phone.':
    '何も送信されていません：この送金を端末に保存できませんでした。',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    '何も送信されていません：この端末にある送金の記録を読み取れませんでした。もう一度お試しください。',
  'Nothing was sent: the network did not answer. Try again.':
    '何も送信されていません：ネットワークが応答しませんでした。もう一度お試しください。',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    '何も送信されていません：この送金に署名する前にアプリが終了しました。再試行するか破棄してください。',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    '何も送信されていません：待ち時間が長すぎ、価格が古くなりました。新しく作り直してください。',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    '何も送信されていません：この送金は以前の送金を待っていますが、その送金がネットワークにありません。以前の送金を再試行してください。または、以前の送金を破棄して、別の送金を行ってください。',
  'Nothing was sent: this payment window has closed (the packet expired).':
    '何も送信されていません：この送金の有効期間は終了しました（送金データの期限切れ）。',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    '何も送信されていません：別の取引がその枠を使ったため、この送金はもう届けられません。',
  'It may still go through, though the network did not answer: check it before you send again.':
    'まだ成立する可能性があります。ネットワークが応答しませんでした。もう一度送る前に確認してください。',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'まだ成立する可能性があります。送信中にアプリが終了しました。再試行しても同じ送金が送られるだけで、二重にはなりません。',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'まだ成立する可能性があります。ネットワーク手数料がこの送金の手数料を上回っており、下がるまで待っています。',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'まだ成立する可能性があります。この送金は以前の送金を待っていますが、その送金がネットワークにありません。以前の送金を再試行するか、このウォレットから何か別の送金を行ってください。そうすれば、この送金も成立します。',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'まだ成立する可能性があります。この送金の以前の取引がまだ処理中です。',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    '成立した可能性があります。この送金はネットワークにもう見当たりません。破棄する前に、エクスプローラーでアカウントを確認してください。',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    '成立した可能性があります。この送金の記録が壊れています。エクスプローラーでアカウントを確認してから破棄してください。',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    '成立した可能性があります。この送金はアプリの別のバージョンで保存されました。エクスプローラーでアカウントを確認してから、再試行するか破棄してください。',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'このアドレスにメモが必要かどうか確認できなかったため、何も送信されていません。後でもう一度試すか、送金を作り直してご自身で判断してください。',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'このアドレスにメモが必要かどうか確認できず、ここではメモを付けられません。取引所のアドレスなら、お金が失われるおそれがあります。',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    '何も送信されていません：このアドレスは、このコインを受け付けないコントラクトのものです。',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain}は終了しました。そこにあった資産はもう送れません。',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol}は送金のたびに{percent}%が差し引かれます。受取人に届くのは{amount} {symbol}です。',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'このウォレットの残高は細かく分かれて届いたため、1回の送金に収まりません。一度に送る額を減らしてください。',
  '{amount} held for a transfer': '{amount}は送金用に確保されています',
  '{amount} to {address}': '{amount} → {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    '{name}がこのアドレスのものだと確認したサーバーは1つだけです。承認する前に、受取人に確かめてください。',
  'The minimum for this address is {amount}.': 'このアドレスに送れるのは{amount}からです。',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    '受け渡し用に固定された手数料を含めると、最後に確認したウォレットの残高を超えます。その後入金がなければ、このコードを支払いとして受け取った人には何も届きません。',
  'Tried {count} times': '{count}回試行しました',
  'Sign in as {email} so that your transfers can be paid.':
    '送金を完了できるように、{email}でログインしてください。',
  'Sign in so that your transfers can be paid.': '送金を完了できるように、ログインしてください。',
  'Sign in': 'ログイン',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Payは{coins}のアドレスをまだ自動生成しています。終了するには2FAで確認してください。',
  'No answer yet': 'まだ応答がありません',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    '送金はすでに作成されている可能性があります。端末が引き続き確認しています。そのままお待ちいただくか、後で一覧をご確認ください。もう一度送ると、送金が2件になります。',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'このブラウザがウォレットのファイルを削除しました。リカバリーフレーズで復元してください。',
  'Nothing found': '見つかりません',
  'This address is in your list already.': 'このアドレスはすでに一覧にあります。',
  'Hidden NFTs': '非表示のNFT',
  'The relay takes no more for now. The app sends it again by itself.':
    'リレーは今これ以上受け付けません。アプリが自動で再送します。',
  'The relay refused: {reason}': 'リレーに拒否されました：{reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'リレーが日時を拒否しました。この端末の時計がずれています。直してから、もう一度お試しください。',
  'Waiting for a relay': 'リレーを待っています',
  'Is being deleted': '削除しています',
  'Not published': '未公開',
  Remove: '削除',
  'Loading the square...': '広場を読み込んでいます…',
  'The note goes once a relay is there to delete it.': 'リレーが応答し次第、投稿は削除されます。',
  '{amount} {symbol} pending': '{amount} {symbol} 処理中',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    '何も送信されていません：この端末に送金を記録できませんでした。もう一度お試しください。',
  'Nothing was sent: there is too little for the amount and the network fee.':
    '何も送信されていません：金額とネットワーク手数料に対して残高が足りません。',
  'Nothing was sent: the network refused this payment.':
    '何も送信されていません：ネットワークがこの送金を拒否しました。',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'まだ成立する可能性がありますが、価格が古くなりました。新しく作る前に、キャンセルするか破棄してください。',
  'The network has it after all: {payment}': 'ネットワークに届いていました：{payment}',
  "You aren't in this group.": 'このグループのメンバーではありません。',
  'This transfer was changed on another phone of yours.':
    'この送金は、お使いの別の端末で変更されました。',
  '{symbol} added to your wallets.': '{symbol}をウォレットに追加しました。',
  'Its queued sends will not be sent.': 'このウォレットの送信待ちの送金は送信されません。',
  'Waiting payments': '待機中の送金',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'ウェブページの1つで{email}がログインしていたため、ログアウトされました。',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'お忘れですか？リカバリーフレーズがあれば、このアプリのデータ（ブラウザではサイトのデータ）を削除した後、ウォレットを復元できます。リカバリーフレーズがなければ、ウォレットは取り戻せません。',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    '表示できる数より{count}件多いトークンを動かすため、承認できません。',
  'as a fee, which has no limit': '上限のない手数料として',
  'Sign in to {host}': '{host}にログイン',
  'Read on': '続きを読む',
  '{amount} shares of {symbol}': '{symbol}の持分{amount}',
  '{count} pieces of {name}': '{name}の{count}点',
  'All of {name}': '{name}のすべて',
  'only together with this transaction': 'この取引と一緒の場合のみ',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FIによると、あなたのアドレスに届きます。アプリでは確認できません。',
  'If it does not arrive, the money goes to another address than yours.':
    '届かない場合、お金はあなたのものではないアドレスに送られます。',
  'Another page asks for this. Whoever has the signature can use your account there.':
    '別のページがこれを求めています。署名を持つ人は、そこであなたのアカウントを使えます。',
  'The merchant sees the payment once the network has confirmed it.':
    'ネットワークで確認されると、店舗に支払いが表示されます。',
  'View the order': '注文を見る',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    '連絡先の容量が大きすぎて、ほかの端末に届かなくなっています。名前を短くするか、いくつか削除してください。',
  'LI.FI promises at least': 'LI.FIが約束する最低額',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'ライトニングウォレットのリレーがリクエストを拒否しました。何も送信されていません。',
  'Handed to another phone: {amount}': '別の端末に渡しました：{amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    '長すぎて無線では送れない送金：{count}件。代わりにメッシュモードで渡してください。',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'まだ成立する可能性があります。同じウォレットの以前の送金が先に処理されますが、ネットワーク手数料が下がるのを待っています。その送金を別のアプリで行った場合は、そのアプリで手数料を上げてください。',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'このアドレスにメモが必要かどうか確認できなかったため、この端末からは送金していません。後でもう一度試すか、送金を作り直してご自身で判断してください。',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'このアドレスに宛先タグが必要かどうか確認できず、ここでは宛先タグを付けられません。取引所のアドレスなら、お金が失われるおそれがあります。',
  'First, this earlier payment has to go through: {payment}.':
    '以前の取引（{payment}）が先に処理されるのを待っています。',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'このウォレットで待機できる署名済みの送金は上限に達しています：{payments}。いずれかが送信されると、次の送金に署名できます。',
  'The nearby connection dropped. It may have arrived.':
    '近くの端末との接続が切れました。届いている可能性があります。',
  'Unsigned - only this phone can deliver it when back online.':
    '未署名です。オンラインに戻ったときに、この端末からのみ届けられます。',
  'Not confirmed yet': 'ネットワークの確認待ち',
  'The sender has to open the app to complete this transfer.':
    'この送金を完了するには、送金者がアプリを開く必要があります。',
  'You discarded the payment of this transfer.': 'この送金の支払いを破棄しました。',
  'Cancel transfer': '送金をキャンセル',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'お使いの別の端末が、この送金をすでに支払ったかもしれません。どの端末も支払っていない場合にのみ、キャンセルしてください。',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    '破棄した支払いが、実際には成立している可能性があります。先にエクスプローラーでアカウントを確認してください。',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'このブラウザウィンドウにはウォレットを保存できません。プライベートウィンドウではなく、通常のウィンドウでアプリを開いてください。',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'この端末の空き容量がありません。空きを作るまで、新しいデータは保存できません。',
  'Once removed, it comes back when more arrives.': '削除しても、新たに届くと再び表示されます。',
  'Unknown coin': '不明なコイン',
  'Show {count} more': 'さらに{count}件を表示',
  'The app does not know the token that you receive. It may be worth nothing.':
    'アプリが把握していないトークンを受け取ります。価値がない可能性があります。',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset}はここでは購入できません。別のコインを選べます。',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset}はここでは売却できません。別のコインを選べます。',
  'The wallet was locked meanwhile.': 'その間にウォレットがロックされました。',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'まだ成立する可能性があります。ネットワークが応答しませんでした。接続が戻り、ウォレットのロックが解除されると、自動的に送信されます。',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'このアドレスは人ではなくトークンのものです。ここに送ったコインは失われます。',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'ほかの端末がこの送金を持っている場合は、今このウォレットから何か別の送金を行ってください。そうすれば、この送金は成立しなくなります。',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'ほかの端末がこの送金を持っている場合は、SOLの送信画面でオフラインSOLをオフにしてください。そうすれば、この送金は成立しなくなります。',
  'Cancel the earlier payment': '以前の送金をキャンセル',
  'You sent this yourself. If you claim it, nobody else can.':
    'これはご自身が送ったものです。受け取ると、ほかの人は受け取れなくなります。',
  'Enter a valid email address.': '有効なメールアドレスを入力してください。',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol}に専用のウォレットは必要ありません。{host}のアドレスで受け取れます。',
  'EVM chains only. Other coins list their payments on their own page.':
    'EVMチェーンのみです。ほかのコインの取引は、それぞれのページに表示されます。',
  "You only watch this address. Money sent here can't be spent from this app.":
    '閲覧専用のアドレスです。ここに届いたお金は、このアプリからは送れません。',
  'The total includes the addresses that you only watch.':
    '合計には、閲覧専用のアドレスも含まれます。',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'このウォレットの送信待ちの送金はここからは送信されませんが、署名済みのものは成立する可能性があります。',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'EVMチェーンのみです。BTCなどほかのコインは、それぞれのページから送ってください。',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'それができない場合は、ネットワーク手数料を払って、ここで以前の送金をキャンセルできます。そうすれば、この送金が成立します。',
  'This code asks for another coin or token than this page sends.':
    'このコードは、このページで送るものとは別のコインやトークンを求めています。',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'このコードは、ここでは追加できない情報を求めているため、送金が反映されない可能性があります。受取人に通常のアドレスを聞いてください。',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    '7日間アクセスがないと、このブラウザがウォレットを削除することがあります。Dadu Appをホーム画面に追加し、そこでリカバリーフレーズを使ってウォレットを復元してください。',
  'Anybody can take this': '誰でも引き出せます',
  'If it does not arrive, {address} gets it': '届かない場合は{address}が受け取ります',
  '{address} can no longer take this': '{address}は今後引き出せません',
  '{address} can take this': '{address}が引き出せます',
  'It arrives on {chain} after a claim': '受け取りの手続き後、{chain}に届きます',
  'It arrives on {chain}': '{chain}に届きます',
  '{name}: {count} pieces of {kinds} kinds': '{name}：{kinds}種類、計{count}点',
  '{amount} more': 'さらに{amount}',
  coins: 'コイン',
  'This is about money of another address: {address}':
    'これは別のアドレスのお金に関するものです：{address}',
  'This signature counts on every network.': 'この署名はすべてのネットワークで有効です。',
  'No sound device was found.': '音声デバイスが見つかりません。',
  'Another app is using the microphone.': '別のアプリがマイクを使用しています。',
  "This swap does more than swap, so it can't be approved.":
    'このスワップには交換以外の操作も含まれるため、承認できません。',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'ペイメントハッシュが同じ別のインボイスが、支払い済みか支払い中です。新しいインボイスを依頼してください。',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'まだ成立する可能性があります。この送金は、あなたが送信をやめた以前の送金を待っています。このウォレットから何か別の送金を行ってください。そうすれば、この送金も成立します。',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    '何も送信されていません：この送金には通常よりはるかに多くのガスが必要なため、あなたの承認が必要です。',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'このお金が届いたときの取引を、エクスプローラーから取得できませんでした。それがないと手数料を確認できないため、何も署名されていません。後でもう一度お試しください。',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'エクスプローラーが示すこのお金の額は誤っており、このままでは手数料が表示より高くなります。何も署名されていません。後でもう一度お試しください。',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'この費用は待機中の送金から差し引かれ、その送金額は{amount}になります。',
  'Nothing was cancelled: the network did not take the smaller payment.':
    '何もキャンセルされていません：減額した送金をネットワークが受け付けませんでした。',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'このウォレットにはまだ残高がありますが、細かく分かれているため1回の送金に収まりません。残りは後で送ってください。',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'このウォレットの以降の送金が、この送金を待っています：{payments}。この送金をやめる場合は、このウォレットから何か別の送金を行ってください。そうすれば、待っている送金も成立します。',
  'Keep it': 'やめずに残す',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Payは、このアプリにないウォレットに今もお金を送っています：{address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'ネットワーク手数料に使う{symbol}が{network}にありません。入金するまで、送金は待機したままになります。',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    '{amount}の送金に受け取りの申請がありました。支払えるのは、この送金を作成した端末だけです。その端末でアプリを開いてください。',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    '{amount}の送金に受け取りの申請がありましたが、まだ支払えません。',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'この送金の前回の支払いは取り消され、手数料だけが引かれました。同じことがまた起こる可能性があります。',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'この支払いには通常よりはるかに多くのガスが必要です。承認する前に、ネットワーク手数料を確認してください。',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'あなたが送ったのは{amount}です。違っている理由が分かる場合にのみ、送金を実行してください。',
  'Add {symbol} on {network} for the network fee.':
    'ネットワーク手数料として、{network}の{symbol}を入金してください。',
  'Add {symbol} on {network} for the amount.':
    '金額の分の{symbol}を、{network}で入金してください。',
  'Add {symbol} on {network} for the amount and the fee.':
    '金額と手数料の分の{symbol}を、{network}で入金してください。',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'このアプリに表示されるアドレスは、コインごとに1つだけです。ほかのアドレスにあるお金は安全ですが、以前使っていたウォレットにしか表示されません。そのウォレットからここに送ってください。',
  'wrote in {group}': 'さんが{group}でメッセージを送信',
  'No camera was found.': 'カメラが見つかりません。',
  'Another app is using the camera.': '別のアプリがカメラを使用しています。',
  'Paste the text of the code, or choose a picture of it.':
    'コードのテキストを貼り付けるか、コードの画像を選択してください。',
};

/** Texts that are the same in English and Japanese. */
export const SAME: readonly string[] = ['sats', 'Zap', '{points} REVIV', '{amount} sats'];
