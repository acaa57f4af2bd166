import { vi } from 'vitest'

// Test files share a process, which is fast; with shared modules, what one has loaded another could
// not mock, and what one left in a store another would find.
vi.resetModules()
