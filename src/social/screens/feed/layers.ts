import { useCallback, useEffect, useRef, useState } from 'react';
import type { NoteRef } from '../../../core/nostr/public-event.ts';
import { createStore } from '../../../core/store.ts';
import type { ZapTarget } from '../../../lightning/zap/use-zap.ts';

/** A view that can be opened above the feed. */
export type Layer =
  | { readonly kind: 'thread'; readonly id: string; readonly replyId?: string }
  | { readonly kind: 'tag'; readonly tag: string }
  | { readonly kind: 'reaction'; readonly note: NoteRef }
  /** The card of a person. */
  | { readonly kind: 'author'; readonly pub: string }
  | { readonly kind: 'profile'; readonly pub: string }
  | { readonly kind: 'wizard' }
  | { readonly kind: 'zap'; readonly target: ZapTarget }
  /** The Lightning wallet. */
  | { readonly kind: 'lightning' };

export type OpenLayer = (layer: Layer) => void;

/** The layer that a notification leads to. The feed opens it as soon as it is visible. */
export const wantedLayer = createStore<Layer | null>(null);

/** An open layer. The key distinguishes two layers of the same kind. */
export type PlacedLayer = { readonly key: number; readonly layer: Layer };

/** The open layers, the newest last. The back button closes the newest first. */
export function useLayers() {
  const [layers, setLayers] = useState<readonly PlacedLayer[]>([]);
  const lastKey = useRef(0);
  const open = useCallback((layer: Layer) => {
    lastKey.current += 1;
    const key = lastKey.current;
    setLayers((now) => addLayer(now, { key, layer }));
  }, []);
  const close = useCallback((key: number) => {
    setLayers((now) => now.filter((placed) => placed.key !== key));
  }, []);
  useEffect(() => {
    function openWanted(): void {
      const layer = wantedLayer.get();
      if (!layer) return;
      wantedLayer.set(null);
      open(layer);
    }
    openWanted();
    return wantedLayer.subscribe(openWanted);
  }, [open]);
  return { layers, open, close };
}

/** Opens a layer. Relays are asked for only one hashtag at a time, so a new one replaces the open one. */
export function addLayer(layers: readonly PlacedLayer[], next: PlacedLayer): PlacedLayer[] {
  const isTag = ({ layer }: PlacedLayer) => layer.kind === 'tag';
  const top = layers.at(-1);
  if (isTag(next) && top && isTag(top)) {
    return [...layers.slice(0, -1), { key: top.key, layer: next.layer }];
  }
  return [...layers.filter((placed) => !isTag(next) || !isTag(placed)), next];
}
