interface Holder {
  readonly myBoxes?: unknown
  /** Not for the person at a till, whatever its account may do. */
  readonly barred?: readonly string[]
}

/** Whether a member may do what the box stands for. Without a list of boxes everything is allowed. */
export const canDo = (holder: Holder | null | undefined, box: string): boolean =>
  !holder?.barred?.includes(box) &&
  (!Array.isArray(holder?.myBoxes) || holder.myBoxes.includes(box))
