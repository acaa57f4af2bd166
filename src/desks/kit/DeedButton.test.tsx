import { act, screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { showScreen } from '#test/showScreen'
import { holdTrade } from '#/trade/currentTrade'
import { DeedButton } from './DeedButton'
import { Removable } from './Removable'

it('offers no button that the server would only refuse', () => {
  onTestFinished(() => holdTrade({}))
  const holds = (...myBoxes: string[]) => holdTrade({ industryType: 'retail', myBoxes })
  holds('billing.read')
  showScreen(
    <>
      <DeedButton
        sends="POST /rentals/7/status"
        record="7"
        doing="change rentals"
        label="Hand it out"
        send={async () => null}
      />
      <Removable
        items={[{ id: '1' }]}
        none=""
        asks=""
        sends="DELETE /staff/rates"
        remove={async () => null}
        wordsOf={() => ({ title: 'Tailors' })}
      />
    </>,
  )
  screen.getByText('Tailors')
  expect([screen.queryByText('Hand it out'), screen.queryByText('Remove')]).toEqual([null, null])
  act(() => holds('billing.write', 'finance.write'))
  screen.getByText('Hand it out')
  screen.getByText('Remove')
})
