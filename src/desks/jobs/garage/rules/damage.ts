/** A scratch or dent that the vehicle had when it came in. */
export interface DamageMark {
  area: string
  kind: string
  note?: string
}

/** The marks as they are sent. */
export const damageMarksBody = (marks: readonly DamageMark[]): DamageMark[] => [...marks]
