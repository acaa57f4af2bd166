import { memo } from 'react'
import { Lines } from '#/desks/kit/Lines'
import { tr } from '#/i18n/tr'
import type { SheetRow } from '../../types/round'
import { withUnit } from '../texts'

/** What has to be there tomorrow morning. */
export const Tomorrow = memo(({ rows }: { rows: readonly SheetRow[] }) => (
  <Lines
    items={rows}
    none={tr('Nothing planned.')}
    lineOf={({ customerName, productName, usualQuantity, unit }) => ({
      title: customerName ?? '—',
      sub: `${productName ?? '—'} · ${withUnit(usualQuantity, unit)}`,
    })}
  />
))
