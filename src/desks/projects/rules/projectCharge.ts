export interface ProjectChoice {
  id: string
  label: string
}

const projectLabel = ({ code, name }: { code: string; name: string }): string => `${code} · ${name}`

/** A chosen project that is no longer open stays among the choices. */
export function projectChoices(
  rows: readonly { id: string; code: string; name: string }[] | null | undefined,
  chosenId: string,
  known?: ProjectChoice,
): ProjectChoice[] {
  const choices = (rows ?? []).map((row) => ({ id: row.id, label: projectLabel(row) }))
  if (!chosenId || choices.some(({ id }) => id === chosenId)) return choices
  return [{ id: chosenId, label: known?.id === chosenId ? known.label : '…' }, ...choices]
}

/** What to merge into a document. One that is there already may carry a charge to take off. */
export const chargeBody = (
  chosenId: string,
  isExisting: boolean,
): { contractProjectId?: string | null } => {
  if (chosenId) return { contractProjectId: chosenId }
  return isExisting ? { contractProjectId: null } : {}
}
