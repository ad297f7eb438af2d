/*
 * Shows result screens, empty states and avatars with full, partial and missing input. The results
 * are put into Screen, a card of fixed height, so that several fit on one page. The counter serves
 * to replay the entrance of the first EmptyState: its action raises the counter, which is also
 * that element's key.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { AvatarImage } from '../ui/components/AvatarImage.tsx';
import { EmptyCard } from '../ui/components/EmptyCard.tsx';
import { EmptyState } from '../ui/components/EmptyState.tsx';
import { GlassCard } from '../ui/components/GlassCard.tsx';
import { ResultView } from '../ui/components/ResultView.tsx';
import { Hourglass } from '../ui/icons/icons.tsx';
import { toast } from '../ui/toast.tsx';
import { Specimen } from './Specimen.tsx';

/**
 * Stands for a long text without blanks. The failed example passes a whole sentence as its hash
 * instead, so both kinds of content can be compared.
 */
const HASH = '0x88df016429689c079f3b2f6ad39fa052532c56795b733da78a91ebe6a713944b';
const HINT = 'Coins that you receive show up here.';

export function StatusSection() {
  // React remounts an element whose key changes: going from 0 to 1 discards the first EmptyState
  // and builds a new one, which starts from the beginning.
  const [round, setRound] = useState(0);
  const again = () => setRound(round + 1);
  return (
    <>
      <Specimen name="ResultView: sent, failed, nothing but a title">
        <Screen height={440}>
          <ResultView
            ok
            title="Sent"
            hashLabel="Transaction"
            hash={HASH}
            explorerUrl="https://example.com/tx"
            onDone={() => toast('Done')}
          />
        </Screen>
        <Screen height={360}>
          <ResultView
            ok={false}
            title="Not sent"
            hash="The balance does not cover the network fee, which has risen since you began: try a smaller amount"
            onDone={() => toast('Done')}
          />
        </Screen>
        <Screen height={280}>
          <ResultView ok title="Backup finished" onDone={() => toast('Done')} />
        </Screen>
      </Specimen>
      <Specimen name="EmptyState: with an action, plain">
        <EmptyState
          key={round}
          title="No coins yet"
          hint={HINT}
          action={{ label: 'Fade in again', onPress: again }}
        />
        <EmptyState title="No messages" />
      </Specimen>
      <Specimen name="EmptyCard: with an icon and a hint, plain">
        <EmptyCard icon={<Hourglass size={26} />} title="Waiting for the network" hint={HINT} />
        <EmptyCard title="No activity" />
      </Specimen>
      <Specimen name="AvatarImage: picture, no picture, broken picture" row>
        <AvatarImage url="/icon.svg" size={40} />
        <AvatarImage size={40} />
        <AvatarImage url="/missing.png" size={40} />
        <AvatarImage />
      </Specimen>
    </>
  );
}

/**
 * Gives its content a definite height, such as 440, and clips what sticks out of the card, so a
 * result that is too tall can't cover the next example.
 */
function Screen({ height, children }: { readonly height: number; readonly children: ReactNode }) {
  return (
    <GlassCard style={{ overflow: 'hidden' }}>
      <View style={{ height }}>{children}</View>
    </GlassCard>
  );
}
