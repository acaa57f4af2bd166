export interface SlipToPrint {
  /** The main printer without one. */
  stationId: string | null
  /** The slip for paper of that many millimetres. */
  bytes: (paperMm: number) => Uint8Array | Promise<Uint8Array>
  /** "KOT 12", "Cancel slip" or "Bill", translated: what the sentence is about. */
  label: string
  /** Whether another application may print it where no printer is set; true unless it says no. */
  share?: boolean
}

/** Prints a slip, and tells in one sentence what became of it. */
export const printForStation = async (_slip: SlipToPrint): Promise<string> => ''
