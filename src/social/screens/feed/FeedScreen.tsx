import { useEffect } from 'react';
import { useHandles } from '../../../chat/names.ts';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { toast } from '../../../ui/toast.tsx';
import { socialEngine } from '../../engine/social-engine.ts';
import { Feed } from './Feed.tsx';
import { FeedLayer } from './FeedLayer.tsx';
import { useLayers } from './layers.ts';

type Props = {
  /** The key under which the scroll position is kept while another screen covers the feed. */
  readonly route: object;
  readonly onOpenChat: (pub: string) => void;
};

/** The public feed (the "Square"), with all layers that the user has opened above it. */
export function FeedScreen({ route, onOpenChat }: Props) {
  const { layers, open, close } = useLayers();
  // The directory of handles tells who is meant by "@bob" in a note.
  useHandles();
  useEffect(() => socialEngine.openFeed(), []);

  // Relays are asked for only one thread at a time: the uppermost open one.
  const threadId = layers.flatMap(({ layer }) => (layer.kind === 'thread' ? layer.id : [])).at(-1);
  useEffect(() => {
    if (!threadId) return;
    socialEngine.openThread(threadId);
    return () => socialEngine.closeThread();
  }, [threadId]);

  return (
    <>
      <Feed
        route={route}
        onOpen={open}
        isNaming={layers.some(({ layer }) => layer.kind === 'wizard')}
      />
      {layers.map(({ key, layer }) => (
        <Contained
          key={key}
          name={`layer ${layer.kind}`}
          fallback={null}
          onFail={() => {
            close(key);
            toast(t("Can't be shown"), 'error');
          }}
        >
          <FeedLayer
            layer={layer}
            onOpen={open}
            onClose={() => close(key)}
            onOpenChat={onOpenChat}
          />
        </Contained>
      ))}
    </>
  );
}
