import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import type { CableUnit } from '../../rules/cableDesk'
import { unitKindWord, unitStatusWord } from '../../rules/cableWords'

/** What it is, and where. */
export const whatUnit = ({ kind, model, status }: CableUnit): string =>
  dotted([tr(unitKindWord(kind)), model, trc('unit', unitStatusWord(status))])

/** Since when it is out, and what is held for it. */
export const sinceWhen = ({ issuedOn, depositPaise = 0 }: CableUnit): string =>
  dotted([
    issuedOn && trf('Since {0}', fmtDay(issuedOn)),
    depositPaise > 0 && trf('Deposit {0}', formatPaise(depositPaise)),
  ])
