/*
 * Renders a list with the `flung` settings twice and checks which rows are drawn the second time:
 * the one whose number changed and the one that is new, but not the unchanged one.
 */
import { render, screen } from '@testing-library/react'
import { FlatList, Text } from 'react-native'
import { expect, it } from 'vitest'
import { flung } from './flung'

it('draws a row again for its own sake only', () => {
  const drawn: string[] = []
  const Row = ({ name, owes }: { name: string; owes: number }) => {
    drawn.push(name)
    return <Text>{`${name} ${owes}`}</Text>
  }
  const list = (owes: Record<string, number>) => (
    <FlatList
      {...flung}
      data={Object.keys(owes)}
      keyExtractor={(name) => name}
      renderItem={({ item }) => <Row name={item} owes={owes[item] ?? 0} />}
    />
  )
  const { rerender } = render(list({ Asha: 1, Bina: 2 }))
  // Forgets the first drawing, so that only names drawn by the second are compared.
  drawn.length = 0
  rerender(list({ Asha: 1, Bina: 5, Chetan: 3 }))
  expect(drawn.toSorted()).toEqual(['Bina', 'Chetan'])
  expect(screen.getByText('Bina 5')).toBeTruthy()
})
