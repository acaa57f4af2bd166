import type { BusinessForm } from '../../setup/rules/businessForm'

export interface FormProps {
  form: BusinessForm
  onChange: (changes: Partial<BusinessForm>) => void
}
