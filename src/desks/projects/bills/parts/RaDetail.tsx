interface RaDetailProps {
  id: string
  onProject: (projectId: string) => void
  onEdit: (projectId: string, raId: string) => void
}

export const RaDetail = (_props: RaDetailProps) => null
