/*
 * Draws the chips that narrow a register to one drug schedule. A chip needs a key, so undefined,
 * which means no narrowing, becomes 'all' inside the strip and is turned back before onChange.
 */
import { tr, trf } from '#/i18n/tr'
import { ChipStrip } from '#/ui/page/ChipStrip'
import type { DrugSchedule } from '../rules/registerRows'

interface ScheduleChipsProps<Offered extends DrugSchedule> {
  schedules: readonly Offered[]
  /** Undefined for all of them. */
  value: Offered | undefined
  onChange: (schedule: Offered | undefined) => void
}

export const scheduleWord = (schedule: DrugSchedule | undefined): string =>
  schedule ? trf('Schedule {0}', schedule) : tr('All schedules')

/**
 * Offered keeps the caller's own set of schedules, so onChange is typed to give back only those.
 */
export const ScheduleChips = <Offered extends DrugSchedule>({
  schedules,
  value,
  onChange,
}: ScheduleChipsProps<Offered>) => (
  <ChipStrip<Offered | 'all'>
    label={tr('Schedule')}
    items={[
      { key: 'all', label: tr('All') },
      ...schedules.map((key) => ({ key, label: scheduleWord(key) })),
    ]}
    value={value ?? 'all'}
    onChange={(key) => onChange(key === 'all' ? undefined : key)}
  />
)
