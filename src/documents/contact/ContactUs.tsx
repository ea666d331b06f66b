import { Container } from '@/ui/frame/Container'
import { BranchNetwork } from './BranchNetwork'
import { ContactMethod } from './ContactMethod'

export const ContactUs = () => (
  <Container>
    <ContactMethod />
    <BranchNetwork />
  </Container>
)
