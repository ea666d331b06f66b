export const loanDeclaration = {
  i_agree: 'I Agree',
  i_disagree: 'I Disagree',
}
