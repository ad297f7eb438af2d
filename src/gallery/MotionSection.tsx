/*
 * Shows buttons, cards, glyph circles, spinners and pressable tiles in their states, to be tried
 * out by hand. The single piece of state is the depth, with which the last specimen walks back and
 * forth through numbered screens. Back and Deeper change it, and the new value reaches StageChange
 * both as its key and as its depth. Presses in the other specimens change nothing in the section;
 * some answer with a toast.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BorderedButton } from '../ui/components/BorderedButton.tsx';
import { GlassCard } from '../ui/components/GlassCard.tsx';
import { GlyphCircle } from '../ui/components/GlyphCircle.tsx';
import { GoldButton } from '../ui/components/GoldButton.tsx';
import { GoldText } from '../ui/components/GoldText.tsx';
import { HeroCard } from '../ui/components/HeroCard.tsx';
import { PressableScale } from '../ui/components/PressableScale.tsx';
import { Spinner } from '../ui/components/Spinner.tsx';
import { StageChange } from '../ui/components/StageChange.tsx';
import { TextButton } from '../ui/components/TextButton.tsx';
import { Copy, Storefront, Zap } from '../ui/icons/icons.tsx';
import { useStyles } from '../ui/theme.tsx';
import { toast } from '../ui/toast.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { Specimen } from './Specimen.tsx';

/**
 * makeStyles is a module constant, so useStyles is given the same function on each render.
 */
export function MotionSection() {
  const styles = useStyles(makeStyles);
  // Steps taken into the StageChange example, from 0 up. The card counts from 1, so a depth of 2
  // reads "Screen 3". Back is disabled at 0, which keeps the value from turning negative; Deeper
  // has no upper limit.
  const [depth, setDepth] = useState(0);
  // The toasts repeat the title of their button, so a press can be told from a press that did
  // nothing. The disabled Reject has a handler too: a toast from it would show that the disabled
  // state lets presses through.
  return (
    <>
      <Specimen name="GoldButton: enabled, disabled, long title">
        <GoldButton title="Continue" onPress={() => toast('Continue')} />
        <GoldButton title="Continue" disabled />
        <GoldButton title="Wiederherstellungsphrase noch einmal anzeigen und anschließend bestätigen" />
      </Specimen>
      <Specimen name="BorderedButton: with an icon, primary, disabled; TextButton" row>
        <BorderedButton title="Copy" icon={<Copy size={18} />} onPress={() => toast('Copy')} />
        <BorderedButton isPrimary title="Approve" onPress={() => toast('Approve')} />
        <BorderedButton title="Copy" done="Copied" onPress={() => {}} />
        <BorderedButton disabled title="Reject" onPress={() => toast('Reject')} />
        <TextButton title="Cancel" onPress={() => toast('Cancel')} />
      </Specimen>
      <Specimen name="GlassCard, HeroCard">
        <GlassCard style={styles.card}>
          <Text style={styles.text}>A card</Text>
        </GlassCard>
        <HeroCard>
          <Text style={styles.text}>The card that a screen opens with</Text>
        </HeroCard>
      </Specimen>
      <Specimen name="GlyphCircle, GoldText, Spinner" row>
        <GlyphCircle>
          <Storefront size={20} />
        </GlyphCircle>
        <GlyphCircle size={56}>
          <Zap size={26} />
        </GlyphCircle>
        <GoldText text="Golden text" style={TYPE.bodyEmphasis} />
        <Spinner />
        <Spinner size="large" />
      </Specimen>
      <Specimen name="PressableScale: plain, dim, far" row>
        <PressableScale accessibilityRole="button" style={styles.tile}>
          <Text style={styles.text}>Plain</Text>
        </PressableScale>
        <PressableScale accessibilityRole="button" dim style={styles.tile}>
          <Text style={styles.text}>Dim</Text>
        </PressableScale>
        <PressableScale accessibilityRole="button" scaleTo={0.88} style={styles.tile}>
          <Text style={styles.text}>0.88</Text>
        </PressableScale>
      </Specimen>
      <Specimen name="StageChange">
        <View style={styles.stage}>
          <StageChange changeKey={String(depth)} depth={depth}>
            <GlassCard style={styles.card}>
              <Text style={styles.text}>{`Screen ${depth + 1}`}</Text>
            </GlassCard>
          </StageChange>
        </View>
        <View style={styles.buttons}>
          <GoldButton title="Back" disabled={depth === 0} onPress={() => setDepth(depth - 1)} />
          <GoldButton title="Deeper" onPress={() => setDepth(depth + 1)} />
        </View>
      </Specimen>
    </>
  );
}

/**
 * The stage has a fixed height of 60, so the buttons below it stay in place while StageChange
 * swaps its content.
 */
const makeStyles = ({ panel2, text, r, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { padding: space.lg },
    text: { ...TYPE.body, color: text },
    tile: { padding: space.lg, backgroundColor: panel2, borderRadius: r },
    stage: { height: 60 },
    buttons: { flexDirection: 'row', gap: space.md },
  });
