/*
 * Takes RxPhotoChip through consent, a refused camera, a cancelled pick, a photo that is too big
 * and one that just fits. The platform calls are mocked, so each step sets the next answer before
 * it presses a button. Chip holds the photo as a caller would, so that a taken one comes back as a
 * prop.
 */
import { render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { useState } from 'react'
import { beforeEach, expect, it, vi } from 'vitest'
import { askForPhotos, pickPhoto } from '#/platform/pickPhoto'
import { RxPhotoChip } from './RxPhotoChip'

vi.mock(import('#/platform/pickPhoto'), () => ({
  askForPhotos: vi.fn<typeof askForPhotos>(),
  pickPhoto: vi.fn<typeof pickPhoto>(),
}))

beforeEach(() => {
  vi.mocked(askForPhotos).mockResolvedValue(true)
})

function Chip() {
  const [photo, setPhoto] = useState<string | null>(null)
  return <RxPhotoChip photo={photo} onChange={setPhoto} />
}

/** So many bytes in Base64, which writes three as four letters. */
const picture = (bytes: number) => ({
  base64: 'A'.repeat((bytes / 3) * 4),
  mimeType: 'image/PNG',
})

it('takes a photo only once the customer agrees, and says why there is none', async () => {
  const user = userEvent.setup()
  render(<Chip />)
  const press = (name: string) => user.click(screen.getByRole('button', { name }))
  screen.getByRole('button', { name: 'Take photo' }).click()
  expect(askForPhotos).not.toHaveBeenCalled()
  await user.click(screen.getByRole('switch', { name: 'The customer agrees' }))

  vi.mocked(askForPhotos).mockResolvedValueOnce(false)
  await press('Take photo')
  expect(await screen.findByRole('alert')).toHaveProperty(
    'textContent',
    expect.stringMatching('camera'),
  )

  // No picture means the user backed out: no new alert, and the old one is gone because a new
  // attempt clears it.
  vi.mocked(pickPhoto).mockResolvedValueOnce(null)
  await press('Take photo')
  expect(screen.queryByRole('alert')).toBeNull()

  // In letters this is 1_500_003 / 3 × 4 = 2_000_004, three bytes over the limit; the next picture
  // meets 1_500_000 exactly and is taken.
  vi.mocked(pickPhoto).mockResolvedValueOnce(picture(1_500_003))
  await press('From gallery')
  await screen.findByText(/too big/)

  vi.mocked(pickPhoto).mockResolvedValueOnce(picture(1_500_000))
  await press('From gallery')
  await press('Remove photo')
  screen.getByRole('button', { name: 'Take photo' })
})
