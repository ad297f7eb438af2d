/*
 * Draws one sheet for the current step of a pairing and exchange that `useLoraWindow` runs. The
 * buttons call back into the hook (`search`, `pair`, `close`) or tell the parent that the user is
 * done (`onClose`), and the hook's next step decides what appears. The counts shown while the
 * window runs arrive with the step, whereas the number of payments that are too long for the radio
 * is worked out again at each render.
 */
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { NearbyQuestion, NearbySheet } from '../../outbox/nearby/NearbySheet.tsx';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { countTooLongForLora } from '../exchange.ts';
import { clockText } from '../window-time.ts';
import { ChannelToAdd } from './ChannelToAdd.tsx';
import { REVIV_CHANNEL_NAME } from './channel.ts';
import type { LoraCounts } from './lora-window.ts';
import { NodeList } from './NodeList.tsx';
import { SheetNote } from './SheetNote.tsx';
import { useLoraWindow } from './use-lora-window.ts';

type Props = { readonly onClose: () => void };

/**
 * The consent step joins these with blank lines into one note. They are translated there, at each
 * render, and not here when the module loads.
 */
const NOTES = [
  en(
    'Pair this phone with a Meshtastic LoRa node. Signed payments move kilometers over the mesh until any node whose phone has internet relays them.',
  ),
  en(
    'The channel key ships inside this app: anyone who installs the Dadu App can read what the channel carries (public payment data). LoRa is slow, low-rate radio. Your battery and a little data are used. Nothing of yours is spent, and payments cannot be altered.',
  ),
  en(
    'Encrypted chat messages can ride this window too. People near a forwarding node can see that an encrypted message passed, not what it says or who wrote it.',
  ),
];
const CLOSED = en(
  'LoRa closed. Handed payments transmit from the node; received payments send when this phone is online.',
);
const NONE_FOUND = en(
  'No node found. A node accepts one phone connection at a time - disconnect the Meshtastic app on this phone first, and make sure the node is powered on.',
);
/**
 * `t` fills in {name} when the sheet is drawn, so the user reads "a channel named REVIV".
 */
const FOREIGN = en(
  'This node already has a channel named {name} with a different key - someone else made it. Remove or rename it in the Meshtastic app, then pair again.',
);

/**
 * Exchanges payments and messages by LoRa radio through the user's node. Closing the sheet ends the
 * exchange.
 */
export function LoraSheet({ onClose }: Props) {
  const { step, leftMs, search, pair, close } = useLoraWindow();
  const name = REVIV_CHANNEL_NAME;
  // Checking `kind` narrows the step, so `nodes`, `counts` and `failure` can be read in the cases
  // that have them.
  switch (step.kind) {
    case 'consent':
      return (
        <NearbySheet title={t('LoRa via a Meshtastic node')} onClose={onClose}>
          <TooLong />
          <NearbyQuestion
            note={NOTES.map((note) => t(note)).join('\n\n')}
            answer={t('Find a node')}
            onAnswer={search}
            onRefuse={onClose}
          />
        </NearbySheet>
      );
    case 'scanning':
      return (
        <NearbySheet title={t('Find a node')} onClose={onClose}>
          <Spinner size="large" />
          <SheetNote>{t('Scanning for Meshtastic nodes…')}</SheetNote>
        </NearbySheet>
      );
    // An empty result needs its own question, since the list alone offers no way to scan again.
    // Otherwise the spread hands the step's nodes and `isPairing` to the list, which stays visible
    // while pairing runs, and `pair` gets the same nodes along with the chosen id.
    case 'found':
      return (
        <NearbySheet title={t('Find a node')} onClose={onClose}>
          {step.nodes.length === 0 ? (
            <NearbyQuestion
              note={t(NONE_FOUND)}
              answer={t('Scan again')}
              onAnswer={search}
              onRefuse={onClose}
            />
          ) : (
            <NodeList {...step} onChoose={(id) => void pair(step.nodes, id)} />
          )}
        </NearbySheet>
      );
    // The answer calls the same `search` as the consent step, without an argument, so the sheet
    // doesn't pass on which node was tried before.
    case 'provisioning':
      return (
        <NearbySheet title={t('Add the {name} channel', { name })} onClose={onClose}>
          <ChannelToAdd />
          <NearbyQuestion
            answer={t('I added it - check again')}
            onAnswer={search}
            onRefuse={onClose}
          />
        </NearbySheet>
      );
    case 'mismatch':
      return (
        <NearbySheet title={t('Foreign {name} channel', { name })} onClose={onClose}>
          <NearbyQuestion
            note={t(FOREIGN, { name })}
            answer={t('Scan again')}
            onAnswer={search}
            onRefuse={onClose}
          />
        </NearbySheet>
      );
    // The button calls the hook's `close` and not `onClose`, so the sheet stays and can show the
    // closed step afterwards. Dismissing the sheet itself goes straight to the parent.
    case 'running':
      return (
        <NearbySheet title={t('LoRa open')} clock={clockText(leftMs)} onClose={onClose}>
          <Counts {...step.counts} />
          <BorderedButton title={t('Close LoRa')} onPress={close} />
        </NearbySheet>
      );
    // A failure takes the place of the usual title. Null or undefined falls back to CLOSED, the
    // text for a normal end.
    case 'closed':
      return (
        <NearbySheet title={t(step.failure ?? CLOSED)} onClose={onClose}>
          <GoldButton title={t('Done')} onPress={onClose} />
        </NearbySheet>
      );
  }
}

/**
 * A "handed" number rises once the node has taken all packets of a text. That doesn't prove that
 * another phone has received it.
 */
function Counts({ sentPayments, added, sentChat, chat, pings, stalled }: LoraCounts) {
  const lines = [
    t('Payments handed to the node: {count}', { count: sentPayments }),
    t('Payments received: {count}', { count: added }),
    t('Encrypted messages handed to the node: {count}', { count: sentChat }),
    t('Encrypted messages received: {count}', { count: chat }),
  ];
  // Without pings the comparison yields false, which React skips. A plain `pings &&` would yield
  // 0, and React Native can't draw a number outside a Text.
  return (
    <>
      <SheetNote>{lines.join('\n')}</SheetNote>
      <TooLong />
      {pings > 0 && (
        <SheetNote>
          {t(
            'A nearby phone is holding encrypted messages - open mesh mode to exchange over the faster radio.',
          )}
        </SheetNote>
      )}
      {stalled && (
        <SheetNote>
          {t(
            'The node’s radio queue is full - sending paused. Already-handed payments keep transmitting.',
          )}
        </SheetNote>
      )}
      <SheetNote>
        {t('Closing stops the phone link only; payments already given to the node keep flying.')}
      </SheetNote>
    </>
  );
}

/** Says how many payments are too long for the radio, such as a Bitcoin payment with many inputs. */
function TooLong() {
  // Returning null at zero lets the consent and running steps place this note without a condition
  // of their own.
  const count = countTooLongForLora(Date.now());
  if (count === 0) return null;
  return (
    <SheetNote>
      {t(
        'Your payments that are too long for the radio: {count}. Hand them over in mesh mode instead.',
        { count },
      )}
    </SheetNote>
  );
}
