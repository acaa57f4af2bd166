/*
 * Shows the form for a new farmer, with the name already filled in, in a sheet that stays open
 * over the document page.
 */
import { ScrollView } from 'react-native'
import { FarmerForm } from '#/documents/parts/FarmerForm'
import { Sheet } from '#/ui/surfaces/Sheet'
import { DocPieces } from './DocPieces'

export const OpenFarmer = () => (
  <>
    <DocPieces />
    <Sheet visible title="New farmer" onClose={() => {}}>
      <ScrollView>
        <FarmerForm initialName="Ramji Patel" onSaved={() => {}} />
      </ScrollView>
    </Sheet>
  </>
)
