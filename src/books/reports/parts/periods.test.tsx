import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { Text, View } from 'react-native'
import { expect, it, onTestFinished } from 'vitest'
import { ApiError } from '../../../net/errors'
import { setNetworkState } from '../../../platform/network.node'
import { useLoad } from '../../../ui/page/useLoad'
import { Loaded } from './Loaded'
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

it('shows no figures under days that are no period', async () => {
  render(<Report />)
  await screen.findByText('Tax of |')
  const user = userEvent.setup()
  await user.click(screen.getByText('Pick dates'))
  expect(screen.queryByText(/Tax of/)).toBeNull()
  await user.type(screen.getByLabelText('FROM (YYYY-MM-DD)'), '2026-04-10')
  const to = screen.getByLabelText('TO (YYYY-MM-DD)')
  await user.type(to, '2026-04-01')
  screen.getByText('This day is before the first one.')
  expect(screen.queryByText(/Tax of/)).toBeNull()
  await user.clear(to)
  await user.type(to, '2026-04-30')
  await screen.findByText('Tax of 2026-04-10|2026-04-30')
})

it('says why a report is not there', async () => {
  render(<Report refused={new ApiError(403, 'no')} />)
  await screen.findByText(/Ask the owner for reports access/)
  onTestFinished(() => setNetworkState({ connected: true, reachable: true }))
  act(() => setNetworkState({ connected: false, reachable: false }))
  screen.getByText(/This report needs the internet/)
})
