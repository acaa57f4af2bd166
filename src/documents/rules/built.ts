/** What can be sent, or the one sentence that says why it cannot. */
export type Built<Value> = { ok: true; value: Value } | { ok: false; error: string }

export const failed = (error: string): { ok: false; error: string } => ({ ok: false, error })
