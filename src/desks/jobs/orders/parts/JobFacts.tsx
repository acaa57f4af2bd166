/*
 * Draws what was handed in and what was agreed about it. The single facts go through one table of
 * labels and values, and a fact without a value gets no row, so the same card serves every kind of
 * job. The trade's own facts come in as children at the end of that card. Measurements, parts and
 * labour, and used materials follow as sections of their own, where the job has them. It only
 * reads the job and keeps no state.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { JOB_FUEL_LEVELS } from '#/auth/setup/rules/setupFacts'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useToday } from '#/ui/useToday'
import { shownName } from '#/masters/parties/rules/partyName'
import { JOB_CLAIM_TYPES } from '../../garage/rules/jobCodes'
import { nextServiceText } from '../../garage/rules/labourExtras'
import { repairUnderWarranty } from '../../garage/rules/nextService'
import { labourWarrantyLine } from '../../garage/parts/labourWarrantyLine'
import { useJobWords } from '../../parts/useJobWords'
import type { JobOrder } from '../../rules/jobOrder'
import { stateTag } from '../rules/stepWords'

interface JobFactsProps {
  job: JobOrder
  /** What its trade has noted besides. */
  children: ReactNode
}

/** What was handed in, and what was said about it. */
export function JobFacts({ job, children }: JobFactsProps) {
  const t = useTheme()
  // The labels for the serial number, the problem, the accessories and the technician change with
  // the kind of job.
  const words = useJobWords(job.kind)
  // Finds the whole pair of code and word. A missing or unknown code gives undefined, and the row
  // falls away.
  const fuel = JOB_FUEL_LEVELS.find(([code]) => code === job.fuelLevel)
  const till = job.repairWarrantyTill
  const today = indiaDay(useToday())
  // The check on till comes first, so that a job that never had a warranty is not shown as one
  // whose warranty is over.
  const isOver = Boolean(till) && !repairUnderWarranty(till, today)
  const claim = JOB_CLAIM_TYPES.find(([code]) => code === job.claimType)
  // The materials below carry only a productId, so the name is looked up in materialsUsed. Where
  // it is not found, the row says "Item".
  const nameOf = (id: string) => job.materialsUsed?.find(({ productId }) => productId === id)?.name
  // The order here is the order on screen. Rows are dropped by a plain truth test, so a number has
  // to become text first: a reading of 0 km turns into "0", which is true as text and is shown,
  // while a bare 0 would vanish. The estimate is tested against null for the same reason, so one
  // of ₹0 still appears. Each label is also the React key of its row, so two facts must not share
  // one.
  const facts: (readonly [label: string, value: string | null | undefined | false])[] = [
    [words.serial, job.serialNo],
    [words.problem, job.problem],
    [words.accessories, job.accessories],
    [words.technician, job.technician],
    [tr('Promised date'), job.dueDate && fmtDay(job.dueDate)],
    [
      tr('Estimate told to the customer'),
      job.estimatePaise !== null && formatPaise(job.estimatePaise),
    ],
    [tr('Lock code / pattern'), job.lockCode],
    [tr('Data may be lost'), job.dataWaiverAt && trf('Agreed on {0}', fmtDay(job.dataWaiverAt))],
    [tr('Km reading'), job.kmReading != null && String(job.kmReading)],
    [tr('Fuel in the tank'), fuel && tr(fuel[1])],
    [tr('Make'), dotted([job.vehicleMake, job.vehicleYear?.toString()])],
    [tr('Insurance company'), job.insurerName],
    [tr('Insurance claim no.'), job.insuranceClaimNo],
    [tr('Policy no.'), job.policyNo],
    [tr('Surveyor'), job.surveyorName],
    [tr('Claim type'), claim && tr(claim[1])],
    [tr('Warranty'), dotted([labourWarrantyLine(job), isOver && tr('Warranty over')])],
    [tr('Next service'), nextServiceText(job.nextAfterKm, job.nextAfterMonths)],
    [tr('Note'), job.notes],
    [tr('Why it was cancelled'), job.cancelReason],
  ]
  // A line's label leaves out a description that only repeats sourceName, and joins quantity and
  // unit: 2 and "pcs" give "2 pcs", and without a unit just "2". The total is tested against null,
  // so a total of 0 is still shown.
  return (
    <>
      <Card gap={5}>
        <View style={styles.head}>
          <Text style={[styles.name, { color: t.textPrimary }]}>
            {job.customerName ? shownName(job.customerName) : tr('Customer')}
          </Text>
          <Tag {...stateTag(job.status)} />
        </View>
        <Text style={[styles.item, { color: t.textPrimary }]}>{job.itemName}</Text>
        <Words tone="quiet">{job.number}</Words>
        {facts.map(([label, value]) =>
          value ? <KV key={label} label={label} value={value} /> : null,
        )}
        {children}
      </Card>
      {job.measurements && (
        <>
          <Section>{tr('MEASUREMENTS')}</Section>
          <Card gap={4}>
            {Object.entries(job.measurements).map(([label, value]) => (
              <KV key={label} label={tr(label)} value={value} />
            ))}
          </Card>
        </>
      )}
      {job.lines.length > 0 && (
        <>
          <Section>{tr('PARTS & LABOUR')}</Section>
          <Card gap={5}>
            {job.lines.map(({ id, sourceName, description, quantity, unit, lineTotalPaise }) => (
              <KV
                key={id}
                label={dotted([
                  sourceName,
                  description !== sourceName && description,
                  [quantity, unit].filter(Boolean).join(' '),
                ])}
                value={formatPaise(lineTotalPaise)}
              />
            ))}
            {job.linesTotalPaise != null && (
              <KV strong label={tr('Total')} value={formatPaise(job.linesTotalPaise)} />
            )}
          </Card>
        </>
      )}
      {job.materials && job.materials.length > 0 && (
        <>
          <Section>{tr('PAPER AND INK USED')}</Section>
          <Card gap={4}>
            {job.materials.map(({ productId, quantity }, at) => (
              // An item may stand there twice.
              <KV key={at} label={nameOf(productId) || tr('Item')} value={quantity} />
            ))}
          </Card>
        </>
      )}
    </>
  )
}

/**
 * The name may shrink, so that a long one wraps and leaves room for the status tag beside it.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  name: { flexShrink: 1, fontFamily: fonts.bold, fontSize: 17 },
  item: { fontFamily: fonts.semibold, fontSize: 14 },
})
