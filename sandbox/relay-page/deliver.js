// Runs in the relay page, where NODES holds the endpoints by chain.
const status = document.querySelector('[role=status]');
const again = document.querySelector('button');
const packet = readPacket();

if (packet) {
  show('Amount (as reported)', packet.meta?.amt);
  show('To (as reported)', packet.meta?.to);
  again.onclick = deliver;
  deliver();
} else {
  status.textContent = 'This link holds no payment.';
}

function readPacket() {
  try {
    const payload = location.hash.replace(/^#p=/, '').replaceAll('-', '+').replaceAll('_', '/');
    const packet = JSON.parse(atob(payload).replace(/^DADU1/, ''));
    return NODES[packet.chainId] && /^[0-9a-f]+$/.test(packet.raw) ? packet : null;
  } catch {
    return null;
  }
}

function show(name, value) {
  if (!value) return;
  const [term, text] = [document.createElement('dt'), document.createElement('dd')];
  term.textContent = name;
  text.textContent = value;
  document.querySelector('dl').append(term, text);
}

async function deliver() {
  again.hidden = true;
  status.textContent = 'Delivering…';
  const error = await broadcast().catch(() => 'The network did not answer.');
  const isDelivered = !error || /already known/i.test(error);
  status.textContent = isDelivered ? 'Delivered. Thank you!' : `Not delivered: ${error}`;
  again.hidden = isDelivered;
}

async function broadcast() {
  const answer = await fetch(NODES[packet.chainId][0], {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      jsonrpc: '2.0',
      id: 1,
      method: 'eth_sendRawTransaction',
      params: [`0x${packet.raw}`],
    }),
  });
  const { error } = await answer.json();
  return error?.message;
}
