/*
 * Drives the period pickers and the day field through small components whose loads answer with the
 * period or day they were asked for. Typed days that form no period give a null range, which
 * leaves the load without a question, so the tests look for figures that vanish as well as for
 * figures that come. The last test checks which reason is told when a load is refused or the phone
 * is offline.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { expect, it, onTestFinished } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { ApiError } from '#/net/errors'
import { setNetworkState } from '#/platform/network.node'
import { useLoad } from '#/ui/page/useLoad'
import { DayField } from './DayField'
import { Loaded } from './Loaded'
import { usePeriod } from './usePeriod'
import { useReportPeriod } from './useReportPeriod'

/** A report whose server answers with the period that it was asked for. */
function Report({ refused }: { refused?: ApiError }) {
  const { range, key, picker } = useReportPeriod('This year so far')
  const load = useLoad(
    range &&
      (async () => {
        if (refused) throw refused
        return `Tax of ${key}`
      }),
    [key],
  )
  return (
    <View>
      {picker}
      <Loaded load={load}>{(text) => <Text>{text}</Text>}</Loaded>
    </View>
  )
}

// Walks through the usual period, empty days, days in the wrong order and a good pair, so that old
// figures cannot stay under a period they do not belong to.
it('shows no figures under days that are no period', async () => {
  render(<Report />)
  // The usual period names no days, so nothing stands on either side of the bar in its key.
  await screen.findByText('Tax of |')
  const user = userEvent.setup()
  await user.click(screen.getByText('Pick dates'))
  expect(screen.queryByText(/Tax of/)).toBeNull()
  await user.type(screen.getByLabelText('FROM (YYYY-MM-DD)'), '2026-04-10')
  const to = screen.getByLabelText('TO (YYYY-MM-DD)')
  // Both days are well written, so the complaint is about their order and not about how a date is
  // written.
  await user.type(to, '2026-04-01')
  screen.getByText('This day is before the first one.')
  expect(screen.queryByText(/Tax of/)).toBeNull()
  // Typing adds to what the field holds, so the wrong day has to go first.
  await user.clear(to)
  await user.type(to, '2026-04-30')
  await screen.findByText('Tax of 2026-04-10|2026-04-30')
})

function Analysis() {
  const { range, key, picker } = usePeriod()
  const [day, setDay] = useState<string | null>('today')
  const sales = useLoad(range && (async () => `Sales of ${key}`), [key])
  // A null day means there is nothing to ask, just as a null range does for the sales.
  const cash = useLoad(day === null ? null : async () => `Cash of ${day}`, [day])
  return (
    <View>
      {picker}
      <Loaded load={sales}>{(text) => <Text>{text}</Text>}</Loaded>
      <DayField label="Day" onDay={setDay} />
      <Loaded load={cash}>{(text) => <Text>{text}</Text>}</Loaded>
    </View>
  )
}

it('waits for whole days, and says what it waits for', async () => {
  render(<Analysis />)
  await screen.findByText('Sales of |')
  const user = userEvent.setup()
  await user.click(screen.getByText('Pick dates'))
  screen.getByText('Type the first and the last day.')
  await user.type(screen.getByLabelText('From'), '2026-04-01')
  // One digit is missing on purpose; the '0' typed further down completes it to 2026-04-30.
  await user.type(screen.getByLabelText('To'), '2026-04-3')
  screen.getByText('Write the date as 2026-04-01.')
  expect(screen.queryByText(/Sales of/)).toBeNull()
  await user.type(screen.getByLabelText('To'), '0')
  await screen.findByText('Sales of 2026-04-01|2026-04-30')

  const day = screen.getByLabelText('Day')
  await user.clear(day)
  // An emptied field falls back to the present day in India instead of leaving the cash without a
  // day.
  await screen.findByText(`Cash of ${indiaDay()}`)
  await user.type(day, '2026-04-0')
  expect(screen.queryByText(/Cash of/)).toBeNull()
  await user.type(day, '9')
  await screen.findByText('Cash of 2026-04-09')
  await user.clear(day)
  // Well written but in the future, so this day is turned down for another reason than the
  // half-typed one above.
  await user.type(day, '2999-04-09')
  screen.getByText(/That day is still to come/)
  expect(screen.queryByText(/Cash of/)).toBeNull()
})

it('says why a report is not there', async () => {
  const { unmount } = render(<Report refused={new ApiError(403, 'Module is disabled')} />)
  // The owner may be the one who reads it.
  await screen.findByText(/switched off for your shop/)
  // With the first report still mounted, going offline would show the internet message twice, and
  // `getByText` fails on two matches.
  unmount()
  render(<Report refused={new ApiError(403, 'no')} />)
  await screen.findByText(/Ask the owner for reports access/)
  // The network state outlives the test, so its reset is registered before the change and runs
  // even when an expectation fails.
  onTestFinished(() => setNetworkState({ connected: true, reachable: true }))
  act(() => setNetworkState({ connected: false, reachable: false }))
  screen.getByText(/This report needs the internet/)
})
