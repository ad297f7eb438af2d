import { request } from 'node:http';
import type { HttpClient } from '../src/platform/http.ts';

/**
 * An HTTP client for tests under Node. It sends every request to the sandbox on this port, because Node may
 * not resolve names under "localhost", and because the settings name the usual port.
 */
export function requestLocal(port: number): HttpClient {
  return (address, init = {}) =>
    new Promise((resolve, reject) => {
      const url = new URL(address);
      const headers = Object.fromEntries(new Headers(init.headers));
      const call = request(
        {
          host: '127.0.0.1',
          port,
          path: url.pathname + url.search,
          method: init.method ?? 'GET',
          headers: { ...headers, host: `${url.hostname}:${port}` },
          signal: init.signal ?? undefined,
        },
        (answer) => {
          const chunks: Buffer[] = [];
          answer.on('data', (chunk: Buffer) => chunks.push(chunk));
          answer.on('error', reject);
          answer.on('end', () => {
            const status = answer.statusCode ?? 0;
            const hasBody = status !== 204 && status !== 304;
            resolve(
              new Response(hasBody ? Buffer.concat(chunks) : null, {
                status,
                headers: Object.entries(answer.headers).map(([name, value]) => [
                  name,
                  String(value),
                ]),
              }),
            );
          });
        },
      );
      call.on('error', reject);
      call.end(init.body as string | undefined);
    });
}
