/*
 * Checks that NumberForms.Choose picks the form in braces that suits the number before it, by the
 * rules of the current culture. Each case sets that culture, and Dispose puts the old one back, as
 * xUnit makes and disposes an instance per case.
 */
using System.Globalization;

namespace Quorvel.Engine.Tests.Text;

public sealed class NumberFormsTests : IDisposable
{
    private readonly CultureInfo _before = CultureInfo.CurrentCulture;

    public void Dispose() => CultureInfo.CurrentCulture = _before;

    /// <summary>
    /// Russian goes by the last digits: 21 takes the first form, 11 the third. Group separators and
    /// colour marks are read past, so in the Day 2 line the 1 counts. French treats 0 as singular,
    /// and without a number the last form is taken.
    /// </summary>
    [Theory]
    [InlineData("ru", "1 {билет|билета|билетов}", "1 билет")]
    [InlineData("ru", "2 {билет|билета|билетов}", "2 билета")]
    [InlineData("ru", "5 {билет|билета|билетов}", "5 билетов")]
    [InlineData("ru", "11 {билет|билета|билетов}", "11 билетов")]
    [InlineData("ru", "21 {билет|билета|билетов}", "21 билет")]
    [InlineData("ru", "1\u00a0112 {билет|билета|билетов}", "1\u00a0112 билетов")]
    [InlineData("en", "1 {ticket|tickets}", "1 ticket")]
    [InlineData("en", "1,001 {ticket|tickets}", "1,001 tickets")]
    [InlineData("en", "2.1K {ticket|tickets}", "2.1K tickets")]
    [InlineData("ru", "1K {билет|билета|билетов}", "1K билетов")]
    [InlineData("en", "Day 2: [FFE271]1[-] free {ticket|tickets}", "Day 2: [FFE271]1[-] free ticket")]
    [InlineData("en", "1 {gem|gems} or 3 {ticket|tickets}", "1 gem or 3 tickets")]
    [InlineData("fr", "0 {ticket|tickets}", "0 ticket")]
    [InlineData("en", "{ticket|tickets}", "tickets")]
    public void A_noun_follows_its_number(string language, string text, string read)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(language);

        Assert.Equal(read, NumberForms.Choose(text));
    }
}
