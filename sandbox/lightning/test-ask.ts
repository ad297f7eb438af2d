import type { Exchange, Handler } from '../server.ts';

/** For tests that stop time: while it flies, a way through the machine would take too long. */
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
