/*
 * Shows how many of a line's serial numbers are chosen and opens the picker for them. The row
 * holds the numbers; only whether the sheet is open is kept here. In a vehicle shop the same sheet
 * picks chassis numbers and sends other kinds of change.
 */
import { useState } from 'react'
import { serialsNeeded } from '../draft/billRow'
import { SerialsButton } from '../pickers/pieces/SerialsButton'
import { SerialPicker } from '../pickers/serials/SerialPicker'
import type { LineProps } from './LineProps'

/** The serial numbers of the line's pieces, and the sheet in which they are chosen. */
export function SerialChip({ row, setting, change }: LineProps) {
  const [isOpen, setOpen] = useState(false)
  const { rowId, product, serials } = row
  const { vehicles } = setting.modes
  if (!product?.tracksSerials) return null
  // Button and picker get the same count, so they agree on when enough pieces are chosen.
  const need = serialsNeeded(row)
  return (
    <>
      <SerialsButton
        count={serials.length}
        need={need}
        chassis={vehicles}
        onPress={() => setOpen(true)}
      />
      {isOpen && (
        <SerialPicker
          visible
          mode="sell"
          chassis={vehicles}
          productServerId={product.serverId}
          productName={product.name}
          need={need}
          value={serials}
          onChange={(next) =>
            change(
              vehicles
                ? { do: 'chassis', rowId, serials: next }
                : { do: 'row', rowId, values: { serials: next } },
            )
          }
          {...(vehicles && {
            // Passed only in vehicle mode; elsewhere the picker does not get the prop at all,
            // rather than an undefined one.
            onPickUnit: (vehicle) => change({ do: 'vehicle', rowId, vehicle }),
          })}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}
