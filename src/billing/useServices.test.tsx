/*
 * Plays the phone's copy against a server whose answers the test releases by hand. That fixes the
 * order in which the hook sees them, including an answer that comes after it stopped waiting.
 */
import { renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { cleanService, type ServiceItem } from './serviceItem'
import { useServices } from './useServices'

/**
 * Holds the resolver of each refresh in the order of the calls.
 */
const server = vi.hoisted(() => ({ answers: [] as ((list: unknown) => void)[] }))
vi.mock('./services', () => ({
  cachedServices: async () => named('Old'),
  refreshServices: () => new Promise((answer) => server.answers.push(answer)),
}))

const named = (name: string): ServiceItem[] =>
  [cleanService({ id: name, name })].filter((service) => service !== null)

it('shows the copy first, then the server’s list, and never goes back', async () => {
  const { result, rerender } = renderHook(({ online, asked }) => useServices(online, asked), {
    initialProps: { online: true, asked: 0 },
  })
  const name = () => result.current?.[0]?.name
  expect(result.current).toBeUndefined()
  await waitFor(() => expect(name()).toBe('Old'))
  server.answers[0]?.(named('New'))
  await waitFor(() => expect(name()).toBe('New'))
  // A new request reads 'Old' again, but a list already shown is kept.
  rerender({ online: true, asked: 1 })
  await waitFor(() => expect(server.answers).toHaveLength(2))
  // Going offline cleans up the effect that asked, so its answer is dropped.
  rerender({ online: false, asked: 1 })
  server.answers[1]?.(named('Late'))
  await Promise.resolve()
  expect(name()).toBe('New')
})
