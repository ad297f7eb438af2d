/*
 * Builds the delivery page as a single HTML text, with its script and the network table inlined.
 * The table comes from the settings and is written as the constant `NETWORKS` ahead of the script,
 * which reads it as soon as it runs. The script stands last in the body because it looks up the
 * list, status line and button immediately.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { toScriptLiteral } from '../../src/platform/web-view/script-literal.ts';
import type { Settings } from '../../src/settings.ts';
import { networksOf } from './networks.ts';

/**
 * Read once when the module loads, so an edit to the script shows only after a restart.
 */
const SCRIPT = readFileSync(join(import.meta.dirname, 'deliver.js'), 'utf8');

/** A web page for phones without the app. It submits the signed payment that its own link contains. */
export const relayPage = (settings: Settings): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>Deliver a payment</title>
<style>
body { max-width: 420px; margin: 72px auto; padding: 0 24px; font: 16px/1.45 Inter, Roboto, system-ui, sans-serif; }
dd { margin: 0 0 12px; overflow-wrap: anywhere; }
button { font: inherit; padding: 12px 24px; }
</style>
</head>
<body>
<h1>Deliver a payment</h1>
<p>Somebody signed this payment without a connection. You only deliver it: nothing of yours is spent.</p>
<dl></dl>
<p role="status">Delivering…</p>
<button hidden>Try again</button>
<script>const NETWORKS = ${toScriptLiteral(networksOf(settings))};
${SCRIPT}</script>
</body>
</html>`;
