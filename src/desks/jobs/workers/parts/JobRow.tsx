/*
 * Shows a job as a line that folds open into its history and the forms that act on it. The line
 * sums up material held and money; below it come what was given, what came back, the balance of
 * each unit, and then the forms that the status allows. The state kept here is only whether the
 * row is open and whether it ever was.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { tr, trc, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { JobWork, JobWorkUnit } from '../client'
import { BackRow } from './BackRow'
import { CloseWork } from './CloseWork'
import { GoodsBack } from './GoodsBack'
import { PayWorker } from './PayWorker'

/**
 * A function, so that tr runs at each render and follows the language then in use.
 */
const STATUS = (): Readonly<Record<JobWork['status'], string>> => ({
  OPEN: tr('open'),
  CLOSED: tr('closed'),
  CANCELLED: tr('cancelled'),
})

/**
 * Units are listed side by side and never added up: "12.5 MTR, 3 KG". A job without units gives a
 * dash.
 */
const heldWords = ({ units }: JobWork): string =>
  units.map(({ pending, unit }) => `${pending} ${unit}`).join(', ') || '—'

/**
 * Basis points are hundredths of a percent, so a wastageBps of 250 reads 2.5%.
 */
const unitWords = ({ unit, issued, ...rest }: JobWorkUnit): string =>
  dotted([
    `${unit}: ${issued}`,
    `${tr('Used')} ${rest.used}`,
    `${trc('goods', 'Wastage')} ${rest.wastage} (${rest.wastageBps / 100}%)`,
    `${tr('Handed back')} ${rest.returned}`,
    `${tr('Still held')} ${rest.pending}`,
  ])

/** One job with an outside worker; what can be done with it opens under it. */
export function JobRow({ job, first }: { job: JobWork; first: boolean }) {
  const [isOpen, setOpen] = useState(false)
  // Once true it stays true. The forms are not built before the first tap, and afterwards they are
  // hidden and not removed, which would lose their state.
  const [wasOpened, setOpened] = useState(false)
  const toggle = () => {
    setOpen(!isOpen)
    setOpened(true)
  }
  // Goods can come back only while the job is open, but a closed one can still be paid as long as
  // something is due. A cancelled job shows its history alone.
  return (
    <>
      <Line
        first={first}
        title={`${job.number} · ${job.workerName}`}
        sub={dotted([
          job.title,
          trf(
            'Worker holds: {0} · finished {1} · labour {2} · paid {3} · due {4}',
            heldWords(job),
            job.pieces,
            formatPaise(job.labourPaise),
            formatPaise(job.paidPaise),
            formatPaise(job.duePaise),
          ),
        ])}
        right={STATUS()[job.status]}
        onPress={toggle}
      />
      {job.overOneYear && (
        <View style={{ paddingBottom: 10 }}>
          <Words tone="warning">
            {tr(
              'Material has been out for more than a year. The GST law (s.143) treats goods not back in a year as supplied: ask your CA.',
            )}
          </Words>
        </View>
      )}
      {/* What was typed under a row is still there after it was closed for a look at another. */}
      {wasOpened && (
        <View style={{ display: isOpen ? 'flex' : 'none', gap: 8, paddingBottom: 14 }}>
          {job.given?.map(({ day, itemName, qty, unit }, at) => (
            <Body key={at}>{dotted([fmtDay(day), itemName, `${qty} ${unit}`])}</Body>
          ))}
          {job.made?.map((back, at) => (
            <BackRow key={back.at ?? at} job={job} back={back} />
          ))}
          {job.closeNote ? (
            <Body>{trf('Closed with material still out: {0}', job.closeNote)}</Body>
          ) : null}
          {job.units.map((unit) => (
            <Body key={unit.unit} dim>
              {unitWords(unit)}
            </Body>
          ))}
          {job.status === 'OPEN' && <GoodsBack job={job} />}
          {job.status !== 'CANCELLED' && job.duePaise > 0 && <PayWorker job={job} />}
          {job.status === 'OPEN' && <CloseWork job={job} />}
        </View>
      )}
    </>
  )
}
