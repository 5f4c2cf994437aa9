/*
 * Builds two pop-up notices, one with HTML from the market's campaign texts and one with a survey
 * form. Each call takes a new `messageRecordId`, by which the inbox recognises a notice it already
 * lists, so a notice must be kept and not rebuilt for each request.
 */
import { type Notice } from '@/contract/messages';

import { campaignTexts } from '../rewards/campaignTexts';
import { surveyForm } from '../rewards/forms';
import { newId, type Programme } from '../shared/programme';

/** The notice's picture is only a path. The route adds the host. */
export function rainNotice(programme: Programme): Notice {
  const { title, text, points, more } = campaignTexts[programme.market].notice;
  const list = points.map((point) => `<li>${point}</li>`).join('');
  // The inbox derives its title from the `h3` and its content from the first `p`, so these two
  // must stay in front.
  return {
    popup: 10200,
    popupConfig: {
      image1: '/pictures/wet-track.jpg',
      richText: { content: `<h3>${title}</h3><p>${text}</p><ul>${list}</ul>`, hasButton: true },
    },
    details: 10100,
    messageRecordId: newId(programme),
    textContent: `<h3>${title}</h3>${more.map((paragraph) => `<p>${paragraph}</p>`).join('')}`,
  };
}

export const questionNotice = (programme: Programme): Notice => ({
  popup: 20200,
  popupConfig: { interactive: surveyForm(programme) },
  messageRecordId: newId(programme),
});
