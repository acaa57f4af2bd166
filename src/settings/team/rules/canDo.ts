/** Whether a member may do what the box stands for. Without a list of boxes everything is allowed. */
export const canDo = (
  holder: { readonly myBoxes?: unknown } | null | undefined,
  box: string,
): boolean => !Array.isArray(holder?.myBoxes) || holder.myBoxes.includes(box)
