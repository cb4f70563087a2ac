/*
 * Sends news text through two replacements, quotes first and bullets second: a quoted part turns
 * bold, a lone apostrophe stays, a slash disappears, and a line feed is kept.
 */
namespace Quillon.Tests;

public class NewsTextTests
{
    [Theory]
    [InlineData("* Play 'Ode to Joy' now", "• Play <b>Ode to Joy</b> now")]
    [InlineData("Don't miss it", "Don't miss it")]
    [InlineData("'One'/ and /'two'", "<b>One</b> and <b>two</b>")]
    [InlineData("'One'\n'two'", "<b>One</b>\n<b>two</b>")]
    [InlineData("No line feed, no quotes/, two parts", "No line feed, no quotes, two parts")]
    public void Quotes_make_bold_and_every_part_stays_once(string text, string shown) => Assert.Equal(
        shown, HubPanelUI.ReplaceSpecialCharToBullet(HubPanelUI.ReplaceSingleQuoteTextToBold(text)));
}
