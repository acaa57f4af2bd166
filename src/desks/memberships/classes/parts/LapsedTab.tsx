import type { FC } from 'react'
export const LapsedTab: FC<{ shop: string }> = () => null
