/*
 * Drives the scan sheet with a fake camera. The mocked loader hands out `camera`, whose view
 * stores its latest props in `view`, and `read` calls onRead on them as a device would. Accepted
 * codes end up in `taken`. The variables are shared and reset before each test, so a test that
 * wants another camera or a refusal sets it before opening the sheet.
 */
import { act, cleanup, screen } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import type { Camera, CameraViewProps } from '#/platform/camera.types'
import { CounterScan, type CounterScanInputs } from './CounterScan'
import { CounterScanButton } from './CounterScanButton'

let view: CameraViewProps | null
let isAllowed: boolean
let camera: Camera | null

// These functions look at `camera` only when called, so a test can still swap it.
vi.mock('#/devices/scan/loadCamera', () => ({
  loadCamera: async () => camera,
  knownCamera: () => camera,
}))
vi.mock('#/platform/vibrate', () => ({ vibrate: () => {} }))

const ITEMS: Record<string, string> = { '11': 'Soap', '22': 'Biscuits' }
const taken = vi.fn<(code: string) => void>()

const sheet = (inputs: Partial<CounterScanInputs> = {}) => (
  <CounterScan
    visible
    onClose={() => {}}
    onCode={(code) => {
      taken(code)
      return ITEMS[code] ?? null
    }}
    miss={(code) => `Nothing has ${code}`}
    {...inputs}
  />
)
/**
 * The empty act lets the promises for camera and permission settle. Without it `view` could still
 * be null, and `read` would silently do nothing.
 */
const open = async (inputs?: Partial<CounterScanInputs>) => {
  const user = showScreen(sheet(inputs))
  await act(async () => {})
  return user
}
/**
 * All codes arrive within one act, so repeats must be recognised without a render in between.
 */
const read = (...codes: string[]) =>
  act(() => {
    for (const data of codes) view?.onRead({ data })
  })
const codes = () => taken.mock.calls.map(([code]) => code)

beforeEach(() => {
  taken.mockClear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  view = null
  isAllowed = true
  camera = {
    CameraView: (props) => {
      view = props
      return null
    },
    askForCamera: async () => isAllowed,
    hasCamera: async () => true,
  }
})

test('codes in view count once each, and again after the sheet was closed', async () => {
  await open()
  // ' 11 ' is trimmed and counts as a repeat, and '' is ignored. A newly opened sheet remembers
  // nothing, so 11 counts again below.
  read('11', '22', ' 11 ', '22', '')
  expect(codes()).toEqual(['11', '22'])
  cleanup()
  await open()
  read('11')
  expect(codes()).toEqual(['11', '22', '11'])
})

test('goods that stay in view count once, however long it is asked how much or the phone is busy', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  // Replaced by the state setter at render, so that the test can pause the sheet from outside.
  let pause = (_paused: boolean) => {}
  const Asking = () => {
    const [paused, setPaused] = useState(false)
    pause = setPaused
    return sheet({ paused })
  }
  showScreen(<Asking />)
  await act(async () => {})
  read('11')
  act(() => pause(true))
  // Reads during a pause are not taken, yet they keep 11 known as still in view. 22 is never
  // reported.
  for (let second = 0; second < 3; second++) {
    vi.advanceTimersByTime(1000)
    read('11', '22')
  }
  act(() => pause(false))
  read('11')
  // Moves the clock without running any timers, like a phone that was busy: the jump alone must
  // not make 11 count anew.
  vi.setSystemTime(Date.now() + 10_000)
  read('11')
  expect(codes()).toEqual(['11'])
  // Here timers do run, and 1600 ms without a read are enough for 11 to count again.
  vi.advanceTimersByTime(1600)
  read('11')
  expect(codes()).toEqual(['11', '11'])
})

test('an unknown code is named until another one is found', async () => {
  await open()
  read('33')
  expect(screen.getByText('Nothing has 33')).toBeTruthy()
  read('11')
  expect(screen.queryByText('Nothing has 33')).toBeNull()
})

test('a typed code is taken at once, and stays in its field while nothing has it', async () => {
  const user = await open()
  read('11')
  await user.click(screen.getByRole('button', { name: 'Type a code' }))
  const field = screen.getByPlaceholderText<HTMLInputElement>('Type a code')
  // Blanks alone are not taken as a code, but they stay in the field, hence the trim below.
  await user.type(field, '  {Enter}')
  await user.type(field, '12{Enter}')
  expect(field.value.trim()).toBe('12')
  await user.clear(field)
  await user.type(field, '11')
  // 11 counts although the camera has just read it: typing is deliberate and skips the check for
  // repeats.
  await user.click(screen.getByRole('button', { name: 'Add' }))
  expect(codes()).toEqual(['11', '12', '11'])
  expect(screen.queryByPlaceholderText('Type a code')).toBeNull()
})

test('without a camera, or leave to use it, codes can be typed', async () => {
  isAllowed = false
  await open()
  expect(screen.getByText(/^The camera is not allowed/)).toBeTruthy()
  // The camera view was never rendered, so its props were never stored.
  expect(view).toBeNull()
  cleanup()
  camera = null
  await open()
  expect(screen.getByText(/^This app version cannot use the camera yet/)).toBeTruthy()
  expect(screen.getByRole('button', { name: 'Type a code' })).toBeTruthy()
  showScreen(<CounterScanButton onPress={() => {}} />)
  expect(screen.queryByRole('button', { name: 'Scan barcode' })).toBeNull()
})

test('the item added last can be stepped, and taken off again', async () => {
  const onStep = vi.fn<(id: string, step: 1 | -1) => void>()
  const onRemove = vi.fn<() => void>()
  const last = { id: 'i1', name: 'Soap', price: '₹20.00', qty: '1' }
  await open({ last, onStep, onRemove })
  // At a quantity of 1 the sheet offers removal, which calls onRemove and not a step of -1.
  screen.getByRole('button', { name: 'Remove' }).click()
  expect([onRemove.mock.calls.length, onStep.mock.calls.length]).toEqual([1, 0])
  cleanup()
  await open({ last: { ...last, qty: '2' }, onStep, onRemove, count: 1 })
  screen.getByRole('button', { name: 'One less' }).click()
  screen.getByRole('button', { name: 'One more' }).click()
  expect(onStep.mock.calls).toEqual([
    ['i1', -1],
    ['i1', 1],
  ])
  expect(screen.getByText('1 items in the bill')).toBeTruthy()
  // No total was passed, and the sheet shows an ellipsis.
  expect(screen.getByText('…')).toBeTruthy()
})
