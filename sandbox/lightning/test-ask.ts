import type { Exchange, Handler } from '../server.ts';

/**
 * For tests with fake timers: calls the handler directly, because a request over the network would take
 * real time.
 */
export const askDirectly = (handler: Handler, url: URL) =>
  new Promise<Response>((resolve) => {
    const response = {
      setHeader() {},
      writeHead: (status: number) => ({
        end: (text: string) => resolve(new Response(text, { status })),
      }),
    };
    void handler({ url, request: { method: 'GET' }, response } as unknown as Exchange);
  });
