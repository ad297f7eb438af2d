// Runs in the relay page. NETWORKS describes how each network accepts a payment.
const status = document.querySelector('[role=status]');
const again = document.querySelector('button');
/**
 * Null if the link can't be used. The page then only says so, and the button stays hidden.
 */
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
    // The link uses the URL form of base64, so "-" and "_" become "+" and "/" again before `atob`.
    const payload = location.hash.replace(/^#p=/, '').replaceAll('-', '+').replaceAll('_', '/');
    const { fam, chainId = '', raw, meta } = JSON.parse(atob(payload).replace(/^DADU1/, ''));
    // The chain id is empty except where the packet names one: "evm" with 1 gives "evm1", bitcoin
    // stays "bitcoin".
    const network = NETWORKS[fam + chainId];
    return network && /^([0-9a-f]{2})+$/.test(raw) ? { network, raw, meta } : null;
  } catch {
    return null;
  }
}

/**
 * Values come from the link, so they are set as text and can't add markup to the page.
 */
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
  const error = await broadcast(packet).catch(() => 'The network did not answer.');
  // "Already known" counts as delivered, since an earlier try or another person may have sent the
  // same payment.
  const isDelivered = !error || /already/i.test(error);
  status.textContent = isDelivered ? 'Delivered. Thank you!' : `Not delivered: ${error}`;
  again.hidden = isDelivered;
}

async function broadcast({ network, raw }) {
  // One character per byte, with codes 0 to 255, which is the input `btoa` needs.
  const text = raw.replace(/../g, (hex) => String.fromCharCode(Number.parseInt(hex, 16)));
  const forms = { hex: raw, base64: btoa(text), text: encodeURIComponent(text) };
  const answer = await fetch(network.url, {
    method: 'POST',
    headers: { 'content-type': network.type },
    body: network.body.replace(/\{(hex|base64|text)\}/, (_, form) => forms[form]),
  });
  return findRefusal(await answer.text(), answer.ok);
}

/** Some networks refuse with an HTTP error, others with a reason in a successful answer. */
function findRefusal(body, isOk) {
  // If "error" holds an object, as in JSON-RPC, the pattern passes over it and finds the "message"
  // inside.
  const [, reason] = /"(?:message|error_message|error)":\s*"([^"]+)/.exec(body) ?? [];
  // The lookahead skips the two results that mean accepted or queued. Any other one, such as
  // "tecPATH_DRY", is the reason.
  const [, code] = /"engine_result":\s*"((?!tesSUCCESS|terQUEUED)[^"]+)/.exec(body) ?? [];
  return reason ?? code ?? (isOk ? null : body.slice(0, 200));
}
