// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Korean. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    '저장된 데이터 일부를 읽지 못해 따로 보관했습니다.',
  'Dadu App hit an error': 'Dadu App에 오류가 발생했습니다',
  'Long-press the text below, select all, copy, and paste it in chat:':
    '아래 텍스트를 길게 눌러 전체 선택하고 복사한 뒤 채팅에 붙여넣으세요:',
  'Try again': '다시 시도',
  'Dadu App is open in another window': 'Dadu App이 다른 창에서 열려 있습니다',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    '지갑은 한 번에 한 창에서만 사용할 수 있습니다. 여기서 계속하면 다른 창은 잠깁니다.',
  'Use it here': '여기서 사용',
  Pattern: '패턴',
  'Delete digit': '숫자 지우기',
  Unlock: '잠금 해제',
  '{count} digits entered of {total}': '숫자 {total}자리 중 {count}자리 입력됨',
  '{count} digits entered': '숫자 {count}자리 입력됨',
  'Create your wallet': '지갑 만들기',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    '이 12단어는 이 지갑을 복구할 수 있는 유일한 방법입니다. 종이에 적어 안전하게 보관하세요. 저희가 대신 복구해 드릴 수 없습니다. 이 단어를 아는 사람은 누구나 자산을 마음대로 쓸 수 있습니다.',
  Continue: '계속',
  'Recovery phrase hidden while the app is in the background.':
    '앱이 백그라운드에 있는 동안 복구 문구를 숨겼습니다.',
  'Show again': '다시 보기',
  'Show recovery phrase again': '복구 문구 다시 보기',
  'I have written down my recovery phrase': '복구 문구를 적어 두었습니다',
  'I already have a recovery phrase': '이미 복구 문구가 있습니다',
  'Import an existing recovery phrase': '기존 복구 문구 가져오기',
  'Pair with your other device': '다른 기기와 페어링',
  'Import your wallet': '지갑 가져오기',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    '적어 둔 12단어 또는 24단어 복구 문구를 그대로 입력하세요. 문구는 이 기기를 벗어나지 않습니다.',
  'word word word ...': '단어 단어 단어 …',
  'Recovery phrase': '복구 문구',
  Import: '가져오기',
  'Back to new wallet': '새 지갑으로 돌아가기',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    '이 코드를 기존 기기에 보여 준 다음, 그 기기에 나타나는 코드를 스캔하세요. 지갑과 연락처가 옮겨지며, 어떤 서버도 거치지 않습니다.',
  'Scan the reply code': '응답 코드 스캔',
  'Point at the reply code on your other device': '다른 기기의 응답 코드를 비추세요',
  'Check that both devices show this code, then continue.':
    '두 기기에 이 코드가 똑같이 보이는지 확인한 뒤 계속하세요.',
  Cancel: '취소',
  'Pairing is not available on this device.': '이 기기에서는 페어링을 사용할 수 없습니다.',
  'That code did not match this pairing. Try again.':
    '이 페어링과 맞지 않는 코드입니다. 다시 시도하세요.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    '네이티브 지갑 모듈이 연결되지 않았습니다. JS 전용 개발 빌드가 아닌 플레이버(real/mock)로 빌드하세요.',
  'Could not create wallet: {error}': '지갑을 만들지 못했습니다: {error}',
  'Could not import that phrase: {error}': '복구 문구를 가져오지 못했습니다: {error}',
  'Account derivation failed: {error}': '계정을 파생하지 못했습니다: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    '지갑 코어가 응답하지 않았습니다. 앱을 다시 시작한 뒤 다시 시도하세요.',
  Security: '보안',
  Receive: '받기',
  Activity: '거래 내역',
  Transaction: '거래',
  NFTs: 'NFT',
  NFT: 'NFT',
  Send: '보내기',
  Swap: '스왑',
  Buy: '구매',
  Bridge: '브리지',
  Chat: '채팅',
  People: '사람들',
  Square: '광장',
  eTransfers: '이메일 송금',
  'New eTransfer': '새 이메일 송금',
  Reissue: '재발행',
  'Claim your funds': '송금 수령',
  'Red packet': '복주머니',
  'Send a transfer': '송금하기',
  Payments: '결제',
  Market: '마켓',
  Wallet: '지갑',
  Discover: '탐색',
  Profile: '프로필',
  'APP LOCK': '앱 잠금',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    '강력 잠금: 지갑 키가 기기의 생체 인증(Class 3)으로 보호됩니다.',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    '생체 인증 잠금 해제가 켜져 있습니다. 다음에 잠금을 해제하면 더 강력한 보호로 바뀝니다.',
  'No lock: anyone with this phone can open the wallet.':
    '잠금 없음: 이 휴대폰을 가진 사람은 누구나 지갑을 열 수 있습니다.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    '이 기기에는 강력한 등급의 생체 인증이 없습니다. PIN이나 패턴을 사용하세요.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    '지문을 등록한 뒤(얼굴 인식만으로는 안 됩니다. 이 보관함에는 강력한 등급이 필요합니다) 돌아와서 생체 인증을 선택하세요.',
  'Enroll fingerprint in system settings': '시스템 설정에서 지문 등록',
  'AUTO-LOCK AFTER BACKGROUND': '백그라운드 전환 후 자동 잠금',
  Custom: '직접 설정',
  'Custom {minutes}m': '직접 설정 {minutes}분',
  mins: '분',
  'Custom auto-lock minutes': '자동 잠금 시간 직접 설정(분)',
  'Set custom auto-lock': '직접 설정한 자동 잠금 적용',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    '연속 10번 잘못 입력하면 이 기기에서 지갑 보관함과 잠금이 삭제됩니다. 자산은 사라지지 않으며, 12단어 복구 문구로 계속 복구할 수 있습니다. 복구 문구를 적어 둔 경우에만 켜세요.',
  'ERASE AFTER FAILED ATTEMPTS': '실패 횟수 초과 시 삭제',
  Never: '안 함',
  'Never erase': '삭제 안 함',
  'After 10': '10회 후',
  'Erase wallet after 10 failed attempts': '10번 실패하면 지갑 삭제',
  'Set a lock first to use this.': '사용하려면 먼저 잠금을 설정하세요.',
  'Turn on erase-after-10?': '10회 실패 시 삭제를 켤까요?',
  'Turn on': '켜기',
  'Enter your PIN': 'PIN 입력',
  Confirm: '확인',
  'Draw your pattern': '패턴 그리기',
  None: '없음',
  Biometric: '생체 인증',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': '패턴 그리기(점 4개 이상)',
  'Draw it again to confirm': '확인을 위해 다시 그리세요',
  'Enter a 6-8 digit PIN': '6-8자리 PIN 입력',
  'Confirm your PIN': 'PIN 다시 입력',
  Save: '저장',
  'Confirm your lock to change erase-after-10':
    '10회 실패 시 삭제 설정을 바꾸려면 잠금을 확인하세요',
  'Confirm your lock to change auto-lock': '자동 잠금 설정을 바꾸려면 잠금을 확인하세요',
  'Could not copy.': '복사하지 못했습니다.',
  'Lock now': '지금 잠그기',
  'Reveal your recovery phrase': '복구 문구 보기',
  'Reveal your Monero recovery phrase': 'Monero 복구 문구 보기',
  '{method} lock active': '{method} 잠금 사용 중',
  'No lock set': '설정된 잠금 없음',
  'PIN + biometric': 'PIN + 생체 인증',
  'Pattern + biometric': '패턴 + 생체 인증',
  'Anyone with this phone can open the wallet':
    '이 휴대폰을 가진 사람은 누구나 지갑을 열 수 있습니다',
  'Seed key sealed behind your device biometric (hardware-verified)':
    '지갑 키가 기기의 생체 인증으로 보호됩니다(하드웨어로 검증됨)',
  'Seal upgrades behind your biometric on next unlock':
    '다음 잠금 해제 때 생체 인증 보호로 강화됩니다',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    '{count}자리 PIN으로 잠금 해제(앱 접근만 막습니다. 하드웨어로 검증된 키를 쓰려면 생체 인증을 추가하세요)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'PIN으로 잠금 해제(앱 접근만 막습니다. 하드웨어로 검증된 키를 쓰려면 생체 인증을 추가하세요)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    '직접 그린 패턴으로 잠금 해제(앱 접근만 막습니다. 하드웨어로 검증된 키를 쓰려면 생체 인증을 추가하세요)',
  'Both steps required: your {step}, then a biometric confirm':
    '두 단계 모두 필요: {step} 확인 후 생체 인증',
  'TWO-STEP UNLOCK': '2단계 잠금 해제',
  '+ Require biometric too': '+ 생체 인증도 요구',
  '+ Require PIN too': '+ PIN도 요구',
  '+ Add a PIN step': '+ PIN 단계 추가',
  '+ Require pattern too': '+ 패턴도 요구',
  '+ Add a pattern step': '+ 패턴 단계 추가',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    '2단계 잠금: 먼저 {step} 확인, 그다음 생체 인증 한 번. 두 단계가 모두 필요하며, 하나만으로는 절대 지갑을 열 수 없습니다.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    '선택 사항: 잠금에 두 번째 인증을 더합니다. 그러면 잠금을 해제할 때 둘 다 필요합니다.',
  'UPGRADE YOUR PIN': 'PIN 강화',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    '현재 PIN은 4자리입니다. 여섯 자리 PIN이 훨씬 추측하기 어렵습니다.',
  'Upgrade PIN': 'PIN 강화',
  Immediately: '즉시',
  '1 min': '1분',
  '5 min': '5분',
  '15 min': '15분',
  pattern: '패턴',
  biometrics: '생체 인증',
  'PIN, then your fingerprint': 'PIN, 그다음 지문',
  'pattern, then your fingerprint': '패턴, 그다음 지문',
  'Too many attempts. Try again in {seconds}s.':
    '시도 횟수가 너무 많습니다. {seconds}초 후 다시 시도하세요.',
  'Wrong entry. Try again.': '잘못 입력했습니다. 다시 시도하세요.',
  'Biometric Lock Active': '생체 인증 잠금 사용 중',
  'Confirm your {subject} to add the second factor':
    '두 번째 인증을 추가하려면 확인하세요: {subject}',
  'Confirm your {subject} to remove the second factor':
    '두 번째 인증을 제거하려면 확인하세요: {subject}',
  'Connect at least 4 dots.': '점을 4개 이상 연결하세요.',
  'Two-Step Lock Active': '2단계 잠금 사용 중',
  'Confirm your {subject} to change the lock': '잠금을 바꾸려면 확인하세요: {subject}',
  'PINs did not match. Start again.': 'PIN이 서로 다릅니다. 처음부터 다시 하세요.',
  'Could not save the PIN. Try again.': 'PIN을 저장하지 못했습니다. 다시 시도하세요.',
  'Could not add the biometric seal; the PIN is saved.':
    '생체 인증 보호를 추가하지 못했습니다. PIN은 저장되었습니다.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    '2단계 잠금 해제가 켜졌습니다. 먼저 PIN, 그다음 생체 인증을 한 번 합니다.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    '지갑은 계속 생체 인증으로 보호됩니다. 잠금을 해제할 때 이 PIN을 입력한 뒤 생체 인증을 한 번 합니다.',
  'PIN Lock Active': 'PIN 잠금 사용 중',
  'Patterns did not match. Start again.': '패턴이 서로 다릅니다. 처음부터 다시 하세요.',
  'Could not save the pattern. Try again.': '패턴을 저장하지 못했습니다. 다시 시도하세요.',
  'Could not add the biometric seal; the pattern is saved.':
    '생체 인증 보호를 추가하지 못했습니다. 패턴은 저장되었습니다.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    '2단계 잠금 해제가 켜졌습니다. 먼저 패턴, 그다음 생체 인증을 한 번 합니다.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    '지갑은 계속 생체 인증으로 보호됩니다. 잠금을 해제할 때 이 패턴을 그린 뒤 생체 인증을 한 번 합니다.',
  'Pattern Lock Active': '패턴 잠금 사용 중',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    '지갑은 계속 생체 인증으로 보호됩니다. 잠금을 해제할 때 이 잠금을 확인한 뒤 생체 인증을 한 번 합니다.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    '지금 상태로는 이 기기에서 생체 인증 잠금 해제를 쓸 수 없습니다. 먼저 PIN이나 패턴을 설정한 뒤 다시 시도하세요.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    '두 번째 인증에는 강력한 등급의 생체 인증이 필요한데 이 기기에는 없습니다. 아래에서 등록한 뒤 다시 시도하세요.',
  'Could not switch; the biometric seal stays.':
    '전환하지 못했습니다. 생체 인증 보호는 그대로 유지됩니다.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    '이 기기에서 저장된 지갑 키를 더 이상 읽을 수 없습니다(OS 백업이나 복원 후에 생기는 일입니다). 아래에서 12단어 복구 문구로 복구해 지갑을 다시 보호하거나, 지금 잠금을 그대로 두세요. [{error}]',
  'RECOVERY PHRASE': '복구 문구',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    '12단어는 이 지갑을 복구할 수 있는 유일한 방법입니다(예: 이 기기에 등록된 생체 정보를 바꾼 경우).',
  'Reveal recovery phrase': '복구 문구 보기',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    '이 단어를 절대 누구에게도 알려 주지 마세요. 이 단어를 가진 사람은 누구나 자산을 마음대로 쓸 수 있습니다. 온라인이 아닌 종이에 적어 두세요.',
  Copy: '복사',
  Copied: '복사됨',
  Hide: '숨기기',
  'MONERO RECOVERY PHRASE': 'MONERO 복구 문구',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    '지갑에는 별도의 25단어 복구 문구를 쓰는 Monero 계정이 있습니다. 이 문구를 표시해 XMR을 오픈소스 Dadu App XMR 컴패니언 앱으로 옮기세요(잔액과 보내기는 그 앱에 있습니다).',
  'Reveal Monero phrase (25 words)': 'Monero 복구 문구 보기(25단어)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    '위의 12단어 복구 문구가 아닙니다. 이 25단어는 Monero(XMR)에만 쓰입니다. 이 단어를 가진 사람은 누구나 XMR을 마음대로 쓸 수 있습니다. Dadu App XMR 컴패니언 앱{address}에서 QR을 스캔하거나 온라인이 아닌 종이에 적어 두세요.',
  'Go back': '뒤로 가기',
  Search: '검색',
  Notifications: '알림',
  Apps: '앱',
  '{count} unread': '읽지 않음 {count}개',
  'Queued sends': '대기 중인 송금',
  'Queued sends waiting here.': '대기 중인 송금이 있습니다.',
  'You are offline.': '오프라인 상태입니다.',
  'You can still queue sends.': '송금은 대기열에 추가할 수 있습니다.',
  'View queued sends': '대기 중인 송금 보기',
  'You are offline. You can still queue sends.':
    '오프라인 상태입니다. 송금은 대기열에 추가할 수 있습니다.',
  'Lock under Profile and unlock again to retry.':
    '다시 시도하려면 프로필에서 잠갔다가 잠금을 해제하세요.',
  'Login to your Dadr Ovadodi': 'Dadr Ovadodi 로그인',
  EMAIL: '이메일',
  'Dadr Ovadodi email': 'Dadr Ovadodi 이메일',
  PASSWORD: '비밀번호',
  Password: '비밀번호',
  'Dadr Ovadodi password': 'Dadr Ovadodi 비밀번호',
  Show: '보기',
  'Hide password': '비밀번호 숨기기',
  'Show password': '비밀번호 보기',
  'Enter your email and password.': '이메일과 비밀번호를 입력하세요.',
  'Logging in...': '로그인 중…',
  Login: '로그인',
  'Use passkey or web login': '패스키 또는 웹으로 로그인',
  'Use passkey or web login instead': '패스키 또는 웹으로 로그인',
  "Couldn't reach {host}": '{host}에 연결할 수 없습니다',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    '로그인은 선택 사항입니다. 지금 지갑을 쓰고 나중에 계정 메뉴에서 로그인해도 됩니다.',
  'Continue without login': '로그인 없이 계속',
  'Cancel web login': '웹 로그인 취소',
  Skip: '건너뛰기',
  'Skip login': '로그인 건너뛰기',
  'Logging out of Dadr Ovadodi...': 'Dadr Ovadodi에서 로그아웃하는 중…',
  'One App. Infinite Possibilities': '하나의 앱, 무한한 가능성',
  'Get started': '시작하기',
  'Unlock with biometrics': '생체 인증으로 잠금 해제',
  'Or use PIN': '또는 PIN 사용',
  'Erase the wallet on this device?': '이 기기에서 지갑을 삭제할까요?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    '이 기기에서 지갑 보관함과 잠금이 삭제됩니다. 자산은 사라지지 않으며, 12단어 복구 문구로 계속 복구할 수 있습니다. 복구 문구를 적어 둔 경우에만 진행하세요.',
  'Erase wallet': '지갑 삭제',
  'Use fingerprint': '지문 사용',
  'Use fingerprint instead': '지문 사용',
  'Cancelled. Tap the fingerprint to try again.':
    '취소되었습니다. 다시 시도하려면 지문 아이콘을 누르세요.',
  'Upgrading wallet security (one time). Two prompts follow.':
    '지갑 보안을 강화하는 중입니다(한 번만). 확인 창이 두 번 나타납니다.',
  'No app lock is set. Add one in Profile > Security.':
    '앱 잠금이 설정되지 않았습니다. 프로필 > 보안에서 추가하세요.',
  'Biometrics changed. Reset vault and recover with your phrase':
    '생체 정보가 바뀌었습니다. 보관함을 초기화하고 복구 문구로 복구하세요',
  'Draw your pattern to unlock': '잠금을 해제하려면 패턴을 그리세요',
  'Unlocking…': '잠금 해제 중…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    '2단계 잠금 해제: 먼저 PIN이나 패턴, 그다음 생체 인증을 한 번 합니다.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    '지갑이 생체 인증으로 보호되어 있어, 마지막에 생체 인증을 한 번 해야 잠금이 해제됩니다.',
  'Unlock your wallet': '지갑 잠금 해제',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    '생체 인증이 응답하지 않았습니다. 잠금 해제를 눌러 다시 시도하거나, 12단어 복구 문구로 복구하세요.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}: 응답이 없습니다(네이티브 호출 멈춤). 다시 시도하고, 계속되면 12단어 복구 문구로 복구하세요.',
  'PIN check': 'PIN 확인',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    '지갑 보관함이 초기화되었습니다. 앱을 다시 시작한 뒤 12단어 복구 문구로 복구하세요.',
  'Unlock blocked. Verify your lock again.': '잠금 해제가 차단되었습니다. 잠금을 다시 확인하세요.',
  'Unlock failed': '잠금 해제 실패',
  'to {address}': '받는 주소 {address}',
  'Contract of the token': '토큰의 컨트랙트',
  'Network fee: {fee}': '네트워크 수수료: {fee}',
  'Solana System Program transfer · native SOL': 'Solana System Program 전송 · 네이티브 SOL',
  'network transfer': '네트워크 전송',
  'fee {fee}': '수수료 {fee}',
  '{symbol} transfer': '{symbol} 전송',
  Details: '세부 정보',
  'Selector {selector}': '셀렉터 {selector}',
  UNLIMITED: '무제한',
  '(raw)': '(원시 값)',
  'Hide raw transaction details': '원시 거래 정보 숨기기',
  'Show raw transaction details': '원시 거래 정보 보기',
  'Hide raw calldata': '원시 호출 데이터 숨기기',
  'Show raw calldata': '원시 호출 데이터 보기',
  'Queue send': '대기열에 추가',
  Approve: '승인',
  Reject: '거부',
  'Decoding…': '해독 중…',
  'Sign and hand off': '서명하고 맡기기',
  'Requested by {origin}': '요청한 곳: {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    '다시 온라인이 되면 전송됩니다. 네트워크 수수료는 전송할 때 정해집니다.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    '이 송금은 맡길 수 없습니다. 맡기려면 최근 온라인일 때 저장된 수수료 정보가 필요합니다. 이 송금은 다시 온라인이 될 때까지 서명되지 않은 채 기다립니다.',
  'Est. network fee: {fee} (max)': '예상 네트워크 수수료: {fee}(최대)',
  'Network: {chain}': '네트워크: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '‘서명하고 맡기기’를 누르면 지금 서명하며, 수수료가 고정됩니다: {fee}.',
  'It does not expire.': '만료되지 않습니다.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    '맡은 사람은 송금 내용을 볼 수 있지만, 전달하는 것 말고는 아무것도 할 수 없습니다.',
  'Typed data': '형식화된 데이터',
  'unknown domain': '알 수 없는 도메인',
  '(chain {id})': '(체인 {id})',
  'This signature counts on another network: {chain}.':
    '이 서명은 다른 네트워크에서 효력이 있습니다: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    '승인 대상은 지금이든 나중이든 지갑에 있는 이 토큰을 모두 가져갈 수 있습니다.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    '서명하면 위 금액을 한 번 쓸 수 있도록 승인합니다(가스비 없음). 함께 묶인 거래가 전송될 때만 효력이 생깁니다.',
  tokens: '토큰',
  'permits {address}': '사용 승인 대상 {address}',
  'Approve signature': '서명 승인',
  'Approve token permit': '서명으로 토큰 승인',
  'Send SOL': 'SOL 보내기',
  'Send {symbol}': '{symbol} 보내기',
  'Approve {symbol}': '{symbol} 사용 승인',
  token: '토큰',
  Withdraw: '출금',
  Deposit: '입금',
  Permit: '서명으로 승인',
  'Swap tokens': '토큰 스왑',
  'Contract call': '컨트랙트 호출',
  'Unknown transaction': '알 수 없는 거래',
  'Unrecognized transaction': '인식할 수 없는 거래',
  'Approve transaction': '거래 승인',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    '이 함수는 공개 함수 서명 목록에서 찾은 것이며, 그 목록은 검증되지 않았습니다. 아래의 받는 주소를 꼭 확인하세요.',
  "Couldn't load this page": '페이지를 불러오지 못했습니다',
  'Check your connection and try again.': '연결을 확인하고 다시 시도하세요.',
  Retry: '다시 시도',
  'Switch network': '네트워크 전환',
  'Approve message': '메시지 승인',
  'From: {chain}': '현재: {chain}',
  'To: {chain}': '변경: {chain}',
  'The site asks the wallet to change its active network.':
    '사이트가 지갑의 활성 네트워크를 바꾸도록 요청합니다.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    '수수료 값은 요청한 페이지가 정했습니다(추정값 아님): {fee}',
  'Transaction of {host}': '{host} 거래',
  'Login to use': '로그인 후 사용',
  'Open {name}: {blurb}': '{name} 열기: {blurb}',
  'Queued sends and relays': '대기 중인 송금과 대신 전달',
  'Offline queue, mesh relay and nearby handoffs.':
    '오프라인 대기열, 메시 전달, 가까운 휴대폰에 맡기기.',
  'Add or manage features': '기능 추가 또는 관리',
  'Turn features on or off in Profile > Advanced.': '프로필 > 고급에서 기능을 켜거나 끕니다.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    '모든 Reviv 앱. 지갑 디앱은 자동으로 연결되고, SSO 앱은 로그인 상태가 유지됩니다.',
  'Pay anything.': '무엇이든 결제하세요.',
  'Paste or scan links of {host}, or browse merchant listings.':
    '{host} 링크를 붙여넣거나 스캔하고, 가맹점 목록을 둘러보세요.',
  Money: '금융',
  eSends: '이메일 송금',
  'Send funds by email': '이메일로 돈 보내기',
  'Gold packets': '복주머니',
  'Gift links anyone can claim': '누구나 받을 수 있는 선물 링크',
  'Public notes': '공개 글',
  'Open the Square': '광장 열기',
  'To: {address}': '받는 곳: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    '정확히 이 금액을 보내세요. 플랫폼이 체인에서 결제를 확인합니다.',
  'You have already made a payment to this address.': '이미 이 주소로 결제한 적이 있습니다.',
  'Pay with your wallet': '지갑으로 결제',
  'This app cannot send {asset} yet.': '이 앱에서는 아직 보낼 수 없습니다: {asset}.',
  Browse: '둘러보기',
  'No listings yet': '아직 등록된 항목이 없습니다',
  'Search listings': '등록 항목 검색',
  Services: '서비스',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    '서비스 대금은 vIrer 송금으로 냅니다. 제공자가 서비스를 마치면 내가 지급을 승인합니다.',
  Merchants: '가맹점',
  'No merchants found': '가맹점을 찾을 수 없습니다',
  'The directory could not load. Check your connection.':
    '목록을 불러오지 못했습니다. 연결을 확인하세요.',
  online: '온라인',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    '{host}의 결제창, 청구서, 결제 링크를 붙여넣거나 스캔하세요. 아래 가맹점 목록을 둘러봐도 됩니다.',
  'Scan a payment QR': '결제 QR 스캔',
  'Reading…': '읽는 중…',
  'Read the link': '링크 읽기',
  'Point at a payment QR code': '결제 QR 코드를 비추세요',
  'That is no payment link of {host}.': '{host}의 결제 링크가 아닙니다.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    '링크를 읽지 못했습니다. 이미 결제되었거나, 만료되었거나, 연결할 수 없는 링크일 수 있습니다.',
  '{count} more': '외 {count}개',
  'If this is a collection, the number stands for one of its pieces.':
    '컬렉션이라면 이 숫자는 그중 한 작품을 가리킵니다.',
  'The operator can take everything that you own of this collection.':
    '승인 대상은 이 컬렉션에서 보유한 것을 모두 가져갈 수 있습니다.',
  'The app does not know this spender. Continue only if you trust it.':
    '앱이 모르는 승인 대상입니다. 신뢰하는 경우에만 계속하세요.',
  'The app does not know this function. It can do whatever the contract allows.':
    '앱이 모르는 함수입니다. 컨트랙트가 허용하는 것은 무엇이든 할 수 있습니다.',
  'What is sent to this address is lost: nobody can spend it from there.':
    '이 주소로 보낸 것은 사라집니다. 그곳에서는 아무도 꺼내 쓸 수 없습니다.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    '세부 정보에는 이 거래가 하는 일의 일부만 표시됩니다. 요청한 쪽을 신뢰하는 경우에만 계속하세요.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    '앱이 이 거래를 읽을 수 없습니다. 무엇을 하는 거래인지 아는 경우에만 계속하세요.',
  'less than a minute ago': '1분 이내',
  'a minute ago': '1분 전',
  '{n} minutes ago': '{n}분 전',
  'an hour ago': '1시간 전',
  '{n} hours ago': '{n}시간 전',
  'a day ago': '1일 전',
  '{n} days ago': '{n}일 전',
  'Bitcoin address (bc1q, 1..., 3...)': 'Bitcoin 주소(bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    '올바른 Bitcoin 주소를 입력하세요(bc1q, 1... 또는 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    '금액과 수수료를 내기에는 확인된 BTC가 부족합니다.',
  'Litecoin address (ltc1q...)': 'Litecoin 주소(ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    '올바른 Litecoin 네이티브 SegWit 주소를 입력하세요(ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    '금액과 수수료를 내기에는 확인된 LTC가 부족합니다.',
  'Dogecoin address (D...)': 'Dogecoin 주소(D...)',
  'Enter a valid Dogecoin address (D...).': '올바른 Dogecoin 주소를 입력하세요(D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    '금액과 수수료를 내기에는 확인된 DOGE가 부족합니다.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Bitcoin Cash 주소(bitcoincash:q... 또는 q...)',
  'Enter a valid Bitcoin Cash address.': '올바른 Bitcoin Cash 주소를 입력하세요.',
  'Not enough confirmed BCH to cover the amount + fee.':
    '금액과 수수료를 내기에는 확인된 BCH가 부족합니다.',
  'Voice messages need the latest build.': '음성 메시지를 쓰려면 최신 버전이 필요합니다.',
  'Could not load that voice message.': '음성 메시지를 불러오지 못했습니다.',
  Transfer: '송금',
  'Gold packet': '복주머니',
  'Opened {k} of {n}': '{n}개 중 {k}개 열림',
  Claimed: '수령 완료',
  'Tap to accept': '눌러서 받기',
  'Tap to open': '눌러서 열기',
  'Handles can’t be looked up right now. Try again later.':
    '지금은 핸들을 조회할 수 없습니다. 나중에 다시 시도하세요.',
  'That does not look like a npub or a public key.': 'npub이나 공개 키가 아닌 것 같습니다.',
  Open: '열기',
  'handle@{domain} or npub': '핸들@{domain} 또는 npub',
  'npub or public key': 'npub 또는 공개 키',
  'Voice message': '음성 메시지',
  Photo: '사진',
  'Joined the group': '그룹에 참여했습니다',
  'Public key copied': '공개 키 복사됨',
  Members: '멤버',
  You: '나',
  creator: '만든 사람',
  'Group name': '그룹 이름',
  'Renames reach everyone with your next message.':
    '바뀐 이름은 다음 메시지를 보낼 때 모두에게 전달됩니다.',
  'Add member': '멤버 추가',
  'Members reach everyone with your next message.':
    '새 멤버는 다음 메시지를 보낼 때 모두에게 전달됩니다.',
  'Invite code': '초대 코드',
  'Could not create the group.': '그룹을 만들지 못했습니다.',
  contact: '연락처',
  'Create group': '그룹 만들기',
  'Up to {count} people. The group reaches everyone with your first message.':
    '최대 {count}명. 첫 메시지를 보내면 모두에게 그룹이 나타납니다.',
  'Already a member.': '이미 멤버입니다.',
  'Member added.': '멤버를 추가했습니다.',
  'This group is full.': '그룹 정원이 찼습니다.',
  'Open conversation': '대화 열기',
  'Invalid invite code.': '잘못된 초대 코드입니다.',
  'Search chats': '채팅 검색',
  Conversations: '대화',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    '이 기기를 벗어나지 않는 키로 종단 간 암호화됩니다. 릴레이는 봉인된 봉투만 볼 수 있습니다.',
  Scan: '스캔',
  'New group': '새 그룹',
  'Start a conversation': '대화 시작',
  'Join a group': '그룹 참여',
  'Paste an invite code': '초대 코드 붙여넣기',
  'Anyone with the code can join. Members see you with your next message.':
    '코드가 있는 사람은 누구나 참여할 수 있습니다. 다음 메시지를 보내면 멤버들에게 표시됩니다.',
  Messages: '메시지',
  'No conversations yet': '아직 대화가 없습니다',
  'Paste a npub above to start a private chat.': '위에 npub을 붙여넣어 비공개 채팅을 시작하세요.',
  "Point at a contact's or a group's QR code": '연락처나 그룹의 QR 코드를 비추세요',
  'Pinned to top': '상단에 고정됨',
  Unpinned: '고정 해제됨',
  'Chat is off - enable it in Advanced Mode.': '채팅이 꺼져 있습니다. 고급 모드에서 켜세요.',
  'Unlock your wallet to chat.': '채팅하려면 지갑 잠금을 해제하세요.',
  'Copy your chat key': '내 채팅 키 복사',
  'Your chat key': '내 채팅 키',
  '{count} members': '멤버 {count}명',
  'Contact saved': '연락처 저장됨',
  'npub, handle@{domain} or public key': 'npub, 핸들@{domain} 또는 공개 키',
  'Contact name (optional)': '연락처 이름(선택)',
  'Save contact': '연락처 저장',
  'Contact removed': '연락처 제거됨',
  Rename: '이름 변경',
  'Copy the npub': 'npub 복사',
  'Remove contact': '연락처 제거',
  Requests: '요청',
  'Contact requests are coming soon.': '연락처 요청 기능이 곧 추가됩니다.',
  Contacts: '연락처',
  'No contacts yet': '아직 연락처가 없습니다',
  'Add someone by their npub or chat handle.': 'npub이나 채팅 핸들로 추가하세요.',
  'Add someone by their npub.': 'npub으로 추가하세요.',
  Groups: '그룹',
  'From your chats': '채팅 상대',
  'Long-press to save someone to your contacts.': '길게 눌러 연락처에 저장하세요.',
  'Clip too long - keep it under {seconds} seconds.':
    '녹음이 너무 깁니다. {seconds}초 이내로 하세요.',
  'Photos need the latest build.': '사진을 쓰려면 최신 버전이 필요합니다.',
  'That photo is too large to send.': '사진이 너무 커서 보낼 수 없습니다.',
  'A photo pick is already open - close it and try again.':
    '사진 선택 창이 이미 열려 있습니다. 닫고 다시 시도하세요.',
  'Could not send that photo.': '사진을 보내지 못했습니다.',
  'No one else is in this group yet.': '이 그룹에는 아직 다른 사람이 없습니다.',
  'Could not send: {error}': '보내지 못했습니다: {error}',
  'That message is too long to send.': '메시지가 너무 길어 보낼 수 없습니다.',
  'Could not sign the message. Unlock your wallet and try again.':
    '메시지에 서명하지 못했습니다. 지갑 잠금을 해제하고 다시 시도하세요.',
  'Queued - it sends when a relay connects.': '대기 중입니다. 릴레이에 연결되면 전송됩니다.',
  'Send a photo': '사진 보내기',
  'Record a voice message': '음성 메시지 녹음',
  Message: '메시지',
  'Queued - delivers when they are online': '대기 중, 상대가 온라인이 되면 전달됩니다',
  'Sending…': '보내는 중…',
  'Sent peer-to-peer': '기기 간 직접 전송됨',
  'Not on this device': '이 기기에 없음',
  React: '반응',
  Reply: '답글',
  'Copy text': '텍스트 복사',
  'Not sent yet': '아직 전송되지 않음',
  'No messages yet': '아직 메시지가 없습니다',
  'Say hello - only this group can read this thread.':
    '인사를 건네 보세요. 이 대화는 그룹 멤버만 읽을 수 있습니다.',
  'Say hello - only the two of you can read this thread.':
    '인사를 건네 보세요. 이 대화는 두 사람만 읽을 수 있습니다.',
  'Photo unavailable': '사진을 볼 수 없음',
  'Stop and send': '멈추고 보내기',
  'tap to copy the npub': '눌러서 npub 복사',
  'Group info': '그룹 정보',
  'Copy the peer public key': '상대방 공개 키 복사',
  'Back to conversations': '대화 목록으로 돌아가기',
  'Voice messages need the microphone permission.':
    '음성 메시지를 쓰려면 마이크 권한이 필요합니다.',
  'The microphone is gone. What was said until now can be sent.':
    '마이크 연결이 끊겼습니다. 지금까지 말한 내용은 보낼 수 있습니다.',
  'Could not record.': '녹음하지 못했습니다.',
  'decimals must be a non-negative integer': '소수 자릿수는 0 이상의 정수여야 합니다',
  'empty amount': '금액이 비어 있음',
  'negative amount': '음수 금액',
  'non-numeric amount': '숫자가 아닌 금액',
  'too many decimal places for this token': '이 토큰에는 소수 자릿수가 너무 많습니다',
  'Buy crypto with your card or bank': '카드나 은행 계좌로 암호화폐 구매',
  'Turn crypto into money': '암호화폐를 현금으로 바꾸기',
  'Trade one token for another': '토큰을 다른 토큰으로 교환',
  'Pay with coins and tokens': '코인과 토큰으로 결제',
  'Move tokens between chains': '체인 간 토큰 이동',
  Account: '계정',
  'Your account and its security': '계정과 계정 보안',
  'Invoices, checkouts and payouts': '청구서, 결제창, 정산',
  Assistants: '어시스턴트',
  'Ask anything, in your language': '편한 언어로 무엇이든 물어보세요',
  'Drafts, letters and translations': '초안, 편지, 번역',
  'Pictures from a few words': '몇 마디로 그림 만들기',
  More: '더보기',
  'Your mailbox': '내 메일함',
  'Your files, everywhere': '어디서나 내 파일',
  'Answers and support': '답변과 지원',
  'Your name and picture': '내 이름과 사진',
  'Your pay account': '내 Pay 계정',
  'All your payments': '모든 결제 내역',
  'Send money to an e-mail address': '이메일 주소로 돈 보내기',
  'Cash near you, on a map': '지도에서 가까운 현금 거래처 찾기',
  'Private messages': '비공개 메시지',
  'Shops and paid services': '상점과 유료 서비스',
  'What people are posting': '사람들이 올리는 글',
  'Share money as a gift in a chat': '채팅에서 돈을 선물로 나누기',
  Features: '기능',
  Offline: '오프라인',
  'More Reviv': 'Reviv 더보기',
  'Timed out reaching Pay.': 'Pay에 연결하는 시간이 초과되었습니다.',
  'Pay failed to load.': 'Pay를 불러오지 못했습니다.',
  'The request was ended.': '요청이 종료되었습니다.',
  '{title} failed': '{title} 실패',
  '{title} submitted': '{title} 요청 전송됨',
  'Exchange mode': '교환 방식',
  'Omnichain (LayerZero)': '옴니체인(LayerZero)',
  'You receive': '받는 금액',
  '1:1 on {chain}': '{chain}에서 1:1',
  Recipient: '받는 사람',
  'Recipient on {chain}': '{chain}의 받는 주소',
  'Destination token': '받을 토큰',
  'Choose destination token': '받을 토큰 선택',
  'No bridge route between these networks right now.':
    '지금은 이 네트워크 사이에 브리지 경로가 없습니다.',
  'Checking route…': '경로 확인 중…',
  'Loading tokens…': '토큰 불러오는 중…',
  'Could not load tokens.': '토큰을 불러오지 못했습니다.',
  'Retry loading tokens': '토큰 다시 불러오기',
  'This needs an internet connection.': '인터넷 연결이 필요합니다.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    '약 2-5분 뒤 REVIV가 Base에 도착합니다. 브리지 수수료 없이 1:1이며, 가스비만 냈습니다.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    '약 7-8분 뒤 state-sync를 통해 REVIV가 Polygon에 도착합니다. 브리지 수수료 없이 1:1이며, 가스비만 냈습니다.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    '출금이 시작되었습니다. Optimism의 7일 대기 기간이 지나면 Ethereum에서 REVIV를 수령하세요.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Polygon에서 소각되었습니다. 체크포인트가 올라오면(약 30-90분) Ethereum에서 REVIV를 수령하세요.',
  'Claim on Ethereum': 'Ethereum에서 수령',
  'Track on LayerZero': 'LayerZero에서 추적',
  'Finish on {label}': '{label}에서 마무리',
  'Open {label}': '{label} 열기',
  'REVIV arrives on {chain} in about 1-2 min.': '약 1-2분 뒤 REVIV가 {chain}에 도착합니다.',
  'Destination transaction': '도착 체인 거래',
  'View destination transaction': '도착 체인 거래 보기',
  'Track on LI.FI': 'LI.FI에서 추적',
  'Bridge failed.': '브리지 실패.',
  'Delivered to {chain}.': '{chain}에 도착했습니다.',
  '(partial fill)': '(일부만 체결됨)',
  'Still settling — the destination leg can take longer.':
    '아직 처리 중입니다. 도착 체인 쪽은 더 오래 걸릴 수 있습니다.',
  'Source confirmed — delivering to {chain}…': '출발 체인 확인됨, {chain}에 전달하는 중…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    '{chain}에 도착하기까지 몇 분 걸릴 수 있습니다.',
  'Canonical REVIV': '공식 REVIV',
  'Omnichain REVIV': '옴니체인 REVIV',
  'Any token (cross-chain)': '모든 토큰(체인 간)',
  'You send': '보내는 금액',
  'Recipient gets': '상대가 받는 금액',
  'Claim REVIV on Ethereum': 'Ethereum에서 REVIV 수령',
  'Source asset': '보낼 자산',
  'Choose source asset, currently {symbol}': '보낼 자산 선택, 현재 {symbol}',
  'Amount side': '금액 기준',
  'Destination chain': '도착 체인',
  'Destination chain {chain}': '도착 체인 {chain}',
  'Bridge engine': '브리지 방식',
  'Working…': '처리 중…',
  'Review bridge': '브리지 검토',
  'Balance: {balance} {symbol}': '잔액: {balance} {symbol}',
  'Loading balance…': '잔액 불러오는 중…',
  'Balance: unavailable': '잔액: 확인할 수 없음',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    '공식 REVIV 브리지: 공식 Base 및 Polygon 브리지에서 예치 후 발행하거나 소각하며, 제3자를 믿을 필요가 없습니다. 1:1, 브리지 수수료 없음.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    '옴니체인 REVIV는 LayerZero를 통해 체인 간에 1:1로 이동합니다. 전달 수수료와 가스비를 냅니다.',
  'Omnichain sends need a connection for the live delivery fee.':
    '옴니체인으로 보내려면 실시간 전달 수수료를 확인할 연결이 필요합니다.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    '{host}의 경로를 사용합니다. 체인 간 처리에는 몇 분 걸립니다.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    '브리지는 출발 체인의 거래가 확인된 뒤 도착 체인에서 완료됩니다. 받는 금액은 수수료와 슬리피지를 뺀 금액입니다.',
  'You pay': '내는 금액',
  From: '보내는 곳',
  'You receive (est.)': '받는 금액(예상)',
  'Min received': '최소 수령액',
  'Delivers at least': '최소 도착 금액',
  Slippage: '슬리피지',
  'Slippage tolerance': '슬리피지 허용 범위',
  To: '받는 곳',
  'Destination gas': '도착 체인 가스',
  Route: '경로',
  'Est. time': '예상 시간',
  '~{minutes} min': '약 {minutes}분',
  Quote: '견적',
  'Confirm and sign': '확인하고 서명',
  'Base canonical bridge (depositERC20To)': 'Base 공식 브리지(depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Polygon PoS 브리지(depositFor)',
  'Base canonical bridge (withdrawTo)': 'Base 공식 브리지(withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Polygon PoS 브리지(소각 후 인출)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    '공식 브리지에서 예치 후 발행하며, 제3자를 믿을 필요가 없습니다. 금액은 1:1로 고정됩니다.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    '제3자를 믿을 필요 없는 Optimism 출금: 7일의 이의 제기 기간이 지나면 Ethereum에서 REVIV가 풀립니다.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    '제3자를 믿을 필요 없는 Polygon 인출: 지금 소각하고, 체크포인트가 올라오면(약 30-90분) Ethereum에서 수령합니다.',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'ERC-20 입금 때는 먼저 브리지 컨트랙트 사용 승인을 한 번 요청합니다.',
  Fee: '수수료',
  '1:1, no bridge fee (you pay gas)': '1:1, 브리지 수수료 없음(가스비 부담)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Ethereum에서 보낼 때는 먼저 옴니체인 컨트랙트 사용 승인을 한 번 요청합니다.',
  '1-2 min': '1-2분',
  'Quoting fee…': '수수료 조회 중…',
  '~2-5 min': '약 2-5분',
  '~7-8 min': '약 7-8분',
  '~7 days': '약 7일',
  '~30-90 min + claim': '약 30-90분 + 수령',
  'Ready to claim': '수령 가능',
  'Checking status…': '상태 확인 중…',
  'Waiting for the checkpoint': '체크포인트 대기 중',
  'Status unavailable, retrying': '상태를 확인할 수 없어 다시 시도하는 중',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    '이 페이지가 열려 있는 동안 계속 확인합니다. 언제든 Polygon Portal에서 마무리할 수도 있으며, 수령은 누구나 실행할 수 있습니다.',
  'This page keeps checking while it is open.': '이 페이지가 열려 있는 동안 계속 확인합니다.',
  'Claim failed': '수령 실패',
  Claim: '수령',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    '소각 {hash} 기록됨. Polygon이 소각 체크포인트를 Ethereum에 올리면 인출할 수 있습니다(이미 올라왔습니다).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    '소각 {hash} 기록됨. Polygon이 소각 체크포인트를 Ethereum에 올리면 인출할 수 있으며, 보통 10-90분 걸립니다.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    '증명이 준비되었습니다. Ethereum에서 인출 거래를 검토하고 서명해 REVIV를 받으세요(가스비만 냅니다).',
  'Review claim': '수령 검토',
  'Finish on the Polygon Portal instead': 'Polygon Portal에서 마무리',
  'Open the Polygon Portal': 'Polygon Portal 열기',
  Back: '뒤로',
  'This was claimed before: the tokens are on Ethereum.':
    '이미 수령했습니다. 토큰은 Ethereum에 있습니다.',
  'This wallet does not know the token on Ethereum.':
    '이 지갑은 Ethereum에 있는 해당 토큰을 모릅니다.',
  'Claim {symbol}': '{symbol} 수령',
  'No bridge route': '브리지 경로 없음',
  'Approve broadcast, refreshing quote': '승인 전송됨, 견적 새로 받는 중',
  'quoteSend returned a short payload': 'quoteSend가 돌려준 데이터가 너무 짧습니다',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    '이 옴니체인 경로는 ZRO 토큰으로 수수료를 요구했습니다. Dadu App은 전달 비용을 네이티브 가스로만 냅니다.',
  'Could not get the delivery fee. Check your connection.':
    '전달 수수료를 가져오지 못했습니다. 연결을 확인하세요.',
  'Bridge {symbol}': '{symbol} 브리지',
  'Enter an amount.': '금액을 입력하세요.',
  'Pick a destination token.': '받을 토큰을 선택하세요.',
  'Source and destination are the same.': '출발지와 도착지가 같습니다.',
  'Enter a valid recipient address.': '올바른 받는 주소를 입력하세요.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    '승인은 전송되었지만 견적을 새로 받지 못했습니다. 다시 검토하세요.',
  'Could not check allowance. Check your connection.':
    '사용 승인 한도를 확인하지 못했습니다. 연결을 확인하세요.',
  'Approve broadcast': '승인 전송됨',
  'The network has not confirmed the approval yet. Try again in a minute.':
    '네트워크가 아직 승인을 확인하지 않았습니다. 1분 뒤에 다시 시도하세요.',
  'Waiting for the network to confirm the approval of {symbol}…':
    '네트워크가 {symbol} 사용 승인을 확인하기를 기다리는 중…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    '교환 서비스가 요청한 것과 다른 교환 내용을 보냈습니다. 다시 시도하세요.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    '이 경로가 무엇을 가져가는지 지갑이 확인할 수 없어 제공하지 않습니다. 다른 토큰이나 체인을 시도하세요.',
  'The exchange service did not answer. Check your connection and try again.':
    '교환 서비스가 응답하지 않았습니다. 연결을 확인하고 다시 시도하세요.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    '네트워크가 이 교환을 거부할 것입니다. 가격이 움직였을 수 있습니다. 다시 검토하세요.',
  'Preparing your REVIV deposit address…': 'REVIV 입금 주소 준비 중…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    '카드로 구매하면 Base의 ETH가 입금 주소 {address}에 도착하고, 자동으로 REVIV로 바뀝니다.',
  'Creating order…': '주문 만드는 중…',
  Region: '지역',
  'Country, currently {country}': '국가, 현재 {country}',
  Country: '국가',
  'US state, currently {state}': '미국 주, 현재 {state}',
  'US state': '미국 주',
  'Your {crypto} address': '내 {crypto} 주소',
  'Checking the address…': '주소 확인 중…',
  'Use my wallet': '내 지갑 사용',
  "Use this wallet's own address": '이 지갑의 주소 사용',
  'Could not reach the quote service.': '견적 서비스에 연결하지 못했습니다.',
  optimal: '최적',
  'fee {amount}': '수수료 {amount}',
  Done: '완료',
  'Sell order created': '판매 주문 생성됨',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    '브라우저에서 지급받을 정보를 마저 입력하세요. 그다음 어느 지갑에서든 그곳에 표시된 주소로 직접 보내면 됩니다. 보낼 금액은 {amount} {coin}입니다. 판매가 완료되지 못하면 암호화폐는 환불 주소로 돌아옵니다.',
  'Open payout page': '지급 페이지 열기',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    '판매가 완료되지 못하면 암호화폐는 이 주소로 돌아옵니다. 지급받을 정보는 제공업체가 직접 받습니다.',
  'Payment in progress': '결제 진행 중',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    '브라우저에서 결제를 마치세요. 제공업체가 {crypto} 코인을 지갑 주소로 바로 보내며, 확인되면 잔액과 거래 내역에 나타납니다.',
  'Open payment page': '결제 페이지 열기',
  'REVIV delivered': 'REVIV 도착',
  'Watching your purchase': '구매 상태 확인 중',
  'ETH in deposit': '입금된 ETH',
  'REVIV at your wallet': '지갑에 도착한 REVIV',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'REVIV가 지갑에 도착했습니다. 잠시 후 앱 전체의 잔액이 업데이트됩니다.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'ETH가 입금 주소에 도착했습니다. REVIV로 자동 전환되며, 도착하는 즉시 이 페이지에 표시됩니다.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    '브라우저에서 결제를 마치세요. 제공업체가 ETH를 입금 주소로 보내면 자동으로 REVIV로 바뀝니다. 여기서 더 할 일은 없습니다.',
  'No provider serves that US state. Try another.':
    '해당 미국 주에 서비스하는 제공업체가 없습니다. 다른 주를 선택하세요.',
  'No provider serves that country yet.': '아직 해당 국가에 서비스하는 제공업체가 없습니다.',
  'That coin/fiat pair is unavailable in your region.':
    '이 지역에서는 해당 코인과 법정화폐 조합을 사용할 수 없습니다.',
  'Select a valid US state.': '올바른 미국 주를 선택하세요.',
  'That address looks wrong for the selected coin.': '선택한 코인에 맞지 않는 주소인 것 같습니다.',
  'Too many requests. Wait a moment and retry.': '요청이 너무 많습니다. 잠시 후 다시 시도하세요.',
  'No quote for that coin/amount/region. Try another.':
    '해당 코인, 금액, 지역에 맞는 견적이 없습니다. 다른 조건으로 시도하세요.',
  'Check the amount, region, and wallet.': '금액, 지역, 지갑을 확인하세요.',
  'Minimum amount is {value}.': '최소 금액은 {value}입니다.',
  'Maximum amount is {value}.': '최대 금액은 {value}입니다.',
  'Quote unavailable. Try a different amount or method.':
    '견적을 받을 수 없습니다. 다른 금액이나 방법으로 시도하세요.',
  'That does not look like a valid {ticker} address.': '올바른 {ticker} 주소가 아닌 것 같습니다.',
  'Rejected by the provider as a {ticker} address.':
    '제공업체가 {ticker} 주소로 인정하지 않았습니다.',
  'You buy': '구매',
  'Fiat amount': '법정화폐 금액',
  'Fiat currency, currently {currency}': '법정화폐, 현재 {currency}',
  'Crypto to buy, currently {crypto}': '구매할 암호화폐, 현재 {crypto}',
  'Fiat currency': '법정화폐',
  'Destination {crypto} address': '받을 {crypto} 주소',
  'Address verified.': '주소가 확인되었습니다.',
  'Finding best rates…': '가장 좋은 환율 찾는 중…',
  'Payment method': '결제 수단',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, 약 {amount} {crypto} 받음',
  'Buy {crypto} with {fiat}{amount}': '{fiat}{amount}어치 {crypto} 구매',
  'Buy failed. Please retry.': '구매하지 못했습니다. 다시 시도하세요.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    '카드와 은행 결제는 제공업체의 페이지({host} 온램프)에서 진행됩니다. KYC와 결제 정보는 제공업체만 보관하며, 암호화폐는 위 주소로 지급됩니다.',
  'You sell': '판매',
  'Crypto amount to sell': '판매할 암호화폐 금액',
  'Payout currency, currently {currency}': '지급 통화, 현재 {currency}',
  'Coin to sell, currently {coin}': '판매할 코인, 현재 {coin}',
  'Payout currency': '지급 통화',
  Sell: '판매',
  'Refund {crypto} address': '환불받을 {crypto} 주소',
  'Refund address verified.': '환불 주소가 확인되었습니다.',
  'Finding best payouts…': '가장 좋은 지급 조건 찾는 중…',
  'Payout method': '지급 방법',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, 약 {amount} 받음',
  'Sell {amount} {coin}': '{amount} {coin} 판매',
  'Sell failed. Please retry.': '판매하지 못했습니다. 다시 시도하세요.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    '은행과 카드 지급은 제공업체의 페이지({host} 오프램프)에서 진행됩니다. KYC와 지급 정보는 제공업체만 보관하며, 암호화폐는 내 지갑에서 직접 보냅니다.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    '스왑이 동의한 것보다 더 많은 일을 하려 해서 아무것도 서명되지 않았습니다.',
  'Insufficient funds for the network fee.': '네트워크 수수료를 낼 잔액이 부족합니다.',
  'Solana route query failed': 'Solana 경로 조회 실패',
  'Solana swap build failed': 'Solana 스왑 생성 실패',
  'The swap came in a form that this app does not sign.':
    '이 앱이 서명하지 않는 형식의 스왑입니다.',
  'status unavailable': '상태를 확인할 수 없음',
  'No bridge route found': '브리지 경로를 찾을 수 없음',
  'Vending quote unavailable': '판매 견적을 받을 수 없음',
  'No quote (no liquidity or unsupported pair)': '견적 없음(유동성이 없거나 지원하지 않는 조합)',
  'Maximum change in rate you will accept between quote and confirmation.':
    '견적을 받은 뒤 확인될 때까지 허용할 최대 환율 변동입니다.',
  '{pct}% slippage': '슬리피지 {pct}%',
  'Custom slippage percent': '슬리피지 직접 설정(%)',
  'Enter 0.01 to 10': '0.01~10 사이로 입력',
  Apply: '적용',
  'Balance unavailable. Check your connection and try again.':
    '잔액을 확인할 수 없습니다. 연결을 확인하고 다시 시도하세요.',
  'Could not read the network fee. Try again.':
    '네트워크 수수료를 읽지 못했습니다. 다시 시도하세요.',
  'Insufficient {symbol} balance.': '{symbol} 잔액이 부족합니다.',
  'Amount to swap': '스왑할 금액',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    '파는 자산과 사는 자산이 같은 체인에 있어야 합니다. 체인 간에는 브리지를 사용하세요.',
  MAX: '최대',
  'Use maximum balance': '잔액 전부 사용',
  'Flip swap direction': '스왑 방향 바꾸기',
  'Choose destination asset, currently {symbol}': '받을 자산 선택, 현재 {symbol}',
  'Review swap': '스왑 검토',
  'You receive - choose asset': '받을 자산 선택',
  'You pay - choose asset': '낼 자산 선택',
  'Loading…': '불러오는 중…',
  'Quotes via {host}.': '{host}의 견적입니다.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    '{host}의 견적입니다. ERC-20 토큰을 팔 때는 먼저 사용 승인을 한 번 요청할 수 있습니다. {host} 수수료 {fee}%가 포함되어 있습니다.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    '{host}의 견적입니다. ERC-20 토큰을 팔 때는 먼저 사용 승인을 한 번 요청할 수 있습니다.',
  'Est. network fee': '예상 네트워크 수수료',
  '{fee} (max)': '{fee}(최대)',
  aggregator: '통합 경로',
  Network: '네트워크',
  Engine: '방식',
  'Includes a {fee}% {host} fee': '{host} 수수료 {fee}% 포함',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    '최소 수령액은 슬리피지를 반영한 금액입니다. 거래가 확인되기 전에 환율이 달라질 수 있습니다.',
  'Price impact': '가격 영향',
  'Single-transaction approval': '거래 한 번으로 승인',
  'Backup route': '예비 경로',
  'Solana route': 'Solana 경로',
  'Swap {symbol}': '{symbol} 스왑',
  'Swap on Solana': 'Solana에서 스왑',
  'You pay: {amount} {symbol}': '내는 금액: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': '받는 금액(예상): {amount} {symbol}',
  'Min received: {amount} {symbol}': '최소 수령액: {amount} {symbol}',
  'Route: {route}': '경로: {route}',
  'Network fee is paid in SOL.': '네트워크 수수료는 SOL로 냅니다.',
  'Enter an amount to swap.': '스왑할 금액을 입력하세요.',
  'Cross-chain swaps use Bridge, not Swap.': '체인 간 교환은 스왑이 아니라 브리지를 사용하세요.',
  'Solana account unavailable. Unlock and try again.':
    'Solana 계정을 사용할 수 없습니다. 잠금을 해제하고 다시 시도하세요.',
  'Quote expired and could not refresh. Review again.':
    '견적이 만료되었고 새로 받지 못했습니다. 다시 검토하세요.',
  'Quote expired. Adjust and review again.': '견적이 만료되었습니다. 조정한 뒤 다시 검토하세요.',
  'Approve failed': '승인 실패',
  'Approve failed: {error}': '승인 실패: {error}',
  'Refreshes in {seconds}s': '{seconds}초 후 새로고침',
  'Refreshing…': '새로고침 중…',
  idle: '대기',
  connecting: '연결 중',
  open: '열림',
  closed: '닫힘',
  dead: '응답 없음',
  'Lightning wallet': '라이트닝 지갑',
  Lightning: '라이트닝',
  'LND node': 'LND 노드',
  'Connect your Lightning node or wallet': '라이트닝 노드나 지갑 연결',
  'Balance unknown': '잔액 알 수 없음',
  'No way to the payee was found in time.': '시간 안에 수취인까지 가는 경로를 찾지 못했습니다.',
  'There is no way to the payee.': '수취인까지 가는 경로가 없습니다.',
  'The payee refused the payment.': '수취인이 결제를 거부했습니다.',
  'Your node does not have enough balance.': '노드 잔액이 부족합니다.',
  'The payment failed.': '결제하지 못했습니다.',
  'Invalid Lightning invoice': '잘못된 라이트닝 인보이스',
  'Connect your Lightning node or wallet first (Wallets section).':
    '먼저 라이트닝 노드나 지갑을 연결하세요(지갑 항목).',
  'My LND node': '내 LND 노드',
  'Nostr wallet': 'Nostr 지갑',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    '브리지 소프트웨어 없이 직접 운영하는 라이트닝 노드: REST API의 URL(https, 유효한 인증서)과 인보이스 macaroon이 필요합니다. 결제하려면 결제 권한이 있는 macaroon이 필요합니다.',
  'Node URL': '노드 URL',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon 16진수(invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)': 'TLS 인증서(선택, 자체 서명 노드용)',
  'Connecting...': '연결 중…',
  'Connect node': '노드 연결',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    '라이트닝 지갑(Alby, Zeus, coinos.io...)의 지갑 연결 코드를 붙여넣으면 광장에서 잽을 보낼 수 있습니다.',
  'Wallet connection code': '지갑 연결 코드',
  'Connect wallet': '지갑 연결',
  'Node disconnected.': '노드 연결이 해제되었습니다.',
  'Wallet disconnected.': '지갑 연결이 해제되었습니다.',
  'Your LND node': '내 LND 노드',
  'Connected wallet': '연결된 지갑',
  '{amount} sats · can receive {more}': '{amount} sats · {more} 더 받을 수 있음',
  'Receive with Lightning': '라이트닝으로 받기',
  'Pay a Lightning invoice': '라이트닝 인보이스 결제',
  Pay: '결제',
  Refresh: '새로고침',
  Disconnect: '연결 해제',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    '라이트닝 인보이스를 붙여넣거나 스캔하세요(lnbc... 또는 lightning:...).',
  'Lightning invoice': '라이트닝 인보이스',
  'Scan a Lightning invoice': '라이트닝 인보이스 스캔',
  'Point at a Lightning invoice': '라이트닝 인보이스를 비추세요',
  Paid: '결제됨',
  'Paying...': '결제 중…',
  'Pay invoice': '인보이스 결제',
  'Paid - invoice settled': '결제됨, 인보이스 정산 완료',
  'Waiting for payment...': '결제 기다리는 중…',
  'Copy invoice': '인보이스 복사',
  'Invoice copied': '인보이스 복사됨',
  'New invoice': '새 인보이스',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    '노드에서 인보이스를 만드세요. QR과 코드는 모든 라이트닝 지갑에서 쓸 수 있습니다.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    '지갑에서 인보이스를 만드세요. QR과 코드는 모든 라이트닝 지갑에서 쓸 수 있습니다.',
  'Amount (sats)': '금액(sats)',
  'Note (optional)': '메모(선택)',
  'Creating...': '만드는 중…',
  'Create invoice': '인보이스 만들기',
  'Enter your node URL (https://...) and macaroon hex.':
    '노드 URL(https://...)과 macaroon 16진수를 입력하세요.',
  'That does not look like a certificate (paste the tls.cert file).':
    '인증서가 아닌 것 같습니다(tls.cert 파일을 붙여넣으세요).',
  'That is not a wallet connection code.': '지갑 연결 코드가 아닙니다.',
  'Node connected': '노드 연결됨',
  'Connected: {name}': '연결됨: {name}',
  'Not a Lightning invoice (lnbc...).': '라이트닝 인보이스가 아닙니다(lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    '이 인보이스에는 금액이 없습니다. 금액이 적힌 인보이스를 요청하세요.',
  'No answer yet. The payment may still go through.':
    '아직 응답이 없습니다. 결제가 뒤늦게 처리될 수도 있습니다.',
  'Enter an amount in sats.': '금액을 sats 단위로 입력하세요.',
  'Zap {name}': '{name}님에게 잽',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    '잽을 보내려면 라이트닝 지갑을 연결하세요(돈은 그대로 내 지갑에 있고, 앱은 승인한 인보이스만 결제합니다).',
  'Amount in sats': '금액(sats)',
  sats: 'sats',
  'Say something (optional)': '한마디 남기기(선택)',
  'Sending...': '보내는 중…',
  Zap: '잽',
  'Zap sent': '잽을 보냈습니다',
  'That lightning address cannot receive zaps.': '이 라이트닝 주소는 잽을 받을 수 없습니다.',
  'Amount outside what this address accepts.': '이 주소가 받을 수 있는 금액 범위를 벗어났습니다.',
  'No invoice came back - try again in a bit.':
    '인보이스가 오지 않았습니다. 잠시 후 다시 시도하세요.',
  'Could not sign - unlock your wallet.': '서명하지 못했습니다. 지갑 잠금을 해제하세요.',
  'Could not reach the lightning address.': '라이트닝 주소에 연결하지 못했습니다.',
  'No answer yet. The zap may still go through.':
    '아직 응답이 없습니다. 잽이 뒤늦게 처리될 수도 있습니다.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    '이 휴대폰에 잽을 기록하지 못해 아무것도 전송되지 않았습니다. 다시 시도하세요.',
  'Your Lightning wallet does not have enough balance.': '라이트닝 지갑의 잔액이 부족합니다.',
  'The wallet refused: {reason}': '지갑이 거부했습니다: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    '메시 모드는 서명된 송금을 가까이 있는 Dadu App끼리 이어 전달해 인터넷에 닿게 합니다.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    '노드는 자신이 나르는 내용(공개 송금 데이터)을 읽을 수 있고, 가까운 휴대폰이 보냈다는 것을 압니다. 배터리와 약간의 데이터가 사용됩니다. 내 돈은 전혀 쓰이지 않으며, 송금 내용은 바뀔 수 없습니다.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    '암호화된 채팅 메시지도 이때 함께 전달될 수 있습니다. 전달하는 노드 근처에 있는 사람은 암호화된 메시지가 지나갔다는 것만 알 수 있고, 내용이나 쓴 사람은 알 수 없습니다.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    '메시 모드를 닫았습니다. 맡은 송금은 이 휴대폰이 온라인이 되면 전송됩니다.',
  'Open mesh mode': '메시 모드 열기',
  'Open for 10 minutes': '10분 동안 열기',
  'Mesh mode open': '메시 모드 열림',
  'Close mesh mode': '메시 모드 닫기',
  'Payments you carry: {count}': '맡은 송금: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    '이미 메시가 있는 노드에 권장: Meshtastic 앱에서 이 이름과 키로 채널을 추가하세요.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    '새 노드라면 대신 Meshtastic 앱에서 이 QR을 스캔하세요. 경고: 가져오면 기본 채널을 포함해 노드의 채널 목록 전체가 바뀝니다.',
  'Reviv channel QR': 'Reviv 채널 QR',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    '이 휴대폰을 Meshtastic LoRa 노드와 페어링하세요. 서명된 송금은 메시를 통해 수 킬로미터를 이동해, 인터넷에 연결된 휴대폰이 있는 노드에서 대신 전달됩니다.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    '채널 키는 이 앱에 들어 있습니다. Dadu App을 설치한 사람은 누구나 채널로 전달되는 내용(공개 송금 데이터)을 읽을 수 있습니다. LoRa는 느린 저속 무선입니다. 배터리와 약간의 데이터가 사용됩니다. 내 돈은 전혀 쓰이지 않으며, 송금 내용은 바뀔 수 없습니다.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa를 닫았습니다. 맡긴 송금은 노드에서 송신되고, 받은 송금은 이 휴대폰이 온라인이 되면 전송됩니다.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    '노드를 찾지 못했습니다. 노드는 휴대폰을 한 번에 하나만 연결합니다. 먼저 이 휴대폰에서 Meshtastic 앱의 연결을 끊고, 노드 전원이 켜져 있는지 확인하세요.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    '이 노드에는 이름이 {name}인 채널이 다른 키로 이미 있습니다. 다른 사람이 만든 채널입니다. Meshtastic 앱에서 삭제하거나 이름을 바꾼 뒤 다시 페어링하세요.',
  'LoRa via a Meshtastic node': 'Meshtastic 노드로 LoRa 사용',
  'Find a node': '노드 찾기',
  'Scanning for Meshtastic nodes…': 'Meshtastic 노드 찾는 중…',
  'Scan again': '다시 검색',
  'Add the {name} channel': '{name} 채널 추가',
  'I added it - check again': '추가했습니다, 다시 확인',
  'Foreign {name} channel': '다른 사람의 {name} 채널',
  'LoRa open': 'LoRa 열림',
  'Close LoRa': 'LoRa 닫기',
  'Payments handed to the node: {count}': '노드에 맡긴 송금: {count}',
  'Payments received: {count}': '받은 송금: {count}',
  'Encrypted messages handed to the node: {count}': '노드에 맡긴 암호화된 메시지: {count}',
  'Encrypted messages received: {count}': '받은 암호화된 메시지: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    '가까운 휴대폰에 암호화된 메시지가 있습니다. 메시 모드를 열면 더 빠른 무선으로 주고받을 수 있습니다.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    '노드의 무선 대기열이 가득 차 보내기를 잠시 멈췄습니다. 이미 맡긴 송금은 계속 송신됩니다.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    '닫으면 휴대폰 연결만 끊깁니다. 노드에 이미 맡긴 송금은 계속 전달됩니다.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    '페어링할 노드를 누르세요. 이름은 노드가 알려 준 것이며, 신원을 알 수 있는 정보는 전혀 전송되지 않습니다.',
  'Pair with {name}': '{name} 노드와 페어링',
  'Pairing…': '페어링 중…',
  'LoRa pairing needs the Nearby devices permission.':
    'LoRa 페어링에는 근처 기기 권한이 필요합니다.',
  'Waiting for nearby phones…': '가까운 휴대폰 기다리는 중…',
  'Exchanging with a nearby phone…': '가까운 휴대폰과 주고받는 중…',
  'Cancel send': '보내기 취소',
  'Removed from the queue': '대기열에서 제거됨',
  Discard: '제거',
  'Stop trying to send': '보내기 시도 중단',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    '앱이 더 이상 시도하지 않습니다. 하지만 맡은 휴대폰이 서명된 송금을 전달할 수도 있습니다.',
  Queued: '대기 중',
  Sending: '보내는 중',
  'Needs attention': '확인 필요',
  Waiting: '기다리는 중',
  'To {address}': '받는 곳 {address}',
  'Fee frozen at {fee}.': '수수료 고정: {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    '서명되었습니다. 여기서 제거해도 송금이 처리될 수도 있습니다.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    '서명되지 않았습니다. 다시 온라인이 되었을 때 이 휴대폰만 전송할 수 있습니다. 다른 휴대폰에 맡기려면 보낼 때 ‘서명하고 맡기기’를 선택하세요.',
  'Removed from the queue. The signed payment may still go through.':
    '대기열에서 제거되었습니다. 하지만 서명된 송금이 뒤늦게 처리될 수도 있습니다.',
  'View on block explorer': '블록 탐색기에서 보기',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    '오프라인일 때 서명했거나 대기열에 추가한 송금은 인터넷에 닿을 때까지 여기에 있습니다. 이 휴대폰이 다시 연결되거나, 송금을 맡은 휴대폰이 전달하면 전송됩니다.',
  'Signed and handed off': '서명하고 맡긴 송금',
  'May still be delivered by a courier; stopping here cannot recall it.':
    '맡은 휴대폰이 뒤늦게 전달할 수도 있습니다. 여기서 중단해도 회수되지 않습니다.',
  'Nothing queued': '대기 중인 송금 없음',
  'Sends you make while offline will wait here.': '오프라인일 때 보낸 송금이 여기서 기다립니다.',
  'Not read yet': '아직 읽지 못함',
  'This phone is still reading the payments that it has stored.':
    '이 휴대폰에 저장된 송금을 아직 읽는 중입니다.',
  "This coin can't be sent to the address that it comes from.":
    '이 코인은 보내는 주소와 같은 주소로 보낼 수 없습니다.',
  'Invalid address. Check it for mistakes.': '잘못된 주소입니다. 오타가 없는지 확인하세요.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    '이 주소에는 메모가 필요한데 여기서는 추가할 수 없습니다. 메모 없이 보내면 돈을 잃게 됩니다.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    '이 주소는 아직 아무것도 받은 적이 없습니다. 첫 송금은 {least} 이상이어야 합니다.',
  "This wallet's key doesn't belong to its address.": '이 지갑의 키가 지갑 주소와 맞지 않습니다.',
  'Network fee changed sharply. Review the send again.':
    '네트워크 수수료가 크게 바뀌었습니다. 송금을 다시 검토하세요.',
  'Amount exceeds the spendable balance for this account.':
    '금액이 이 계정에서 쓸 수 있는 잔액을 넘습니다.',
  'Algorand address (58 chars)': 'Algorand 주소(58자)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    '이 송금에 서명한 뒤 Polkadot이 업그레이드되어 더 이상 전달할 수 없습니다.',
  'Polkadot address (1...)': 'Polkadot 주소(1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'Sui 보내기는 다음 버전에 추가됩니다. 받기와 잔액은 지금 사용할 수 있습니다. SUI는 이 주소에 안전하게 있습니다.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    '보내기와 잔액은 Dadu App XMR 컴패니언 앱에 있습니다. 프로필 > 보안에서 Monero 복구 문구를 표시한 뒤 그 앱에서 스캔하세요.',
  'Sui address (0x...)': 'Sui 주소(0x...)',
  'Monero address (95 chars)': 'Monero 주소(95자)',
  'Download: {page}': '다운로드: {page}',
  'Stellar address (G...)': 'Stellar 주소(G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Stellar 계정이 아직 활성화되지 않음(먼저 1 XLM 이상 받으세요)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    '이 Stellar 계정은 아직 없으며, 이 앱에서는 만들 수 없습니다.',
  'Tezos address (tz1...)': 'Tezos 주소(tz1...)',
  'TON address (EQ.../UQ...)': 'TON 주소(EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '약 0.03 TON(첫 송금 때는 지갑도 함께 배포됩니다)',
  'up to {amount} TRX energy burn': '에너지로 최대 {amount} TRX 소각',
  'Tron address (T...)': 'Tron 주소(T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    '네트워크가 요청과 다른 송금을 준비해 아무것도 서명되지 않았습니다.',
  'XRP address (r...)': 'XRP 주소(r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    '이 주소에는 데스티네이션 태그가 필요한데 여기서는 추가할 수 없습니다. 태그 없이 보내면 돈을 잃게 됩니다.',
  'Cannot sign: the token has no contract.': '서명할 수 없습니다. 토큰에 컨트랙트가 없습니다.',
  'Insufficient funds for the amount + fee.': '금액과 수수료를 낼 잔액이 부족합니다.',
  'This coin has no hard-send route in this app.': '이 앱에서는 이 코인을 맡겨서 보낼 수 없습니다.',
  'This can only be sent again from where it was started.':
    '처음 시작한 곳에서만 다시 보낼 수 있습니다.',
  'Address or .dadu domain': '주소 또는 .dadu 도메인',
  'Recipient address': '받는 사람 주소',
  'Scan address QR code': '주소 QR 코드 스캔',
  Amount: '금액',
  '{label} in {symbol}': '{label}({symbol})',
  'Amount to send': '보낼 금액',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    '마지막으로 확인한 잔액보다 많습니다. 그 뒤에 지갑이 더 받았을 수도 있습니다. 송금은 네트워크에 전송될 때 확인됩니다.',
  'Balance: {balance} {symbol} (last known)': '잔액: {balance} {symbol}(마지막 확인)',
  'Enter a valid amount.': '올바른 금액을 입력하세요.',
  'Amount exceeds balance.': '금액이 잔액을 넘습니다.',
  Sent: '보냄',
  Review: '검토',
  'Checking fees…': '수수료 확인 중…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    '네트워크가 느립니다. 이 화면을 나가도 됩니다. 결과는 앱이 알려 드립니다.',
  'Resolving {name}…': '{name} 주소 찾는 중…',
  'Could not resolve that name.': '이 이름의 주소를 찾지 못했습니다.',
  'This needs a connection. Try again when online.':
    '연결이 필요합니다. 온라인일 때 다시 시도하세요.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    '금액이 쓸 수 있는 잔액을 넘습니다(최대 {max} {symbol}).',
  'Estimated at send time': '전송할 때 산정',
  'An earlier payment is held up. Read the note below before you go on.':
    '이전 송금이 지연되고 있습니다. 계속하기 전에 아래 안내를 읽으세요.',
  'Enter a valid address or ENS name.': '올바른 주소나 ENS 이름을 입력하세요.',
  'Transaction broadcast': '거래를 네트워크에 전송함',
  'Send failed: {error}': '보내기 실패: {error}',
  'This payment no longer waits here.': '이 송금은 더 이상 여기서 기다리지 않습니다.',
  'Hard send needs one online visit to this wallet first.':
    '맡기려면 먼저 이 지갑을 온라인에서 한 번 열어야 합니다.',
  'It does not expire. A chain upgrade can retire it.':
    '만료되지 않습니다. 다만 체인이 업그레이드되면 무효가 될 수 있습니다.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Stellar 송금은 만료되지 않습니다. 다음 시퀀스 번호를 기다립니다.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'Tezos는 모든 송금을 최근 블록에 묶는데, 이 휴대폰이 아는 마지막 블록은 너무 오래되었습니다. 대신 대기열에 추가되며, 다시 온라인이 되는 즉시 전송됩니다.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    '약 {minutes}분 동안 유효합니다. 서둘러 맡기세요.',
  'Valid for 30 days.': '30일 동안 유효합니다.',
  'This chain does not support hard sends yet.': '이 체인은 아직 맡기기를 지원하지 않습니다.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'Tron은 모든 거래에 짧은 유효 시간을 두기 때문에, 오프라인에서 서명한 송금은 맡기기도 전에 만료됩니다. 대신 대기열에 추가되며, 다시 온라인이 되는 즉시 전송됩니다.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'Algorand는 모든 송금을 최근 라운드 번호에 묶기 때문에, 서명된 송금은 몇 분 안에 만료됩니다. 대신 대기열에 추가되며, 다시 온라인이 되는 즉시 전송됩니다.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'Toncoin 지갑은 메시지마다 바뀌는 시퀀스 번호를 쓰기 때문에, 오프라인 서명은 믿을 수 없습니다. 대신 대기열에 추가되며, 다시 온라인이 되는 즉시 전송됩니다.',
  'This coin cannot hard-send from the Dadu App.':
    'Dadu App에서는 이 코인을 맡겨서 보낼 수 없습니다.',
  'Not enough confirmed funds for a hard send.': '맡겨서 보내기에는 확인된 잔액이 부족합니다.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    '체인 상태 기준 시점: {ago}. 이 송금은 네트워크에 전송될 때 확인됩니다.',
  'This hard send could not be queued. Try again.':
    '맡길 송금을 대기열에 추가하지 못했습니다. 다시 시도하세요.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    '서명되었습니다. QR을 다른 Dadu App에 보여 주거나 이 휴대폰을 가까이 두세요. 다시 온라인이 되면 저절로 전송됩니다.',
  'Prepare offline slots': '오프라인 슬롯 준비',
  'Turn offline SOL off and reclaim the slots': '오프라인 SOL을 끄고 슬롯 회수',
  'No offline slot is ready. Connect once and prepare offline slots.':
    '준비된 오프라인 슬롯이 없습니다. 한 번 연결해 오프라인 슬롯을 준비하세요.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    '송금 코드 하나에 담기에는 입력이 너무 많습니다. 먼저 지갑의 잔액을 한데 합치세요.',
  'This coin cannot send from the Dadu App.': 'Dadu App에서는 이 코인을 보낼 수 없습니다.',
  'Hand this payment to a nearby phone?': '이 송금을 가까운 휴대폰에 맡길까요?',
  'Waiting for a nearby phone…': '가까운 휴대폰 기다리는 중…',
  'Sending to the nearby phone…': '가까운 휴대폰으로 보내는 중…',
  'Delivered. The other phone decides whether to relay it.':
    '상대 휴대폰에 전달되었습니다. 대신 전송할지는 그 휴대폰에서 정합니다.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    '상대 휴대폰은 송금 데이터만 볼 수 있고, 나에 대한 정보는 전혀 볼 수 없습니다. 두 휴대폰 모두 최대 60초 동안 이 화면을 열어 두세요.',
  'Send to a nearby phone': '가까운 휴대폰으로 보내기',
  'Take from a nearby phone': '가까운 휴대폰에서 받기',
  'Looking for a nearby phone…': '가까운 휴대폰 찾는 중…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    '가까운 Dadu App이 송금 {count}건의 전달을 부탁합니다.',
  'Receiving from the nearby phone…': '가까운 휴대폰에서 받는 중…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    '송금을 맡기려는 가까운 휴대폰을 찾을까요? 전송하기 전에 무엇을 대신 전달할지 직접 확인합니다.',
  'Accept and receive': '수락하고 받기',
  'Open Bluetooth settings': 'Bluetooth 설정 열기',
  'Not now': '나중에',
  'Both phones stay in this screen for up to 60 seconds.':
    '두 휴대폰 모두 최대 60초 동안 이 화면을 열어 두세요.',
  'Allow Nearby devices to send': '보내려면 근처 기기 권한을 허용하세요',
  'Allow Nearby devices to receive': '받으려면 근처 기기 권한을 허용하세요',
  'Nearby handoff needs the Nearby devices permission.':
    '가까운 휴대폰에 맡기려면 근처 기기 권한이 필요합니다.',
  'Nearby handoff needs Bluetooth turned on.': '가까운 휴대폰에 맡기려면 Bluetooth를 켜야 합니다.',
  'The nearby connection dropped. Nothing was delivered.':
    '가까운 휴대폰과의 연결이 끊겼습니다. 아무것도 전달되지 않았습니다.',
  'Nearby handoff needs Android 12 or newer.':
    '가까운 휴대폰에 맡기려면 Android 12 이상이 필요합니다.',
  'This phone is already in a handoff.': '이 휴대폰은 이미 송금을 주고받는 중입니다.',
  'No nearby Dadu App was found.': '가까운 Dadu App을 찾지 못했습니다.',
  'This payment is incomplete.': '이 송금은 정보가 완전하지 않습니다.',
  'The send queue could not be read on this phone, so nothing was queued.':
    '이 휴대폰의 송금 대기열을 읽지 못해 아무것도 대기열에 추가되지 않았습니다.',
  'Queued to send {amount} {symbol}': '대기열에 추가됨: {amount} {symbol}',
  'The send queue is full.': '송금 대기열이 가득 찼습니다.',
  'This send is already queued.': '이 송금은 이미 대기열에 있습니다.',
  'That QR is not a Dadu App payment packet.': 'Dadu App 송금 코드 QR이 아닙니다.',
  'Relaying for others': '다른 사람 송금 전달',
  'Signed payments you relay for someone else appear here.':
    '다른 사람 대신 전달하는 서명된 송금이 여기에 나타납니다.',
  'Relay a handoff': '맡은 송금 전달',
  'Point at the QR code of a signed payment': '서명된 송금의 QR 코드를 비추세요',
  'Kept for relaying. It sends when this phone is online.':
    '대신 전달하려고 보관했습니다. 이 휴대폰이 온라인이 되면 전송됩니다.',
  'Already holding this payment.': '이미 맡은 송금입니다.',
  'Relaying the payment now.': '지금 송금을 대신 전달하는 중입니다.',
  'Relay a signed payment?': '서명된 송금을 대신 전달할까요?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    '내 송금이 아닙니다. 전달만 하는 것이며, 내 키는 쓰이지 않고 내 돈도 전혀 나가지 않습니다.',
  'Keep for later': '보관했다가 전송',
  'Broadcast now': '지금 전송',
  'Drop it': '맡지 않기',
  'chain {id}': '체인 {id}',
  'Amount (as reported): {amount}': '금액(알려 온 값): {amount}',
  'Asset (as reported): {symbol}': '자산(알려 온 값): {symbol}',
  'To (as reported): {address}': '받는 주소(알려 온 값): {address}',
  'This packet is malformed and can never be delivered.':
    '이 송금 코드는 형식이 잘못되어 절대 전달될 수 없습니다.',
  'Another payment from this wallet is still waiting in the network.':
    '이 지갑의 다른 송금이 아직 네트워크에서 기다리고 있습니다.',
  'Another payment came first. Review the send again.':
    '다른 송금이 먼저 처리되었습니다. 송금을 다시 검토하세요.',
  "The network can't tell yet what became of this payment.":
    '이 송금이 어떻게 되었는지 네트워크에서 아직 확인할 수 없습니다.',
  'The token counts in other units. Review the send again.':
    '토큰의 단위가 다릅니다. 송금을 다시 검토하세요.',
  'Amount exceeds your token balance.': '금액이 토큰 잔액을 넘습니다.',
  'The {symbol} account of this address belongs to somebody else.':
    '이 주소의 {symbol} 계정은 다른 사람의 것입니다.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL(받는 사람에게 아직 {symbol} 계정이 없음)',
  'Enter a valid Solana address (32-byte base58).':
    '올바른 Solana 주소를 입력하세요(32바이트 base58).',
  'Solana address (base58)': 'Solana 주소(base58)',
  'Send everything, or leave at least {least} SOL.': '전부 보내거나 {least} SOL 이상 남기세요.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    '이 송금에 서명할 때 금액이 잘못 입력되었습니다. 다시 서명해야 합니다.',
  'What this payment spends does not exist, or is spent already.':
    '이 송금이 쓰려는 금액은 존재하지 않거나 이미 쓰였습니다.',
  'Amount exceeds the safe integer limit for this rail.':
    '금액이 이 방식에서 안전하게 처리할 수 있는 정수 한도를 넘습니다.',
  'Network fee exceeds the send amount - refusing to sign.':
    '네트워크 수수료가 보내는 금액보다 많아 서명하지 않습니다.',
  'The wallet core did not answer.': '지갑 코어가 응답하지 않았습니다.',
  'Login to your Dadr Ovadodi again': 'Dadr Ovadodi에 다시 로그인',
  'Login again': '다시 로그인',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Pay 크레딧, {credit} 미국 달러, {points} REVIV',
  'Pay credit card': 'Pay 크레딧 카드',
  'PAY CREDIT': 'PAY 크레딧',
  '{points} REVIV': '{points} REVIV',
  Unavailable: '확인할 수 없음',
  'Account Balance · {host}': '계정 잔액 · {host}',
  'Reading Pay balance...': 'Pay 잔액 읽는 중…',
  'Pay session not valid. Logout and back in, then retry.':
    'Pay 세션이 유효하지 않습니다. 로그아웃했다가 다시 로그인한 뒤 시도하세요.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Pay 잔액을 읽지 못했습니다. 당겨서 새로고침하세요.',
  "Couldn't reach Pay. Pull to refresh.": 'Pay에 연결하지 못했습니다. 당겨서 새로고침하세요.',
  'Recent payments': '최근 결제',
  'Could not load payments': '결제 내역을 불러오지 못했습니다',
  'No payments yet': '아직 결제 내역이 없습니다',
  'Payments to your checkouts and payment links appear here.':
    '결제창과 결제 링크로 받은 결제가 여기에 나타납니다.',
  'Open {host}': '{host} 열기',
  'Open the full payments console': '전체 결제 관리 화면 열기',
  'Open the full payments console on {host}': '{host}에서 전체 결제 관리 화면 열기',
  'Payment {amount} {crypto}, {status}': '결제 {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Pay 응답을 처리하는 중 문제가 발생했습니다: {error}',
  'Pay response error - please retry': 'Pay 응답 오류, 다시 시도하세요',
  'Not confirmed. Nothing was changed.': '확인되지 않았습니다. 변경된 내용이 없습니다.',
  'Not confirmed. The wallet was not pushed.': '확인되지 않았습니다. 지갑이 등록되지 않았습니다.',
  'Confirm with 2FA to push wallets - try again.':
    '지갑을 등록하려면 2FA 확인이 필요합니다. 다시 시도하세요.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Pay 세션이 만료되었습니다(앱을 업데이트했거나 하루 동안 쓰지 않으면 생기는 일입니다). 다시 로그인한 뒤 시도하세요.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Pay에 연결하지 못했습니다. 연결을 확인하고 다시 시도하세요.',
  'Login to your pay account first.': '먼저 Pay 계정에 로그인하세요.',
  'Pay is unreachable right now.': '지금은 Pay에 연결할 수 없습니다.',
  '{symbol} unpushed': '{symbol} 등록 해제됨',
  'Wallets unpushed': '지갑 등록 해제됨',
  'Wallets unpushed from pay': 'Pay에서 지갑 등록 해제됨',
  'Wallets pushed to pay': 'Pay에 지갑 등록됨',
  '{list} wallet live on pay': 'Pay에 등록된 지갑: {list}',
  '{list} wallets live on pay': 'Pay에 등록된 지갑: {list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    '백그라운드 알림이 꺼져 있습니다. 시스템 설정에서 Dadu App 알림을 허용하세요.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    '알림이 켜졌습니다. 백그라운드 푸시에는 Google 서비스가 필요합니다. 기기 내 알림과 종 아이콘은 언제나 작동합니다.',
  'Could not enable notifications.': '알림을 켜지 못했습니다.',
  'Select at least one coin to share.': '공유할 코인을 하나 이상 선택하세요.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    '공개 키 공유됨. 이제 Pay가 결제마다 새로운 받기 주소를 만듭니다',
  'Derived receiving turned off': '파생 주소로 받기 꺼짐',
  'Could not export {coins}. Unlock your wallet and try again.':
    '내보내지 못했습니다: {coins}. 지갑 잠금을 해제하고 다시 시도하세요.',
  'Share the claim code': '수령 코드 공유',
  'The recipient has been emailed.': '받는 사람에게 이메일을 보냈습니다.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    '이 코드를 받는 사람에게 알려 주세요(메시지, 전화 등 이 송금 페이지가 아닌 방법으로). 코드를 입력하면 앱이 자동으로 송금을 마칩니다.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'vIrer 수령 코드는 {code}입니다. 링크를 열어 수령하세요: {url}',
  'Send by SMS': 'SMS로 보내기',
  'Your vIrer claim code is {code}.': 'vIrer 수령 코드는 {code}입니다.',
  'Copy code': '코드 복사',
  'Code copied': '코드 복사됨',
  'Share code': '코드 공유',
  'Copy claim link': '수령 링크 복사',
  'Link copied': '링크 복사됨',
  'Could not fetch completions.': '완료 내역을 가져오지 못했습니다.',
  'Could not create the transfer.': '송금을 만들지 못했습니다.',
  'Could not look up the recipient.': '받는 사람을 조회하지 못했습니다.',
  'Could not load your receiving settings.': '받기 설정을 불러오지 못했습니다.',
  'Could not reissue the transfer.': '송금을 재발행하지 못했습니다.',
  'You have received funds': '돈이 도착했습니다',
  'Security code': '보안 코드',
  'Opening...': '여는 중…',
  'Open transfer': '송금 열기',
  'From {sender}. Available until {date}.': '보낸 사람: {sender}. {date}까지 받을 수 있습니다.',
  'Claim code (from the sender)': '수령 코드(보낸 사람에게 받은 코드)',
  'Your wallet address': '내 지갑 주소',
  'Use this wallet ({address})': '이 지갑 사용({address})',
  'Use this wallet': '이 지갑 사용',
  'Claiming...': '수령 중…',
  'Claim funds': '수령하기',
  'You receive the full amount. The sender pays the fee and the network cost.':
    '전액을 받습니다. 수수료와 네트워크 비용은 보낸 사람이 냅니다.',
  'Opening your transfer...': '송금을 여는 중…',
  'Funds delivered': '송금 도착',
  'Sent to {address}': '{address} 주소로 보냄',
  'Completing your transfer': '송금을 마무리하는 중',
  'Transfer delayed': '송금 지연됨',
  "The sender's device is completing this transfer.":
    '보낸 사람의 기기가 이 송금을 마무리하고 있습니다.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    '보낸 사람에게 지갑을 충전하라고 알렸습니다. 충전하는 즉시 완료됩니다.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    '보통 1분 안에 끝납니다. 앱을 닫아도 송금은 저절로 완료됩니다.',
  'This transfer link is not valid.': '유효하지 않은 송금 링크입니다.',
  'This transfer expired. Ask the sender to send it again.':
    '이 송금은 만료되었습니다. 보낸 사람에게 다시 보내 달라고 하세요.',
  'The sender cancelled this transfer.': '보낸 사람이 이 송금을 취소했습니다.',
  'This transfer was declined and closed.': '이 송금은 거절되어 종료되었습니다.',
  'This transfer failed. Ask the sender to reissue it.':
    '이 송금은 실패했습니다. 보낸 사람에게 재발행해 달라고 하세요.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    '잘못된 시도가 너무 많아 이 송금이 잠겼습니다. 보낸 사람에게 잠금을 풀어 달라고 하세요.',
  'Every share of this red packet has been opened.': '이 복주머니의 몫은 모두 열렸습니다.',
  'Enter the code the sender gave you.': '보낸 사람이 준 코드를 입력하세요.',
  'That code is not correct.': '코드가 올바르지 않습니다.',
  'Enter the claim code the sender gave you.': '보낸 사람이 준 수령 코드를 입력하세요.',
  'Could not claim. Please try again.': '수령하지 못했습니다. 다시 시도하세요.',
  'Could not claim. Check your connection and try again.':
    '수령하지 못했습니다. 연결을 확인하고 다시 시도하세요.',
  'That share was taken - trying the next one.':
    '이미 다른 사람이 받은 몫입니다. 다음 몫을 시도합니다.',
  'That share is cooling down - trying the next one.':
    '아직 잠시 기다려야 하는 몫입니다. 다음 몫을 시도합니다.',
  'Could not reach the transfer page. Check your connection.':
    '송금 페이지에 연결하지 못했습니다. 연결을 확인하세요.',
  'That claim code was not correct. Check it with the sender and try again.':
    '수령 코드가 올바르지 않습니다. 보낸 사람에게 확인한 뒤 다시 시도하세요.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    '이 휴대폰에 수령 코드를 저장하지 못해 아무것도 전송되지 않았습니다.',
  'This transfer has no claim code, so it needs your approval.':
    '이 송금에는 수령 코드가 없어 직접 승인해야 합니다.',
  'Over your daily auto-release cap.': '자동 지급 일일 한도를 넘었습니다.',
  'Over your tap threshold.': '직접 승인이 필요한 금액입니다.',
  'Auto-release is off.': '자동 지급이 꺼져 있습니다.',
  'No live rate for this asset - confirm the amount before releasing.':
    '이 자산의 실시간 환율이 없습니다. 지급하기 전에 금액을 확인하세요.',
  '{amount} to {email}': '{amount}, 받는 사람 {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    '받는 사람에게 이 주소가 본인 것인지 물어보세요. 아무도 증명하지 않았습니다.',
  'Release now': '지금 지급',
  'New vIrer': '새 vIrer 송금',
  'Some transfers need your approval to release.': '일부 송금은 승인해야 지급됩니다.',
  'No eSends yet.': '이메일 송금이 없습니다.',
  'Send funds to any email address; the recipient claims from a link.':
    '어떤 이메일 주소로든 돈을 보내세요. 받는 사람은 링크에서 수령합니다.',
  'Awaiting claim': '수령 대기',
  'Awaiting release': '지급 대기',
  Delivered: '도착함',
  'Needs top-up': '충전 필요',
  'Wrong code': '잘못된 코드',
  Failed: '실패',
  Expired: '만료됨',
  Cancelled: '취소됨',
  Declined: '거절됨',
  Locked: '잠김',
  'Send to another email': '다른 이메일로 보내기',
  'Resend email': '이메일 다시 보내기',
  'Expires {date}': '{date} 만료',
  'Claim code: {code}': '수령 코드: {code}',
  'Only the phone that made this transfer can release it.':
    '이 송금은 송금을 만든 휴대폰에서만 지급할 수 있습니다.',
  'Auto-release': '자동 지급',
  'Toggle auto-release': '자동 지급 켜기/끄기',
  'ON - coded transfers sign automatically': '켜짐: 코드가 있는 송금은 자동으로 서명',
  'OFF - every release needs a tap': '꺼짐: 지급할 때마다 직접 승인',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    '일일 한도: ${cap}. 코드가 없거나 한도를 넘는 송금은 항상 직접 승인해야 합니다.',
  Receiving: '받기',
  'Can senders see my saved wallet?': '보내는 사람에게 저장된 지갑을 보여 줄까요?',
  'ON - senders can send straight to my saved wallet': '켜짐: 저장된 지갑으로 바로 보낼 수 있음',
  'OFF - senders always use a claim link': '꺼짐: 항상 수령 링크로 보냄',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    '내 이메일로 돈을 보내는 사람에게 저장된 내 Dadr Ovadodi 지갑이 표시됩니다. 키는 이 앱을 벗어나지 않습니다.',
  'Could not build the release.': '지급 거래를 만들지 못했습니다.',
  'Transfer released.': '송금을 지급했습니다.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    '코드가 맞지 않아 수령이 거부되었습니다. 받는 사람이 다시 시도할 수 있습니다.',
  'Could not release a transfer: {error}': '송금을 지급하지 못했습니다: {error}',
  '{count} transfer(s) released automatically.': '송금 {count}건을 자동으로 지급했습니다.',
  'Something went wrong': '문제가 발생했습니다',
  '{amount} · to {email}': '{amount} · 받는 사람 {email}',
  'Reissuing...': '재발행 중…',
  'Just a moment...': '잠시만 기다리세요…',
  'Setting up the transfer and emailing your recipient.':
    '송금을 준비하고 받는 사람에게 이메일을 보내는 중입니다.',
  'Could not reissue: {error}': '재발행하지 못했습니다: {error}',
  'Send this vIrer to another email': '이 vIrer 송금을 다른 이메일로 보내기',
  'New recipient email': '새로 받을 사람의 이메일',
  'The old link and code stop working. Share the new code with the new recipient.':
    '이전 링크와 코드는 더 이상 쓸 수 없습니다. 새 코드를 새로 받을 사람에게 알려 주세요.',
  'vIrer sent': 'vIrer 송금 보냄',
  'Not sent - wallet balance was too low': '전송되지 않음, 지갑 잔액 부족',
  Ready: '준비됨',
  'Nothing was sent.': '아무것도 전송되지 않았습니다.',
  'Back to eSends': '이메일 송금으로 돌아가기',
  'Creating your vIrer': 'vIrer 송금 만드는 중',
  'Review the transfer in the sheet': '창에서 송금 내용을 검토하세요',
  'Your wallet is signing the send to the chosen wallet.':
    '지갑이 선택한 지갑으로 보내는 송금에 서명하고 있습니다.',
  'From {address}': '보내는 주소 {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    '상대가 수령하고 이 앱이 지급할 때까지 지갑에서 아무것도 나가지 않습니다.',
  'Recipient email': '받는 사람 이메일',
  Asset: '자산',
  'Security code (optional)': '보안 코드(선택)',
  '4-8 digit PIN or passphrase': '4-8자리 PIN 또는 암호',
  'Memo (optional)': '메모(선택)',
  'A note for the recipient': '받는 사람에게 남길 말',
  'Checking recipient...': '받는 사람 확인 중…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    '받는 사람은 항상 전액을 받습니다. 수수료는 송금이 도착할 때 부과됩니다.',
  'Choose how to send': '보내는 방법 선택',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} 주소에는 저장된 지갑이 있습니다. 바로 보내거나, 어디서나 열 수 있는 수령 링크를 보내세요.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    '받는 사람이 아직 Reviv를 쓰지 않습니다. 이메일에 있는 링크에서 수령하게 됩니다.',
  'Send as a claim link instead': '수령 링크로 보내기',
  'Or enter an address directly': '또는 주소 직접 입력',
  'Enter a valid 0x address.': '올바른 0x 주소를 입력하세요.',
  'Send directly to this address': '이 주소로 바로 보내기',
  'Invalid amount': '잘못된 금액',
  'This transfer was paid already.': '이 송금은 이미 지불되었습니다.',
  '1 hour': '1시간',
  '24 hours': '24시간',
  '7 days': '7일',
  '30 days': '30일',
  'Expires in': '유효 기간',
  'This transfer is being paid. Try again in a moment.':
    '이 송금은 지금 처리 중입니다. 잠시 후 다시 시도하세요.',
  'New red packet': '새 복주머니',
  Greeting: '인사말',
  'Best wishes!': '복 많이 받으세요!',
  '{n} shares hold at most {amount}.': '몫 {n}개에 담을 수 있는 금액은 최대 {amount}입니다.',
  'Shares (lucky draw)': '몫(랜덤 금액)',
  '{n} surprise shares': '랜덤 몫 {n}개',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    '금액이 랜덤 몫 {n}개로 나뉩니다. 먼저 여는 사람부터 무작위로 하나씩 받습니다.',
  'Your transfer is ready': '송금이 준비되었습니다',
  'Your red packet is ready': '복주머니가 준비되었습니다',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    '복주머니 안의 몫은 저마다 다른 랜덤 금액입니다. 누군가 열기 전에는 지갑에서 아무것도 나가지 않습니다.',
  'Send in chat': '채팅으로 보내기',
  'Your red packet code is {code}. Open the link to claim: {url}':
    '복주머니 코드는 {code}입니다. 링크를 열어 수령하세요: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    '이 링크와 코드가 있는 사람은 누구나 수령할 수 있습니다. 그때까지 지갑에서 아무것도 나가지 않습니다.',
  'Gold packet claim QR': '복주머니 수령 QR',
  'Creating your red packet': '복주머니 만드는 중',
  'Setting up the gift link.': '선물 링크를 준비하는 중입니다.',
  'Could not create the red packet.': '복주머니를 만들지 못했습니다.',
  'Creating share {i} of {n}...': '몫 만드는 중 {i}/{n}…',
  'Share {i} of {n} could not be created.': '{n}개 중 {i}번째 몫을 만들지 못했습니다.',
  'The {done} created shares are safe in your vIrer list.':
    '이미 만든 몫 {done}개는 vIrer 송금 목록에 안전하게 있습니다.',
  'share count out of range': '몫의 개수가 범위를 벗어남',
  'amount too small to split': '나누기에는 금액이 너무 작음',
  'amount too large for the per-share cap': '금액이 몫당 한도보다 큼',
  'rng produced too few bytes': '난수 생성기가 만든 바이트가 부족함',
  'split lost dust': '나누는 중 잔돈이 사라짐',
  'Transfer sent.': '송금을 보냈습니다.',
  'Gold packet sent.': '복주머니를 보냈습니다.',
  "This device's biometric can't seal a wallet":
    '이 기기의 생체 인증으로는 지갑을 보호할 수 없습니다',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    '이 기기에는 앱이 사용할 수 있는 생체 인증이 없습니다. 버튼이 이를 대신하는데, 누구나 누를 수 있으므로 아무것도 보호하지 못합니다.',
  'Turn on the stand-in biometric?': '생체 인증 대신 버튼을 켤까요?',
  'Dot {number}': '점 {number}',
  'Your node can’t be reached at this address.': '이 주소에서는 노드에 연결할 수 없습니다.',
  'Whoever answers there doesn’t have this certificate.':
    '그 주소에서 응답하는 쪽에 이 인증서가 없습니다.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    '노드가 자체 인증서를 사용합니다. tls.cert 파일도 붙여넣으세요.',
  'Your node didn’t answer in time.': '노드가 제때 응답하지 않았습니다.',
  'A message may be waiting for you.': '새 메시지가 있을 수 있습니다.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    '실패한 시도가 너무 많습니다. 이 기기의 지갑이 삭제되었습니다. 앱을 다시 시작하고 12단어 복구 문구로 복구하세요.',
  'Cannot sign: {error}': '서명할 수 없습니다: {error}',
  'Wallet session has ended': '지갑 세션이 끝났습니다',
  'The wallet core has stopped, and the wallet session with it':
    '지갑 코어가 멈춰 지갑 세션도 끝났습니다',
  'No PIN is set': '설정된 PIN이 없습니다',
  'No pattern is set': '설정된 패턴이 없습니다',
  'Seal your wallet behind your biometric': '생체 인증으로 지갑 보호',
  'Set a PIN first': '먼저 PIN을 설정하세요',
  'Set a pattern first': '먼저 패턴을 설정하세요',
  'Wallet session has ended. Unlock again to change the lock.':
    '지갑 세션이 끝났습니다. 잠금을 바꾸려면 다시 잠금을 해제하세요.',
  'No biometric is enrolled on this device': '이 기기에 등록된 생체 정보가 없습니다',
  'A PIN has 6 to 8 digits': 'PIN은 6~8자리입니다',
  'A pattern joins 4 to 9 different dots': '패턴은 서로 다른 점 4~9개를 이어야 합니다',
  'Cancelled by the user': '사용자가 취소함',
  'The key behind the biometric does not answer. It may have been invalidated.':
    '생체 인증으로 보호된 키가 응답하지 않습니다. 무효화되었을 수 있습니다.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    '지금 이 기기에는 생체 인증이 없습니다. 지갑을 열려면 다시 켜세요.',
  'No wallet is stored on this device': '이 기기에 저장된 지갑이 없습니다',
  'Invalid recovery phrase': '잘못된 복구 문구',
  'These words are not a recovery phrase. Check each word and their order.':
    '복구 문구가 아닌 단어들입니다. 각 단어와 순서를 확인하세요.',
  'Word {places} is not on the list of recovery words.':
    '{places}번째 단어가 복구 단어 목록에 없습니다.',
  'Words {places} are not on the list of recovery words.':
    '다음 순서의 단어가 복구 단어 목록에 없습니다: {places}.',
  'Open the wallet first: it has no open session': '먼저 지갑을 여세요. 열린 세션이 없습니다',
  'The stored wallet key was invalidated and can no longer be read':
    '저장된 지갑 키가 무효화되어 더 이상 읽을 수 없습니다',
  'A wallet is already stored on this device': '이 기기에 이미 저장된 지갑이 있습니다',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    '잠금이 설정된 지갑이 저장되어 있습니다. 앱을 다시 시작하고 잠금을 해제하세요.',
  'No wallet has been opened on this device yet': '이 기기에서 아직 지갑을 연 적이 없습니다',
  'Signed in as {email}': '{email} 계정으로 로그인됨',
  'Login to Dadr Ovadodi': 'Dadr Ovadodi에 로그인',
  'Open Profile': '프로필 열기',
  'Open your profile': '내 프로필 열기',
  'Lock wallet': '지갑 잠그기',
  Logout: '로그아웃',
  'Logout of your Dadr Ovadodi': 'Dadr Ovadodi에서 로그아웃',
  'Dadr Ovadodi · logs you in across Reviv apps': 'Dadr Ovadodi · 모든 Reviv 앱에 로그인됩니다',
  Advanced: '고급',
  'Advanced Mode': '고급 모드',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    '초기 단계 기능과 추천 목록에 없는 Reviv 앱을 표시합니다. 지갑은 전혀 바뀌지 않습니다.',
  'Show unfeatured apps': '추천 목록에 없는 앱 표시',
  'Gift links anyone can claim from chat or a QR code.':
    '채팅이나 QR 코드에서 누구나 받을 수 있는 선물 링크.',
  'Turned on - tap the row to open.': '켜졌습니다. 열려면 항목을 누르세요.',
  Light: '라이트',
  Dark: '다크',
  System: '시스템',
  'System theme': '화면 테마',
  'Theme mode': '테마 모드',
  'App language': '앱 언어',
  'Display currency': '표시 통화',
  Diagnostics: '진단 정보',
  'Copy diagnostics': '진단 정보 복사',
  Clear: '지우기',
  'Clear diagnostics': '진단 정보 지우기',
  Close: '닫기',
  'Close diagnostics': '진단 정보 닫기',
  'no entries': '기록 없음',
  'Diagnostics copied': '진단 정보 복사됨',
  'Not signed in': '로그인하지 않음',
  'Your distributed identity - keys on this device.':
    '내 분산 신원입니다. 키는 이 기기에 있습니다.',
  'Contacts and read state sync privately across your devices.':
    '연락처와 읽음 상태가 내 기기 사이에서 비공개로 동기화됩니다.',
  'Add a device': '기기 추가',
  'Offline and relaying': '오프라인과 대신 전달',
  'Security settings': '보안 설정',
  'Point at the code on your new device': '새 기기의 코드를 비추세요',
  'Move your identity to a new device. Nothing goes through any server.':
    '내 디지털 신원을 새 기기로 옮깁니다. 어떤 서버도 거치지 않습니다.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    '새 기기에 같은 키가 표시될 때만 계속하세요. 그 기기를 가진 사람은 복구 문구를 받아 자금을 통제하게 됩니다.',
  'New device key': '새 기기 키',
  'Add this device': '이 기기 추가',
  'Show this code only to your new device.': '이 코드는 새 기기에만 보여 주세요.',
  'Both devices show this code:': '두 기기에 이 코드가 표시됩니다:',
  'Could not read your recovery phrase. Unlock and try again.':
    '복구 문구를 읽지 못했습니다. 잠금을 해제하고 다시 시도하세요.',
  'Network Check': '네트워크 점검',
  'Close network check': '네트워크 점검 닫기',
  'Checking providers… {done}/{total}': '제공자 확인 중… {done}/{total}',
  '{ok} of {total} providers OK': '제공자 {total}곳 중 {ok}곳 정상',
  working: '정상',
  failed: '실패',
  checking: '확인 중',
  '{symbol} on {chain}, {state}': '{chain}의 {symbol}, {state}',
  'Check balance providers': '잔액 제공자 점검',
  'Fresh address for every payment': '결제마다 새 주소',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    '공개 키를 공유하면 Pay가 결제마다 새로운 받기 주소를 만듭니다. 공개 키로는 절대 돈을 옮길 수 없으며, 모든 주소는 이 기기에서 검증됩니다.',
  'Unlock your wallet to share public keys.': '공개 키를 공유하려면 지갑 잠금을 해제하세요.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    '새 주소로 들어온 돈은 이 앱의 잔액에 표시되지 않으며 여기서 보낼 수 없습니다. 같은 복구 문구를 쓰는 다른 지갑 앱에서는 가능합니다.',
  '{symbol} derived receiving': '{symbol} 파생 주소로 받기',
  'Share Public Keys': '공개 키 공유',
  Sync: '동기화',
  'Sync addresses': '주소 동기화',
  'Turn Off': '끄기',
  'Turn off derived receiving': '파생 주소로 받기 끄기',
  'address #{index}': '주소 #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    '이 기기에서 검증되지 않은 주소 {count}개를 숨겼습니다.',
  '{count} Wallets Live': '등록된 지갑 {count}개',
  'Pushed to Pay': 'Pay에 등록됨',
  'Re-push': '다시 등록',
  'Re-push all wallets to Pay': '모든 지갑을 Pay에 다시 등록',
  'Unpush all wallets from Pay': 'Pay에서 모든 지갑 등록 해제',
  'Unpush all': '모두 등록 해제',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    '지갑이 Pay 설정의 주소 항목에 등록되어 있습니다. Ethereum 주소 하나로 모든 EVM 체인에서 받을 수 있습니다.',
  'Pay account': 'Pay 계정',
  'See recent payments': '최근 결제 보기',
  'recent activity': '최근 내역',
  'send by email': '이메일로 보내기',
  'Top up credit': '크레딧 충전',
  'Connecting to Pay...': 'Pay에 연결하는 중…',
  Derived: '파생됨',
  Pushed: '등록됨',
  'Not pushed': '등록 안 됨',
  'Address copied': '주소 복사됨',
  '{symbol} address, tap to copy': '{symbol} 주소, 눌러서 복사',
  'Unpush {symbol} from Pay': 'Pay에서 {symbol} 등록 해제',
  'Push {symbol} to Pay': 'Pay에 {symbol} 등록',
  'Message notifications': '메시지 알림',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    '내용 없는 알림: Google은 메시지가 있을 수 있다는 것만 알고, 누가 무엇을 보냈는지는 절대 알 수 없습니다. 끄면 이 기기가 즉시 제외됩니다.',
  'Confirm with 2FA': '2FA로 확인',
  'Cancel two-factor confirmation': '2단계 인증 취소',
  'Wallets on Pay': 'Pay에 등록된 지갑',
  'Pay session expired - push status may be stale.':
    'Pay 세션이 만료되었습니다. 등록 상태가 최신이 아닐 수 있습니다.',
  'Push Wallets to Pay': 'Pay에 지갑 등록',
  'Add a coin or token': '코인 또는 토큰 추가',
  'Watch-Only Import': '보기 전용으로 가져오기',
  'Custom Token (ERC-20)': '사용자 지정 토큰(ERC-20)',
  'Close {title} sheet': '{title} 창 닫기',
  Loading: '불러오는 중',
  '{wallet}, pencil renames': '{wallet}, 연필 아이콘으로 이름 변경',
  WATCH: '보기 전용',
  'Rename wallet': '지갑 이름 변경',
  Wallets: '지갑',
  'The network is slow to answer. New balances show as they arrive.':
    '네트워크 응답이 느립니다. 새 잔액은 도착하는 대로 표시됩니다.',
  Received: '받음',
  Time: '시간',
  'Tx hash': '거래 해시',
  'Token contract': '토큰 컨트랙트',
  'Recent sends, receives and trades': '최근에 보내고 받고 교환한 내역',
  'Loading activity…': '거래 내역 불러오는 중…',
  'History for {count} chain could not load.': '체인 {count}개의 내역을 불러오지 못했습니다.',
  'History for {count} chains could not load.': '체인 {count}개의 내역을 불러오지 못했습니다.',
  'Refresh activity': '거래 내역 새로고침',
  'Activity unavailable': '거래 내역을 볼 수 없음',
  'Could not reach any chain explorer. Check your connection and refresh.':
    '블록 탐색기에 연결하지 못했습니다. 연결을 확인하고 새로고침하세요.',
  'No activity yet': '아직 거래 내역이 없습니다',
  'Your sends, swaps, and receives will show up here.':
    '보내기, 스왑, 받기 내역이 여기에 표시됩니다.',
  'Contract call: {method}': '컨트랙트 호출: {method}',
  'native transfer': '네이티브 전송',
  'contract call': '컨트랙트 호출',
  'Sent {symbol}': '{symbol} 보냄',
  'Received {symbol}': '{symbol} 받음',
  'Token transfer': '토큰 전송',
  'Token approval': '토큰 사용 승인',
  'Wrap / Unwrap': '랩 / 언랩',
  'Close sheet': '창 닫기',
  '{symbol} on which chains?': '{symbol}, 어느 체인에 추가할까요?',
  'Add 1 chain': '체인 1개 추가',
  'Add {count} chains': '체인 {count}개 추가',
  'Paste an address': '주소 붙여넣기',
  'coin (e.g. bitcoin)': '코인(예: bitcoin)',
  Add: '추가',
  '1 wallet - single wallet per seed': '지갑 1개, 복구 문구마다 하나만 가능',
  'Receive + phrase reveal in-app': '앱에서 받기 + 복구 문구 보기',
  'Token on {chain}': '{chain}의 토큰',
  Mainnet: '메인넷',
  '{count} wallet - adds another': '지갑 {count}개, 하나 더 추가',
  '{count} wallets - adds another': '지갑 {count}개, 하나 더 추가',
  'Could not derive that wallet': '지갑을 파생하지 못했습니다',
  'Monero is single-wallet: one address per seed.':
    'Monero는 지갑이 하나뿐입니다. 복구 문구마다 주소도 하나입니다.',
  'Could not derive a new address for that wallet': '이 지갑의 새 주소를 파생하지 못했습니다',
  'Could not load activity': '거래 내역을 불러오지 못했습니다',
  'No {symbol} activity yet.': '아직 {symbol} 거래 내역이 없습니다.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    '{symbol} 받기, 보내기, 구매, 판매, 스왑, 브리지',
  'This coin is not available on this device.': '이 기기에서는 이 코인을 사용할 수 없습니다.',
  "Last known balance. It won't update until your connection is live again.":
    '마지막으로 확인한 잔액입니다. 다시 연결될 때까지 업데이트되지 않습니다.',
  pending: '대기 중',
  'block {number}': '블록 {number}',
  'Wallet label': '지갑 별칭',
  'Add label': '별칭 추가',
  'Wallet label {label}. Tap to edit.': '지갑 별칭 {label}. 눌러서 편집.',
  'Add a wallet label': '지갑 별칭 추가',
  Label: '별칭',
  'Previous wallet': '이전 지갑',
  'Shrink QR code': 'QR 코드 축소',
  'Enlarge QR code': 'QR 코드 확대',
  'QR code of your {symbol} receive address including requested amount':
    '요청 금액이 포함된 {symbol} 받기 주소의 QR 코드',
  'QR code of your {symbol} receive address': '{symbol} 받기 주소의 QR 코드',
  'Next wallet': '다음 지갑',
  'Tap to shrink': '눌러서 축소',
  'Tap to enlarge': '눌러서 확대',
  'Receive address {address}. Tap to copy.': '받기 주소 {address}. 눌러서 복사.',
  'Request an amount ({symbol})': '금액 요청({symbol})',
  'Requested {symbol} amount': '요청한 {symbol} 금액',
  'Current wallet {name}. Tap to switch.': '현재 지갑 {name}. 눌러서 전환.',
  'Current wallet': '현재 지갑',
  'Choose a wallet': '지갑 선택',
  '{count} addresses': '주소 {count}개',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    '받기만 가능합니다. 쓰려면 이 코인의 기본 지갑(또는 자체 키가 있는 파생 지갑)이 필요합니다.',
  '{symbol} on {chain}': '{chain}의 {symbol}',
  'Hide {symbol}': '{symbol} 숨기기',
  'Detected tokens': '발견된 토큰',
  'Hidden tokens': '숨긴 토큰',
  unavailable: '확인할 수 없음',
  'Show {symbol} again': '{symbol} 다시 표시',
  'Cold wallet - balance unknown': '콜드 지갑, 잔액 알 수 없음',
  'That is far more than this network costs. Enter at most {most}.':
    '이 네트워크의 실제 비용보다 훨씬 많습니다. {most} 이하로 입력하세요.',
  'Enter a valid fee.': '올바른 수수료를 입력하세요.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    '이 지갑은 온라인에 연결된 적이 없습니다. 그래도 오프라인에서 송금에 서명할 수 있으며, 네트워크에 전송하는 휴대폰이 잔액과 수수료를 확인합니다.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    '토큰을 보내려면 네트워크 수수료로 쓸 {symbol} 잔액도 필요합니다. 이 지갑에 있는지 확인하세요.',
  'Max fee per gas (gwei)': '가스당 최대 수수료(gwei)',
  'Transaction count: 0 (wallet created on this device).': '거래 횟수: 0(이 기기에서 만든 지갑).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    '복구했거나 추가한 지갑이라 오프라인에서는 이전에 보낸 내역을 알 수 없습니다. 보낸 적이 있다면 블록 탐색기에서 거래 횟수를 확인해 입력하세요.',
  'Transaction count': '거래 횟수',
  'Enter a valid transaction count.': '올바른 거래 횟수를 입력하세요.',
  'Signed for handoff': '맡기기 위해 서명됨',
  'This phone will also send it when back online.': '다시 온라인이 되면 이 휴대폰도 전송합니다.',
  'Signed transaction QR': '서명된 거래 QR',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    '어떤 휴대폰으로든 스캔할 수 있습니다. 송금을 전달하는 페이지가 열리며, 앱은 필요 없습니다.',
  'Whoever scans this can read the payment, but can only deliver it.':
    '스캔한 사람은 송금 내용을 볼 수 있지만, 전달하는 것 말고는 아무것도 할 수 없습니다.',
  'Transaction {id}': '거래 {id}',
  'Valid for another day.': '하루 더 유효합니다.',
  '{n} days': '{n}일',
  'Valid for another hour.': '1시간 더 유효합니다.',
  '{n} hours': '{n}시간',
  'Valid for another minute.': '1분 더 유효합니다.',
  '{n} minutes': '{n}분',
  'This payment has expired.': '이 송금은 만료되었습니다.',
  'Valid for another {time}.': '{time} 더 유효합니다.',
  '{n} seconds': '{n}초',
  'Account sequence': '계정 시퀀스',
  'Enter a valid sequence number.': '올바른 시퀀스 번호를 입력하세요.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    '온라인에 연결된 적 없는 지갑은 거래 횟수를 알 수 없습니다. XRP 탐색기에서 시퀀스를 확인해 입력하세요. 이 송금은 만료되지 않습니다.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    '온라인에 연결된 적 없는 지갑은 시퀀스를 알 수 없습니다. Stellar 탐색기에서 시퀀스 번호를 확인해 입력하세요. 이 송금은 만료되지 않습니다.',
  'Each slot holds {amount} SOL.': '슬롯마다 {amount} SOL이 들어 있습니다.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    '슬롯은 미리 비용을 낸 송금 한 건을 담는 작은 계정입니다. 오프라인 송금 한 번에 슬롯 하나를 씁니다. SOL은 돌려받을 수 있습니다.',
  'Preparing...': '준비 중…',
  'Offline slots: {ready} of {total} ready.': '오프라인 슬롯: {total}개 중 {ready}개 준비됨.',
  'One slot ready.': '슬롯 1개가 준비되었습니다.',
  '{count} slots ready.': '슬롯 {count}개가 준비되었습니다.',
  'Unspent outputs unknown': '미사용 출력 알 수 없음',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    '미사용 출력을 한 줄에 하나씩 txid:vout:amount 형식으로 붙여넣으세요({symbol} 단위). 다른 휴대폰의 블록 탐색기에서 확인할 수 있습니다.',
  'Fee rate (per virtual byte)': '수수료율(가상 바이트당)',
  'Unspent outputs': '미사용 출력',
  '{count} outputs, {total} {symbol} total.': '출력 {count}개, 합계 {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    '미사용 출력이 없으면 다시 온라인이 될 때까지 송금을 대기열에만 둘 수 있습니다.',
  'Line {n}: this output is listed twice.': '{n}번째 줄: 같은 출력이 두 번 있습니다.',
  'That is more than 32 outputs. Paste fewer at a time.':
    '출력이 32개를 넘습니다. 한 번에 더 적게 붙여넣으세요.',
  'Enter at least one line as txid:vout:amount.':
    'txid:vout:amount 형식으로 한 줄 이상 입력하세요.',
  'Line {n}: enter each line as txid:vout:amount.':
    '{n}번째 줄: 각 줄을 txid:vout:amount 형식으로 입력하세요.',
  'Line {n}: the output id must be 64 hex characters.':
    '{n}번째 줄: 출력 ID는 16진수 64자여야 합니다.',
  'Line {n}: the output number must be a whole number.': '{n}번째 줄: 출력 번호는 정수여야 합니다.',
  'Line {n}: enter the amount as the explorer shows it.':
    '{n}번째 줄: 탐색기에 표시된 대로 금액을 입력하세요.',
  'Line {n}: the amount must be greater than 0.': '{n}번째 줄: 금액은 0보다 커야 합니다.',
  'Line {n}: that output is too large for one manual entry.':
    '{n}번째 줄: 직접 입력하기에는 출력 금액이 너무 큽니다.',
  'Enter a valid fee rate.': '올바른 수수료율을 입력하세요.',
  'The fee rate can be {most} at most.': '수수료율은 최대 {most}입니다.',
  'Add a wallet': '지갑 추가',
  'Add wallet': '지갑 추가',
  'Choose a coin or token, label it if you like':
    '코인이나 토큰을 선택하고, 원하면 별칭을 붙이세요',
  'Could not load {count} wallet. Check your connection.':
    '지갑 {count}개를 불러오지 못했습니다. 연결을 확인하세요.',
  'Could not load {count} wallets. Check your connection.':
    '지갑 {count}개를 불러오지 못했습니다. 연결을 확인하세요.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '지갑 {count}개에 이 기기에서 마지막으로 확인한 잔액이 표시됩니다. 다시 연결될 때까지 업데이트되지 않습니다.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '지갑 {count}개에 이 기기에서 마지막으로 확인한 잔액이 표시됩니다. 다시 연결될 때까지 업데이트되지 않습니다.',
  'Not in the total, as no price came: {coins}': '시세를 받지 못해 합계에서 제외: {coins}',
  'Label (e.g. Cold storage)': '별칭(예: 장기 보관용)',
  'Save label': '별칭 저장',
  'Remove from app (also unlinks from {host})': '앱에서 제거 ({host}에서도 해제)',
  'Remove from app': '앱에서 제거',
  'The address stays valid on-chain.': '주소는 체인에서 계속 유효합니다.',
  'last known': '마지막 확인',
  'Total balance unavailable': '총 잔액을 확인할 수 없음',
  'Total balance loading': '총 잔액 불러오는 중',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    '총 잔액 {amount} {currency}, 전체 자산 가치 {value}, 마지막 확인(오프라인)',
  'Total balance {amount} {currency}, {value} value of all assets':
    '총 잔액 {amount} {currency}, 전체 자산 가치 {value}',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    '지갑을 아직 읽는 중입니다. 나타나지 않으면 앱을 잠갔다가 잠금을 해제하세요.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    '{symbol} 지갑, {count}, 눌러서 열기, 길게 눌러 지갑 선택',
  '{title} wallet, {address}, tap to open, long-press to manage':
    '{title} 지갑, {address}, 눌러서 열기, 길게 눌러 관리',
  'Unknown collection': '알 수 없는 컬렉션',
  'Token ID {id}': '토큰 ID {id}',
  Trait: '속성',
  'View on explorer': '탐색기에서 보기',
  'Hide this NFT': '이 NFT 숨기기',
  'No NFTs found for this wallet.': '이 지갑에서 NFT를 찾지 못했습니다.',
  'Open NFT gallery': 'NFT 갤러리 열기',
  '{count} NFTs, open gallery': 'NFT {count}개, 갤러리 열기',
  'Scanning chains…': '체인 검색 중…',
  'No NFTs yet': '아직 NFT가 없습니다',
  'NFT {name}, long-press to hide': 'NFT {name}, 길게 눌러 숨기기',
  'Copy address': '주소 복사',
  'Copy receive address': '받기 주소 복사',
  Share: '공유',
  'Share receive address': '받기 주소 공유',
  'Receive address {address}. Tap to shorten.': '받기 주소 {address}. 눌러서 줄이기.',
  'Receive address {address}. Tap to show the full address.':
    '받기 주소 {address}. 눌러서 전체 주소 보기.',
  '(no address)': '(주소 없음)',
  'tap to shorten': '눌러서 줄이기',
  'tap for the full address': '눌러서 전체 주소 보기',
  'Request a specific amount': '특정 금액 요청',
  'Request an amount': '금액 요청',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: '설정',
  'Set requested amount': '요청 금액 설정',
  'View receive address for {symbol} on the block explorer':
    '블록 탐색기에서 {symbol} 받기 주소 보기',
  'Receive {symbol}': '{symbol} 받기',
  'One address for every EVM chain': '모든 EVM 체인에서 쓰는 하나의 주소',
  'Deliver a payment for someone': '다른 사람의 송금 전달하기',
  'Deliver a payment': '송금 전달하기',
  'Asks for {amount} {symbol}': '요청 금액 {amount} {symbol}',
  'Clear requested amount': '요청 금액 지우기',
  'Transaction {hash}': '거래 {hash}',
  'Search coins...': '코인 검색…',
  'Cancel search': '검색 취소',
  'No coins found.': '코인을 찾을 수 없습니다.',
  'Review send': '송금 검토',
  'You will review the decoded transaction before it is signed and broadcast.':
    '서명하고 네트워크에 전송하기 전에 해독된 거래 내용을 검토합니다.',
  'To address': '받는 주소',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth 또는 FIO name@domain',
  'Scan recipient QR code': '받는 사람 QR 코드 스캔',
  'Select asset, current {symbol}': '자산 선택, 현재 {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    '이 지갑의 이전 송금이 네트워크 수수료가 내려가기를 기다리고 있어, 이 송금도 그 뒤에서 기다리게 됩니다. 먼저 이전 송금을 더 높은 수수료로 보내세요. 대기 중인 송금에서 찾을 수 있습니다.',
  'Send with a higher fee': '더 높은 수수료로 보내기',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    '가격이 더 이상 맞지 않습니다. 네트워크 수수료를 내고 취소할 수 있지만, 네트워크가 먼저 처리하면 취소되지 않습니다.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    '지금 더 높은 수수료로 보낼 수도 있습니다. 네트워크는 둘 중 하나만 처리합니다.',
  'Enter a valid {name} address.': '올바른 {name} 주소를 입력하세요.',
  'Solana base58 address': 'Solana base58 주소',
  Signature: '서명',
  'This code asks for a payment on a network that the app does not know.':
    '이 코드는 앱이 모르는 네트워크에서 결제를 요청합니다.',
  'Photo attached': '사진 첨부됨',
  'Uploading...': '업로드 중…',
  'No notes with this tag yet.': '이 태그가 달린 글이 아직 없습니다.',
  Repost: '리포스트',
  'Show this thread': '이 스레드 보기',
  reposted: '님이 리포스트함',
  'Claim your name': '내 이름 등록',
  'Say something on the square': '광장에 한마디 남겨 보세요',
  Post: '올리기',
  'The square is quiet.': '광장이 조용합니다.',
  'No followed notes yet': '팔로우한 사람의 글이 아직 없습니다',
  'Follow people and their public notes land here.':
    '사람들을 팔로우하면 공개 글이 여기에 나타납니다.',
  Following: '팔로잉',
  'No notifications yet': '아직 알림이 없습니다',
  'Mentions, replies, reactions, follows and new messages land here.':
    '멘션, 답글, 반응, 팔로우, 새 메시지가 여기에 나타납니다.',
  'zapped you': '님이 잽을 보냄',
  'mentioned you': '님이 나를 언급함',
  'replied to your note': '님이 내 글에 답글을 남김',
  'reacted to your note': '님이 내 글에 반응함',
  'reposted your note': '님이 내 글을 리포스트함',
  'zapped your note': '님이 내 글에 잽을 보냄',
  'followed you': '님이 나를 팔로우함',
  '{amount} sats': '{amount} sats',
  'messaged you': '님이 메시지를 보냄',
  'No notes from them yet.': '이 사람의 글이 아직 없습니다.',
  'Notes you have not seen yet do not show here.': '아직 받지 못한 글은 여기에 표시되지 않습니다.',
  'Copy public key': '공개 키 복사',
  'Edit lightning address': '라이트닝 주소 편집',
  'View notes': '글 보기',
  Unfollow: '언팔로우',
  Follow: '팔로우',
  'Lightning address saved.': '라이트닝 주소를 저장했습니다.',
  'Lightning address removed.': '라이트닝 주소를 제거했습니다.',
  'Lightning address': '라이트닝 주소',
  'Could not upload that photo.': '사진을 업로드하지 못했습니다.',
  'Queued - it sends when the relay connects.': '대기 중입니다. 릴레이에 연결되면 올라갑니다.',
  'Open the square once first, then try again.': '먼저 광장을 한 번 연 다음 다시 시도하세요.',
  'The square is off - enable it in the menu.': '광장이 꺼져 있습니다. 메뉴에서 켜세요.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    '{host}의 모든 공개 글이 여기에 나타납니다. 당겨서 새로고침하세요.',
  'Note deleted.': '글을 삭제했습니다.',
  'Delete note': '글 삭제',
  'Tap again to delete': '한 번 더 누르면 삭제',
  Thread: '스레드',
  Replies: '답글',
  'Loading the thread...': '스레드 불러오는 중…',
  'No replies yet. Start the conversation.': '아직 답글이 없습니다. 대화를 시작해 보세요.',
  'Replying to {name}': '{name}님에게 답글',
  'Reply...': '답글 쓰기…',
  'Handle claimed: {handle}': '핸들 등록됨: {handle}',
  Handle: '핸들',
  'Claim handle': '핸들 등록',
  'Skip for now': '나중에 하기',
  'Follow a few accounts to seed your feed:': '계정 몇 개를 팔로우해 피드를 채워 보세요:',
  'Display name': '표시 이름',
  'Lightning address (optional)': '라이트닝 주소(선택)',
  'Your handle is your identity on the square: handle@{domain}':
    '핸들은 광장에서 나를 나타내는 이름입니다: 핸들@{domain}',
  'That handle is taken.': '이미 사용 중인 핸들입니다.',
  'You already picked a handle.': '이미 핸들을 정했습니다.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    '핸들은 3-16자의 영문 소문자와 숫자로 만듭니다.',
  'Login first, then try again.': '먼저 로그인한 다음 다시 시도하세요.',
  'Open Private chat once first, then try again.':
    '먼저 비공개 채팅을 한 번 연 다음 다시 시도하세요.',
  'Could not claim that handle.': '핸들을 등록하지 못했습니다.',
  '0x contract address': '0x 컨트랙트 주소',
  'Custom token contract address': '사용자 지정 토큰 컨트랙트 주소',
  '{count} decimals': '소수점 {count}자리',
  Check: '확인',
  'Search {title}': '{title} 검색',
  'Add custom token': '사용자 지정 토큰 추가',
  'Select asset': '자산 선택',
  Stablecoins: '스테이블코인',
  'Tokenized Assets': '토큰화 자산',
  'TOTAL BALANCE': '총 잔액',
  'Balances could not load': '잔액을 불러오지 못했습니다',
  'Prices in {currency} could not load': '{currency} 시세를 불러오지 못했습니다',
  '{currency} value of all assets · last known (offline)':
    '{currency} 기준 전체 자산 가치 · 마지막 확인(오프라인)',
  '{currency} value of all assets': '{currency} 기준 전체 자산 가치',
  '{chain} chain': '{chain} 체인',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, 확인할 수 없음',
  'last known balance {balance}, offline': '마지막으로 확인한 잔액 {balance}, 오프라인',
  'balance {balance}': '잔액 {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': '출시 예정',
  On: '켜짐',
  Off: '꺼짐',
  "This text isn't the code that is needed here.": '이 텍스트는 여기에 필요한 코드가 아닙니다.',
  'No QR code was found in this picture.': '이 사진에서 QR 코드를 찾지 못했습니다.',
  "This picture's code isn't the one that is needed here.":
    '이 사진의 코드는 여기에 필요한 코드가 아닙니다.',
  "Or paste the code's text": '또는 코드의 텍스트 붙여넣기',
  "The code's text": '코드의 텍스트',
  'Choose a picture of the code': '코드가 있는 사진 선택',
  'QR code for {value}': '{value}의 QR 코드',
  'This text is too long for a QR code.': '텍스트가 너무 길어 QR 코드로 만들 수 없습니다.',
  'Requesting camera…': '카메라 요청 중…',
  'Camera permission needed': '카메라 권한 필요',
  'Grant camera access in Settings to scan the code.':
    '코드를 스캔하려면 설정에서 카메라 접근을 허용하세요.',
  'Grant camera access in Settings to scan an address QR.':
    '주소 QR을 스캔하려면 설정에서 카메라 접근을 허용하세요.',
  'Camera, scanning for a QR code': '카메라, QR 코드 스캔 중',
  'Camera, scanning for an address QR code': '카메라, 주소 QR 코드 스캔 중',
  'Point at an address QR code': '주소 QR 코드를 비추세요',
  'Close QR scanner': 'QR 스캐너 닫기',
  'Lightning invoice expired': '라이트닝 인보이스 만료됨',
  'Nothing here can share this, so it was copied': '여기서는 공유할 수 없어 복사했습니다',
  'Contract address must be a 0x… address.': '컨트랙트 주소는 0x…로 시작하는 주소여야 합니다.',
  'That token is already in your list - find it in the search above.':
    '이미 목록에 있는 토큰입니다. 위의 검색에서 찾으세요.',
  'Could not reach {chain} to check the contract.':
    '{chain}에 연결하지 못해 컨트랙트를 확인할 수 없습니다.',
  'Not a valid ERC-20 contract on {chain}.': '{chain}의 올바른 ERC-20 컨트랙트가 아닙니다.',
  'NFT sweep failed': 'NFT 검색 실패',
  "Can't be shown": '표시할 수 없습니다',
  "This request can't be shown, so it was refused.": '이 요청은 표시할 수 없어 거부되었습니다.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    '아무것도 전송되지 않았습니다. 제때 이 송금을 담은 블록이 없었습니다. 다시 보낼 수 있습니다.',
  "This screen couldn't be loaded": '이 화면을 불러오지 못했습니다',
  'Restart the app to load it. Your wallet stays as it is.':
    '불러오려면 앱을 다시 시작하세요. 지갑은 그대로 유지됩니다.',
  Restart: '다시 시작',
  'This screen needs the internet once': '이 화면을 처음 열 때는 네트워크가 필요합니다',
  'It opens by itself when you are back online.': '다시 온라인이 되면 자동으로 열립니다.',
  'This part of the app needs the internet once.':
    '앱의 이 부분을 처음 쓸 때는 네트워크가 필요합니다.',
  'Reset vault and recover with your phrase': '보관함을 초기화하고 복구 문구로 복구',
  'Cancelled. Draw your pattern to try again.': '취소되었습니다. 다시 시도하려면 패턴을 그리세요.',
  'Cancelled. Tap the padlock to try again.': '취소되었습니다. 다시 시도하려면 자물쇠를 누르세요.',
  'Cancelled. Tap Unlock to try again.': '취소되었습니다. 다시 시도하려면 ‘잠금 해제’를 누르세요.',
  'Nothing leaves your wallet': '지갑에서 아무것도 나가지 않습니다',
  "The app can't tell what this allows.": '이 요청이 무엇을 허용하는지 앱에서 알 수 없습니다.',
  "The app can't tell what else this allows.":
    '이 요청이 그 밖에 무엇을 허용하는지 앱에서 알 수 없습니다.',
  "The app can't check what you get for it.": '대가로 무엇을 받는지 확인할 수 없습니다.',
  "What arrives can't be checked.": '무엇이 도착하는지 확인할 수 없습니다.',
  'Somebody else receives at least': '다른 사람이 받는 최소 금액',
  'You receive at least': '내가 받는 최소 금액',
  "You receive, by LI.FI's estimate": '받는 금액(LI.FI 예상)',
  'Show the data to sign': '서명할 데이터 보기',
  'Hide the data to sign': '서명할 데이터 숨기기',
  'until {time}': '{time}까지',
  'What you get for it goes to another address than yours.':
    '그 대가로 받는 것은 내 주소가 아닌 다른 주소로 갑니다.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    '{chain} 네트워크에서는 도착한 것을 컨트랙트가 다시 보냅니다. 누구에게 가는지 앱에서 확인할 수 없습니다.',
  'This network fee is more than three times what the network asks.':
    '이 네트워크 수수료는 네트워크가 요구하는 금액의 세 배가 넘습니다.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    '이 네트워크 수수료는 네트워크가 요구하는 금액의 절반도 안 됩니다. 이 송금이 오래 대기하고, 이후 송금도 모두 막힐 수 있습니다.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    '이 이름이 누구의 것인지 서버마다 답이 다릅니다. 받는 사람에게 주소를 직접 물어보세요.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    '꺼짐. 게이트웨이에 아직 이 기기가 남아 있어, 전달될 때까지 앱이 계속 알립니다.',
  'No conversation matches.': '일치하는 대화가 없습니다.',
  'Full photo follows when they are online': '상대가 온라인이 되면 원본 사진이 전송됩니다',
  'Full photo follows once they answer': '상대가 답하면 원본 사진이 전송됩니다',
  'REVIV on its way from Base': 'Base에서 이동 중인 REVIV',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    '출금 7일 후 Ethereum에서 수령할 수 있습니다.',
  'Claimed: remove': '수령함: 제거',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    '결제되었는지 아직 확인할 수 없습니다. 다시 결제하기 전에 라이트닝 지갑을 확인하세요. 두 번 결제될 수 있습니다.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    '아직 응답이 없습니다. 결제가 뒤늦게 처리될 수도 있습니다. 다시 확인해도 두 번 결제되지는 않습니다.',
  'Whoever answers there is no Lightning node.': '그곳에서 응답하는 것은 라이트닝 노드가 아닙니다.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    '이 노드는 http로 연결되어 있습니다. 통신 경로에 있는 누구나 macaroon을 읽어 결제에 쓸 수 있습니다. https로 다시 연결하세요.',
  'Check again': '다시 확인',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'https를 사용하세요. http로는 통신 경로에 있는 누구나 macaroon을 읽어 결제에 쓸 수 있습니다.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    '이 코드에 응답하는 지갑이 없습니다. 라이트닝 지갑을 열거나 거기서 새 코드를 만드세요.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    '이 휴대폰에 결제를 기록하지 못해 아무것도 전송되지 않았습니다. 다시 시도하세요.',
  'Unlock your wallet first.': '먼저 지갑의 잠금을 해제하세요.',
  'Zap again': '다시 잽하기',
  'Checking your earlier zap...': '이전 잽을 확인하는 중…',
  'Your earlier zap of {amount} sats was paid.': '이전에 보낸 {amount} sats 잽은 결제되었습니다.',
  'It may still go through.': '뒤늦게 처리될 수도 있습니다.',
  'It may have gone through.': '이미 처리되었을 수도 있습니다.',
  'It was undone; only its fee was taken.': '처리가 되돌려졌고 수수료만 빠져나갔습니다.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    '아무것도 전송되지 않았습니다. 지갑이 잠겨 있습니다. 다음에 잠금을 해제하면 전송됩니다.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    '아무것도 전송되지 않았습니다. 지갑이 잠겨 있습니다. 잠금을 해제하고 다시 시도하세요.',
  'Nothing was sent: the sending wallet was removed from this app.':
    '아무것도 전송되지 않았습니다. 보내는 지갑이 이 앱에서 제거되었습니다.',
  'Nothing was sent: the payment could not be stored on this phone.':
    '아무것도 전송되지 않았습니다. 이 휴대폰에 송금을 저장하지 못했습니다.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    '아무것도 전송되지 않았습니다. 이 휴대폰의 송금 기록을 읽지 못했습니다. 다시 시도하세요.',
  'Nothing was sent: the network did not answer. Try again.':
    '아무것도 전송되지 않았습니다. 네트워크가 응답하지 않았습니다. 다시 시도하세요.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    '아무것도 전송되지 않았습니다. 이 송금에 서명하기 전에 앱이 닫혔습니다. 다시 시도하거나 제거하세요.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    '아무것도 전송되지 않았습니다. 너무 오래 기다려 시세가 바뀌었습니다. 새로 만드세요.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    '아무것도 전송되지 않았습니다. 이 송금은 이전 송금을 기다리는데, 이전 송금이 네트워크에 없습니다. 이전 송금을 다시 시도하세요. 또는 이전 송금을 제거하고 다른 송금을 하세요.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    '아무것도 전송되지 않았습니다. 이 송금의 유효 시간이 끝났습니다(패킷 만료).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    '아무것도 전송되지 않았습니다. 다른 거래가 그 자리를 써서 이 송금은 더 이상 전달할 수 없습니다.',
  'It may still go through, though the network did not answer: check it before you send again.':
    '뒤늦게 처리될 수도 있습니다. 네트워크가 응답하지 않았습니다. 다시 보내기 전에 확인하세요.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    '뒤늦게 처리될 수도 있습니다. 이 송금을 보내는 중에 앱이 닫혔습니다. 다시 시도해도 같은 송금을 보낼 뿐, 두 번 보내지는 않습니다.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    '뒤늦게 처리될 수도 있습니다. 네트워크 수수료가 이 송금의 수수료보다 높아져, 내려갈 때까지 기다립니다.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    '뒤늦게 처리될 수도 있습니다. 이 송금은 이전 송금을 기다리는데, 이전 송금이 네트워크에 없습니다. 이전 송금을 다시 시도하거나 이 지갑에서 다른 송금을 아무거나 하세요. 그러면 이 송금도 처리됩니다.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    '뒤늦게 처리될 수도 있습니다. 이 송금의 앞선 거래가 아직 처리 중입니다.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    '이미 처리되었을 수도 있습니다. 네트워크에서 이 송금을 더 이상 찾을 수 없습니다. 제거하기 전에 탐색기에서 계정을 확인하세요.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    '이미 처리되었을 수도 있습니다. 이 송금의 기록이 손상되었습니다. 탐색기에서 계정을 확인한 뒤 제거하세요.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    '이미 처리되었을 수도 있습니다. 앱의 다른 버전이 이 송금을 저장했습니다. 탐색기에서 계정을 확인한 뒤 다시 시도하거나 제거하세요.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    '이 주소에 메모가 필요한지 확인할 수 없어 아무것도 전송되지 않았습니다. 나중에 다시 시도하거나, 송금을 새로 만들어 직접 결정하세요.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    '이 주소에 메모가 필요한지 확인할 수 없고, 여기서는 메모를 추가할 수 없습니다. 거래소 주소라면 돈을 잃을 수 있습니다.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    '아무것도 전송되지 않았습니다. 이 주소는 이 코인을 받지 않는 컨트랙트의 주소입니다.',
  '{chain} was shut down. What you had there can no longer be sent.':
    '{chain} 네트워크는 종료되었습니다. 그곳에 있던 자산은 더 이상 보낼 수 없습니다.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} 토큰은 보낼 때마다 {percent}%를 떼어 갑니다. 받는 사람이 받는 금액: {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    '이 지갑의 잔액은 잘게 나뉘어 들어와 한 번의 송금에 다 담기지 않습니다. 한 번에 보내는 금액을 줄이세요.',
  '{amount} held for a transfer': '송금용으로 묶인 금액: {amount}',
  '{amount} to {address}': '{amount} → {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    '{name} 이름이 이 주소의 것이라고 확인한 서버는 하나뿐입니다. 승인하기 전에 받는 사람에게 확인하세요.',
  'The minimum for this address is {amount}.': '이 주소로는 최소 {amount}부터 보낼 수 있습니다.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    '맡길 때 고정되는 수수료까지 더하면, 마지막으로 확인한 이 지갑의 잔액보다 많습니다. 그 뒤로 들어온 돈이 없다면, 이 코드를 결제로 받은 사람은 아무것도 받지 못합니다.',
  'Tried {count} times': '{count}회 시도함',
  'Sign in as {email} so that your transfers can be paid.':
    '송금이 지급될 수 있도록 {email} 계정으로 로그인하세요.',
  'Sign in so that your transfers can be paid.': '송금이 지급될 수 있도록 로그인하세요.',
  'Sign in': '로그인',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'Pay가 아직 {coins} 주소를 파생하고 있습니다. 끝내려면 2FA로 확인하세요.',
  'No answer yet': '아직 응답 없음',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    '송금이 이미 만들어졌을 수 있습니다. 휴대폰이 계속 찾고 있으니 기다리거나 나중에 목록에서 확인하세요. 다시 보내면 송금이 두 건이 됩니다.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    '이 브라우저가 지갑 파일을 삭제했습니다. 복구 문구로 복구하세요.',
  'Nothing found': '검색 결과 없음',
  'This address is in your list already.': '이 주소는 이미 목록에 있습니다.',
  'Hidden NFTs': '숨긴 NFT',
  'The relay takes no more for now. The app sends it again by itself.':
    '릴레이가 지금은 더 받지 않습니다. 앱이 자동으로 다시 보냅니다.',
  'The relay refused: {reason}': '릴레이가 거부함: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    '릴레이가 날짜를 거부했습니다. 이 휴대폰의 시계가 맞지 않습니다. 맞춘 뒤 다시 시도하세요.',
  'Waiting for a relay': '릴레이를 기다리는 중',
  'Is being deleted': '삭제하는 중',
  'Not published': '게시되지 않음',
  Remove: '제거',
  'Loading the square...': '광장을 불러오는 중…',
  'The note goes once a relay is there to delete it.': '릴레이가 연결되면 글이 삭제됩니다.',
  '{amount} {symbol} pending': '{amount} {symbol} 처리 중',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    '아무것도 전송되지 않았습니다. 이 휴대폰에 송금을 기록하지 못했습니다. 다시 시도하세요.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    '아무것도 전송되지 않았습니다. 금액과 네트워크 수수료를 낼 잔액이 부족합니다.',
  'Nothing was sent: the network refused this payment.':
    '아무것도 전송되지 않았습니다. 네트워크가 이 송금을 거부했습니다.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    '뒤늦게 처리될 수도 있지만 시세가 바뀌었습니다. 새로 만들기 전에 취소하거나 제거하세요.',
  'The network has it after all: {payment}': '네트워크에 도착해 있었습니다: {payment}',
  "You aren't in this group.": '이 그룹의 멤버가 아닙니다.',
  'This transfer was changed on another phone of yours.':
    '이 송금은 내 다른 휴대폰에서 변경되었습니다.',
  '{symbol} added to your wallets.': '지갑에 추가했습니다: {symbol}.',
  'Its queued sends will not be sent.': '이 지갑에서 대기 중인 송금은 전송되지 않습니다.',
  'Waiting payments': '대기 중인 송금',
  'You were signed out, because {email} had signed in on one of the web pages.':
    '웹 페이지 중 하나에서 {email} 계정으로 로그인했기 때문에 로그아웃되었습니다.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    '잊으셨나요? 복구 문구가 있으면 이 앱의 데이터(브라우저에서는 사이트 데이터)를 삭제한 뒤 지갑을 복구할 수 있습니다. 복구 문구가 없으면 지갑을 되찾을 수 없습니다.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    '표시할 수 있는 것 외에 토큰 {count}개를 더 옮기므로 승인할 수 없습니다.',
  'as a fee, which has no limit': '한도가 없는 수수료로',
  'Sign in to {host}': '{host}에 로그인',
  'Read on': '계속 읽기',
  '{amount} shares of {symbol}': '{symbol} 지분 {amount}',
  '{count} pieces of {name}': '{name} {count}점',
  'All of {name}': '{name} 전체',
  'only together with this transaction': '이 거래와 함께일 때만',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'LI.FI에 따르면 내 주소로 도착합니다. 앱은 이를 확인할 수 없습니다.',
  'If it does not arrive, the money goes to another address than yours.':
    '도착하지 않으면 돈이 내 주소가 아닌 다른 주소로 갑니다.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    '다른 페이지가 이것을 요청합니다. 서명을 가진 사람은 그곳에서 내 계정을 사용할 수 있습니다.',
  'The merchant sees the payment once the network has confirmed it.':
    '네트워크가 확인하면 가맹점에 결제가 표시됩니다.',
  'View the order': '주문 보기',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    '연락처가 너무 많은 공간을 차지해 다른 휴대폰에 전달되지 않습니다. 이름을 줄이거나 일부를 삭제하세요.',
  'LI.FI promises at least': 'LI.FI가 약속하는 최소 금액',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    '라이트닝 지갑의 릴레이가 요청을 거부했습니다. 아무것도 전송되지 않았습니다.',
  'Handed to another phone: {amount}': '다른 휴대폰에 맡김: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    '너무 길어 무선으로 보낼 수 없는 송금: {count}건. 대신 메시 모드로 맡기세요.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    '뒤늦게 처리될 수도 있습니다. 같은 지갑의 이전 송금이 먼저 처리되는데, 네트워크 수수료가 내려가기를 기다리고 있습니다. 그 송금을 다른 앱에서 했다면 그 앱에서 수수료를 올리세요.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    '이 주소에 메모가 필요한지 확인할 수 없어 이 휴대폰에서는 송금하지 않았습니다. 나중에 다시 시도하거나, 송금을 새로 만들어 직접 결정하세요.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    '이 주소에 데스티네이션 태그가 필요한지 확인할 수 없고, 여기서는 추가할 수 없습니다. 거래소 주소라면 돈을 잃을 수 있습니다.',
  'First, this earlier payment has to go through: {payment}.':
    '이전 거래가 먼저 처리되기를 기다리고 있습니다: {payment}',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    '이 지갑에서 대기할 수 있는 서명된 송금이 한도에 도달했습니다: {payments}. 그중 하나가 전송되면 다음 송금에 서명할 수 있습니다.',
  'The nearby connection dropped. It may have arrived.':
    '가까운 휴대폰과의 연결이 끊겼습니다. 이미 도착했을 수 있습니다.',
  'Unsigned - only this phone can deliver it when back online.':
    '서명되지 않았습니다. 다시 온라인이 되었을 때 이 휴대폰만 전송할 수 있습니다.',
  'Not confirmed yet': '네트워크 확인 대기 중',
  'The sender has to open the app to complete this transfer.':
    '보낸 사람이 앱을 열어야 이 송금이 완료됩니다.',
  'You discarded the payment of this transfer.': '이 송금의 지급 거래를 제거했습니다.',
  'Cancel transfer': '송금 취소',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    '내 다른 휴대폰이 이 송금을 이미 지급했을 수 있습니다. 지급한 휴대폰이 없을 때만 취소하세요.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    '제거한 거래가 실제로는 처리되었을 수도 있습니다. 먼저 탐색기에서 계정을 확인하세요.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    '이 브라우저 창에는 지갑을 저장할 수 없습니다. 시크릿 창이 아닌 일반 창에서 앱을 여세요.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    '이 휴대폰의 저장 공간이 가득 찼습니다. 공간을 확보할 때까지 새로운 내용을 저장할 수 없습니다.',
  'Once removed, it comes back when more arrives.': '제거해도 추가로 들어오면 다시 나타납니다.',
  'Unknown coin': '알 수 없는 코인',
  'Show {count} more': '{count}개 더 보기',
  'The app does not know the token that you receive. It may be worth nothing.':
    '앱이 알지 못하는 토큰을 받게 됩니다. 가치가 없을 수 있습니다.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} 구매는 여기서 할 수 없습니다. 다른 코인을 선택할 수 있습니다.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} 판매는 여기서 할 수 없습니다. 다른 코인을 선택할 수 있습니다.',
  'The wallet was locked meanwhile.': '그사이 지갑이 잠겼습니다.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    '뒤늦게 처리될 수도 있습니다. 네트워크가 응답하지 않았습니다. 네트워크가 돌아오고 지갑 잠금이 해제되면 자동으로 전송됩니다.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    '이 주소는 사람이 아니라 토큰의 주소입니다. 이곳으로 보낸 코인은 잃게 됩니다.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    '다른 휴대폰에 이 송금이 있다면 지금 이 지갑에서 다른 송금을 아무거나 하세요. 그러면 이 송금은 더 이상 처리될 수 없습니다.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    '다른 휴대폰에 이 송금이 있다면 SOL을 보내는 화면에서 오프라인 SOL을 끄세요. 그러면 더 이상 처리될 수 없습니다.',
  'Cancel the earlier payment': '이전 송금 취소',
  'You sent this yourself. If you claim it, nobody else can.':
    '직접 보낸 것입니다. 본인이 받으면 다른 사람은 받을 수 없습니다.',
  'Enter a valid email address.': '올바른 이메일 주소를 입력하세요.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} 전용 지갑은 필요 없습니다. {host} 주소로 받으세요.',
  'EVM chains only. Other coins list their payments on their own page.':
    'EVM 체인만 표시됩니다. 다른 코인의 거래는 각 코인의 페이지에 있습니다.',
  "You only watch this address. Money sent here can't be spent from this app.":
    '보기 전용 주소입니다. 이곳으로 보낸 돈은 이 앱에서 쓸 수 없습니다.',
  'The total includes the addresses that you only watch.': '총액에는 보기 전용 주소도 포함됩니다.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    '이 지갑에서 대기 중인 송금은 여기서 전송되지 않지만, 서명된 송금은 뒤늦게 처리될 수도 있습니다.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'EVM 체인만 가능합니다. BTC 같은 다른 코인은 각 코인의 페이지에서 보내세요.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    '그렇게 할 수 없다면 네트워크 수수료를 내고 여기서 이전 송금을 취소할 수 있습니다. 그러면 이 송금이 처리됩니다.',
  'This code asks for another coin or token than this page sends.':
    '이 코드는 이 페이지에서 보내는 것과 다른 코인이나 토큰을 요청합니다.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    '이 코드는 여기서 추가할 수 없는 정보를 요구하므로 송금이 반영되지 않을 수 있습니다. 받는 사람에게 일반 주소를 요청하세요.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    '7일 동안 방문하지 않으면 이 브라우저가 지갑을 삭제할 수 있습니다. Dadu App을 홈 화면에 추가하고, 그곳에서 복구 문구로 지갑을 복구하세요.',
  'Anybody can take this': '누구나 가져갈 수 있음',
  'If it does not arrive, {address} gets it': '도착하지 않으면 받는 곳: {address}',
  '{address} can no longer take this': '더 이상 가져갈 수 없는 곳: {address}',
  '{address} can take this': '가져갈 수 있는 곳: {address}',
  'It arrives on {chain} after a claim': '수령 절차를 거쳐 {chain}에 도착',
  'It arrives on {chain}': '{chain}에 도착',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {kinds}종류, 총 {count}점',
  '{amount} more': '추가로 {amount}',
  coins: '코인',
  'This is about money of another address: {address}':
    '다른 주소의 돈에 관한 요청입니다: {address}',
  'This signature counts on every network.': '이 서명은 모든 네트워크에서 유효합니다.',
  'No sound device was found.': '오디오 장치를 찾지 못했습니다.',
  'Another app is using the microphone.': '다른 앱이 마이크를 사용하고 있습니다.',
  "This swap does more than swap, so it can't be approved.":
    '이 스왑은 교환 외에 다른 작업도 하므로 승인할 수 없습니다.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    '결제 해시가 같은 다른 인보이스가 이미 결제되었거나 결제 중입니다. 새 인보이스를 요청하세요.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    '뒤늦게 처리될 수도 있습니다. 이 송금은 내가 중단한 이전 송금을 기다립니다. 이 지갑에서 다른 송금을 아무거나 하세요. 그러면 이 송금도 처리됩니다.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    '아무것도 전송되지 않았습니다. 이 송금은 평소보다 가스가 훨씬 많이 들어 직접 승인해야 합니다.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    '이 돈이 들어온 거래를 탐색기에서 가져오지 못했습니다. 그 거래 없이는 수수료를 확인할 수 없어 아무것도 서명하지 않았습니다. 나중에 다시 시도하세요.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    '탐색기가 알려 준 이 돈의 금액이 틀려서, 그대로 보내면 수수료가 표시된 것보다 많아집니다. 아무것도 서명하지 않았습니다. 나중에 다시 시도하세요.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    '이 비용은 대기 중인 송금에서 빠집니다. 줄어든 송금액: {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    '아무것도 취소되지 않았습니다. 금액을 줄인 송금을 네트워크가 받지 않았습니다.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    '이 지갑에는 잔액이 더 있지만, 잘게 나뉘어 있어 한 번의 송금에 다 담기지 않습니다. 나머지는 그다음에 보내세요.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    '이 지갑의 이후 송금이 이 송금을 기다리고 있습니다: {payments}. 이 송금을 중단한다면 이 지갑에서 다른 송금을 아무거나 하세요. 그러면 기다리던 송금도 처리됩니다.',
  'Keep it': '그대로 두기',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'Pay가 아직 이 앱에 없는 지갑으로 돈을 보내고 있습니다: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    '{network} 네트워크에 수수료로 쓸 {symbol} 잔액이 없습니다. 채워 넣을 때까지 송금은 대기합니다.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    '받는 사람이 {amount} 송금의 수령을 신청했습니다. 이 송금은 송금을 만든 휴대폰에서만 지급할 수 있습니다. 그 휴대폰에서 앱을 여세요.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    '받는 사람이 {amount} 송금의 수령을 신청했지만 아직 지급할 수 없습니다.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    '이 송금의 지난번 지급은 되돌려졌고 수수료만 빠져나갔습니다. 같은 일이 또 생길 수 있습니다.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    '이 지급은 평소보다 가스가 훨씬 많이 듭니다. 승인하기 전에 네트워크 수수료를 확인하세요.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    '내가 보낸 것은 {amount}입니다. 왜 다른지 아는 경우에만 지급하세요.',
  'Add {symbol} on {network} for the network fee.':
    '네트워크 수수료로 쓸 {symbol} 잔액을 {network} 네트워크에 채워 넣으세요.',
  'Add {symbol} on {network} for the amount.':
    '보낼 금액으로 쓸 {symbol} 잔액을 {network} 네트워크에 채워 넣으세요.',
  'Add {symbol} on {network} for the amount and the fee.':
    '금액과 수수료로 쓸 {symbol} 잔액을 {network} 네트워크에 채워 넣으세요.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    '이 앱은 코인마다 주소를 하나만 표시합니다. 다른 주소에 있는 돈은 안전하지만, 이전에 쓰던 지갑에서만 보입니다. 그 지갑에서 이곳으로 보내세요.',
  'wrote in {group}': '님이 {group} 그룹에 메시지를 보냄',
  'No camera was found.': '카메라를 찾지 못했습니다.',
  'Another app is using the camera.': '다른 앱이 카메라를 사용하고 있습니다.',
  'Paste the text of the code, or choose a picture of it.':
    '코드의 텍스트를 붙여넣거나 코드가 있는 사진을 선택하세요.',
};

/** Texts that are the same in English and Korean. */
export const SAME: readonly string[] = ['sats', '{points} REVIV', '{amount} sats'];
