/*
 * Checks which presses of a card share an idempotency key. A small card with a kept amount notes
 * the key of each send and answers with whatever `answer` holds at that moment. The card's memory
 * is made outside the component, so it outlives the closed sheet.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import { ApiError, NetworkError } from '#/net/errors'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { showScreen } from '#test/showScreen'
import { CardMemory, InCard } from './CardMemory'
import { useCardSave } from './useCardSave'
import { useKept } from './useKept'

/**
 * One entry for each send, repeats included; the size of a set made from it tells how many
 * different keys went out.
 */
const keys: string[] = []
let answer: () => Promise<string>

function Tried() {
  const [amount, setAmount] = useKept('amount', () => '1500')
  const [made, setMade] = useKept('made', () => '')
  const { busy, problem, save } = useCardSave()
  const send = ({ keyed }: SaveContext) => {
    keys.push(keyed.headers['Idempotency-Key'])
    return answer()
  }
  return (
    <>
      <Input placeholder="Amount" value={amount} onChangeText={setAmount} />
      <Btn label={made || 'Save'} disabled={busy} onPress={() => void save(send, setMade)} />
      {problem && <Btn label={problem.needsForm ? 'Open the form' : 'Again'} />}
    </>
  )
}

it('pays once, though the answer is lost and the sheet closed meanwhile', async () => {
  const card = new CardMemory()
  const open = () =>
    showScreen(
      <InCard value={card}>
        <Tried />
      </InCard>,
    )
  const first = open()
  // Left pending, so that the sheet can be closed before the answer fails.
  const late = Promise.withResolvers<string>()
  answer = () => late.promise
  await first.clear(screen.getByPlaceholderText('Amount'))
  await first.type(screen.getByPlaceholderText('Amount'), '1800')
  await first.click(screen.getByText('Save'))
  // Unmounts the card in the middle of its save; the failure below then reaches only the memory.
  cleanup()
  late.reject(new NetworkError('the answer got lost'))
  await late.promise.catch(() => undefined)

  const second = open()
  await screen.findByText('Again')
  expect(screen.getByDisplayValue('1800')).toBeTruthy()
  // This refusal comes from the phone while the first press is still unanswered, so it must not
  // give up the key.
  answer = () => Promise.reject(new GuideSaveError('Say how much.'))
  await second.click(screen.getByText('Save'))
  answer = async () => 'PAY-7'
  await second.click(screen.getByText('Save'))
  await screen.findByText('PAY-7')
  // Three sends so far: one lost, one refused on the phone, one answered. All went out under one
  // key.
  expect(new Set(keys).size).toBe(1)

  // What was refused has booked nothing: the next press is another one.
  answer = () => Promise.reject(new ApiError(422, 'The amount is too large'))
  // The button now bears the number of the payment. That success ended the first key, so this
  // press takes a second.
  await second.click(screen.getByText('PAY-7'))
  await screen.findByText('Again')
  answer = () => Promise.reject(new GuideSaveError('Say who it is for.', { needsForm: true }))
  await second.click(screen.getByText('PAY-7'))
  await screen.findByText('Open the form')
  // The refusal by the server ended the second key, so the last press brought a third.
  expect(new Set(keys).size).toBe(3)
})
