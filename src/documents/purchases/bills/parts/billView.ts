/** Which bills are shown, and what the server is asked for. */
export const STAGES = {
  all: undefined,
  pay: 'READY_TO_PAY',
  receive: 'READY_TO_RECEIVE',
} as const

export type BillView = keyof typeof STAGES
