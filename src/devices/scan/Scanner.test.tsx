/*
 * Checks that a scanner asked for one code stops after the first useful one, even when more arrive
 * before React renders again.
 */
import { act } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import type { Camera, CameraViewProps } from '#/platform/camera.types'
import { Scanner } from './Scanner'

vi.mock('#/platform/vibrate', () => ({ vibrate: () => {} }))

/**
 * Set by the fake camera on render, so the test can call onRead as a real camera would.
 */
let view: CameraViewProps

const camera: Camera = {
  CameraView: (props) => {
    view = props
    return null
  },
  askForCamera: async () => true,
  hasCamera: async () => true,
}

beforeEach(() => vi.spyOn(console, 'log').mockImplementation(() => {}))

/** What a busy phone hands over at once: all codes on the box of a phone. */
function taken(continuous: boolean): string[] {
  const codes: string[] = []
  const onClose = vi.fn<() => void>()
  const onCode = (code: string) => {
    if (code === 'unknown') return null
    codes.push(code)
    return code
  }
  showScreen(
    <Scanner
      camera={{ camera, state: 'granted' }}
      continuous={continuous}
      onCode={onCode}
      onClose={onClose}
    />,
  )
  act(() => {
    // All three reads fall in one act, with no render between them. The unknown code is refused
    // and does not end the scan; the next is taken, and the third counts only in continuous mode.
    for (const data of ['unknown', '356938035643809', '356938035643817']) view.onRead({ data })
  })
  expect(onClose).toHaveBeenCalledTimes(continuous ? 0 : 1)
  return codes
}

it('takes the first code alone where one was asked for', () => {
  expect(taken(false)).toEqual(['356938035643809'])
  expect(taken(true)).toEqual(['356938035643809', '356938035643817'])
})
