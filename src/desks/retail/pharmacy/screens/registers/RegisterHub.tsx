import { Register } from './Register'

export const RegisterHub = () => <Register />
