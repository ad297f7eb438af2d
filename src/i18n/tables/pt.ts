// biome-ignore-all lint/suspicious/noTemplateCurlyInString: dollar signs stand before amounts

import type { TranslationTable } from '../translate.ts';

/** English text to Portuguese. */
export const TABLE: TranslationTable = {
  'Some saved data could not be read and was set aside.':
    'Não foi possível ler alguns dados salvos; eles foram separados.',
  'Dadu App hit an error': 'O Dadu App encontrou um erro',
  'Long-press the text below, select all, copy, and paste it in chat:':
    'Toque e segure o texto abaixo, selecione tudo, copie e cole no chat:',
  'Try again': 'Tentar de novo',
  'Dadu App is open in another window': 'O Dadu App está aberto em outra janela',
  'Only one window can use your wallet at a time. If you continue here, the other one locks.':
    'Só uma janela pode usar sua carteira por vez. Se você continuar aqui, a outra será bloqueada.',
  'Use it here': 'Usar aqui',
  Pattern: 'Padrão',
  'Delete digit': 'Apagar dígito',
  Unlock: 'Desbloquear',
  '{count} digits entered of {total}': 'Dígitos digitados: {count} de {total}',
  '{count} digits entered': 'Dígitos digitados: {count}',
  'Create your wallet': 'Crie sua carteira',
  'These 12 words are the ONLY way to recover this wallet. Write them down and keep them safe. We cannot recover them for you. Anyone with these words controls your funds.':
    'Estas 12 palavras são a ÚNICA forma de recuperar esta carteira. Anote-as e guarde-as em um lugar seguro. Nós não podemos recuperá-las para você. Quem tiver estas palavras controla seus fundos.',
  Continue: 'Continuar',
  'Recovery phrase hidden while the app is in the background.':
    'A frase de recuperação fica oculta enquanto o app está em segundo plano.',
  'Show again': 'Mostrar de novo',
  'Show recovery phrase again': 'Mostrar a frase de recuperação de novo',
  'I have written down my recovery phrase': 'Anotei minha frase de recuperação',
  'I already have a recovery phrase': 'Já tenho uma frase de recuperação',
  'Import an existing recovery phrase': 'Importar uma frase de recuperação existente',
  'Pair with your other device': 'Parear com seu outro dispositivo',
  'Import your wallet': 'Importe sua carteira',
  'Enter your 12- or 24-word recovery phrase exactly as you wrote it down. It never leaves this device.':
    'Digite sua frase de recuperação de 12 ou 24 palavras exatamente como você a anotou. Ela nunca sai deste dispositivo.',
  'word word word ...': 'palavra palavra palavra …',
  'Recovery phrase': 'Frase de recuperação',
  Import: 'Importar',
  'Back to new wallet': 'Voltar à nova carteira',
  'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.':
    'Mostre este código ao dispositivo que você já usa e depois escaneie o código que ele mostrar. Sua carteira e seus contatos são transferidos sem passar por nenhum servidor.',
  'Scan the reply code': 'Escanear o código de resposta',
  'Point at the reply code on your other device':
    'Aponte para o código de resposta no seu outro dispositivo',
  'Check that both devices show this code, then continue.':
    'Confira se os dois dispositivos mostram este código e continue.',
  Cancel: 'Cancelar',
  'Pairing is not available on this device.': 'O pareamento não está disponível neste dispositivo.',
  'That code did not match this pairing. Try again.':
    'Esse código não corresponde a este pareamento. Tente de novo.',
  'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.':
    'Módulo nativo da carteira não vinculado. Gere uma versão (real/mock), não só JS.',
  'Could not create wallet: {error}': 'Não foi possível criar a carteira: {error}',
  'Could not import that phrase: {error}': 'Não foi possível importar essa frase: {error}',
  'Account derivation failed: {error}': 'Falha ao derivar a conta: {error}',
  'The wallet core did not answer. Restart the app and try again.':
    'O núcleo da carteira não respondeu. Reinicie o app e tente de novo.',
  Security: 'Segurança',
  Receive: 'Receber',
  Activity: 'Atividade',
  Transaction: 'Transação',
  NFTs: 'NFTs',
  NFT: 'NFT',
  Send: 'Enviar',
  Swap: 'Troca',
  Buy: 'Comprar',
  Bridge: 'Ponte',
  Chat: 'Chat',
  People: 'Pessoas',
  Square: 'Praça',
  eTransfers: 'E-transferências',
  'New eTransfer': 'Nova e-transferência',
  Reissue: 'Reemitir',
  'Claim your funds': 'Resgate seus fundos',
  'Red packet': 'Envelope de presente',
  'Send a transfer': 'Enviar uma transferência',
  Payments: 'Pagamentos',
  Market: 'Mercado',
  Wallet: 'Carteira',
  Discover: 'Descobrir',
  Profile: 'Perfil',
  'APP LOCK': 'BLOQUEIO DO APP',
  'Hard lock: the seed key is sealed behind your device biometric (Class 3).':
    'Bloqueio forte: a chave mestra está selada pela biometria do dispositivo (Classe 3).',
  'Biometric unlock is on; the hard seal upgrades on your next unlock.':
    'O desbloqueio por biometria está ativado; o selo forte será aplicado no próximo desbloqueio.',
  'No lock: anyone with this phone can open the wallet.':
    'Sem bloqueio: qualquer pessoa com este celular pode abrir a carteira.',
  'No STRONG biometric on this device; use PIN or Pattern.':
    'Não há biometria FORTE neste dispositivo; use PIN ou padrão.',
  'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.':
    'Cadastre uma impressão digital (só o desbloqueio facial não basta: este cofre exige a classe FORTE), depois volte e escolha Biometria.',
  'Enroll fingerprint in system settings': 'Cadastrar digital nas configurações do sistema',
  'AUTO-LOCK AFTER BACKGROUND': 'BLOQUEIO AUTOMÁTICO EM SEGUNDO PLANO',
  Custom: 'Outro',
  'Custom {minutes}m': 'Outro: {minutes} min',
  mins: 'min',
  'Custom auto-lock minutes': 'Minutos até o bloqueio automático',
  'Set custom auto-lock': 'Definir o bloqueio automático',
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.':
    'Depois de 10 tentativas erradas seguidas, este dispositivo apaga o cofre da carteira e o bloqueio. Seus fundos não se perdem: continuam recuperáveis com sua frase de recuperação de 12 palavras. Só ative isto se você tiver a frase anotada.',
  'ERASE AFTER FAILED ATTEMPTS': 'APAGAR APÓS TENTATIVAS ERRADAS',
  Never: 'Nunca',
  'Never erase': 'Nunca apagar',
  'After 10': 'Após 10',
  'Erase wallet after 10 failed attempts': 'Apagar a carteira após 10 tentativas erradas',
  'Set a lock first to use this.': 'Defina um bloqueio antes de usar isto.',
  'Turn on erase-after-10?': 'Apagar após 10 tentativas erradas?',
  'Turn on': 'Ativar',
  'Enter your PIN': 'Digite seu PIN',
  Confirm: 'Confirmar',
  'Draw your pattern': 'Desenhe seu padrão',
  None: 'Nenhum',
  Biometric: 'Biometria',
  PIN: 'PIN',
  'Draw a pattern (4+ dots)': 'Desenhe um padrão (4 pontos ou mais)',
  'Draw it again to confirm': 'Desenhe de novo para confirmar',
  'Enter a 6-8 digit PIN': 'Digite um PIN de 6-8 dígitos',
  'Confirm your PIN': 'Confirme seu PIN',
  Save: 'Salvar',
  'Confirm your lock to change erase-after-10':
    'Confirme seu bloqueio para mudar a opção de apagar após 10 tentativas',
  'Confirm your lock to change auto-lock': 'Confirme seu bloqueio para mudar o bloqueio automático',
  'Could not copy.': 'Não foi possível copiar.',
  'Lock now': 'Bloquear agora',
  'Reveal your recovery phrase': 'Revelar sua frase de recuperação',
  'Reveal your Monero recovery phrase': 'Revelar sua frase de recuperação Monero',
  '{method} lock active': 'Bloqueio ativo: {method}',
  'No lock set': 'Sem bloqueio',
  'PIN + biometric': 'PIN + biometria',
  'Pattern + biometric': 'Padrão + biometria',
  'Anyone with this phone can open the wallet':
    'Qualquer pessoa com este celular pode abrir a carteira',
  'Seed key sealed behind your device biometric (hardware-verified)':
    'Chave mestra selada pela biometria do dispositivo (verificada por hardware)',
  'Seal upgrades behind your biometric on next unlock':
    'O selo passará para sua biometria no próximo desbloqueio',
  'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)':
    'Desbloqueia com seu PIN de {count} dígitos (protege o app; adicione a biometria para ter uma chave verificada por hardware)',
  'Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)':
    'Desbloqueia com seu PIN (protege o app; adicione a biometria para ter uma chave verificada por hardware)',
  'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)':
    'Desbloqueia com seu padrão (protege o app; adicione a biometria para ter uma chave verificada por hardware)',
  'Both steps required: your {step}, then a biometric confirm':
    'As duas etapas são obrigatórias: seu {step} e depois uma confirmação por biometria',
  'TWO-STEP UNLOCK': 'DESBLOQUEIO EM DUAS ETAPAS',
  '+ Require biometric too': '+ Exigir também biometria',
  '+ Require PIN too': '+ Exigir também PIN',
  '+ Add a PIN step': '+ Adicionar etapa com PIN',
  '+ Require pattern too': '+ Exigir também padrão',
  '+ Add a pattern step': '+ Adicionar etapa com padrão',
  'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.':
    'Bloqueio em duas etapas: primeiro seu {step}, depois uma confirmação por biometria. As duas são obrigatórias: um fator sozinho nunca abre a carteira.',
  'Optional: require a second factor on top of the lock. Both are then needed to unlock.':
    'Opcional: exija um segundo fator além do bloqueio. Os dois serão necessários para desbloquear.',
  'UPGRADE YOUR PIN': 'REFORCE SEU PIN',
  'Your PIN is 4 digits. Six-digit PINs are much harder to guess.':
    'Seu PIN tem 4 dígitos. PINs de seis dígitos são muito mais difíceis de adivinhar.',
  'Upgrade PIN': 'Reforçar PIN',
  Immediately: 'Imediato',
  '1 min': '1 min',
  '5 min': '5 min',
  '15 min': '15 min',
  pattern: 'padrão',
  biometrics: 'biometria',
  'PIN, then your fingerprint': 'PIN e depois sua digital',
  'pattern, then your fingerprint': 'padrão e depois sua digital',
  'Too many attempts. Try again in {seconds}s.': 'Muitas tentativas. Tente de novo em {seconds}s.',
  'Wrong entry. Try again.': 'Entrada incorreta. Tente de novo.',
  'Biometric Lock Active': 'Bloqueio por biometria ativado',
  'Confirm your {subject} to add the second factor':
    'Confirme com {subject} para adicionar o segundo fator',
  'Confirm your {subject} to remove the second factor':
    'Confirme com {subject} para remover o segundo fator',
  'Connect at least 4 dots.': 'Conecte pelo menos 4 pontos.',
  'Two-Step Lock Active': 'Bloqueio em duas etapas ativado',
  'Confirm your {subject} to change the lock': 'Confirme com {subject} para mudar o bloqueio',
  'PINs did not match. Start again.': 'Os PINs não coincidem. Comece de novo.',
  'Could not save the PIN. Try again.': 'Não foi possível salvar o PIN. Tente de novo.',
  'Could not add the biometric seal; the PIN is saved.':
    'Não foi possível adicionar o selo biométrico; o PIN está salvo.',
  'Two-step unlock on: your PIN first, then one biometric confirm.':
    'Desbloqueio em duas etapas ativado: primeiro seu PIN, depois uma confirmação por biometria.',
  'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.':
    'Sua carteira continua selada pela biometria: ao desbloquear, serão pedidos este PIN e depois uma confirmação por biometria.',
  'PIN Lock Active': 'Bloqueio por PIN ativado',
  'Patterns did not match. Start again.': 'Os padrões não coincidem. Comece de novo.',
  'Could not save the pattern. Try again.': 'Não foi possível salvar o padrão. Tente de novo.',
  'Could not add the biometric seal; the pattern is saved.':
    'Não foi possível adicionar o selo biométrico; o padrão está salvo.',
  'Two-step unlock on: your pattern first, then one biometric confirm.':
    'Desbloqueio em duas etapas ativado: primeiro seu padrão, depois uma confirmação por biometria.',
  'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.':
    'Sua carteira continua selada pela biometria: ao desbloquear, serão pedidos este padrão e depois uma confirmação por biometria.',
  'Pattern Lock Active': 'Bloqueio por padrão ativado',
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.':
    'Sua carteira continua selada pela biometria: ao desbloquear, serão pedidos este bloqueio e depois uma confirmação por biometria.',
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.':
    'O desbloqueio por biometria ainda não está disponível neste dispositivo. Defina primeiro um PIN ou padrão e tente de novo.',
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.':
    'Não há biometria FORTE neste dispositivo, e o segundo fator precisa de uma. Cadastre abaixo e tente de novo.',
  'Could not switch; the biometric seal stays.':
    'Não foi possível mudar o bloqueio; o selo biométrico continua.',
  'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]':
    'Este dispositivo não consegue mais ler a chave da carteira guardada (isso acontece após um backup ou uma restauração do sistema). Recupere abaixo com sua frase de 12 palavras para selar a carteira de novo, ou mantenha o bloqueio atual. [{error}]',
  'RECOVERY PHRASE': 'FRASE DE RECUPERAÇÃO',
  'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).':
    'Suas 12 palavras são a única forma de recuperar esta carteira (por exemplo, se você mudar a biometria cadastrada neste dispositivo).',
  'Reveal recovery phrase': 'Revelar a frase de recuperação',
  'Never share these words. Anyone holding them controls your funds. Write them down offline.':
    'Nunca compartilhe estas palavras. Quem as tiver controla seus fundos. Anote-as em papel.',
  Copy: 'Copiar',
  Copied: 'Copiado',
  Hide: 'Ocultar',
  'MONERO RECOVERY PHRASE': 'FRASE DE RECUPERAÇÃO MONERO',
  'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).':
    'Sua carteira tem uma conta Monero com frase própria de 25 palavras. Revele-a para levar seus XMR ao app complementar de código aberto Dadu App XMR (saldos e envios ficam lá).',
  'Reveal Monero phrase (25 words)': 'Revelar a frase Monero (25 palavras)',
  'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.':
    'Esta NÃO é a sua frase de 12 palavras acima. Estas 25 palavras controlam APENAS seu Monero (XMR). Quem as tiver controla os XMR. Escaneie o QR no app complementar Dadu App XMR{address} ou anote-as em papel.',
  'Go back': 'Voltar',
  Search: 'Buscar',
  Notifications: 'Notificações',
  Apps: 'Apps',
  '{count} unread': 'não lidas: {count}',
  'Queued sends': 'Envios na fila',
  'Queued sends waiting here.': 'Há envios na fila aqui.',
  'You are offline.': 'Você está offline.',
  'You can still queue sends.': 'Você ainda pode pôr envios na fila.',
  'View queued sends': 'Ver envios na fila',
  'You are offline. You can still queue sends.':
    'Você está offline. Você ainda pode pôr envios na fila.',
  'Lock under Profile and unlock again to retry.':
    'Bloqueie em Perfil e desbloqueie para tentar de novo.',
  'Login to your Dadr Ovadodi': 'Entre na sua conta Dadr Ovadodi',
  EMAIL: 'E-MAIL',
  'Dadr Ovadodi email': 'E-mail do Dadr Ovadodi',
  PASSWORD: 'SENHA',
  Password: 'Senha',
  'Dadr Ovadodi password': 'Senha do Dadr Ovadodi',
  Show: 'Mostrar',
  'Hide password': 'Ocultar senha',
  'Show password': 'Mostrar senha',
  'Enter your email and password.': 'Digite seu e-mail e sua senha.',
  'Logging in...': 'Entrando…',
  Login: 'Entrar',
  'Use passkey or web login': 'Usar chave de acesso ou login web',
  'Use passkey or web login instead': 'Usar chave de acesso ou login web',
  "Couldn't reach {host}": 'Não foi possível acessar {host}',
  'Login is optional. You can use the wallet now and login later from the account menu.':
    'O login é opcional. Você pode usar a carteira agora e entrar depois pelo menu da conta.',
  'Continue without login': 'Continuar sem login',
  'Cancel web login': 'Cancelar login web',
  Skip: 'Pular',
  'Skip login': 'Pular login',
  'Logging out of Dadr Ovadodi...': 'Saindo do Dadr Ovadodi…',
  'One App. Infinite Possibilities': 'Um app. Infinitas possibilidades',
  'Get started': 'Começar',
  'Unlock with biometrics': 'Desbloquear com biometria',
  'Or use PIN': 'Ou usar o PIN',
  'Erase the wallet on this device?': 'Apagar a carteira neste dispositivo?',
  'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.':
    'Este dispositivo apaga o cofre da carteira e o bloqueio. Seus fundos não se perdem: continuam recuperáveis com sua frase de recuperação de 12 palavras. Só faça isto se você tiver a frase anotada.',
  'Erase wallet': 'Apagar carteira',
  'Use fingerprint': 'Usar a digital',
  'Use fingerprint instead': 'Usar a digital',
  'Cancelled. Tap the fingerprint to try again.':
    'Cancelado. Toque no ícone da digital para tentar de novo.',
  'Upgrading wallet security (one time). Two prompts follow.':
    'Reforçando a segurança da carteira (só uma vez). Serão pedidas duas confirmações.',
  'No app lock is set. Add one in Profile > Security.':
    'Nenhum bloqueio do app definido. Adicione um em Perfil > Segurança.',
  'Biometrics changed. Reset vault and recover with your phrase':
    'A biometria mudou. Redefina o cofre e recupere com sua frase',
  'Draw your pattern to unlock': 'Desenhe seu padrão para desbloquear',
  'Unlocking…': 'Desbloqueando…',
  'Two-step unlock: your entry first, then one biometric confirm.':
    'Desbloqueio em duas etapas: primeiro seu PIN ou padrão, depois uma confirmação por biometria.',
  'Your wallet is biometrically sealed - unlock finishes with one biometric confirm.':
    'Sua carteira está selada pela biometria: o desbloqueio termina com uma confirmação por biometria.',
  'Unlock your wallet': 'Desbloquear sua carteira',
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.':
    'A confirmação por biometria não respondeu. Toque em Desbloquear para tentar de novo, ou recupere com sua frase de 12 palavras.',
  '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.':
    '{step}: sem resposta (a chamada nativa travou). Tente de novo; se acontecer outra vez, recupere com sua frase de 12 palavras.',
  'PIN check': 'Verificação do PIN',
  'Wallet vault reset. Restart the app, then recover with your 12-word phrase.':
    'Cofre da carteira redefinido. Reinicie o app e recupere com sua frase de 12 palavras.',
  'Unlock blocked. Verify your lock again.': 'Desbloqueio impedido. Confirme seu bloqueio de novo.',
  'Unlock failed': 'Falha ao desbloquear',
  'to {address}': 'para {address}',
  'Contract of the token': 'Contrato do token',
  'Network fee: {fee}': 'Taxa de rede: {fee}',
  'Solana System Program transfer · native SOL':
    'Transferência do System Program da Solana · SOL nativo',
  'network transfer': 'transferência na rede',
  'fee {fee}': 'taxa {fee}',
  '{symbol} transfer': 'Transferência de {symbol}',
  Details: 'Detalhes',
  'Selector {selector}': 'Seletor {selector}',
  UNLIMITED: 'ILIMITADO',
  '(raw)': '(unidades mínimas)',
  'Hide raw transaction details': 'Ocultar dados brutos da transação',
  'Show raw transaction details': 'Mostrar dados brutos da transação',
  'Hide raw calldata': 'Ocultar calldata bruto',
  'Show raw calldata': 'Mostrar calldata bruto',
  'Queue send': 'Pôr na fila',
  Approve: 'Aprovar',
  Reject: 'Rejeitar',
  'Decoding…': 'Decodificando…',
  'Sign and hand off': 'Assinar e repassar',
  'Requested by {origin}': 'Solicitado por {origin}',
  'Will send when you are back online. The network fee is set at send time.':
    'Será enviado quando você voltar a ficar online. A taxa de rede é definida na hora do envio.',
  'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.':
    'O repasse não está disponível para este envio: ele precisa de dados de taxa guardados de uma conexão recente. O envio espera sem assinatura até você voltar a ficar online.',
  'Est. network fee: {fee} (max)': 'Taxa de rede est.: {fee} (máx.)',
  'Network: {chain}': 'Rede: {chain}',
  'Sign and hand off signs now with the fee frozen at {fee}.':
    '“Assinar e repassar” assina agora com a taxa fixada em {fee}.',
  'It does not expire.': 'Não expira.',
  'Whoever you hand it to can read the payment, but can only deliver it.':
    'Quem receber o pagamento de você pode lê-lo, mas só pode entregá-lo.',
  'Typed data': 'Dados tipados',
  'unknown domain': 'domínio desconhecido',
  '(chain {id})': '(rede {id})',
  'This signature counts on another network: {chain}.':
    'Esta assinatura vale em outra rede: {chain}.',
  'The spender can take all of this token from your wallet, now and later.':
    'O endereço autorizado pode retirar tudo o que você tem deste token na carteira, agora e depois.',
  'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.':
    'Assinar autoriza um único gasto do valor acima (sem gás). A autorização só passa a valer quando a transação associada for enviada.',
  tokens: 'tokens',
  'permits {address}': 'autoriza {address}',
  'Approve signature': 'Aprovar assinatura',
  'Approve token permit': 'Aprovar permissão do token',
  'Send SOL': 'Enviar SOL',
  'Send {symbol}': 'Enviar {symbol}',
  'Approve {symbol}': 'Aprovar {symbol}',
  token: 'token',
  Withdraw: 'Saque',
  Deposit: 'Depósito',
  Permit: 'Permissão',
  'Swap tokens': 'Trocar tokens',
  'Contract call': 'Chamada de contrato',
  'Unknown transaction': 'Transação desconhecida',
  'Unrecognized transaction': 'Transação não reconhecida',
  'Approve transaction': 'Aprovar transação',
  'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.':
    'Esta função foi identificada pelo diretório público de assinaturas de funções, que não passa por revisão. Mesmo assim, confira o destino abaixo.',
  "Couldn't load this page": 'Não foi possível carregar esta página',
  'Check your connection and try again.': 'Verifique sua conexão e tente de novo.',
  Retry: 'Tentar de novo',
  'Switch network': 'Mudar de rede',
  'Approve message': 'Aprovar mensagem',
  'From: {chain}': 'De: {chain}',
  'To: {chain}': 'Para: {chain}',
  'The site asks the wallet to change its active network.':
    'O site pede que a carteira mude a rede ativa.',
  'Fee fields were set by the requesting page (not estimated): {fee}':
    'Os campos de taxa foram definidos pela página que fez o pedido (não estimados): {fee}',
  'Transaction of {host}': 'Transação de {host}',
  'Login to use': 'Entre para usar',
  'Open {name}: {blurb}': 'Abrir {name}: {blurb}',
  'Queued sends and relays': 'Envios na fila e entregas',
  'Offline queue, mesh relay and nearby handoffs.':
    'Fila offline, entregas pela rede mesh e repasses por perto.',
  'Add or manage features': 'Adicionar ou gerenciar recursos',
  'Turn features on or off in Profile > Advanced.':
    'Ative ou desative recursos em Perfil > Avançado.',
  'Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.':
    'Todos os apps Reviv. Os dapps da carteira se conectam sozinhos; nos apps SSO, seu login continua ativo.',
  'Pay anything.': 'Pague qualquer coisa.',
  'Paste or scan links of {host}, or browse merchant listings.':
    'Cole ou escaneie links de {host}, ou explore os anúncios das lojas.',
  Money: 'Dinheiro',
  eSends: 'E-transferências',
  'Send funds by email': 'Envie dinheiro por e-mail',
  'Gold packets': 'Envelopes de presente',
  'Gift links anyone can claim': 'Links de presente para qualquer pessoa',
  'Public notes': 'Notas públicas',
  'Open the Square': 'Abrir a Praça',
  'To: {address}': 'Para: {address}',
  'Send exactly this amount; the platform detects the payment on-chain.':
    'Envie exatamente este valor; a plataforma detecta o pagamento na blockchain.',
  'You have already made a payment to this address.':
    'Você já fez um pagamento para este endereço.',
  'Pay with your wallet': 'Pagar com sua carteira',
  'This app cannot send {asset} yet.': 'Este app ainda não consegue enviar {asset}.',
  Browse: 'Explorar',
  'No listings yet': 'Nenhum anúncio ainda',
  'Search listings': 'Buscar anúncios',
  Services: 'Serviços',
  'Services are paid by vIrer. You release the payment after the provider delivers.':
    'Os serviços são pagos por vIrer. Você libera o pagamento depois que o prestador entrega.',
  Merchants: 'Lojas',
  'No merchants found': 'Nenhuma loja encontrada',
  'The directory could not load. Check your connection.':
    'Não foi possível carregar o diretório. Verifique sua conexão.',
  online: 'online',
  'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.':
    'Cole ou escaneie qualquer checkout, fatura ou link de pagamento de {host}, ou explore os anúncios das lojas abaixo.',
  'Scan a payment QR': 'Escanear um QR de pagamento',
  'Reading…': 'Lendo…',
  'Read the link': 'Ler o link',
  'Point at a payment QR code': 'Aponte para um código QR de pagamento',
  'That is no payment link of {host}.': 'Isso não é um link de pagamento de {host}.',
  'Could not read that link. It may be paid, expired, or unreachable.':
    'Não foi possível ler esse link. Ele pode estar pago, expirado ou inacessível.',
  '{count} more': 'mais {count}',
  'If this is a collection, the number stands for one of its pieces.':
    'Se for uma coleção, o número indica uma de suas peças.',
  'The operator can take everything that you own of this collection.':
    'O operador pode levar tudo o que você tem desta coleção.',
  'The app does not know this spender. Continue only if you trust it.':
    'O app não conhece este endereço autorizado. Continue só se confiar nele.',
  'The app does not know this function. It can do whatever the contract allows.':
    'O app não conhece esta função. Ela pode fazer tudo o que o contrato permitir.',
  'What is sent to this address is lost: nobody can spend it from there.':
    'O que for enviado a este endereço se perde: ninguém pode gastá-lo a partir dali.',
  'The details show only a part of what this transaction does. Continue only if you trust who asks.':
    'Os detalhes mostram só uma parte do que esta transação faz. Continue só se confiar em quem a pede.',
  'The app cannot read this transaction. Continue only if you know what it does.':
    'O app não consegue ler esta transação. Continue só se souber o que ela faz.',
  'less than a minute ago': 'há menos de um minuto',
  'a minute ago': 'há um minuto',
  '{n} minutes ago': 'há {n} minutos',
  'an hour ago': 'há uma hora',
  '{n} hours ago': 'há {n} horas',
  'a day ago': 'há um dia',
  '{n} days ago': 'há {n} dias',
  'Bitcoin address (bc1q, 1..., 3...)': 'Endereço Bitcoin (bc1q, 1..., 3...)',
  'Enter a valid Bitcoin address (bc1q, 1..., or 3...).':
    'Digite um endereço Bitcoin válido (bc1q, 1... ou 3...).',
  'Not enough confirmed BTC to cover the amount + fee.':
    'Não há BTC confirmado suficiente para cobrir o valor + taxa.',
  'Litecoin address (ltc1q...)': 'Endereço Litecoin (ltc1q...)',
  'Enter a valid Litecoin native-SegWit address (ltc1q...).':
    'Digite um endereço Litecoin válido do tipo SegWit nativo (ltc1q...).',
  'Not enough confirmed LTC to cover the amount + fee.':
    'Não há LTC confirmado suficiente para cobrir o valor + taxa.',
  'Dogecoin address (D...)': 'Endereço Dogecoin (D...)',
  'Enter a valid Dogecoin address (D...).': 'Digite um endereço Dogecoin válido (D...).',
  'Not enough confirmed DOGE to cover the amount + fee.':
    'Não há DOGE confirmado suficiente para cobrir o valor + taxa.',
  'Bitcoin Cash address (bitcoincash:q... or q...)':
    'Endereço Bitcoin Cash (bitcoincash:q... ou q...)',
  'Enter a valid Bitcoin Cash address.': 'Digite um endereço Bitcoin Cash válido.',
  'Not enough confirmed BCH to cover the amount + fee.':
    'Não há BCH confirmado suficiente para cobrir o valor + taxa.',
  'Voice messages need the latest build.': 'Mensagens de voz exigem a versão mais recente do app.',
  'Could not load that voice message.': 'Não foi possível carregar essa mensagem de voz.',
  Transfer: 'Transferência',
  'Gold packet': 'Envelope de presente',
  'Opened {k} of {n}': 'Partes abertas: {k} de {n}',
  Claimed: 'Resgate feito',
  'Tap to accept': 'Toque para aceitar',
  'Tap to open': 'Toque para abrir',
  'Handles can’t be looked up right now. Try again later.':
    'Não é possível procurar nomes de usuário agora. Tente mais tarde.',
  'That does not look like a npub or a public key.':
    'Isso não parece um npub nem uma chave pública.',
  Open: 'Abrir',
  'handle@{domain} or npub': 'usuario@{domain} ou npub',
  'npub or public key': 'npub ou chave pública',
  'Voice message': 'Mensagem de voz',
  Photo: 'Foto',
  'Joined the group': 'Entrou no grupo',
  'Public key copied': 'Chave pública copiada',
  Members: 'Membros',
  You: 'Você',
  creator: 'criou o grupo',
  'Group name': 'Nome do grupo',
  'Renames reach everyone with your next message.':
    'O novo nome chega a todos com sua próxima mensagem.',
  'Add member': 'Adicionar membro',
  'Members reach everyone with your next message.':
    'Os novos membros aparecem para todos com sua próxima mensagem.',
  'Invite code': 'Código de convite',
  'Could not create the group.': 'Não foi possível criar o grupo.',
  contact: 'contato',
  'Create group': 'Criar grupo',
  'Up to {count} people. The group reaches everyone with your first message.':
    'Até {count} pessoas. O grupo chega a todos com sua primeira mensagem.',
  'Already a member.': 'Já faz parte do grupo.',
  'Member added.': 'Membro adicionado.',
  'This group is full.': 'Este grupo está cheio.',
  'Open conversation': 'Abrir conversa',
  'Invalid invite code.': 'Código de convite inválido.',
  'Search chats': 'Buscar conversas',
  Conversations: 'Conversas',
  'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.':
    'Criptografia de ponta a ponta, com chaves que nunca saem deste dispositivo. Os servidores só veem envelopes lacrados.',
  Scan: 'Escanear',
  'New group': 'Novo grupo',
  'Start a conversation': 'Iniciar uma conversa',
  'Join a group': 'Entrar em um grupo',
  'Paste an invite code': 'Cole um código de convite',
  'Anyone with the code can join. Members see you with your next message.':
    'Quem tiver o código pode entrar. Os membros veem você com sua próxima mensagem.',
  Messages: 'Mensagens',
  'No conversations yet': 'Nenhuma conversa ainda',
  'Paste a npub above to start a private chat.':
    'Cole um npub acima para iniciar uma conversa privada.',
  "Point at a contact's or a group's QR code": 'Aponte para o código QR de um contato ou grupo',
  'Pinned to top': 'Fixada no topo',
  Unpinned: 'Desafixada',
  'Chat is off - enable it in Advanced Mode.': 'O chat está desativado. Ative-o no Modo avançado.',
  'Unlock your wallet to chat.': 'Desbloqueie sua carteira para conversar.',
  'Copy your chat key': 'Copiar sua chave do chat',
  'Your chat key': 'Sua chave do chat',
  '{count} members': 'Membros: {count}',
  'Contact saved': 'Contato salvo',
  'npub, handle@{domain} or public key': 'npub, usuario@{domain} ou chave pública',
  'Contact name (optional)': 'Nome do contato (opcional)',
  'Save contact': 'Salvar contato',
  'Contact removed': 'Contato removido',
  Rename: 'Renomear',
  'Copy the npub': 'Copiar o npub',
  'Remove contact': 'Remover contato',
  Requests: 'Solicitações',
  'Contact requests are coming soon.': 'As solicitações de contato chegam em breve.',
  Contacts: 'Contatos',
  'No contacts yet': 'Nenhum contato ainda',
  'Add someone by their npub or chat handle.':
    'Adicione alguém pelo npub ou pelo nome de usuário do chat.',
  'Add someone by their npub.': 'Adicione alguém pelo npub.',
  Groups: 'Grupos',
  'From your chats': 'Das suas conversas',
  'Long-press to save someone to your contacts.': 'Toque e segure para salvar alguém nos contatos.',
  'Clip too long - keep it under {seconds} seconds.':
    'Gravação longa demais: o limite é de {seconds} segundos.',
  'Photos need the latest build.': 'Fotos exigem a versão mais recente do app.',
  'That photo is too large to send.': 'Essa foto é grande demais para enviar.',
  'A photo pick is already open - close it and try again.':
    'A escolha de foto já está aberta. Feche-a e tente de novo.',
  'Could not send that photo.': 'Não foi possível enviar essa foto.',
  'No one else is in this group yet.': 'Ainda não há mais ninguém neste grupo.',
  'Could not send: {error}': 'Não foi possível enviar: {error}',
  'That message is too long to send.': 'Essa mensagem é longa demais para enviar.',
  'Could not sign the message. Unlock your wallet and try again.':
    'Não foi possível assinar a mensagem. Desbloqueie sua carteira e tente de novo.',
  'Queued - it sends when a relay connects.':
    'Na fila: o envio acontece quando um servidor se conectar.',
  'Send a photo': 'Enviar uma foto',
  'Record a voice message': 'Gravar uma mensagem de voz',
  Message: 'Mensagem',
  'Queued - delivers when they are online':
    'Na fila: a entrega acontece quando a pessoa estiver online',
  'Sending…': 'Enviando…',
  'Sent peer-to-peer': 'Enviado diretamente',
  'Not on this device': 'Não está neste dispositivo',
  React: 'Reagir',
  Reply: 'Responder',
  'Copy text': 'Copiar texto',
  'Not sent yet': 'Ainda não enviada',
  'No messages yet': 'Nenhuma mensagem ainda',
  'Say hello - only this group can read this thread.':
    'Diga olá: só este grupo pode ler esta conversa.',
  'Say hello - only the two of you can read this thread.':
    'Diga olá: só vocês dois podem ler esta conversa.',
  'Photo unavailable': 'Foto indisponível',
  'Stop and send': 'Parar e enviar',
  'tap to copy the npub': 'toque para copiar o npub',
  'Group info': 'Dados do grupo',
  'Copy the peer public key': 'Copiar a chave pública do contato',
  'Back to conversations': 'Voltar às conversas',
  'Voice messages need the microphone permission.':
    'Mensagens de voz precisam da permissão do microfone.',
  'The microphone is gone. What was said until now can be sent.':
    'O microfone deixou de estar disponível. O que foi dito até agora pode ser enviado.',
  'Could not record.': 'Não foi possível gravar.',
  'decimals must be a non-negative integer':
    'as casas decimais devem ser um número inteiro não negativo',
  'empty amount': 'valor vazio',
  'negative amount': 'valor negativo',
  'non-numeric amount': 'valor não numérico',
  'too many decimal places for this token': 'casas decimais demais para este token',
  'Buy crypto with your card or bank': 'Compre cripto com seu cartão ou banco',
  'Turn crypto into money': 'Transforme cripto em dinheiro',
  'Trade one token for another': 'Troque um token por outro',
  'Pay with coins and tokens': 'Pague com moedas e tokens',
  'Move tokens between chains': 'Mova tokens entre redes',
  Account: 'Conta',
  'Your account and its security': 'Sua conta e a segurança dela',
  'Invoices, checkouts and payouts': 'Faturas, checkouts e saques',
  Assistants: 'Assistentes',
  'Ask anything, in your language': 'Pergunte qualquer coisa, no seu idioma',
  'Drafts, letters and translations': 'Rascunhos, cartas e traduções',
  'Pictures from a few words': 'Imagens a partir de poucas palavras',
  More: 'Mais',
  'Your mailbox': 'Sua caixa de e-mail',
  'Your files, everywhere': 'Seus arquivos, em todo lugar',
  'Answers and support': 'Respostas e suporte',
  'Your name and picture': 'Seu nome e sua foto',
  'Your pay account': 'Sua conta Pay',
  'All your payments': 'Todos os seus pagamentos',
  'Send money to an e-mail address': 'Envie dinheiro para um endereço de e-mail',
  'Cash near you, on a map': 'Dinheiro vivo perto de você, no mapa',
  'Private messages': 'Mensagens privadas',
  'Shops and paid services': 'Lojas e serviços pagos',
  'What people are posting': 'O que as pessoas estão postando',
  'Share money as a gift in a chat': 'Dê dinheiro de presente em um chat',
  Features: 'Recursos',
  Offline: 'Offline',
  'More Reviv': 'Mais apps Reviv',
  'Timed out reaching Pay.': 'O Pay não respondeu a tempo.',
  'Pay failed to load.': 'Falha ao carregar o Pay.',
  'The request was ended.': 'A solicitação foi encerrada.',
  '{title} failed': '{title}: falhou',
  '{title} submitted': '{title}: transação enviada',
  'Exchange mode': 'Tipo de operação',
  'Omnichain (LayerZero)': 'Omnichain (LayerZero)',
  'You receive': 'Você recebe',
  '1:1 on {chain}': '1:1 em {chain}',
  Recipient: 'Destinatário',
  'Recipient on {chain}': 'Destinatário em {chain}',
  'Destination token': 'Token de destino',
  'Choose destination token': 'Escolher token de destino',
  'No bridge route between these networks right now.':
    'Não há rota de ponte entre estas redes no momento.',
  'Checking route…': 'Verificando rota…',
  'Loading tokens…': 'Carregando tokens…',
  'Could not load tokens.': 'Não foi possível carregar os tokens.',
  'Retry loading tokens': 'Tentar carregar os tokens de novo',
  'This needs an internet connection.': 'Isto precisa de conexão com a internet.',
  'REVIV arrives on Base in ~2-5 min. No bridge fee: 1:1, you only paid gas.':
    'O REVIV chega à Base em ~2-5 min. Sem taxa de ponte: 1:1, você só pagou o gás.',
  'REVIV arrives on Polygon in ~7-8 min via state-sync. No bridge fee: 1:1, you only paid gas.':
    'O REVIV chega à Polygon em ~7-8 min via state-sync. Sem taxa de ponte: 1:1, você só pagou o gás.',
  'Withdrawal initiated. Claim your REVIV on Ethereum after the 7-day Optimism window.':
    'Saque iniciado. Resgate seu REVIV na Ethereum após a janela de 7 dias da Optimism.',
  'Burned on Polygon. Claim your REVIV on Ethereum once the checkpoint lands (~30-90 min).':
    'Queimado na Polygon. Resgate seu REVIV na Ethereum quando o checkpoint chegar (~30-90 min).',
  'Claim on Ethereum': 'Resgatar na Ethereum',
  'Track on LayerZero': 'Acompanhar no LayerZero',
  'Finish on {label}': 'Concluir em {label}',
  'Open {label}': 'Abrir {label}',
  'REVIV arrives on {chain} in about 1-2 min.': 'O REVIV chega a {chain} em cerca de 1-2 min.',
  'Destination transaction': 'Transação de destino',
  'View destination transaction': 'Ver a transação de destino',
  'Track on LI.FI': 'Acompanhar no LI.FI',
  'Bridge failed.': 'A ponte falhou.',
  'Delivered to {chain}.': 'Entregue em {chain}.',
  '(partial fill)': '(execução parcial)',
  'Still settling — the destination leg can take longer.':
    'Ainda em liquidação: a parte no destino pode demorar mais.',
  'Source confirmed — delivering to {chain}…': 'Origem confirmada, entregando em {chain}…',
  'The destination credit can take a few minutes to arrive on {chain}.':
    'O crédito no destino pode levar alguns minutos para chegar a {chain}.',
  'Canonical REVIV': 'REVIV canônico',
  'Omnichain REVIV': 'REVIV omnichain',
  'Any token (cross-chain)': 'Qualquer token (entre redes)',
  'You send': 'Você envia',
  'Recipient gets': 'Destinatário recebe',
  'Claim REVIV on Ethereum': 'Resgatar REVIV na Ethereum',
  'Source asset': 'Ativo de origem',
  'Choose source asset, currently {symbol}': 'Escolher ativo de origem, atual: {symbol}',
  'Amount side': 'O valor se refere a',
  'Destination chain': 'Rede de destino',
  'Destination chain {chain}': 'Rede de destino {chain}',
  'Bridge engine': 'Tipo de ponte',
  'Working…': 'Processando…',
  'Review bridge': 'Revisar ponte',
  'Balance: {balance} {symbol}': 'Saldo: {balance} {symbol}',
  'Loading balance…': 'Carregando saldo…',
  'Balance: unavailable': 'Saldo: indisponível',
  'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.':
    'Ponte canônica do REVIV: bloqueio e emissão ou queima, sem intermediários, pelas pontes oficiais da Base e da Polygon. 1:1, sem taxa de ponte.',
  'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.':
    'O REVIV omnichain se move 1:1 entre redes via LayerZero. Você paga a taxa de entrega e o gás.',
  'Omnichain sends need a connection for the live delivery fee.':
    'Envios omnichain precisam de conexão para obter a taxa de entrega atual.',
  'Routes via {host}. Cross-chain settlement takes a few minutes.':
    'Rotas via {host}. A liquidação entre redes leva alguns minutos.',
  'Bridges settle on the destination chain after the source tx confirms. The received amount is after fees + slippage.':
    'As pontes liquidam na rede de destino depois que a transação de origem é confirmada. O valor recebido já desconta as taxas e o slippage.',
  'You pay': 'Você paga',
  From: 'De',
  'You receive (est.)': 'Você recebe (est.)',
  'Min received': 'Mínimo a receber',
  'Delivers at least': 'Entrega no mínimo',
  Slippage: 'Slippage',
  'Slippage tolerance': 'Tolerância de slippage',
  To: 'Para',
  'Destination gas': 'Gás no destino',
  Route: 'Rota',
  'Est. time': 'Tempo est.',
  '~{minutes} min': '~{minutes} min',
  Quote: 'Cotação',
  'Confirm and sign': 'Confirmar e assinar',
  'Base canonical bridge (depositERC20To)': 'Ponte canônica da Base (depositERC20To)',
  'Polygon PoS bridge (depositFor)': 'Ponte PoS da Polygon (depositFor)',
  'Base canonical bridge (withdrawTo)': 'Ponte canônica da Base (withdrawTo)',
  'Polygon PoS bridge (burn + exit)': 'Ponte PoS da Polygon (queima + saída)',
  'Trustless lock-and-mint through the official canonical bridge. The amount is fixed at 1:1.':
    'Bloqueio e emissão sem intermediários pela ponte canônica oficial. O valor é fixo em 1:1.',
  'Trustless Optimism withdrawal: your REVIV unlocks on Ethereum after the 7-day challenge window.':
    'Saque sem intermediários pela Optimism: seu REVIV é desbloqueado na Ethereum após a janela de contestação de 7 dias.',
  'Trustless Polygon exit: burn now, claim on Ethereum once the checkpoint lands (~30-90 min).':
    'Saída sem intermediários da Polygon: queime agora e resgate na Ethereum quando o checkpoint chegar (~30-90 min).',
  'ERC-20 deposits prompt a one-time Approve to the bridge contract first.':
    'Depósitos ERC-20 pedem antes uma aprovação única para o contrato da ponte.',
  Fee: 'Taxa',
  '1:1, no bridge fee (you pay gas)': '1:1, sem taxa de ponte (você paga o gás)',
  'Ethereum sends prompt a one-time Approve to the omnichain contract first.':
    'Envios a partir da Ethereum pedem antes uma aprovação única para o contrato omnichain.',
  '1-2 min': '1-2 min',
  'Quoting fee…': 'Calculando taxa…',
  '~2-5 min': '~2-5 min',
  '~7-8 min': '~7-8 min',
  '~7 days': '~7 dias',
  '~30-90 min + claim': '~30-90 min + resgate',
  'Ready to claim': 'Pronto para resgatar',
  'Checking status…': 'Verificando status…',
  'Waiting for the checkpoint': 'Aguardando o checkpoint',
  'Status unavailable, retrying': 'Status indisponível, tentando de novo',
  'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.':
    'Esta página continua verificando enquanto estiver aberta. Você também pode concluir no Polygon Portal a qualquer momento; o resgate não depende de permissão.',
  'This page keeps checking while it is open.':
    'Esta página continua verificando enquanto estiver aberta.',
  'Claim failed': 'Falha no resgate',
  Claim: 'Resgate',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).':
    'Queima {hash} registrada. A saída é liberada quando a Polygon publica o checkpoint da queima na Ethereum (já publicado).',
  'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.':
    'Queima {hash} registrada. A saída é liberada quando a Polygon publica o checkpoint da queima na Ethereum, normalmente em 10-90 minutos.',
  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).':
    'A prova está pronta. Revise e assine a transação de saída na Ethereum para liberar seu REVIV (você só paga o gás).',
  'Review claim': 'Revisar resgate',
  'Finish on the Polygon Portal instead': 'Concluir pelo Polygon Portal',
  'Open the Polygon Portal': 'Abrir o Polygon Portal',
  Back: 'Voltar',
  'This was claimed before: the tokens are on Ethereum.':
    'Isto já foi resgatado: os tokens estão na Ethereum.',
  'This wallet does not know the token on Ethereum.':
    'Esta carteira não conhece o token na Ethereum.',
  'Claim {symbol}': 'Resgatar {symbol}',
  'No bridge route': 'Sem rota de ponte',
  'Approve broadcast, refreshing quote': 'Aprovação transmitida, atualizando a cotação',
  'quoteSend returned a short payload': 'quoteSend devolveu uma resposta incompleta',
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.':
    'Esta rota omnichain cotou a taxa em tokens ZRO; o Dadu App só paga a entrega em gás nativo.',
  'Could not get the delivery fee. Check your connection.':
    'Não foi possível obter a taxa de entrega. Verifique sua conexão.',
  'Bridge {symbol}': 'Ponte de {symbol}',
  'Enter an amount.': 'Digite um valor.',
  'Pick a destination token.': 'Escolha um token de destino.',
  'Source and destination are the same.': 'A origem e o destino são iguais.',
  'Enter a valid recipient address.': 'Digite um endereço de destinatário válido.',
  'Approve broadcast, but the refreshed quote failed. Review again.':
    'Aprovação transmitida, mas a nova cotação falhou. Revise de novo.',
  'Could not check allowance. Check your connection.':
    'Não foi possível verificar o limite autorizado. Verifique sua conexão.',
  'Approve broadcast': 'Aprovação transmitida',
  'The network has not confirmed the approval yet. Try again in a minute.':
    'A rede ainda não confirmou a aprovação. Tente de novo em um minuto.',
  'Waiting for the network to confirm the approval of {symbol}…':
    'Aguardando a rede confirmar a aprovação de {symbol}…',
  'The exchange service answered with another trade than the one you asked for. Try again.':
    'O serviço de câmbio respondeu com uma operação diferente da que você pediu. Tente de novo.',
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.":
    'A carteira não consegue verificar o que esta rota retira, por isso ela não é oferecida. Tente outro token ou outra rede.',
  'The exchange service did not answer. Check your connection and try again.':
    'O serviço de câmbio não respondeu. Verifique sua conexão e tente de novo.',
  'The network would refuse this trade: the price may have moved. Review it again.':
    'A rede recusaria esta operação: o preço pode ter mudado. Revise-a de novo.',
  'Preparing your REVIV deposit address…': 'Preparando seu endereço de depósito de REVIV…',
  'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.':
    'Compras com cartão entregam ETH na Base ao seu depósito {address}; a conversão em REVIV é automática.',
  'Creating order…': 'Criando pedido…',
  Region: 'Região',
  'Country, currently {country}': 'País, atual: {country}',
  Country: 'País',
  'US state, currently {state}': 'Estado dos EUA, atual: {state}',
  'US state': 'Estado dos EUA',
  'Your {crypto} address': 'Seu endereço de {crypto}',
  'Checking the address…': 'Verificando o endereço…',
  'Use my wallet': 'Usar minha carteira',
  "Use this wallet's own address": 'Usar o endereço desta carteira',
  'Could not reach the quote service.': 'Não foi possível acessar o serviço de cotações.',
  optimal: 'melhor opção',
  'fee {amount}': 'taxa {amount}',
  Done: 'Pronto',
  'Sell order created': 'Pedido de venda criado',
  'Finish the payout details in the browser. You send {amount} {coin} to the address shown there from any wallet; if the sale cannot complete, the crypto returns to your refund address.':
    'Conclua os dados de recebimento no navegador. Você envia {amount} {coin} de qualquer carteira para o endereço mostrado lá; se a venda não puder ser concluída, a cripto volta para seu endereço de reembolso.',
  'Open payout page': 'Abrir página de recebimento',
  'If the sale cannot complete, the crypto comes back to this address. Your payout details are collected with the provider.':
    'Se a venda não puder ser concluída, a cripto volta para este endereço. Seus dados de recebimento são informados ao provedor.',
  'Payment in progress': 'Pagamento em andamento',
  'Complete the payment in the browser. The provider sends your {crypto} directly to your wallet address; it will appear under balances and Activity once confirmed.':
    'Conclua o pagamento no navegador. O provedor envia {crypto} diretamente para o endereço da sua carteira; o valor aparecerá nos saldos e em Atividade após a confirmação.',
  'Open payment page': 'Abrir página de pagamento',
  'REVIV delivered': 'REVIV entregue',
  'Watching your purchase': 'Acompanhando sua compra',
  'ETH in deposit': 'ETH no depósito',
  'REVIV at your wallet': 'REVIV na sua carteira',
  'Your REVIV has arrived at your wallet. Balances update across the app shortly.':
    'Seu REVIV chegou à sua carteira. Os saldos serão atualizados no app em breve.',
  'Your ETH reached the deposit. Conversion to REVIV is automatic; this page shows the moment it lands.':
    'Seu ETH chegou ao depósito. A conversão em REVIV é automática; esta página mostra o momento em que ele chegar.',
  'Complete the payment in the browser. When the provider delivers ETH to your deposit, it converts to REVIV automatically; nothing else to do here.':
    'Conclua o pagamento no navegador. Quando o provedor entregar ETH no seu depósito, a conversão em REVIV será automática; você não precisa fazer mais nada aqui.',
  'No provider serves that US state. Try another.':
    'Nenhum provedor atende esse estado dos EUA. Tente outro.',
  'No provider serves that country yet.': 'Nenhum provedor atende esse país ainda.',
  'That coin/fiat pair is unavailable in your region.':
    'Esse par de moedas não está disponível na sua região.',
  'Select a valid US state.': 'Selecione um estado válido dos EUA.',
  'That address looks wrong for the selected coin.':
    'Esse endereço não parece correto para a moeda escolhida.',
  'Too many requests. Wait a moment and retry.':
    'Muitas solicitações. Espere um momento e tente de novo.',
  'No quote for that coin/amount/region. Try another.':
    'Sem cotação para essa combinação de moeda, valor e região. Tente outra.',
  'Check the amount, region, and wallet.': 'Verifique o valor, a região e a carteira.',
  'Minimum amount is {value}.': 'O valor mínimo é {value}.',
  'Maximum amount is {value}.': 'O valor máximo é {value}.',
  'Quote unavailable. Try a different amount or method.':
    'Cotação indisponível. Tente outro valor ou outra forma de pagamento.',
  'That does not look like a valid {ticker} address.':
    'Isso não parece um endereço {ticker} válido.',
  'Rejected by the provider as a {ticker} address.':
    'O provedor não o aceitou como endereço {ticker}.',
  'You buy': 'Você compra',
  'Fiat amount': 'Valor em moeda fiduciária',
  'Fiat currency, currently {currency}': 'Moeda fiduciária, atual: {currency}',
  'Crypto to buy, currently {crypto}': 'Cripto a comprar, atual: {crypto}',
  'Fiat currency': 'Moeda fiduciária',
  'Destination {crypto} address': 'Endereço {crypto} de destino',
  'Address verified.': 'Endereço verificado.',
  'Finding best rates…': 'Buscando as melhores cotações…',
  'Payment method': 'Forma de pagamento',
  '≈ {amount} {crypto}': '≈ {amount} {crypto}',
  '{method}, receive about {amount} {crypto}': '{method}, você recebe cerca de {amount} {crypto}',
  'Buy {crypto} with {fiat}{amount}': 'Comprar {crypto} com {fiat}{amount}',
  'Buy failed. Please retry.': 'Falha na compra. Tente de novo.',
  "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.":
    'Os pagamentos com cartão e banco são feitos na página do provedor (compra via {host}). O KYC e os dados de pagamento ficam com o provedor; a cripto é enviada para o endereço acima.',
  'You sell': 'Você vende',
  'Crypto amount to sell': 'Valor em cripto a vender',
  'Payout currency, currently {currency}': 'Moeda de recebimento, atual: {currency}',
  'Coin to sell, currently {coin}': 'Moeda a vender, atual: {coin}',
  'Payout currency': 'Moeda de recebimento',
  Sell: 'Vender',
  'Refund {crypto} address': 'Endereço {crypto} de reembolso',
  'Refund address verified.': 'Endereço de reembolso verificado.',
  'Finding best payouts…': 'Buscando os melhores valores…',
  'Payout method': 'Forma de recebimento',
  '≈ {amount}': '≈ {amount}',
  '{method}, receive about {amount}': '{method}, você recebe cerca de {amount}',
  'Sell {amount} {coin}': 'Vender {amount} {coin}',
  'Sell failed. Please retry.': 'Falha na venda. Tente de novo.',
  "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.":
    'Os recebimentos por banco e cartão são feitos na página do provedor (venda via {host}). O KYC e os dados de recebimento ficam com o provedor; você envia a cripto diretamente da sua carteira.',
  'The swap would do more than you have agreed to, so nothing was signed.':
    'A troca faria mais do que você autorizou, por isso nada foi assinado.',
  'Insufficient funds for the network fee.': 'Fundos insuficientes para a taxa de rede.',
  'Solana route query failed': 'Falha ao consultar a rota na Solana',
  'Solana swap build failed': 'Falha ao preparar a troca na Solana',
  'The swap came in a form that this app does not sign.':
    'A troca veio em um formato que este app não assina.',
  'status unavailable': 'status indisponível',
  'No bridge route found': 'Nenhuma rota de ponte encontrada',
  'Vending quote unavailable': 'Cotação da conversão indisponível',
  'No quote (no liquidity or unsupported pair)': 'Sem cotação (sem liquidez ou par não suportado)',
  'Maximum change in rate you will accept between quote and confirmation.':
    'Variação máxima do câmbio que você aceita entre a cotação e a confirmação.',
  '{pct}% slippage': '{pct}% de slippage',
  'Custom slippage percent': 'Porcentagem de slippage personalizada',
  'Enter 0.01 to 10': 'Digite de 0.01 a 10',
  Apply: 'Aplicar',
  'Balance unavailable. Check your connection and try again.':
    'Saldo indisponível. Verifique sua conexão e tente de novo.',
  'Could not read the network fee. Try again.':
    'Não foi possível ler a taxa de rede. Tente de novo.',
  'Insufficient {symbol} balance.': 'Saldo de {symbol} insuficiente.',
  'Amount to swap': 'Valor a trocar',
  'Sell and buy must be on the same chain. Cross-chain uses Bridge.':
    'A venda e a compra devem ser na mesma rede. Entre redes diferentes, use a Ponte.',
  MAX: 'MÁX',
  'Use maximum balance': 'Usar o saldo máximo',
  'Flip swap direction': 'Inverter a troca',
  'Choose destination asset, currently {symbol}': 'Escolher ativo de destino, atual: {symbol}',
  'Review swap': 'Revisar troca',
  'You receive - choose asset': 'Você recebe: escolha o ativo',
  'You pay - choose asset': 'Você paga: escolha o ativo',
  'Loading…': 'Carregando…',
  'Quotes via {host}.': 'Cotações via {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first. Includes a {fee}% {host} fee.':
    'Cotações via {host}. Na primeira venda de um token ERC-20, o app pede uma aprovação, que continua valendo depois. Inclui uma taxa de {fee}% de {host}.',
  'Quotes via {host}. ERC-20 sells may prompt a one-time Approve first.':
    'Cotações via {host}. Na primeira venda de um token ERC-20, o app pede uma aprovação, que continua valendo depois.',
  'Est. network fee': 'Taxa de rede (est.)',
  '{fee} (max)': '{fee} (máx.)',
  aggregator: 'agregador',
  Network: 'Rede',
  Engine: 'Mecanismo',
  'Includes a {fee}% {host} fee': 'Inclui uma taxa de {fee}% de {host}',
  'Minimum received is after slippage. The rate can shift before the transaction confirms.':
    'O mínimo a receber já desconta o slippage. O câmbio pode mudar antes de a transação ser confirmada.',
  'Price impact': 'Impacto no preço',
  'Single-transaction approval': 'Aprovação em uma só transação',
  'Backup route': 'Rota alternativa',
  'Solana route': 'Rota Solana',
  'Swap {symbol}': 'Trocar {symbol}',
  'Swap on Solana': 'Troca na Solana',
  'You pay: {amount} {symbol}': 'Você paga: {amount} {symbol}',
  'You receive (est.): {amount} {symbol}': 'Você recebe (est.): {amount} {symbol}',
  'Min received: {amount} {symbol}': 'Mínimo a receber: {amount} {symbol}',
  'Route: {route}': 'Rota: {route}',
  'Network fee is paid in SOL.': 'A taxa de rede é paga em SOL.',
  'Enter an amount to swap.': 'Digite um valor para trocar.',
  'Cross-chain swaps use Bridge, not Swap.':
    'Trocas entre redes diferentes usam a Ponte, não a Troca.',
  'Solana account unavailable. Unlock and try again.':
    'Conta Solana indisponível. Desbloqueie e tente de novo.',
  'Quote expired and could not refresh. Review again.':
    'A cotação expirou e não foi possível atualizá-la. Revise de novo.',
  'Quote expired. Adjust and review again.': 'A cotação expirou. Ajuste e revise de novo.',
  'Approve failed': 'Falha na aprovação',
  'Approve failed: {error}': 'Falha na aprovação: {error}',
  'Refreshes in {seconds}s': 'Atualiza em {seconds}s',
  'Refreshing…': 'Atualizando…',
  idle: 'inativo',
  connecting: 'conectando',
  open: 'aberto',
  closed: 'fechado',
  dead: 'fora do ar',
  'Lightning wallet': 'Carteira Lightning',
  Lightning: 'Lightning',
  'LND node': 'Nó LND',
  'Connect your Lightning node or wallet': 'Conecte seu nó ou sua carteira Lightning',
  'Balance unknown': 'Saldo desconhecido',
  'No way to the payee was found in time.':
    'Nenhum caminho até o destinatário foi encontrado a tempo.',
  'There is no way to the payee.': 'Não há caminho até o destinatário.',
  'The payee refused the payment.': 'O destinatário recusou o pagamento.',
  'Your node does not have enough balance.': 'Seu nó não tem saldo suficiente.',
  'The payment failed.': 'O pagamento falhou.',
  'Invalid Lightning invoice': 'Fatura Lightning inválida',
  'Connect your Lightning node or wallet first (Wallets section).':
    'Conecte primeiro seu nó ou sua carteira Lightning (seção Carteiras).',
  'My LND node': 'Meu nó LND',
  'Nostr wallet': 'Carteira Nostr',
  'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.':
    'Seu próprio nó Lightning, sem software intermediário: a URL da API REST dele (https, certificado válido) e um macaroon de faturas. Para pagar, é preciso um macaroon com permissão de pagamento.',
  'Node URL': 'URL do nó',
  'Macaroon hex (invoice.macaroon, xxd -p)': 'Macaroon em hex (invoice.macaroon, xxd -p)',
  'TLS certificate (optional, for self-signed nodes)':
    'Certificado TLS (opcional, para nós com certificado próprio)',
  'Connecting...': 'Conectando…',
  'Connect node': 'Conectar nó',
  'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.':
    'Cole um código de conexão da sua carteira Lightning (Alby, Zeus, coinos.io…) para enviar zaps na praça.',
  'Wallet connection code': 'Código de conexão da carteira',
  'Connect wallet': 'Conectar carteira',
  'Node disconnected.': 'Nó desconectado.',
  'Wallet disconnected.': 'Carteira desconectada.',
  'Your LND node': 'Seu nó LND',
  'Connected wallet': 'Carteira conectada',
  '{amount} sats · can receive {more}': '{amount} sats · pode receber {more}',
  'Receive with Lightning': 'Receber com Lightning',
  'Pay a Lightning invoice': 'Pagar uma fatura Lightning',
  Pay: 'Pagar',
  Refresh: 'Atualizar',
  Disconnect: 'Desconectar',
  'Paste or scan a Lightning invoice (lnbc... or lightning:...).':
    'Cole ou escaneie uma fatura Lightning (lnbc... ou lightning:...).',
  'Lightning invoice': 'Fatura Lightning',
  'Scan a Lightning invoice': 'Escanear uma fatura Lightning',
  'Point at a Lightning invoice': 'Aponte para uma fatura Lightning',
  Paid: 'Pago',
  'Paying...': 'Pagando…',
  'Pay invoice': 'Pagar fatura',
  'Paid - invoice settled': 'Pago: fatura liquidada',
  'Waiting for payment...': 'Aguardando pagamento…',
  'Copy invoice': 'Copiar fatura',
  'Invoice copied': 'Fatura copiada',
  'New invoice': 'Nova fatura',
  'Create an invoice on your node. The QR and code work in any Lightning wallet.':
    'Crie uma fatura no seu nó. O QR e o código funcionam em qualquer carteira Lightning.',
  'Create an invoice on your wallet. The QR and code work in any Lightning wallet.':
    'Crie uma fatura na sua carteira. O QR e o código funcionam em qualquer carteira Lightning.',
  'Amount (sats)': 'Valor (sats)',
  'Note (optional)': 'Descrição (opcional)',
  'Creating...': 'Criando…',
  'Create invoice': 'Criar fatura',
  'Enter your node URL (https://...) and macaroon hex.':
    'Digite a URL do nó (https://...) e o macaroon em hex.',
  'That does not look like a certificate (paste the tls.cert file).':
    'Isso não parece um certificado (cole o arquivo tls.cert).',
  'That is not a wallet connection code.': 'Isso não é um código de conexão de carteira.',
  'Node connected': 'Nó conectado',
  'Connected: {name}': 'Conectado: {name}',
  'Not a Lightning invoice (lnbc...).': 'Não é uma fatura Lightning (lnbc...).',
  'This invoice names no amount. Ask for one that does.':
    'Esta fatura não indica nenhum valor. Peça uma que indique.',
  'No answer yet. The payment may still go through.':
    'Ainda sem resposta. O pagamento ainda pode se concretizar.',
  'Enter an amount in sats.': 'Digite um valor em sats.',
  'Zap {name}': 'Zap para {name}',
  'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).':
    'Conecte uma carteira Lightning para enviar zaps (o dinheiro continua sendo seu: o app só paga as faturas que você aprovar).',
  'Amount in sats': 'Valor em sats',
  sats: 'sats',
  'Say something (optional)': 'Diga algo (opcional)',
  'Sending...': 'Enviando…',
  Zap: 'Zap',
  'Zap sent': 'Zap enviado',
  'That lightning address cannot receive zaps.': 'Esse endereço Lightning não pode receber zaps.',
  'Amount outside what this address accepts.': 'Valor fora do que este endereço aceita.',
  'No invoice came back - try again in a bit.':
    'Nenhuma fatura chegou. Tente de novo em instantes.',
  'Could not sign - unlock your wallet.': 'Não foi possível assinar. Desbloqueie sua carteira.',
  'Could not reach the lightning address.': 'Não foi possível acessar o endereço Lightning.',
  'No answer yet. The zap may still go through.':
    'Ainda sem resposta. O zap ainda pode se concretizar.',
  'This phone could not note the zap, so nothing was sent. Try again.':
    'Este celular não conseguiu registrar o zap, por isso nada foi enviado. Tente de novo.',
  'Your Lightning wallet does not have enough balance.':
    'Sua carteira Lightning não tem saldo suficiente.',
  'The wallet refused: {reason}': 'A carteira recusou: {reason}',
  'Mesh mode carries signed payments between nearby Dadu Apps until one reaches the internet.':
    'O modo mesh leva pagamentos assinados entre Dadu Apps próximos, até que um deles alcance a internet.',
  'Nodes can read what they carry (public payment data) and know a nearby phone sent them. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'Os nós podem ler o que transportam (dados públicos de pagamento) e sabem que um celular próximo os enviou. Sua bateria e um pouco de dados são usados. Nada do que é seu é gasto, e os pagamentos não podem ser alterados.',
  'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.':
    'Mensagens de chat criptografadas também podem passar por aqui. Pessoas perto de um nó que as encaminha podem ver que uma mensagem criptografada passou, mas não o que ela diz nem quem a escreveu.',
  'Mesh mode closed. Carried payments send when this phone is online.':
    'Modo mesh fechado. Os pagamentos que você leva são enviados quando este celular estiver online.',
  'Open mesh mode': 'Abrir modo mesh',
  'Open for 10 minutes': 'Abrir por 10 minutos',
  'Mesh mode open': 'Modo mesh aberto',
  'Close mesh mode': 'Fechar modo mesh',
  'Payments you carry: {count}': 'Pagamentos que você leva: {count}',
  'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.':
    'Recomendado para nós que já têm uma rede mesh: no app Meshtastic, adicione um canal com este nome e esta chave.',
  'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.':
    'Se o nó for novo, escaneie este QR no app Meshtastic. Atenção: a importação substitui toda a lista de canais do nó, inclusive o principal.',
  'Reviv channel QR': 'QR do canal Reviv',
  'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.':
    'Pareie este celular com um nó LoRa Meshtastic. Pagamentos assinados percorrem quilômetros pela rede mesh até que um nó cujo celular tenha internet os entregue.',
  'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.':
    'A chave do canal vem dentro deste app: quem instala o Dadu App pode ler o que o canal transporta (dados públicos de pagamento). LoRa é um rádio lento, de baixa velocidade. Sua bateria e um pouco de dados são usados. Nada do que é seu é gasto, e os pagamentos não podem ser alterados.',
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.':
    'LoRa fechado. Os pagamentos passados ao nó são transmitidos por ele; os recebidos são enviados quando este celular estiver online.',
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.':
    'Nenhum nó encontrado. Um nó aceita uma conexão de celular por vez: desconecte primeiro o app Meshtastic neste celular e confira se o nó está ligado.',
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.':
    'Este nó já tem um canal chamado {name} com outra chave, criado por outra pessoa. Remova ou renomeie esse canal no app Meshtastic e pareie de novo.',
  'LoRa via a Meshtastic node': 'LoRa por um nó Meshtastic',
  'Find a node': 'Procurar um nó',
  'Scanning for Meshtastic nodes…': 'Procurando nós Meshtastic…',
  'Scan again': 'Procurar de novo',
  'Add the {name} channel': 'Adicionar o canal {name}',
  'I added it - check again': 'Já adicionei, verificar de novo',
  'Foreign {name} channel': 'Canal {name} de outra pessoa',
  'LoRa open': 'LoRa aberto',
  'Close LoRa': 'Fechar LoRa',
  'Payments handed to the node: {count}': 'Pagamentos passados ao nó: {count}',
  'Payments received: {count}': 'Pagamentos recebidos: {count}',
  'Encrypted messages handed to the node: {count}':
    'Mensagens criptografadas passadas ao nó: {count}',
  'Encrypted messages received: {count}': 'Mensagens criptografadas recebidas: {count}',
  'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.':
    'Um celular próximo tem mensagens criptografadas. Abra o modo mesh para trocá-las pelo rádio mais rápido.',
  'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.':
    'A fila de rádio do nó está cheia: envio em pausa. Os pagamentos já passados continuam sendo transmitidos.',
  'Closing stops the phone link only; payments already given to the node keep flying.':
    'Fechar encerra só a conexão com o celular; os pagamentos já passados ao nó seguem viagem.',
  'Tap a node to pair. Names come from the node; nothing identifying is ever sent.':
    'Toque em um nó para parear. Os nomes vêm do nó; nada que identifique você é enviado.',
  'Pair with {name}': 'Parear com {name}',
  'Pairing…': 'Pareando…',
  'LoRa pairing needs the Nearby devices permission.':
    'O pareamento LoRa precisa da permissão “Dispositivos por perto”.',
  'Waiting for nearby phones…': 'Aguardando celulares próximos…',
  'Exchanging with a nearby phone…': 'Trocando dados com um celular próximo…',
  'Cancel send': 'Cancelar envio',
  'Removed from the queue': 'Removido da fila',
  Discard: 'Descartar',
  'Stop trying to send': 'Parar de tentar enviar',
  'This app stopped trying. The signed payment may still be delivered by a courier.':
    'Este app parou de tentar. O pagamento assinado ainda pode ser entregue por outro celular.',
  Queued: 'Na fila',
  Sending: 'Enviando',
  'Needs attention': 'Requer atenção',
  Waiting: 'Aguardando',
  'To {address}': 'Para {address}',
  'Fee frozen at {fee}.': 'Taxa fixada em {fee}.',
  'Signed - it may still go through, even after you discard it here.':
    'Assinado: o pagamento ainda pode se concretizar, mesmo depois que você o descartar aqui.',
  'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.':
    'Não assinado: só este celular pode entregá-lo quando voltar a ficar online. Para passar um pagamento a outro celular, escolha “Assinar e repassar” ao enviar.',
  'Removed from the queue. The signed payment may still go through.':
    'Removido da fila. O pagamento assinado ainda pode se concretizar.',
  'View on block explorer': 'Ver no explorador de blocos',
  'Sends you sign or queue while offline live here until they reach the internet - by this phone when it reconnects, or by any phone you hand one to.':
    'Os envios que você assina ou põe na fila enquanto está offline ficam aqui até chegarem à internet: por este celular, quando ele se reconectar, ou por qualquer celular ao qual você repassar um deles.',
  'Signed and handed off': 'Assinados e repassados',
  'May still be delivered by a courier; stopping here cannot recall it.':
    'Ainda podem ser entregues por outro celular; parar aqui não os traz de volta.',
  'Nothing queued': 'Nada na fila',
  'Sends you make while offline will wait here.':
    'Os envios que você fizer offline vão esperar aqui.',
  'Not read yet': 'Ainda não lidos',
  'This phone is still reading the payments that it has stored.':
    'Este celular ainda está lendo os pagamentos guardados nele.',
  "This coin can't be sent to the address that it comes from.":
    'Esta moeda não pode ser enviada para o mesmo endereço de onde sai.',
  'Invalid address. Check it for mistakes.': 'Endereço inválido. Confira se há erros.',
  "This address needs a memo, which can't be added here: without it the money would be lost.":
    'Este endereço exige um memo, que não pode ser adicionado aqui: sem ele, o dinheiro seria perdido.',
  'Nobody has paid this address yet: the first payment must be at least {least}.':
    'Ninguém pagou a este endereço ainda: o primeiro pagamento deve ser de pelo menos {least}.',
  "This wallet's key doesn't belong to its address.":
    'A chave desta carteira não pertence ao endereço dela.',
  'Network fee changed sharply. Review the send again.':
    'A taxa de rede mudou muito. Revise o envio de novo.',
  'Amount exceeds the spendable balance for this account.':
    'O valor excede o saldo disponível para gastar desta conta.',
  'Algorand address (58 chars)': 'Endereço Algorand (58 caracteres)',
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.':
    'A Polkadot foi atualizada depois que este pagamento foi assinado, por isso ele não pode mais ser entregue.',
  'Polkadot address (1...)': 'Endereço Polkadot (1...)',
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.':
    'O envio de Sui chega em uma próxima versão; receber e ver o saldo já funciona. Seus SUI estão seguros neste endereço.',
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.':
    'Envios e saldos ficam no app complementar Dadu App XMR. Revele sua frase Monero em Perfil > Segurança e escaneie-a lá.',
  'Sui address (0x...)': 'Endereço Sui (0x...)',
  'Monero address (95 chars)': 'Endereço Monero (95 caracteres)',
  'Download: {page}': 'Baixar: {page}',
  'Stellar address (G...)': 'Endereço Stellar (G...)',
  'Stellar account not funded yet (receive at least 1 XLM first)':
    'Conta Stellar ainda sem fundos (receba primeiro pelo menos 1 XLM)',
  "This Stellar account doesn't exist yet, and this app can't open one.":
    'Esta conta Stellar ainda não existe, e este app não pode abrir uma.',
  'Tezos address (tz1...)': 'Endereço Tezos (tz1...)',
  'TON address (EQ.../UQ...)': 'Endereço TON (EQ.../UQ...)',
  '~0.03 TON (first send also deploys your wallet)':
    '~0.03 TON (o primeiro envio também ativa sua carteira)',
  'up to {amount} TRX energy burn': 'queima de até {amount} TRX em energia',
  'Tron address (T...)': 'Endereço Tron (T...)',
  'The network prepared another payment than yours, so nothing was signed.':
    'A rede preparou um pagamento diferente do seu, por isso nada foi assinado.',
  'XRP address (r...)': 'Endereço XRP (r...)',
  "This address needs a destination tag, which can't be added here: without it the money would be lost.":
    'Este endereço exige uma tag de destino, que não pode ser adicionada aqui: sem ela, o dinheiro seria perdido.',
  'Cannot sign: the token has no contract.': 'Não é possível assinar: o token não tem contrato.',
  'Insufficient funds for the amount + fee.': 'Fundos insuficientes para o valor + taxa.',
  'This coin has no hard-send route in this app.':
    'Esta moeda não tem envio por repasse neste app.',
  'This can only be sent again from where it was started.':
    'Isto só pode ser enviado de novo de onde foi iniciado.',
  'Address or .dadu domain': 'Endereço ou domínio .dadu',
  'Recipient address': 'Endereço do destinatário',
  'Scan address QR code': 'Escanear o código QR do endereço',
  Amount: 'Valor',
  '{label} in {symbol}': '{label} em {symbol}',
  'Amount to send': 'Valor a enviar',
  'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.':
    'Mais que o último saldo conhecido. A carteira pode ter recebido mais desde então; o pagamento é verificado ao ser transmitido.',
  'Balance: {balance} {symbol} (last known)': 'Saldo: {balance} {symbol} (último conhecido)',
  'Enter a valid amount.': 'Digite um valor válido.',
  'Amount exceeds balance.': 'O valor excede o saldo.',
  Sent: 'Enviado',
  Review: 'Revisar',
  'Checking fees…': 'Verificando taxas…',
  'The network is slow. You may leave this screen: the app will say how it ended.':
    'A rede está lenta. Você pode sair desta tela: o app avisará como terminou.',
  'Resolving {name}…': 'Buscando o endereço de {name}…',
  'Could not resolve that name.': 'Não foi possível encontrar o endereço desse nome.',
  'This needs a connection. Try again when online.':
    'Isto precisa de conexão. Tente de novo quando estiver online.',
  'Amount exceeds your spendable balance (max {max} {symbol}).':
    'O valor excede seu saldo disponível para gastar (máx. {max} {symbol}).',
  'Estimated at send time': 'Estimada na hora do envio',
  'An earlier payment is held up. Read the note below before you go on.':
    'Um pagamento anterior está parado. Leia a nota abaixo antes de continuar.',
  'Enter a valid address or ENS name.': 'Digite um endereço ou nome ENS válido.',
  'Transaction broadcast': 'Transação transmitida',
  'Send failed: {error}': 'Falha no envio: {error}',
  'This payment no longer waits here.': 'Este pagamento não espera mais aqui.',
  'Hard send needs one online visit to this wallet first.':
    'Para um envio por repasse, esta carteira precisa antes ficar online uma vez.',
  'It does not expire. A chain upgrade can retire it.':
    'Não expira. Uma atualização da rede pode invalidá-lo.',
  'Stellar payments do not expire. They wait for the next sequence number.':
    'Pagamentos Stellar não expiram. Eles esperam o próximo número de sequência.',
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.':
    'A Tezos vincula cada pagamento a um bloco recente, e o último que este celular conhece é antigo demais. O pagamento vai para a fila e é enviado assim que você voltar a ficar online.',
  'Valid for about {minutes} minutes. Hand it over soon.':
    'Válido por cerca de {minutes} minutos. Repasse logo.',
  'Valid for 30 days.': 'Válido por 30 dias.',
  'This chain does not support hard sends yet.': 'Esta rede ainda não permite envios por repasse.',
  'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.':
    'A Tron dá um prazo curto a cada transação, e um pagamento assinado offline expiraria antes de ser repassado. Ele vai para a fila e é enviado assim que você voltar a ficar online.',
  'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.':
    'A Algorand vincula cada pagamento a um número de rodada recente, e um pagamento assinado expira em minutos. Ele vai para a fila e é enviado assim que você voltar a ficar online.',
  'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.':
    'As carteiras Toncoin usam um número de sequência que muda a cada mensagem, por isso não dá para confiar em uma assinatura offline. O pagamento vai para a fila e é enviado assim que você voltar a ficar online.',
  'This coin cannot hard-send from the Dadu App.':
    'Esta moeda não permite envios por repasse no Dadu App.',
  'Not enough confirmed funds for a hard send.':
    'Não há fundos confirmados suficientes para um envio por repasse.',
  'Chain state as of {ago}. The network checks this payment when it is broadcast.':
    'Estado da rede: {ago}. A rede verifica este pagamento quando ele é transmitido.',
  'This hard send could not be queued. Try again.':
    'Não foi possível pôr este envio por repasse na fila. Tente de novo.',
  'Signed. Hand the QR to any Dadu App, or keep this phone nearby: it sends itself when back online.':
    'Assinado. Passe o QR a qualquer Dadu App ou mantenha este celular por perto: ele faz o envio sozinho quando voltar a ficar online.',
  'Prepare offline slots': 'Preparar reservas offline',
  'Turn offline SOL off and reclaim the slots': 'Desativar SOL offline e recuperar as reservas',
  'No offline slot is ready. Connect once and prepare offline slots.':
    'Nenhuma reserva offline está pronta. Conecte-se uma vez e prepare reservas offline.',
  'Too many inputs for one hard packet. Consolidate the wallet first.':
    'Entradas demais para um só pacote. Consolide a carteira primeiro.',
  'This coin cannot send from the Dadu App.': 'Esta moeda não pode ser enviada pelo Dadu App.',
  'Hand this payment to a nearby phone?': 'Repassar este pagamento a um celular próximo?',
  'Waiting for a nearby phone…': 'Aguardando um celular próximo…',
  'Sending to the nearby phone…': 'Enviando ao celular próximo…',
  'Delivered. The other phone decides whether to relay it.':
    'Repassado. O outro celular decide se faz a entrega.',
  'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.':
    'O outro celular vê só os bytes do pagamento, nunca nada sobre você. Os dois celulares ficam nesta tela por até 60 segundos.',
  'Send to a nearby phone': 'Enviar a um celular próximo',
  'Take from a nearby phone': 'Receber de um celular próximo',
  'Looking for a nearby phone…': 'Procurando um celular próximo…',
  'A nearby Dadu App offers {count} payment(s) for delivery.':
    'Um Dadu App próximo oferece pagamentos para entrega: {count}.',
  'Receiving from the nearby phone…': 'Recebendo do celular próximo…',
  'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.':
    'Procurar um celular próximo que esteja repassando um pagamento? Você confirma o que vai entregar antes de qualquer envio.',
  'Accept and receive': 'Aceitar e receber',
  'Open Bluetooth settings': 'Abrir configurações de Bluetooth',
  'Not now': 'Agora não',
  'Both phones stay in this screen for up to 60 seconds.':
    'Os dois celulares ficam nesta tela por até 60 segundos.',
  'Allow Nearby devices to send': 'Permitir “Dispositivos por perto” para enviar',
  'Allow Nearby devices to receive': 'Permitir “Dispositivos por perto” para receber',
  'Nearby handoff needs the Nearby devices permission.':
    'O repasse por perto precisa da permissão “Dispositivos por perto”.',
  'Nearby handoff needs Bluetooth turned on.': 'O repasse por perto precisa do Bluetooth ligado.',
  'The nearby connection dropped. Nothing was delivered.':
    'A conexão com o celular próximo caiu. Nada foi entregue.',
  'Nearby handoff needs Android 12 or newer.':
    'O repasse por perto precisa do Android 12 ou mais recente.',
  'This phone is already in a handoff.': 'Este celular já está em um repasse.',
  'No nearby Dadu App was found.': 'Nenhum Dadu App próximo foi encontrado.',
  'This payment is incomplete.': 'Este pagamento está incompleto.',
  'The send queue could not be read on this phone, so nothing was queued.':
    'Não foi possível ler a fila de envios neste celular, por isso nada entrou na fila.',
  'Queued to send {amount} {symbol}': 'Na fila para envio: {amount} {symbol}',
  'The send queue is full.': 'A fila de envios está cheia.',
  'This send is already queued.': 'Este envio já está na fila.',
  'That QR is not a Dadu App payment packet.': 'Esse QR não é um pacote de pagamento do Dadu App.',
  'Relaying for others': 'Entregas para outros',
  'Signed payments you relay for someone else appear here.':
    'Os pagamentos assinados que você entrega para outra pessoa aparecem aqui.',
  'Relay a handoff': 'Entregar um repasse',
  'Point at the QR code of a signed payment': 'Aponte para o código QR de um pagamento assinado',
  'Kept for relaying. It sends when this phone is online.':
    'Guardado para entrega. Será enviado quando este celular estiver online.',
  'Already holding this payment.': 'Este pagamento já está guardado aqui.',
  'Relaying the payment now.': 'Entregando o pagamento agora.',
  'Relay a signed payment?': 'Entregar um pagamento assinado?',
  'This is not your payment. You are only delivering it; no keys are used and nothing of yours is spent.':
    'Este pagamento não é seu. Você só o entrega; nenhuma chave é usada e nada do que é seu é gasto.',
  'Keep for later': 'Guardar para depois',
  'Broadcast now': 'Transmitir agora',
  'Drop it': 'Descartar',
  'chain {id}': 'rede {id}',
  'Amount (as reported): {amount}': 'Valor (conforme informado): {amount}',
  'Asset (as reported): {symbol}': 'Ativo (conforme informado): {symbol}',
  'To (as reported): {address}': 'Para (conforme informado): {address}',
  'This packet is malformed and can never be delivered.':
    'Este pacote está malformado e nunca poderá ser entregue.',
  'Another payment from this wallet is still waiting in the network.':
    'Outro pagamento desta carteira ainda espera na rede.',
  'Another payment came first. Review the send again.':
    'Outro pagamento veio antes. Revise o envio de novo.',
  "The network can't tell yet what became of this payment.":
    'A rede ainda não sabe dizer o que aconteceu com este pagamento.',
  'The token counts in other units. Review the send again.':
    'O token usa outras unidades. Revise o envio de novo.',
  'Amount exceeds your token balance.': 'O valor excede seu saldo do token.',
  'The {symbol} account of this address belongs to somebody else.':
    'A conta {symbol} deste endereço pertence a outra pessoa.',
  '{fee} SOL, as the recipient has no {symbol} account yet':
    '{fee} SOL, pois o destinatário ainda não tem conta {symbol}',
  'Enter a valid Solana address (32-byte base58).':
    'Digite um endereço Solana válido (base58 de 32 bytes).',
  'Solana address (base58)': 'Endereço Solana (base58)',
  'Send everything, or leave at least {least} SOL.': 'Envie tudo ou deixe pelo menos {least} SOL.',
  'An amount was entered wrong when this payment was signed. It has to be signed again.':
    'Um valor foi informado errado quando este pagamento foi assinado. Ele precisa ser assinado de novo.',
  'What this payment spends does not exist, or is spent already.':
    'O que este pagamento gasta não existe ou já foi gasto.',
  'Amount exceeds the safe integer limit for this rail.':
    'O valor excede o limite seguro de números inteiros para esta moeda.',
  'Network fee exceeds the send amount - refusing to sign.':
    'A taxa de rede é maior que o valor do envio; a assinatura foi recusada.',
  'The wallet core did not answer.': 'O núcleo da carteira não respondeu.',
  'Login to your Dadr Ovadodi again': 'Entrar de novo na sua conta Dadr Ovadodi',
  'Login again': 'Entrar de novo',
  'Pay credit, {credit} US dollars, {points} REVIV':
    'Crédito Pay, {credit} dólares americanos, {points} REVIV',
  'Pay credit card': 'Crédito Pay',
  'PAY CREDIT': 'CRÉDITO PAY',
  '{points} REVIV': '{points} REVIV',
  Unavailable: 'Indisponível',
  'Account Balance · {host}': 'Saldo da conta · {host}',
  'Reading Pay balance...': 'Lendo o saldo do Pay…',
  'Pay session not valid. Logout and back in, then retry.':
    'Sessão do Pay inválida. Saia, entre de novo e tente outra vez.',
  "Couldn't read Pay balance. Pull to refresh.":
    'Não foi possível ler o saldo do Pay. Puxe para atualizar.',
  "Couldn't reach Pay. Pull to refresh.": 'Não foi possível acessar o Pay. Puxe para atualizar.',
  'Recent payments': 'Pagamentos recentes',
  'Could not load payments': 'Não foi possível carregar os pagamentos',
  'No payments yet': 'Nenhum pagamento ainda',
  'Payments to your checkouts and payment links appear here.':
    'Os pagamentos dos seus checkouts e links de pagamento aparecem aqui.',
  'Open {host}': 'Abrir {host}',
  'Open the full payments console': 'Abrir o painel completo de pagamentos',
  'Open the full payments console on {host}': 'Abrir o painel completo de pagamentos em {host}',
  'Payment {amount} {crypto}, {status}': 'Pagamento de {amount} {crypto}, {status}',
  'Something went wrong handling the Pay response: {error}':
    'Algo deu errado ao processar a resposta do Pay: {error}',
  'Pay response error - please retry': 'Erro na resposta do Pay: tente de novo',
  'Not confirmed. Nothing was changed.': 'Não confirmado. Nada foi alterado.',
  'Not confirmed. The wallet was not pushed.': 'Não confirmado. A carteira não foi vinculada.',
  'Confirm with 2FA to push wallets - try again.':
    'Confirme com 2FA para vincular carteiras. Tente de novo.',
  'Your Pay session expired (it happens after app updates or a day idle). Login again and retry.':
    'Sua sessão do Pay expirou (isso acontece após atualizações do app ou um dia sem uso). Entre de novo e tente outra vez.',
  "Couldn't reach Pay. Check your connection and try again.":
    'Não foi possível acessar o Pay. Verifique sua conexão e tente de novo.',
  'Login to your pay account first.': 'Entre primeiro na sua conta Pay.',
  'Pay is unreachable right now.': 'O Pay está inacessível no momento.',
  '{symbol} unpushed': '{symbol}: vínculo desfeito',
  'Wallets unpushed': 'Carteiras desvinculadas',
  'Wallets unpushed from pay': 'Carteiras desvinculadas do Pay',
  'Wallets pushed to pay': 'Carteiras vinculadas ao Pay',
  '{list} wallet live on pay': 'Carteira ativa no Pay: {list}',
  '{list} wallets live on pay': 'Carteiras ativas no Pay: {list}',
  'Background nudges are off - allow notifications for Dadu App in system settings.':
    'Os avisos em segundo plano estão desativados. Permita as notificações do Dadu App nas configurações do sistema.',
  'Notifications on. Background push needs Google services - local notifications and the bell always work.':
    'Notificações ativadas. Os avisos em segundo plano precisam dos serviços do Google; as notificações locais e o sino sempre funcionam.',
  'Could not enable notifications.': 'Não foi possível ativar as notificações.',
  'Select at least one coin to share.': 'Selecione pelo menos uma moeda para compartilhar.',
  'Public key shared - Pay now generates a fresh receiving address for every payment':
    'Chave pública compartilhada: agora o Pay gera um novo endereço de recebimento para cada pagamento',
  'Derived receiving turned off': 'Recebimento derivado desativado',
  'Could not export {coins}. Unlock your wallet and try again.':
    'Não foi possível exportar {coins}. Desbloqueie sua carteira e tente de novo.',
  'Share the claim code': 'Compartilhe o código de resgate',
  'The recipient has been emailed.': 'O e-mail ao destinatário foi enviado.',
  'Share this code with them (message, call - anything except this transfer page). When they enter it, your app completes the send automatically.':
    'Compartilhe este código com a pessoa (por mensagem, ligação ou qualquer outro meio, menos a página desta transferência). Quando ela o digitar, seu app conclui o envio automaticamente.',
  'Your vIrer claim code is {code}. Open the link to claim: {url}':
    'Seu código de resgate vIrer é {code}. Abra o link para resgatar: {url}',
  'Send by SMS': 'Enviar por SMS',
  'Your vIrer claim code is {code}.': 'Seu código de resgate vIrer é {code}.',
  'Copy code': 'Copiar código',
  'Code copied': 'Código copiado',
  'Share code': 'Compartilhar',
  'Copy claim link': 'Copiar link de resgate',
  'Link copied': 'Link copiado',
  'Could not fetch completions.': 'Não foi possível buscar os resgates.',
  'Could not create the transfer.': 'Não foi possível criar a transferência.',
  'Could not look up the recipient.': 'Não foi possível consultar o destinatário.',
  'Could not load your receiving settings.':
    'Não foi possível carregar suas configurações de recebimento.',
  'Could not reissue the transfer.': 'Não foi possível reemitir a transferência.',
  'You have received funds': 'Você recebeu fundos',
  'Security code': 'Código de segurança',
  'Opening...': 'Abrindo…',
  'Open transfer': 'Abrir transferência',
  'From {sender}. Available until {date}.': 'De {sender}. Disponível até {date}.',
  'Claim code (from the sender)': 'Código de resgate (do remetente)',
  'Your wallet address': 'Endereço da sua carteira',
  'Use this wallet ({address})': 'Usar esta carteira ({address})',
  'Use this wallet': 'Usar esta carteira',
  'Claiming...': 'Processando…',
  'Claim funds': 'Resgatar fundos',
  'You receive the full amount. The sender pays the fee and the network cost.':
    'Você recebe o valor integral. O remetente paga a taxa e o custo da rede.',
  'Opening your transfer...': 'Abrindo sua transferência…',
  'Funds delivered': 'Fundos entregues',
  'Sent to {address}': 'Enviado para {address}',
  'Completing your transfer': 'Concluindo sua transferência',
  'Transfer delayed': 'Transferência atrasada',
  "The sender's device is completing this transfer.":
    'O dispositivo do remetente está concluindo esta transferência.',
  'The sender has been notified to top up their wallet. This will complete as soon as they do.':
    'O remetente foi avisado para recarregar a carteira. A transferência será concluída assim que ele fizer isso.',
  'This usually takes under a minute. You can close the app; the transfer completes on its own.':
    'Normalmente leva menos de um minuto. Você pode fechar o app; a transferência se conclui sozinha.',
  'This transfer link is not valid.': 'Este link de transferência não é válido.',
  'This transfer expired. Ask the sender to send it again.':
    'Esta transferência expirou. Peça ao remetente que a envie de novo.',
  'The sender cancelled this transfer.': 'O remetente cancelou esta transferência.',
  'This transfer was declined and closed.': 'Esta transferência foi recusada e encerrada.',
  'This transfer failed. Ask the sender to reissue it.':
    'Esta transferência falhou. Peça ao remetente que a reemita.',
  'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.':
    'Esta transferência foi bloqueada após muitas tentativas erradas. Peça ao remetente que a desbloqueie.',
  'Every share of this red packet has been opened.':
    'Todas as partes deste envelope de presente já foram abertas.',
  'Enter the code the sender gave you.': 'Digite o código que o remetente lhe deu.',
  'That code is not correct.': 'Esse código não está correto.',
  'Enter the claim code the sender gave you.':
    'Digite o código de resgate que o remetente lhe deu.',
  'Could not claim. Please try again.': 'Não foi possível resgatar. Tente de novo.',
  'Could not claim. Check your connection and try again.':
    'Não foi possível resgatar. Verifique sua conexão e tente de novo.',
  'That share was taken - trying the next one.': 'Essa parte já foi levada; tentando a próxima.',
  'That share is cooling down - trying the next one.':
    'Essa parte está em pausa; tentando a próxima.',
  'Could not reach the transfer page. Check your connection.':
    'Não foi possível acessar a página da transferência. Verifique sua conexão.',
  'That claim code was not correct. Check it with the sender and try again.':
    'Esse código de resgate não estava correto. Confira com o remetente e tente de novo.',
  'The claim code could not be stored on this phone, so nothing was sent.':
    'Não foi possível guardar o código de resgate neste celular, por isso nada foi enviado.',
  'This transfer has no claim code, so it needs your approval.':
    'Esta transferência não tem código de resgate, por isso precisa da sua aprovação.',
  'Over your daily auto-release cap.': 'Acima do seu limite diário de liberação automática.',
  'Over your tap threshold.': 'Acima do valor que exige seu toque.',
  'Auto-release is off.': 'Liberação automática desativada.',
  'No live rate for this asset - confirm the amount before releasing.':
    'Sem cotação atual para este ativo: confirme o valor antes de liberar.',
  '{amount} to {email}': '{amount} para {email}',
  'Ask the recipient whether this address is theirs: nobody has proved it.':
    'Pergunte ao destinatário se este endereço é dele: ninguém comprovou isso.',
  'Release now': 'Liberar agora',
  'New vIrer': 'Novo vIrer',
  'Some transfers need your approval to release.':
    'Algumas transferências precisam da sua aprovação para serem liberadas.',
  'No eSends yet.': 'Nenhuma e-transferência ainda.',
  'Send funds to any email address; the recipient claims from a link.':
    'Envie fundos para qualquer endereço de e-mail; o destinatário resgata por um link.',
  'Awaiting claim': 'Aguardando resgate',
  'Awaiting release': 'Aguardando liberação',
  Delivered: 'Entregue',
  'Needs top-up': 'Precisa de saldo',
  'Wrong code': 'Código errado',
  Failed: 'Falhou',
  Expired: 'Expirada',
  Cancelled: 'Cancelada',
  Declined: 'Recusada',
  Locked: 'Bloqueada',
  'Send to another email': 'Enviar a outro e-mail',
  'Resend email': 'Reenviar e-mail',
  'Expires {date}': 'Expira em {date}',
  'Claim code: {code}': 'Código de resgate: {code}',
  'Only the phone that made this transfer can release it.':
    'Só o celular que criou esta transferência pode liberá-la.',
  'Auto-release': 'Liberação automática',
  'Toggle auto-release': 'Ativar ou desativar a liberação automática',
  'ON - coded transfers sign automatically':
    'ATIVADA: transferências com código são assinadas automaticamente',
  'OFF - every release needs a tap': 'DESATIVADA: cada liberação precisa de um toque',
  'Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.':
    'Limite diário: ${cap}. Transferências sem código e tudo o que passar do limite sempre precisam de um toque.',
  Receiving: 'Recebimento',
  'Can senders see my saved wallet?': 'Os remetentes podem ver minha carteira salva?',
  'ON - senders can send straight to my saved wallet':
    'SIM: os remetentes podem enviar direto para minha carteira salva',
  'OFF - senders always use a claim link': 'NÃO: os remetentes sempre usam um link de resgate',
  'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.':
    'Os remetentes veem sua carteira Dadr Ovadodi salva quando enviam para seu e-mail. Suas chaves nunca saem deste app.',
  'Could not build the release.': 'Não foi possível preparar a liberação.',
  'Transfer released.': 'Transferência liberada.',
  'A claim was rejected: the code did not match. The recipient can try again.':
    'Um resgate foi rejeitado: o código não correspondeu. O destinatário pode tentar de novo.',
  'Could not release a transfer: {error}': 'Não foi possível liberar uma transferência: {error}',
  '{count} transfer(s) released automatically.':
    'Transferências liberadas automaticamente: {count}.',
  'Something went wrong': 'Algo deu errado',
  '{amount} · to {email}': '{amount} · para {email}',
  'Reissuing...': 'Reemitindo…',
  'Just a moment...': 'Só um momento…',
  'Setting up the transfer and emailing your recipient.':
    'Preparando a transferência e enviando um e-mail ao destinatário.',
  'Could not reissue: {error}': 'Não foi possível reemitir: {error}',
  'Send this vIrer to another email': 'Enviar este vIrer a outro e-mail',
  'New recipient email': 'E-mail do novo destinatário',
  'The old link and code stop working. Share the new code with the new recipient.':
    'O link e o código antigos deixam de funcionar. Compartilhe o novo código com o novo destinatário.',
  'vIrer sent': 'vIrer enviado',
  'Not sent - wallet balance was too low': 'Não enviado: o saldo da carteira era baixo demais',
  Ready: 'Pronto',
  'Nothing was sent.': 'Nada foi enviado.',
  'Back to eSends': 'Voltar às e-transferências',
  'Creating your vIrer': 'Criando seu vIrer',
  'Review the transfer in the sheet': 'Revise a transferência no painel',
  'Your wallet is signing the send to the chosen wallet.':
    'Sua carteira está assinando o envio para a carteira escolhida.',
  'From {address}': 'De {address}',
  'Nothing leaves your wallet until they claim and this app releases the transfer.':
    'Nada sai da sua carteira até que o destinatário resgate e este app libere a transferência.',
  'Recipient email': 'E-mail do destinatário',
  Asset: 'Ativo',
  'Security code (optional)': 'Código de segurança (opcional)',
  '4-8 digit PIN or passphrase': 'PIN de 4-8 dígitos ou senha',
  'Memo (optional)': 'Mensagem (opcional)',
  'A note for the recipient': 'Uma mensagem para o destinatário',
  'Checking recipient...': 'Verificando destinatário…',
  'Recipients always receive the full amount. Fees apply when a transfer is delivered.':
    'Os destinatários sempre recebem o valor integral. As taxas são cobradas quando uma transferência é entregue.',
  'Choose how to send': 'Escolha como enviar',
  '{email} has saved wallets. Send directly, or send a claim link they open anywhere.':
    '{email} tem carteiras salvas. Envie diretamente ou mande um link de resgate que pode ser aberto em qualquer lugar.',
  'This recipient is not on Reviv yet. They will claim from a link in their email.':
    'Este destinatário ainda não está no Reviv. Ele vai resgatar por um link no e-mail.',
  'Send as a claim link instead': 'Enviar como link de resgate',
  'Or enter an address directly': 'Ou digite um endereço diretamente',
  'Enter a valid 0x address.': 'Digite um endereço 0x válido.',
  'Send directly to this address': 'Enviar direto para este endereço',
  'Invalid amount': 'Valor inválido',
  'This transfer was paid already.': 'Esta transferência já foi paga.',
  '1 hour': '1 hora',
  '24 hours': '24 horas',
  '7 days': '7 dias',
  '30 days': '30 dias',
  'Expires in': 'Expira em',
  'This transfer is being paid. Try again in a moment.':
    'Esta transferência está sendo paga. Tente de novo em um momento.',
  'New red packet': 'Novo envelope de presente',
  Greeting: 'Mensagem',
  'Best wishes!': 'Tudo de bom!',
  '{n} shares hold at most {amount}.': 'Com {n} partes, o máximo é {amount}.',
  'Shares (lucky draw)': 'Partes (sorteio)',
  '{n} surprise shares': '{n} partes surpresa',
  'The amount splits into {n} surprise shares. Whoever opens first gets a random one.':
    'O valor se divide em {n} partes surpresa. Quem abre primeiro recebe uma ao acaso.',
  'Your transfer is ready': 'Sua transferência está pronta',
  'Your red packet is ready': 'Seu envelope de presente está pronto',
  'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.':
    'Cada parte é um valor surpresa separado dentro do envelope. Nada sai da sua carteira até alguém abrir uma.',
  'Send in chat': 'Enviar no chat',
  'Your red packet code is {code}. Open the link to claim: {url}':
    'O código do seu envelope de presente é {code}. Abra o link para resgatar: {url}',
  'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.':
    'Quem tiver este link e o código pode resgatar. Nada sai da sua carteira até lá.',
  'Gold packet claim QR': 'QR de resgate do envelope de presente',
  'Creating your red packet': 'Criando seu envelope de presente',
  'Setting up the gift link.': 'Preparando o link de presente.',
  'Could not create the red packet.': 'Não foi possível criar o envelope de presente.',
  'Creating share {i} of {n}...': 'Criando a parte {i} de {n}…',
  'Share {i} of {n} could not be created.': 'Não foi possível criar a parte {i} de {n}.',
  'The {done} created shares are safe in your vIrer list.':
    'As partes já criadas ({done}) estão seguras na sua lista de vIrer.',
  'share count out of range': 'número de partes fora do limite',
  'amount too small to split': 'valor pequeno demais para dividir',
  'amount too large for the per-share cap': 'valor grande demais para o limite por parte',
  'rng produced too few bytes': 'o gerador aleatório produziu bytes de menos',
  'split lost dust': 'a divisão perdeu frações do valor',
  'Transfer sent.': 'Transferência enviada.',
  'Gold packet sent.': 'Envelope de presente enviado.',
  "This device's biometric can't seal a wallet":
    'A biometria deste dispositivo não pode selar uma carteira',
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.':
    'Este dispositivo não tem biometria que o app possa usar. Um botão a substitui: qualquer pessoa pode tocá-lo, portanto ele não protege nada.',
  'Turn on the stand-in biometric?': 'Ativar a biometria substituta?',
  'Dot {number}': 'Ponto {number}',
  'Your node can’t be reached at this address.': 'Não foi possível acessar seu nó neste endereço.',
  'Whoever answers there doesn’t have this certificate.':
    'Quem responde nesse endereço não tem este certificado.',
  'The node’s certificate is its own: paste the tls.cert file, too.':
    'O nó tem um certificado próprio: cole também o arquivo tls.cert.',
  'Your node didn’t answer in time.': 'Seu nó não respondeu a tempo.',
  'A message may be waiting for you.': 'Pode haver uma mensagem esperando por você.',
  'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.':
    'Muitas tentativas erradas. A carteira neste dispositivo foi apagada. Reinicie o app e recupere com sua frase de 12 palavras.',
  'Cannot sign: {error}': 'Não é possível assinar: {error}',
  'Wallet session has ended': 'A sessão da carteira terminou',
  'The wallet core has stopped, and the wallet session with it':
    'O núcleo da carteira parou, e a sessão da carteira com ele',
  'No PIN is set': 'Nenhum PIN definido',
  'No pattern is set': 'Nenhum padrão definido',
  'Seal your wallet behind your biometric': 'Selar sua carteira com sua biometria',
  'Set a PIN first': 'Defina primeiro um PIN',
  'Set a pattern first': 'Defina primeiro um padrão',
  'Wallet session has ended. Unlock again to change the lock.':
    'A sessão da carteira terminou. Desbloqueie de novo para mudar o bloqueio.',
  'No biometric is enrolled on this device': 'Nenhuma biometria cadastrada neste dispositivo',
  'A PIN has 6 to 8 digits': 'Um PIN tem de 6 a 8 dígitos',
  'A pattern joins 4 to 9 different dots': 'Um padrão une de 4 a 9 pontos diferentes',
  'Cancelled by the user': 'Cancelado pelo usuário',
  'The key behind the biometric does not answer. It may have been invalidated.':
    'A chave protegida pela biometria não responde. Ela pode ter sido invalidada.',
  'This device has no biometric now. Turn it on again to open the wallet.':
    'Este dispositivo não tem biometria no momento. Ative-a de novo para abrir a carteira.',
  'No wallet is stored on this device': 'Nenhuma carteira está guardada neste dispositivo',
  'Invalid recovery phrase': 'Frase de recuperação inválida',
  'These words are not a recovery phrase. Check each word and their order.':
    'Estas palavras não são uma frase de recuperação. Confira cada palavra e a ordem delas.',
  'Word {places} is not on the list of recovery words.':
    'A palavra {places} não está na lista de palavras de recuperação.',
  'Words {places} are not on the list of recovery words.':
    'As palavras {places} não estão na lista de palavras de recuperação.',
  'Open the wallet first: it has no open session': 'Abra primeiro a carteira: não há sessão aberta',
  'The stored wallet key was invalidated and can no longer be read':
    'A chave da carteira guardada foi invalidada e não pode mais ser lida',
  'A wallet is already stored on this device': 'Já há uma carteira guardada neste dispositivo',
  'A wallet with a lock is stored here. Restart the app and unlock it.':
    'Há uma carteira com bloqueio guardada aqui. Reinicie o app e desbloqueie-a.',
  'No wallet has been opened on this device yet':
    'Nenhuma carteira foi aberta neste dispositivo ainda',
  'Signed in as {email}': 'Você entrou como {email}',
  'Login to Dadr Ovadodi': 'Entrar no Dadr Ovadodi',
  'Open Profile': 'Abrir Perfil',
  'Open your profile': 'Abrir seu perfil',
  'Lock wallet': 'Bloquear carteira',
  Logout: 'Sair',
  'Logout of your Dadr Ovadodi': 'Sair da sua conta Dadr Ovadodi',
  'Dadr Ovadodi · logs you in across Reviv apps': 'Dadr Ovadodi · um só login para os apps Reviv',
  Advanced: 'Avançado',
  'Advanced Mode': 'Modo avançado',
  'Early modules and unfeatured Reviv apps. Nothing about your wallet changes.':
    'Módulos em fase inicial e apps Reviv fora dos destaques. Nada muda na sua carteira.',
  'Show unfeatured apps': 'Mostrar apps fora dos destaques',
  'Gift links anyone can claim from chat or a QR code.':
    'Links de presente que qualquer pessoa pode resgatar pelo chat ou por um código QR.',
  'Turned on - tap the row to open.': 'Ativado. Toque na linha para abrir.',
  Light: 'Claro',
  Dark: 'Escuro',
  System: 'Sistema',
  'System theme': 'Tema',
  'Theme mode': 'Modo do tema',
  'App language': 'Idioma do app',
  'Display currency': 'Moeda de exibição',
  Diagnostics: 'Diagnóstico',
  'Copy diagnostics': 'Copiar diagnóstico',
  Clear: 'Limpar',
  'Clear diagnostics': 'Limpar diagnóstico',
  Close: 'Fechar',
  'Close diagnostics': 'Fechar diagnóstico',
  'no entries': 'nenhum registro',
  'Diagnostics copied': 'Diagnóstico copiado',
  'Not signed in': 'Sem login',
  'Your distributed identity - keys on this device.':
    'Sua identidade distribuída: chaves neste dispositivo.',
  'Contacts and read state sync privately across your devices.':
    'Contatos e mensagens lidas são sincronizados de forma privada entre seus dispositivos.',
  'Add a device': 'Adicionar um dispositivo',
  'Offline and relaying': 'Offline e entregas',
  'Security settings': 'Configurações de segurança',
  'Point at the code on your new device': 'Aponte para o código no seu novo dispositivo',
  'Move your identity to a new device. Nothing goes through any server.':
    'Leve sua identidade para um novo dispositivo. Nada passa por nenhum servidor.',
  'Go on only if your new device shows the same key. Whoever has that device gets your recovery phrase and controls your funds.':
    'Continue apenas se o seu novo dispositivo mostrar a mesma chave. Quem tiver esse dispositivo recebe sua frase de recuperação e controla seus fundos.',
  'New device key': 'Chave do novo dispositivo',
  'Add this device': 'Adicionar este dispositivo',
  'Show this code only to your new device.': 'Mostre este código só ao seu novo dispositivo.',
  'Both devices show this code:': 'Os dois dispositivos mostram este código:',
  'Could not read your recovery phrase. Unlock and try again.':
    'Não foi possível ler sua frase de recuperação. Desbloqueie e tente de novo.',
  'Network Check': 'Verificar rede',
  'Close network check': 'Fechar a verificação da rede',
  'Checking providers… {done}/{total}': 'Verificando provedores… {done}/{total}',
  '{ok} of {total} providers OK': '{ok} de {total} provedores OK',
  working: 'funcionando',
  failed: 'falhou',
  checking: 'verificando',
  '{symbol} on {chain}, {state}': '{symbol} em {chain}, {state}',
  'Check balance providers': 'Verificar provedores de saldo',
  'Fresh address for every payment': 'Um endereço novo para cada pagamento',
  'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.':
    'Compartilhe sua chave pública para que o Pay gere novos endereços de recebimento para seus pagamentos. Ela nunca pode mover fundos, e cada endereço é verificado neste dispositivo.',
  'Unlock your wallet to share public keys.':
    'Desbloqueie sua carteira para compartilhar chaves públicas.',
  "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.":
    'O dinheiro que chega a um endereço novo não aparece no saldo deste app e não pode ser enviado daqui. Outra carteira com sua frase de recuperação pode fazer isso.',
  '{symbol} derived receiving': 'Recebimento derivado de {symbol}',
  'Share Public Keys': 'Compartilhar chaves públicas',
  Sync: 'Sincronizar',
  'Sync addresses': 'Sincronizar endereços',
  'Turn Off': 'Desativar',
  'Turn off derived receiving': 'Desativar recebimento derivado',
  'address #{index}': 'endereço #{index}',
  'Hidden {count} addresses that did not verify on this device.':
    'Endereços ocultos por não passarem na verificação neste dispositivo: {count}.',
  '{count} Wallets Live': 'Carteiras ativas: {count}',
  'Pushed to Pay': 'Vinculado ao Pay',
  'Re-push': 'Revincular',
  'Re-push all wallets to Pay': 'Revincular todas as carteiras ao Pay',
  'Unpush all wallets from Pay': 'Desvincular todas as carteiras do Pay',
  'Unpush all': 'Desvincular todas',
  "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.":
    'Suas carteiras estão ativas nas configurações do Pay, em Endereços. O endereço Ethereum vale para todas as redes EVM.',
  'Pay account': 'Conta Pay',
  'See recent payments': 'Ver pagamentos recentes',
  'recent activity': 'atividade recente',
  'send by email': 'enviar por e-mail',
  'Top up credit': 'Recarregar crédito',
  'Connecting to Pay...': 'Conectando ao Pay…',
  Derived: 'Derivada',
  Pushed: 'Vinculada',
  'Not pushed': 'Não vinculada',
  'Address copied': 'Endereço copiado',
  '{symbol} address, tap to copy': 'Endereço {symbol}, toque para copiar',
  'Unpush {symbol} from Pay': 'Desvincular {symbol} do Pay',
  'Push {symbol} to Pay': 'Vincular {symbol} ao Pay',
  'Message notifications': 'Notificações de mensagens',
  'Content-free: Google learns only that a message may be waiting, never who or what. Turning it off removes this device instantly.':
    'Sem conteúdo: o Google só fica sabendo que pode haver uma mensagem esperando, nunca de quem nem sobre o quê. Desativar remove este dispositivo na hora.',
  'Confirm with 2FA': 'Confirmar com 2FA',
  'Cancel two-factor confirmation': 'Cancelar a confirmação em dois fatores',
  'Wallets on Pay': 'Carteiras no Pay',
  'Pay session expired - push status may be stale.':
    'A sessão do Pay expirou; os vínculos mostrados podem estar desatualizados.',
  'Push Wallets to Pay': 'Vincular carteiras ao Pay',
  'Add a coin or token': 'Adicionar moeda ou token',
  'Watch-Only Import': 'Importar só para consulta',
  'Custom Token (ERC-20)': 'Token personalizado (ERC-20)',
  'Close {title} sheet': 'Fechar painel: {title}',
  Loading: 'Carregando',
  '{wallet}, pencil renames': '{wallet}, o lápis renomeia',
  WATCH: 'CONSULTA',
  'Rename wallet': 'Renomear carteira',
  Wallets: 'Carteiras',
  'The network is slow to answer. New balances show as they arrive.':
    'A rede está demorando a responder. Os novos saldos aparecem conforme chegam.',
  Received: 'Recebido',
  Time: 'Data',
  'Tx hash': 'Hash da transação',
  'Token contract': 'Contrato do token',
  'Recent sends, receives and trades': 'Envios, recebimentos e trocas recentes',
  'Loading activity…': 'Carregando atividade…',
  'History for {count} chain could not load.':
    'Não foi possível carregar o histórico de {count} rede.',
  'History for {count} chains could not load.':
    'Não foi possível carregar o histórico de {count} redes.',
  'Refresh activity': 'Atualizar atividade',
  'Activity unavailable': 'Atividade indisponível',
  'Could not reach any chain explorer. Check your connection and refresh.':
    'Não foi possível acessar nenhum explorador de blocos. Verifique sua conexão e atualize.',
  'No activity yet': 'Nenhuma atividade ainda',
  'Your sends, swaps, and receives will show up here.':
    'Seus envios, trocas e recebimentos aparecerão aqui.',
  'Contract call: {method}': 'Chamada de contrato: {method}',
  'native transfer': 'transferência nativa',
  'contract call': 'chamada de contrato',
  'Sent {symbol}': '{symbol} enviado',
  'Received {symbol}': '{symbol} recebido',
  'Token transfer': 'Transferência de token',
  'Token approval': 'Aprovação de token',
  'Wrap / Unwrap': 'Conversão (wrap)',
  'Close sheet': 'Fechar painel',
  '{symbol} on which chains?': '{symbol} em quais redes?',
  'Add 1 chain': 'Adicionar 1 rede',
  'Add {count} chains': 'Adicionar {count} redes',
  'Paste an address': 'Cole um endereço',
  'coin (e.g. bitcoin)': 'moeda (ex.: bitcoin)',
  Add: 'Adicionar',
  '1 wallet - single wallet per seed': '1 carteira: só uma por frase',
  'Receive + phrase reveal in-app': 'Receber e revelar a frase no app',
  'Token on {chain}': 'Token em {chain}',
  Mainnet: 'Rede principal',
  '{count} wallet - adds another': '{count} carteira: adiciona outra',
  '{count} wallets - adds another': '{count} carteiras: adiciona outra',
  'Could not derive that wallet': 'Não foi possível derivar essa carteira',
  'Monero is single-wallet: one address per seed.':
    'Monero só permite uma carteira: um endereço por frase.',
  'Could not derive a new address for that wallet':
    'Não foi possível derivar um novo endereço para essa carteira',
  'Could not load activity': 'Não foi possível carregar a atividade',
  'No {symbol} activity yet.': 'Nenhuma atividade de {symbol} ainda.',
  'Receive, send, buy, sell, swap, or bridge {symbol}':
    'Receber, enviar, comprar, vender ou trocar {symbol}, ou usar a ponte',
  'This coin is not available on this device.': 'Esta moeda não está disponível neste dispositivo.',
  "Last known balance. It won't update until your connection is live again.":
    'Último saldo conhecido. Ele só será atualizado quando sua conexão voltar.',
  pending: 'pendente',
  'block {number}': 'bloco {number}',
  'Wallet label': 'Nome da carteira',
  'Add label': 'Adicionar nome',
  'Wallet label {label}. Tap to edit.': 'Nome da carteira: {label}. Toque para editar.',
  'Add a wallet label': 'Dar um nome à carteira',
  Label: 'Nome',
  'Previous wallet': 'Carteira anterior',
  'Shrink QR code': 'Reduzir o código QR',
  'Enlarge QR code': 'Ampliar o código QR',
  'QR code of your {symbol} receive address including requested amount':
    'Código QR do seu endereço de recebimento {symbol}, com o valor solicitado',
  'QR code of your {symbol} receive address': 'Código QR do seu endereço de recebimento {symbol}',
  'Next wallet': 'Próxima carteira',
  'Tap to shrink': 'Toque para reduzir',
  'Tap to enlarge': 'Toque para ampliar',
  'Receive address {address}. Tap to copy.':
    'Endereço de recebimento {address}. Toque para copiar.',
  'Request an amount ({symbol})': 'Solicitar um valor ({symbol})',
  'Requested {symbol} amount': 'Valor solicitado em {symbol}',
  'Current wallet {name}. Tap to switch.': 'Carteira atual: {name}. Toque para mudar.',
  'Current wallet': 'Carteira atual',
  'Choose a wallet': 'Escolha uma carteira',
  '{count} addresses': 'endereços: {count}',
  "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).":
    'Só recebimento. Para gastar, é preciso a carteira padrão desta moeda (ou uma carteira derivada com chave própria).',
  '{symbol} on {chain}': '{symbol} em {chain}',
  'Hide {symbol}': 'Ocultar {symbol}',
  'Detected tokens': 'Tokens detectados',
  'Hidden tokens': 'Tokens ocultos',
  unavailable: 'indisponível',
  'Show {symbol} again': 'Mostrar {symbol} de novo',
  'Cold wallet - balance unknown': 'Carteira fria: saldo desconhecido',
  'That is far more than this network costs. Enter at most {most}.':
    'Isso é muito mais do que esta rede custa. Digite no máximo {most}.',
  'Enter a valid fee.': 'Digite uma taxa válida.',
  'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.':
    'Esta carteira nunca ficou online. Você ainda pode assinar um pagamento offline; o celular que o transmitir verifica o saldo e a taxa na rede.',
  'Token sends also need {symbol} for the network fee. Make sure this wallet has some.':
    'Enviar tokens também exige {symbol} para a taxa de rede. Confira se há um pouco nesta carteira.',
  'Max fee per gas (gwei)': 'Taxa máx. por gás (gwei)',
  'Transaction count: 0 (wallet created on this device).':
    'Número de transações: 0 (carteira criada neste dispositivo).',
  'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.':
    'Esta carteira foi recuperada ou adicionada, por isso os envios anteriores dela são desconhecidos offline. Se ela já fez envios, digite o número de transações mostrado em um explorador de blocos.',
  'Transaction count': 'Número de transações',
  'Enter a valid transaction count.': 'Digite um número de transações válido.',
  'Signed for handoff': 'Assinado para repasse',
  'This phone will also send it when back online.':
    'Este celular também fará o envio quando voltar a ficar online.',
  'Signed transaction QR': 'QR da transação assinada',
  'Any phone can scan this. It opens a page that delivers the payment - no app needed.':
    'Qualquer celular pode escanear isto. Ele abre uma página que entrega o pagamento, sem precisar de app.',
  'Whoever scans this can read the payment, but can only deliver it.':
    'Quem escanear isto pode ler o pagamento, mas só pode entregá-lo.',
  'Transaction {id}': 'Transação {id}',
  'Valid for another day.': 'Válido por mais um dia.',
  '{n} days': '{n} dias',
  'Valid for another hour.': 'Válido por mais uma hora.',
  '{n} hours': '{n} horas',
  'Valid for another minute.': 'Válido por mais um minuto.',
  '{n} minutes': '{n} minutos',
  'This payment has expired.': 'Este pagamento expirou.',
  'Valid for another {time}.': 'Válido por mais {time}.',
  '{n} seconds': '{n} s',
  'Account sequence': 'Sequência da conta',
  'Enter a valid sequence number.': 'Digite um número de sequência válido.',
  'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.':
    'Uma carteira que nunca ficou online não tem como saber seu número de transações. Veja a sequência em qualquer explorador de XRP e digite-a. O pagamento não expira.',
  'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.':
    'Uma carteira que nunca ficou online não tem como saber sua sequência. Veja o número de sequência em qualquer explorador de Stellar e digite-o. O pagamento não expira.',
  'Each slot holds {amount} SOL.': 'Cada reserva guarda {amount} SOL.',
  'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.':
    'Uma reserva é uma pequena conta que guarda um envio pré-pago. Cada envio offline usa uma reserva. Os SOL são reembolsáveis.',
  'Preparing...': 'Preparando…',
  'Offline slots: {ready} of {total} ready.': 'Reservas offline: {ready} de {total} prontas.',
  'One slot ready.': 'Uma reserva pronta.',
  '{count} slots ready.': '{count} reservas prontas.',
  'Unspent outputs unknown': 'Saídas não gastas desconhecidas',
  'Paste the unspent outputs, one per line, as txid:vout:amount in {symbol}. Read them from any block explorer on another phone.':
    'Cole as saídas não gastas, uma por linha, como txid:vout:amount em {symbol}. Consulte-as em qualquer explorador de blocos em outro celular.',
  'Fee rate (per virtual byte)': 'Taxa (por byte virtual)',
  'Unspent outputs': 'Saídas não gastas',
  '{count} outputs, {total} {symbol} total.': 'Saídas: {count}, total de {total} {symbol}.',
  'Without them the payment can only be queued until you are back online.':
    'Sem elas, o pagamento só pode ficar na fila até você voltar a ficar online.',
  'Line {n}: this output is listed twice.': 'Linha {n}: esta saída aparece duas vezes.',
  'That is more than 32 outputs. Paste fewer at a time.':
    'São mais de 32 saídas. Cole menos por vez.',
  'Enter at least one line as txid:vout:amount.':
    'Digite pelo menos uma linha como txid:vout:amount.',
  'Line {n}: enter each line as txid:vout:amount.':
    'Linha {n}: digite cada linha como txid:vout:amount.',
  'Line {n}: the output id must be 64 hex characters.':
    'Linha {n}: o id da saída deve ter 64 caracteres hexadecimais.',
  'Line {n}: the output number must be a whole number.':
    'Linha {n}: o número da saída deve ser inteiro.',
  'Line {n}: enter the amount as the explorer shows it.':
    'Linha {n}: digite o valor como o explorador o mostra.',
  'Line {n}: the amount must be greater than 0.': 'Linha {n}: o valor deve ser maior que 0.',
  'Line {n}: that output is too large for one manual entry.':
    'Linha {n}: essa saída é grande demais para ser digitada à mão.',
  'Enter a valid fee rate.': 'Digite uma taxa por byte válida.',
  'The fee rate can be {most} at most.': 'A taxa por byte pode ser no máximo {most}.',
  'Add a wallet': 'Adicionar uma carteira',
  'Add wallet': 'Adicionar carteira',
  'Choose a coin or token, label it if you like':
    'Escolha uma moeda ou um token e dê um nome, se quiser',
  'Could not load {count} wallet. Check your connection.':
    'Não foi possível carregar {count} carteira. Verifique sua conexão.',
  'Could not load {count} wallets. Check your connection.':
    'Não foi possível carregar {count} carteiras. Verifique sua conexão.',
  "{count} wallet showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} carteira mostra o último saldo conhecido por este dispositivo. Ele só será atualizado quando sua conexão voltar.',
  "{count} wallets showing the last known balance from this device. It won't update until your connection is live again.":
    '{count} carteiras mostram o último saldo conhecido por este dispositivo. Ele só será atualizado quando sua conexão voltar.',
  'Not in the total, as no price came: {coins}': 'Fora do total, pois nenhum preço chegou: {coins}',
  'Label (e.g. Cold storage)': 'Nome (ex.: Carteira fria)',
  'Save label': 'Salvar nome',
  'Remove from app (also unlinks from {host})': 'Remover do app (também de {host})',
  'Remove from app': 'Remover do app',
  'The address stays valid on-chain.': 'O endereço continua válido na blockchain.',
  'last known': 'último conhecido',
  'Total balance unavailable': 'Saldo total indisponível',
  'Total balance loading': 'Carregando saldo total',
  'Total balance {amount} {currency}, {value} value of all assets, last known while offline':
    'Saldo total {amount} {currency}, valor em {value} de todos os ativos, último conhecido enquanto offline',
  'Total balance {amount} {currency}, {value} value of all assets':
    'Saldo total {amount} {currency}, valor em {value} de todos os ativos',
  "Your wallets are still being read. If they don't show, lock the app and unlock it.":
    'Suas carteiras ainda estão sendo lidas. Se não aparecerem, bloqueie o app e desbloqueie-o.',
  '{symbol} wallet, {count}, tap to open, long-press to choose a wallet':
    'Carteira {symbol}, {count}, toque para abrir, toque e segure para escolher uma carteira',
  '{title} wallet, {address}, tap to open, long-press to manage':
    'Carteira {title}, {address}, toque para abrir, toque e segure para gerenciar',
  'Unknown collection': 'Coleção desconhecida',
  'Token ID {id}': 'ID do token {id}',
  Trait: 'Atributo',
  'View on explorer': 'Ver no explorador',
  'Hide this NFT': 'Ocultar este NFT',
  'No NFTs found for this wallet.': 'Nenhum NFT encontrado para esta carteira.',
  'Open NFT gallery': 'Abrir a galeria de NFTs',
  '{count} NFTs, open gallery': 'NFTs: {count}, abrir a galeria',
  'Scanning chains…': 'Verificando redes…',
  'No NFTs yet': 'Nenhum NFT ainda',
  'NFT {name}, long-press to hide': 'NFT {name}, toque e segure para ocultar',
  'Copy address': 'Copiar endereço',
  'Copy receive address': 'Copiar endereço de recebimento',
  Share: 'Compartilhar',
  'Share receive address': 'Compartilhar endereço de recebimento',
  'Receive address {address}. Tap to shorten.':
    'Endereço de recebimento {address}. Toque para encurtar.',
  'Receive address {address}. Tap to show the full address.':
    'Endereço de recebimento {address}. Toque para ver o endereço completo.',
  '(no address)': '(sem endereço)',
  'tap to shorten': 'toque para encurtar',
  'tap for the full address': 'toque para ver o endereço completo',
  'Request a specific amount': 'Solicitar um valor específico',
  'Request an amount': 'Solicitar um valor',
  '0.00 {symbol}': '0.00 {symbol}',
  Set: 'Definir',
  'Set requested amount': 'Definir valor solicitado',
  'View receive address for {symbol} on the block explorer':
    'Ver o endereço de recebimento {symbol} no explorador de blocos',
  'Receive {symbol}': 'Receber {symbol}',
  'One address for every EVM chain': 'Um só endereço para todas as redes EVM',
  'Deliver a payment for someone': 'Entregar pagamento de alguém',
  'Deliver a payment': 'Entregar um pagamento',
  'Asks for {amount} {symbol}': 'Pede {amount} {symbol}',
  'Clear requested amount': 'Limpar valor solicitado',
  'Transaction {hash}': 'Transação {hash}',
  'Search coins...': 'Buscar moedas…',
  'Cancel search': 'Cancelar busca',
  'No coins found.': 'Nenhuma moeda encontrada.',
  'Review send': 'Revisar envio',
  'You will review the decoded transaction before it is signed and broadcast.':
    'Você vai revisar a transação decodificada antes que ela seja assinada e transmitida.',
  'To address': 'Endereço de destino',
  '0x…, name.eth or FIO name@domain': '0x…, name.eth ou FIO name@domain',
  'Scan recipient QR code': 'Escanear o código QR do destinatário',
  'Select asset, current {symbol}': 'Selecionar ativo, atual: {symbol}',
  'An earlier payment from this wallet waits for lower network fees, and this one would wait behind it. Send the earlier one with a higher fee first: you find it among the queued sends.':
    'Um pagamento anterior desta carteira espera taxas de rede mais baixas, e este ficaria esperando atrás dele. Envie primeiro o anterior com uma taxa maior: você o encontra entre os envios na fila.',
  'Send with a higher fee': 'Enviar com taxa maior',
  'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.':
    'O preço está desatualizado. Você pode cancelar pagando uma taxa de rede, a menos que a rede aceite antes.',
  'You can also send it now with a higher fee. The network takes only one of the two.':
    'Você também pode enviá-lo agora com uma taxa maior. A rede aceita só um dos dois.',
  'Enter a valid {name} address.': 'Digite um endereço {name} válido.',
  'Solana base58 address': 'Endereço Solana em base58',
  Signature: 'Assinatura',
  'This code asks for a payment on a network that the app does not know.':
    'Este código pede um pagamento em uma rede que o app não conhece.',
  'Photo attached': 'Foto anexada',
  'Uploading...': 'Enviando…',
  'No notes with this tag yet.': 'Nenhuma nota com esta tag ainda.',
  Repost: 'Repostar',
  'Show this thread': 'Mostrar esta conversa',
  reposted: 'repostou',
  'Claim your name': 'Reserve seu nome',
  'Say something on the square': 'Diga algo na praça',
  Post: 'Postar',
  'The square is quiet.': 'A praça está quieta.',
  'No followed notes yet': 'Nenhuma nota de quem você segue',
  'Follow people and their public notes land here.':
    'Siga pessoas e as notas públicas delas aparecem aqui.',
  Following: 'Seguindo',
  'No notifications yet': 'Nenhuma notificação ainda',
  'Mentions, replies, reactions, follows and new messages land here.':
    'Menções, respostas, reações, novos seguidores e novas mensagens aparecem aqui.',
  'zapped you': 'enviou um zap a você',
  'mentioned you': 'mencionou você',
  'replied to your note': 'respondeu à sua nota',
  'reacted to your note': 'reagiu à sua nota',
  'reposted your note': 'repostou sua nota',
  'zapped your note': 'enviou um zap à sua nota',
  'followed you': 'começou a seguir você',
  '{amount} sats': '{amount} sats',
  'messaged you': 'enviou mensagem a você',
  'No notes from them yet.': 'Nenhuma nota dessa pessoa ainda.',
  'Notes you have not seen yet do not show here.':
    'As notas que você ainda não viu não aparecem aqui.',
  'Copy public key': 'Copiar chave pública',
  'Edit lightning address': 'Editar endereço Lightning',
  'View notes': 'Ver notas',
  Unfollow: 'Deixar de seguir',
  Follow: 'Seguir',
  'Lightning address saved.': 'Endereço Lightning salvo.',
  'Lightning address removed.': 'Endereço Lightning removido.',
  'Lightning address': 'Endereço Lightning',
  'Could not upload that photo.': 'Não foi possível enviar essa foto.',
  'Queued - it sends when the relay connects.':
    'Na fila: o envio acontece quando o servidor se conectar.',
  'Open the square once first, then try again.': 'Abra a praça uma vez e tente de novo.',
  'The square is off - enable it in the menu.': 'A praça está desativada. Ative-a no menu.',
  'Public notes from anyone on {host} land here. Pull to refresh.':
    'As notas públicas de qualquer pessoa em {host} aparecem aqui. Puxe para atualizar.',
  'Note deleted.': 'Nota excluída.',
  'Delete note': 'Excluir nota',
  'Tap again to delete': 'Toque de novo para excluir',
  Thread: 'Conversa',
  Replies: 'Respostas',
  'Loading the thread...': 'Carregando a conversa…',
  'No replies yet. Start the conversation.': 'Nenhuma resposta ainda. Comece a conversa.',
  'Replying to {name}': 'Respondendo a {name}',
  'Reply...': 'Responder…',
  'Handle claimed: {handle}': 'Nome de usuário reservado: {handle}',
  Handle: 'Nome de usuário',
  'Claim handle': 'Reservar nome',
  'Skip for now': 'Pular por enquanto',
  'Follow a few accounts to seed your feed:': 'Siga algumas contas para dar início ao seu feed:',
  'Display name': 'Nome de exibição',
  'Lightning address (optional)': 'Endereço Lightning (opcional)',
  'Your handle is your identity on the square: handle@{domain}':
    'Seu nome de usuário é sua identidade na praça: usuario@{domain}',
  'That handle is taken.': 'Esse nome de usuário já está em uso.',
  'You already picked a handle.': 'Você já escolheu um nome de usuário.',
  'Handles are 3-16 characters: lowercase letters and numbers.':
    'Nomes de usuário têm 3-16 caracteres: letras minúsculas e números.',
  'Login first, then try again.': 'Entre na sua conta e tente de novo.',
  'Open Private chat once first, then try again.': 'Abra o Chat privado uma vez e tente de novo.',
  'Could not claim that handle.': 'Não foi possível reservar esse nome de usuário.',
  '0x contract address': 'Endereço 0x do contrato',
  'Custom token contract address': 'Endereço do contrato do token personalizado',
  '{count} decimals': 'casas decimais: {count}',
  Check: 'Verificar',
  'Search {title}': 'Buscar em: {title}',
  'Add custom token': 'Adicionar token personalizado',
  'Select asset': 'Selecionar ativo',
  Stablecoins: 'Stablecoins',
  'Tokenized Assets': 'Ativos tokenizados',
  'TOTAL BALANCE': 'SALDO TOTAL',
  'Balances could not load': 'Não foi possível carregar os saldos',
  'Prices in {currency} could not load': 'Não foi possível carregar os preços em {currency}',
  '{currency} value of all assets · last known (offline)':
    'Valor em {currency} de todos os ativos · último conhecido (offline)',
  '{currency} value of all assets': 'Valor em {currency} de todos os ativos',
  '{chain} chain': 'Rede {chain}',
  '{symbol}, {name}, {chain}, unavailable': '{symbol}, {name}, {chain}, indisponível',
  'last known balance {balance}, offline': 'último saldo conhecido {balance}, offline',
  'balance {balance}': 'saldo {balance}',
  '{symbol}, {name}, {chain}, {state}': '{symbol}, {name}, {chain}, {state}',
  'Coming soon': 'Em breve',
  On: 'Sim',
  Off: 'Não',
  "This text isn't the code that is needed here.": 'Este texto não é o código necessário aqui.',
  'No QR code was found in this picture.': 'Nenhum código QR foi encontrado nesta imagem.',
  "This picture's code isn't the one that is needed here.":
    'O código desta imagem não é o necessário aqui.',
  "Or paste the code's text": 'Ou cole o texto do código',
  "The code's text": 'O texto do código',
  'Choose a picture of the code': 'Escolher uma imagem do código',
  'QR code for {value}': 'Código QR de {value}',
  'This text is too long for a QR code.': 'Este texto é longo demais para um código QR.',
  'Requesting camera…': 'Solicitando a câmera…',
  'Camera permission needed': 'Permissão da câmera necessária',
  'Grant camera access in Settings to scan the code.':
    'Permita o acesso à câmera nas configurações para escanear o código.',
  'Grant camera access in Settings to scan an address QR.':
    'Permita o acesso à câmera nas configurações para escanear o QR de um endereço.',
  'Camera, scanning for a QR code': 'Câmera, procurando um código QR',
  'Camera, scanning for an address QR code': 'Câmera, procurando o código QR de um endereço',
  'Point at an address QR code': 'Aponte para o código QR de um endereço',
  'Close QR scanner': 'Fechar leitor de QR',
  'Lightning invoice expired': 'A fatura Lightning expirou',
  'Nothing here can share this, so it was copied':
    'Nada aqui pode compartilhar isto, por isso foi copiado',
  'Contract address must be a 0x… address.': 'O contrato deve ser um endereço 0x… válido.',
  'That token is already in your list - find it in the search above.':
    'Esse token já está na sua lista. Procure-o na busca acima.',
  'Could not reach {chain} to check the contract.':
    'Não foi possível acessar {chain} para verificar o contrato.',
  'Not a valid ERC-20 contract on {chain}.': 'Não é um contrato ERC-20 válido em {chain}.',
  'NFT sweep failed': 'Falha na busca de NFTs',
  "Can't be shown": 'Não é possível mostrar',
  "This request can't be shown, so it was refused.":
    'Este pedido não pode ser mostrado, por isso foi recusado.',
  'Nothing was sent: no block took this payment in time. You can send it again.':
    'Nada foi enviado: nenhum bloco incluiu este pagamento a tempo. Você pode enviá-lo de novo.',
  "This screen couldn't be loaded": 'Não foi possível carregar esta tela',
  'Restart the app to load it. Your wallet stays as it is.':
    'Reinicie o app para carregá-la. Sua carteira fica como está.',
  Restart: 'Reiniciar',
  'This screen needs the internet once': 'Esta tela precisa de conexão na primeira vez',
  'It opens by itself when you are back online.':
    'Ela vai abrir sozinha quando você voltar a ficar online.',
  'This part of the app needs the internet once.':
    'Esta parte do app precisa de conexão na primeira vez.',
  'Reset vault and recover with your phrase':
    'Redefinir o cofre e recuperar com sua frase de recuperação',
  'Cancelled. Draw your pattern to try again.':
    'Cancelado. Desenhe seu padrão para tentar de novo.',
  'Cancelled. Tap the padlock to try again.': 'Cancelado. Toque no cadeado para tentar de novo.',
  'Cancelled. Tap Unlock to try again.': 'Cancelado. Toque em Desbloquear para tentar de novo.',
  'Nothing leaves your wallet': 'Nada sai da sua carteira',
  "The app can't tell what this allows.": 'O app não consegue saber o que isto permite.',
  "The app can't tell what else this allows.": 'O app não consegue saber o que mais isto permite.',
  "The app can't check what you get for it.": 'O que você recebe em troca não pode ser verificado.',
  "What arrives can't be checked.": 'O que chega não pode ser verificado.',
  'Somebody else receives at least': 'Outra pessoa recebe pelo menos',
  'You receive at least': 'Você recebe pelo menos',
  "You receive, by LI.FI's estimate": 'Você recebe, pela estimativa da LI.FI',
  'Show the data to sign': 'Mostrar os dados a assinar',
  'Hide the data to sign': 'Ocultar os dados a assinar',
  'until {time}': 'até {time}',
  'What you get for it goes to another address than yours.':
    'O que você receberia em troca vai para um endereço que não é o seu.',
  'On {chain} a contract passes on what arrives. The app cannot check to whom.':
    'Em {chain}, um contrato repassa o que chega. O app não consegue verificar para quem.',
  'This network fee is more than three times what the network asks.':
    'Esta taxa de rede é mais que o triplo do que a rede pede.',
  'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.':
    'Esta taxa de rede é menos da metade do que a rede pede. O pagamento pode esperar muito e segurar todos os seguintes.',
  'The name servers disagree about who owns this name. Ask the recipient for the address.':
    'Os servidores de nomes discordam sobre a quem este nome pertence. Peça o endereço ao destinatário.',
  'Off. The gateway still knows this device. The app tells it as soon as it can be reached.':
    'Desativado. O gateway ainda conhece este dispositivo e será avisado até confirmar.',
  'No conversation matches.': 'Nenhuma conversa corresponde.',
  'Full photo follows when they are online': 'A foto completa vai quando a pessoa estiver online',
  'Full photo follows once they answer': 'A foto completa vai quando a pessoa responder',
  'REVIV on its way from Base': 'REVIV a caminho, vindo da Base',
  'You can claim it on Ethereum 7 days after the withdrawal.':
    'Você poderá resgatar na Ethereum 7 dias após o saque.',
  'Claimed: remove': 'Resgatado: remover',
  'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.':
    'Ninguém sabe ainda se isto foi pago. Veja sua carteira Lightning antes de pagar de novo: você poderia pagar duas vezes.',
  'No answer yet: the payment may still go through. Checking again will not pay it twice.':
    'Ainda sem resposta: o pagamento ainda pode ser concluído. Mesmo que você verifique de novo, ele não será pago duas vezes.',
  'Whoever answers there is no Lightning node.': 'Quem responde ali não é um nó Lightning.',
  'This node is reached by http: anybody on the way can read the macaroon and pay with it. Connect it again by https.':
    'A conexão com este nó usa http: quem a interceptar pode ler o macaroon e pagar com ele. Conecte-o de novo por https.',
  'Check again': 'Verificar de novo',
  'Use https: by http, anybody on the way could read the macaroon and pay with it.':
    'Use https: por http, quem interceptar a conexão poderia ler o macaroon e pagar com ele.',
  'No wallet answers to this code. Open your Lightning wallet, or make a new code there.':
    'Nenhuma carteira responde a este código. Abra sua carteira Lightning ou crie um código novo nela.',
  'This phone could not note the payment, so nothing was sent. Try again.':
    'Este celular não conseguiu registrar o pagamento, por isso nada foi enviado. Tente de novo.',
  'Unlock your wallet first.': 'Desbloqueie sua carteira primeiro.',
  'Zap again': 'Enviar outro zap',
  'Checking your earlier zap...': 'Verificando seu zap anterior…',
  'Your earlier zap of {amount} sats was paid.': 'Seu zap anterior de {amount} sats foi pago.',
  'It may still go through.': 'Ainda pode ser concluído.',
  'It may have gone through.': 'Pode ter sido concluído.',
  'It was undone; only its fee was taken.': 'O pagamento foi desfeito; só a taxa foi cobrada.',
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.':
    'Nada foi enviado: a carteira está bloqueada. O pagamento será enviado quando você a desbloquear.',
  'Nothing was sent: the wallet is locked. Unlock it and try again.':
    'Nada foi enviado: a carteira está bloqueada. Desbloqueie-a e tente de novo.',
  'Nothing was sent: the sending wallet was removed from this app.':
    'Nada foi enviado: a carteira de envio foi removida deste app.',
  'Nothing was sent: the payment could not be stored on this phone.':
    'Nada foi enviado: o pagamento não pôde ser guardado neste celular.',
  'Nothing was sent: the payments on this phone could not be read. Try again.':
    'Nada foi enviado: os pagamentos deste celular não puderam ser lidos. Tente de novo.',
  'Nothing was sent: the network did not answer. Try again.':
    'Nada foi enviado: a rede não respondeu. Tente de novo.',
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.':
    'Nada foi enviado: o app fechou antes de assinar este pagamento. Tente de novo ou descarte-o.',
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.':
    'Nada foi enviado: a operação esperou demais e o preço está desatualizado. Faça uma nova.',
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.":
    'Nada foi enviado: este pagamento espera por um anterior que a rede não tem. Tente enviar o anterior de novo, ou descarte-o e faça outro pagamento.',
  'Nothing was sent: this payment window has closed (the packet expired).':
    'Nada foi enviado: o prazo deste pagamento terminou (o pacote expirou).',
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.':
    'Nada foi enviado: este pagamento não pode mais ser entregue, pois outra transação usou o lugar dele.',
  'It may still go through, though the network did not answer: check it before you send again.':
    'Ainda pode ser concluído, embora a rede não tenha respondido: confira antes de enviar de novo.',
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.':
    'Ainda pode ser concluído: o app fechou enquanto este pagamento era enviado. “Tentar de novo” envia o mesmo pagamento, nunca um segundo.',
  'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.':
    'Ainda pode ser concluído: as taxas de rede subiram acima da deste pagamento, que espera até caírem.',
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.":
    'Ainda pode ser concluído: este pagamento espera por um anterior que a rede não tem. Tente enviar o anterior de novo ou faça qualquer outro pagamento desta carteira: assim, este também será concluído.',
  'It may still go through: an earlier transaction of this payment is on its way.':
    'Ainda pode ser concluído: uma transação anterior deste pagamento está a caminho.',
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.':
    'Pode ter sido concluído: a rede não conhece mais este pagamento. Confira sua conta no explorador antes de descartá-lo.',
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.':
    'Pode ter sido concluído: o registro deste pagamento está danificado. Confira sua conta no explorador e depois descarte-o.',
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.':
    'Pode ter sido concluído: outra versão do app guardou este pagamento. Confira sua conta no explorador e depois tente de novo ou descarte-o.',
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.':
    'Não foi possível descobrir se este endereço exige um memo, por isso nada foi enviado. Tente mais tarde, ou refaça o pagamento e decida você.',
  "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Não foi possível descobrir se este endereço exige um memo, que não pode ser adicionado aqui. Se for de uma corretora, o dinheiro pode se perder.',
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.":
    'Nada foi enviado: este endereço é de um contrato que não aceita esta moeda.',
  '{chain} was shut down. What you had there can no longer be sent.':
    'A rede {chain} foi encerrada. O que você tinha lá não pode mais ser enviado.',
  '{symbol} keeps back {percent}% of every payment: the recipient gets {amount} {symbol}.':
    '{symbol} retém {percent}% de cada pagamento: o destinatário recebe {amount} {symbol}.',
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.':
    'O que há nesta carteira chegou em tantas partes pequenas que não cabem em um só pagamento. Envie menos por vez.',
  '{amount} held for a transfer': 'Reservado para uma transferência: {amount}',
  '{amount} to {address}': '{amount} para {address}',
  'Only one server confirmed that {name} belongs to this address. Compare it with the recipient before you approve.':
    'Só um servidor confirmou que {name} pertence a este endereço. Confira com o destinatário antes de aprovar.',
  'The minimum for this address is {amount}.': 'O mínimo para este endereço é {amount}.',
  'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.':
    'Com a taxa fixada de um repasse, isto é mais do que esta carteira tinha segundo o último dado da rede. Se não chegou dinheiro desde então, quem aceitar o código como pagamento não receberá nada.',
  'Tried {count} times': '{count} tentativas',
  'Sign in as {email} so that your transfers can be paid.':
    'Entre como {email} para que suas transferências possam ser pagas.',
  'Sign in so that your transfers can be paid.':
    'Entre para que suas transferências possam ser pagas.',
  'Sign in': 'Entrar',
  'Pay still derives addresses for {coins}. Confirm with 2FA to end it.':
    'O Pay ainda deriva endereços para {coins}. Confirme com 2FA para que ele pare.',
  'No answer yet': 'Ainda sem resposta',
  'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.':
    'A transferência talvez já exista. Seu celular continua procurando por ela: aguarde, ou encontre-a depois na sua lista. Se você enviar de novo, será criada uma segunda.',
  "This browser has deleted the wallet's file. Recover it with your phrase.":
    'Este navegador apagou o arquivo da carteira. Recupere-a com sua frase de recuperação.',
  'Nothing found': 'Nada encontrado',
  'This address is in your list already.': 'Este endereço já está na sua lista.',
  'Hidden NFTs': 'NFTs ocultos',
  'The relay takes no more for now. The app sends it again by itself.':
    'O servidor não aceita mais por enquanto. O app vai enviar de novo sozinho.',
  'The relay refused: {reason}': 'O servidor recusou: {reason}',
  'The relay refused the date: this phone’s clock is wrong. Set it right, then try again.':
    'O servidor recusou a data: o relógio deste celular está errado. Acerte-o e tente de novo.',
  'Waiting for a relay': 'Esperando um servidor',
  'Is being deleted': 'Sendo apagada',
  'Not published': 'Não publicada',
  Remove: 'Remover',
  'Loading the square...': 'Carregando a praça…',
  'The note goes once a relay is there to delete it.':
    'A nota vai desaparecer assim que um servidor puder apagá-la.',
  '{amount} {symbol} pending': '{amount} {symbol} pendentes',
  'Nothing was sent: this phone could not note the transfer. Try again.':
    'Nada foi enviado: este celular não conseguiu registrar a transferência. Tente de novo.',
  'Nothing was sent: there is too little for the amount and the network fee.':
    'Nada foi enviado: não há o suficiente para o valor e a taxa de rede.',
  'Nothing was sent: the network refused this payment.':
    'Nada foi enviado: a rede recusou este pagamento.',
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.':
    'Ainda pode ser concluído, mas o preço está desatualizado: cancele-o ou descarte-o antes de fazer um novo.',
  'The network has it after all: {payment}': 'O pagamento chegou à rede, afinal: {payment}',
  "You aren't in this group.": 'Você não está neste grupo.',
  'This transfer was changed on another phone of yours.':
    'Esta transferência foi alterada em outro celular seu.',
  '{symbol} added to your wallets.': '{symbol} adicionado às suas carteiras.',
  'Its queued sends will not be sent.': 'Os envios dela na fila não serão feitos.',
  'Waiting payments': 'Pagamentos em espera',
  'You were signed out, because {email} had signed in on one of the web pages.':
    'Sua sessão foi encerrada, porque {email} havia entrado em uma das páginas da web.',
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.":
    'Esqueceu? Se você tem sua frase de recuperação, apague os dados deste app (no navegador: os dados do site) e recupere a carteira com ela. Sem a frase, não há como recuperá-la.',
  "It moves {count} more tokens than can be shown, so it can't be approved.":
    'Isso movimenta mais tokens do que é possível mostrar, então não pode ser aprovado. Tokens a mais: {count}.',
  'as a fee, which has no limit': 'como taxa, sem limite',
  'Sign in to {host}': 'Entrar em {host}',
  'Read on': 'Continuar lendo',
  '{amount} shares of {symbol}': '{amount} cotas de {symbol}',
  '{count} pieces of {name}': '{count} peças de {name}',
  'All of {name}': '{name}: tudo',
  'only together with this transaction': 'somente junto com esta transação',
  "LI.FI says that it arrives at your address. The app can't check that.":
    'A LI.FI diz que chega ao seu endereço. O app não consegue verificar isso.',
  'If it does not arrive, the money goes to another address than yours.':
    'Se não chegar, o dinheiro vai para um endereço que não é o seu.',
  'Another page asks for this. Whoever has the signature can use your account there.':
    'Outra página está pedindo isso. Quem tiver a assinatura pode usar sua conta lá.',
  'The merchant sees the payment once the network has confirmed it.':
    'A loja vê o pagamento assim que a rede o confirmar.',
  'View the order': 'Ver o pedido',
  'Your contacts take too much room and no longer reach your other phones. Shorten names or remove some.':
    'Seus contatos ocupam espaço demais e não chegam mais aos seus outros celulares. Encurte nomes ou remova alguns.',
  'LI.FI promises at least': 'A LI.FI promete pelo menos',
  'The relay of your Lightning wallet refused the request. Nothing was sent.':
    'O servidor da sua carteira Lightning recusou o pedido. Nada foi enviado.',
  'Handed to another phone: {amount}': 'Repassado a outro celular: {amount}',
  'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.':
    'Seus pagamentos longos demais para o rádio: {count}. Repasse-os no modo mesh.',
  'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.':
    'Ainda pode ser concluído: antes vai um pagamento anterior da mesma carteira, que espera as taxas de rede caírem. Se você o fez em outro app, aumente a taxa dele lá.',
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.":
    'Não foi possível descobrir se este endereço exige um memo, por isso este celular não enviou o pagamento. Tente mais tarde, ou refaça o pagamento e decida você.',
  "Nobody could tell whether this address needs a destination tag, which can't be added here. If it belongs to an exchange, the money could be lost.":
    'Não foi possível descobrir se este endereço exige uma tag de destino, que não pode ser adicionada aqui. Se for de uma corretora, o dinheiro pode se perder.',
  'First, this earlier payment has to go through: {payment}.':
    'Aguardando a conclusão do seu pagamento anterior: {payment}.',
  'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.':
    'Esta carteira já tem em espera o máximo de pagamentos assinados: {payments}. O próximo poderá ser assinado quando um deles tiver saído.',
  'The nearby connection dropped. It may have arrived.':
    'A conexão com o celular próximo caiu. Pode ter chegado.',
  'Unsigned - only this phone can deliver it when back online.':
    'Não assinado: só este celular pode entregá-lo quando voltar a ficar online.',
  'Not confirmed yet': 'Ainda não confirmados',
  'The sender has to open the app to complete this transfer.':
    'O remetente precisa abrir o app para concluir esta transferência.',
  'You discarded the payment of this transfer.': 'Você descartou o pagamento desta transferência.',
  'Cancel transfer': 'Cancelar transferência',
  'Another phone of yours may have paid this transfer. Cancel it only if none has.':
    'Outro celular seu pode ter pago esta transferência. Cancele-a somente se nenhum tiver feito isso.',
  'The payment that you discarded may have gone through after all. Look at your account on the explorer first.':
    'O pagamento que você descartou pode ter sido concluído mesmo assim. Veja antes sua conta no explorador.',
  'This browser window has no place for a wallet. Open the app in a normal window, not in a private one.':
    'Esta janela do navegador não tem lugar para uma carteira. Abra o app em uma janela normal, não em uma privada.',
  'This phone is full. Until you free some space, nothing new can be saved.':
    'Este celular está cheio. Até você liberar espaço, nada de novo pode ser salvo.',
  'Once removed, it comes back when more arrives.':
    'Depois de removido, ele volta quando chegar mais.',
  'Unknown coin': 'Moeda desconhecida',
  'Show {count} more': 'Mostrar mais {count}',
  'The app does not know the token that you receive. It may be worth nothing.':
    'O app não conhece o token que você recebe. Ele pode não valer nada.',
  "{asset} can't be bought here. You can choose another coin.":
    '{asset} não pode ser comprado aqui. Você pode escolher outra moeda.',
  "{asset} can't be sold here. You can choose another coin.":
    '{asset} não pode ser vendido aqui. Você pode escolher outra moeda.',
  'The wallet was locked meanwhile.': 'A carteira foi bloqueada nesse meio-tempo.',
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.':
    'Ainda pode ser concluído: a rede não respondeu. Ele será enviado sozinho quando a rede voltar e sua carteira estiver desbloqueada.',
  'This address belongs to a token, not to a person: coins sent there would be lost.':
    'Este endereço pertence a um token, não a uma pessoa: as moedas enviadas para lá seriam perdidas.',
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.':
    'Se outro celular estiver com este pagamento, faça agora qualquer outro pagamento desta carteira: assim, este não poderá mais ser concluído.',
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.':
    'Se outro celular estiver com este pagamento, desative o SOL offline onde você envia SOL: assim, ele não poderá mais ser concluído.',
  'Cancel the earlier payment': 'Cancelar o pagamento anterior',
  'You sent this yourself. If you claim it, nobody else can.':
    'Foi você quem enviou isto. Se você resgatar, ninguém mais poderá.',
  'Enter a valid email address.': 'Digite um e-mail válido.',
  '{symbol} needs no wallet of its own. Receive it at your {host} address.':
    '{symbol} não precisa de uma carteira própria. Receba no seu endereço {host}.',
  'EVM chains only. Other coins list their payments on their own page.':
    'Somente redes EVM. As outras moedas mostram os pagamentos na própria página.',
  "You only watch this address. Money sent here can't be spent from this app.":
    'Você só observa este endereço. O dinheiro enviado para cá não pode ser gasto por este app.',
  'The total includes the addresses that you only watch.':
    'O total inclui os endereços que você só observa.',
  'Its queued sends will not be sent from here, but signed ones may still go through.':
    'Os envios dela na fila não serão feitos daqui, mas os assinados ainda podem ser concluídos.',
  'EVM chains only. Send other coins, such as BTC, from their own page.':
    'Somente redes EVM. Envie outras moedas, como BTC, pela própria página delas.',
  "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.":
    'Se não for possível, você pode cancelar aqui o pagamento anterior por uma taxa de rede: assim, este será concluído.',
  'This code asks for another coin or token than this page sends.':
    'Este código pede uma moeda ou um token diferente do que esta página envia.',
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.":
    'Este código pede algo que não pode ser adicionado aqui; o pagamento poderia não ser creditado. Peça ao destinatário um endereço simples.',
  'This browser may delete the wallet after seven days without a visit. Add Dadu App to your home screen and recover the wallet there with your phrase.':
    'Este navegador pode apagar a carteira após sete dias sem visitas. Adicione o Dadu App à sua tela de início e recupere a carteira lá com sua frase de recuperação.',
  'Anybody can take this': 'Qualquer pessoa pode retirar isto',
  'If it does not arrive, {address} gets it': 'Se não chegar, quem recebe é {address}',
  '{address} can no longer take this': '{address} não poderá mais retirar isto',
  '{address} can take this': '{address} pode retirar isto',
  'It arrives on {chain} after a claim': 'Chega a {chain} depois do resgate',
  'It arrives on {chain}': 'Chega a {chain}',
  '{name}: {count} pieces of {kinds} kinds': '{name}: {count} peças de {kinds} tipos',
  '{amount} more': '{amount} a mais',
  coins: 'moedas',
  'This is about money of another address: {address}':
    'Isto afeta o dinheiro de outro endereço: {address}',
  'This signature counts on every network.': 'Esta assinatura vale em todas as redes.',
  'No sound device was found.': 'Nenhum dispositivo de som foi encontrado.',
  'Another app is using the microphone.': 'Outro app está usando o microfone.',
  "This swap does more than swap, so it can't be approved.":
    'Esta troca faz mais do que trocar, por isso não pode ser aprovada.',
  'Another invoice with the same payment hash was paid or is being paid. Ask for a new one.':
    'Outra fatura com o mesmo hash de pagamento já foi paga ou está sendo paga. Peça uma nova.',
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.':
    'Ainda pode ser concluído: este pagamento espera por um anterior que você parou. Faça qualquer outro pagamento desta carteira: assim, este também será concluído.',
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.':
    'Nada foi enviado: este pagamento gasta muito mais gás do que o normal, por isso precisa da sua aprovação.',
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.':
    'O explorador não mostrou as transações pelas quais este dinheiro chegou. Sem elas não é possível verificar a taxa, por isso nada foi assinado. Tente mais tarde.',
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.':
    'O explorador informa um valor errado para este dinheiro, e a taxa seria maior do que a mostrada. Nada foi assinado. Tente mais tarde.',
  'The fee comes out of your waiting payment: its amount becomes {amount}.':
    'A taxa é descontada do seu pagamento em espera: o valor dele passa a ser {amount}.',
  'Nothing was cancelled: the network did not take the smaller payment.':
    'Nada foi cancelado: a rede não aceitou o pagamento menor.',
  'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.':
    'Esta carteira tem mais, mas em partes demais para um só pagamento. Envie o resto depois.',
  'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.':
    'Há pagamentos posteriores desta carteira que esperam por este: {payments}. Se você o parar, eles serão concluídos quando você fizer qualquer outro pagamento desta carteira.',
  'Keep it': 'Manter',
  "Pay still sends money to a wallet that isn't in this app: {address}":
    'O Pay ainda envia dinheiro para uma carteira que não está neste app: {address}',
  'There is no {symbol} on {network} for the network fee. Add some, or the transfer has to wait.':
    'Não há {symbol} em {network} para a taxa de rede. Adicione um pouco, ou a transferência terá que esperar.',
  'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.':
    'O destinatário pediu o resgate da sua transferência de {amount}. Só o celular que a criou pode pagá-la: abra o app nele.',
  "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.":
    'O destinatário pediu o resgate da sua transferência de {amount}, mas ela ainda não pode ser paga.',
  'The last payment of this transfer was undone; only its fee was taken. That can happen again.':
    'O último pagamento desta transferência foi desfeito; só a taxa foi cobrada. Isso pode acontecer de novo.',
  'This payment takes much more gas than usual. Look at its network fee before you approve.':
    'Este pagamento gasta muito mais gás do que o normal. Veja a taxa de rede antes de aprovar.',
  'You sent {amount}. Release this only if you know why the amount differs.':
    'Você enviou {amount}. Libere este pagamento só se souber por que o valor é diferente.',
  'Add {symbol} on {network} for the network fee.':
    'Adicione {symbol} em {network} para a taxa de rede.',
  'Add {symbol} on {network} for the amount.': 'Adicione {symbol} em {network} para o valor.',
  'Add {symbol} on {network} for the amount and the fee.':
    'Adicione {symbol} em {network} para o valor e a taxa.',
  'This app shows one address of each coin. Money on others is safe, but only the wallet that you used before shows it: send it here from there.':
    'Este app mostra um só endereço de cada moeda. O dinheiro nos outros está seguro, mas só a carteira que você usava antes o mostra: envie-o de lá para cá.',
  'wrote in {group}': 'escreveu em {group}',
  'No camera was found.': 'Nenhuma câmera foi encontrada.',
  'Another app is using the camera.': 'Outro app está usando a câmera.',
  'Paste the text of the code, or choose a picture of it.':
    'Cole o texto do código ou escolha uma imagem dele.',
};

/** Texts that are the same in English and Portuguese. */
export const SAME: readonly string[] = [
  'Chat',
  '1 min',
  '5 min',
  '15 min',
  'Apps',
  'tokens',
  'token',
  'online',
  'Offline',
  'Omnichain (LayerZero)',
  'Slippage',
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
