// One piece of code for all of them: no page is waited for between a list and a card.
export { CardDetail } from './customer/CardDetail';
export { OwnCards } from './customer/OwnCards';
export { Redeemed } from './redeem/Redeemed';
export { Refused } from './redeem/Refused';
export { CardTypes } from './retailer/CardTypes';
export { IssueCard } from './retailer/IssueCard';
export { IssuedCards } from './retailer/IssuedCards';
