/*
 * Runs a module's `run` on each comma-separated entry of Q.
 */
import { it } from 'vitest'
it('x', async () => { const m = await import('/tmp/g-phone/try.ts'); for (const f of (process.env.Q ?? '').split(',')) m.run(f) })
