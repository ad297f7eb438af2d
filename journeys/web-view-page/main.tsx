/*
 * Renders up to two `WebView` components on a page of their own and records what they report.
 * Tests call `window.views.show` to mount them, read `heard` for the events in order of arrival,
 * and drive a view through `handles`. This state belongs to the module and nothing here clears it,
 * so the events and counters grow until the page is loaded again.
 */
import { createRoot } from 'react-dom/client';
import { addBackHandler } from '../../src/platform/back.ts';
import { subscribeUserActivity } from '../../src/platform/user-activity.ts';
import type { Sender } from '../../src/platform/web-view/frame.ts';
import { WebView, type WebViewHandle } from '../../src/platform/web-view/WebView.tsx';

export type ViewOptions = {
  readonly startUrl: string;
  readonly script?: string;
  /** Pages whose address contains this text are refused. */
  readonly refused?: string;
  /** True for a view of one transparent pixel. */
  readonly isHidden?: boolean;
};

export type Heard = readonly [event: string, ...details: unknown[]];

const root = createRoot(document.getElementById('root') as HTMLElement);
const heard: Heard[] = [];
const handles: (WebViewHandle | null)[] = [];

/** Shows web views alone on a page, so that tests can drive them without the app's screens. */
export const views = {
  heard,
  handles,
  /** The sender of each message. */
  senders: [] as Sender[],
  backPresses: 0,
  touches: 0,
  // A view keeps its place between calls, so calling this again passes new options to the mounted
  // view, and leaving an argument out unmounts that view.
  show(first?: ViewOptions, second?: ViewOptions): void {
    root.render(
      <>
        {first && <View at={0} {...first} />}
        {second && <View at={1} {...second} />}
      </>,
    );
  },
};
Object.assign(window, { views });

addBackHandler(() => {
  views.backPresses++;
  return true;
});

subscribeUserActivity(() => {
  views.touches++;
});

function View({ at, startUrl, script, refused, isHidden }: ViewOptions & { readonly at: number }) {
  // The first view reports bare names and the second adds its number, so a message is recorded as
  // 'message' or 'message 1'.
  const hear =
    (event: string) =>
    (...details: unknown[]) =>
      void heard.push([at === 0 ? event : `${event} ${at}`, ...details]);
  return (
    <WebView
      ref={(handle) => {
        // React passes null when the view is unmounted, so an entry can be null and callers have
        // to allow for that.
        handles[at] = handle;
      }}
      startUrl={startUrl}
      scriptBeforeContent={script}
      shouldLoad={(url) => {
        // The question is recorded before it is answered, so refused addresses are heard too.
        hear('asked')(url);
        return !refused || !url.includes(refused);
      }}
      isHidden={isHidden}
      hasGestures
      style={isHidden && { position: 'absolute', width: 1, height: 1 }}
      onLoadStart={hear('start')}
      onNavigation={hear('navigation')}
      onLoadEnd={hear('end')}
      onProgress={hear('progress')}
      onLoadFailure={hear('failure')}
      onHttpStatus={hear('status')}
      onMessage={(text, sender) => {
        hear('message')(text);
        views.senders.push(sender);
      }}
      onDeadPage={hear('dead')}
    />
  );
}
