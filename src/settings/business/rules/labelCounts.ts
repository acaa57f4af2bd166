/** In a larger shop nobody wants a label of everything. */
export const LABELS_PRESELECT_MAX = 200

/** One label for each item that can have one, as a sheet of labels begins. */
export const defaultLabelCounts = (
  ids: readonly string[],
  isPrintable: (id: string) => boolean,
  most = LABELS_PRESELECT_MAX,
): Record<string, number> =>
  ids.length > most ? {} : Object.fromEntries(ids.filter(isPrintable).map((id) => [id, 1]))
