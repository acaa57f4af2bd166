export const TestsTab = () => null
