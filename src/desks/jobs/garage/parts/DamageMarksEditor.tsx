import type { ComponentType } from 'react'
import type { DamageMark } from '../rules/damage'

interface DamageMarksEditorProps {
  value: readonly DamageMark[]
  onChange: (value: readonly DamageMark[]) => void
  disabled: boolean
}

export const DamageMarksEditor: ComponentType<DamageMarksEditorProps> = () => null
