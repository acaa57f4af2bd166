/*
 * Draws one scheme as an entry, with its dates, status and three amounts, and hands EditForm to
 * Entry as the form for changing it. The owed amount is shown as it came, not worked out from
 * expected less received.
 */
import { formatPaise } from '#/billing/units'
import type { BrandScheme } from '#/documents/purchases/suppliers/client'
import { tr, trf } from '#/i18n/tr'
import { Entry } from '#/desks/kit/Entry'
import { Err } from '#/desks/kit/Err'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { kindWord, statusWord } from '../rules/words'
import { EditForm } from './EditForm'

/**
 * A missing date gives a falsy part in the dotted line, so fmtDay runs only on a date that is
 * there.
 */
export const Row = ({ scheme }: { scheme: BrandScheme }) => (
  <Entry
    item={scheme}
    name={`${scheme.brandName} · ${scheme.title}`}
    what=""
    form={<EditForm scheme={scheme} />}
  >
    <Body dim>
      {dotted([
        tr(kindWord(scheme.kind)),
        scheme.fromDate && trf('first day {0}', fmtDay(scheme.fromDate)),
        scheme.toDate && trf('last day {0}', fmtDay(scheme.toDate)),
        tr(statusWord(scheme.status)),
      ])}
    </Body>
    {scheme.overdue && <Err text={tr('Past the last day')} />}
    <KV label={tr('Expected')} value={formatPaise(scheme.expectedPaise)} />
    <KV label={tr('Received')} value={formatPaise(scheme.receivedPaise)} />
    <KV strong label={tr('Owed')} value={formatPaise(scheme.owedPaise)} />
  </Entry>
)
