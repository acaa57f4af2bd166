import { useState } from 'react'

/** The row that is open in a sheet, with the figures that its list has by now. */
export function useOpenRow<Row>(rows: readonly Row[] | undefined, idOf: (row: Row) => unknown) {
  const [open, setOpen] = useState<Row | null>(null)
  const now = open && (rows?.find((row) => idOf(row) === idOf(open)) ?? open)
  return [now, setOpen] as const
}
