/*
 * Shows the HTML renderer in the gallery with two sample texts: one in the default look and again
 * with custom styles, the other with the elements that the first lacks.
 */
import { Specimen } from '../gallery/Specimen';
import { pictureAddress } from '../image/pictureAddress';
import { HTMLRender } from './HTMLRender';

const text = `<p>Your advance is <b>due on Friday</b>. Read <a href="https://example.com">how it works</a>.</p>
<ul><li>Link a checking account</li><li>Keep it active for <strong>30 days</strong></li></ul>`;

/**
 * Covers a picture with a width in percent, a numbered list, and loose words after the last block,
 * which have to become a paragraph of their own.
 */
const page = `<p>A text that a server sent, with a picture and <strong>steps in their order</strong>:</p>
<img src="${pictureAddress('v1693922170/kivo-app/banners/carousel_zendrive1.png')}" alt="A car" width="50%">
<ol><li>Open the app before you drive, and keep your phone where it can't fall</li><li>Drive</li></ol>
Words outside of any tag stand <b>here</b>.`;

export default function HtmlGallery() {
  return (
    <>
      <Specimen name="HTMLRender">
        <HTMLRender html={text} />
      </Specimen>
      <Specimen name="HTMLRender, own styles">
        <HTMLRender html={text} styles={{ p: { fontSize: 12 } }} bStyles={{ textAlign: 'center' }} />
      </Specimen>
      <Specimen name="HTMLRender, a picture and numbers">
        <HTMLRender html={page} />
      </Specimen>
    </>
  );
}
