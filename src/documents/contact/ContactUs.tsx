import { Container } from '@/ui/frame/Container'
import { BranchNetwork } from './BranchNetwork'
import { ContactMethod } from './ContactMethod'

/** Shows how to reach the lender: hotline, e-mail address and branches. */
export const ContactUs = () => (
  <Container>
    <ContactMethod />
    <BranchNetwork />
  </Container>
)
