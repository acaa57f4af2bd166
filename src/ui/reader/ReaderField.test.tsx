/*
 * Types into the unseen field as a reader would, and collects what arrives at a taker of codes.
 * The taker has to be there before the field is shown, because without one nothing is drawn.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { showScreen } from '#test/showScreen'
import { userEvent } from '#test/userEvent'
import { parseGs1 } from '#/devices/scan/rules/gs1'
import { takeCodes } from '#/platform/readerCodes'
import { watchReader } from '#/platform/readerKeys'
import { ReaderField } from './ReaderField'

it('reads a code that begins with the last one whole', async () => {
  const codes: string[] = []
  onTestFinished(takeCodes((code) => codes.push(code)))
  showScreen(<ReaderField />)
  // The 1 that begins 10015 is shorter than the noted 1001, so the note is dropped; otherwise only
  // the 5 would be given on.
  await userEvent.type(screen.getByLabelText('Scan items'), '1001{Enter}10015{Enter}1001{Enter}')
  expect(codes).toEqual(['1001', '10015', '1001'])
})

it('keeps batch and serial of a pack apart, whose separator a reader types as Ctrl+]', async () => {
  const codes: string[] = []
  onTestFinished(takeCodes((code) => codes.push(code)))
  onTestFinished(watchReader())
  showScreen(<ReaderField />)
  const field = screen.getByLabelText<HTMLInputElement>('Scan items')
  // 01 leads the 14 digits of the GTIN, 10 the batch and 21 the serial. A batch has no fixed
  // length: without the separator it would run on into the serial.
  await userEvent.type(field, '010890123456789410K7{Control>}]{/Control}21S4471{Enter}')
  expect(codes.map(parseGs1)).toMatchObject([
    { gtin: '08901234567894', batch: 'K7', serial: 'S4471' },
  ])
  expect(field.value).toBe('')
})
