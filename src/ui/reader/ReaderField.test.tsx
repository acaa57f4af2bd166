import { screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { showScreen } from '#test/showScreen'
import { userEvent } from '#test/userEvent'
import { takeCodes } from '#/platform/readerCodes'
import { ReaderField } from './ReaderField'

it('reads a code that begins with the last one whole', async () => {
  const codes: string[] = []
  onTestFinished(takeCodes((code) => codes.push(code)))
  showScreen(<ReaderField />)
  await userEvent.type(screen.getByLabelText('Scan items'), '1001{Enter}10015{Enter}1001{Enter}')
  expect(codes).toEqual(['1001', '10015', '1001'])
})
