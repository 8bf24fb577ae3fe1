import { pageOfRoute } from '../../hooks/pageOfRoute';
import { BuyGiftCard } from './BuyGiftCard';
import { ChooseGiftCard } from './ChooseGiftCard';
import { MyGiftCardDetail } from './MyGiftCardDetail';
import { MyGiftCardDetailWeb } from './MyGiftCardDetailWeb';

export default pageOfRoute({ BuyGiftCard, ChooseGiftCard, MyGiftCardDetail, MyGiftCardDetailWeb });
