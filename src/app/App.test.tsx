import { render, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { App } from './App'

it('draws', () => {
  render(<App />)
  expect(screen.getByText('counter')).toBeTruthy()
})
