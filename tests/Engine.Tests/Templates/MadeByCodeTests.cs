/*
 * Two classes are called Twin; the one marked MadeByCode gives way, so the bare name finds the
 * other.
 */
namespace Quorvel.Engine.Tests;

public sealed class MadeByCodeTests
{
    [Fact]
    public void A_class_made_by_code_leaves_its_name_to_the_other() => Assert.Equal(typeof(Second.Twin), ClassNames.Find("Twin"));

    private static class First
    {
        [MadeByCode]
        public sealed class Twin : Behaviour;
    }

    private static class Second
    {
        public sealed class Twin : Behaviour;
    }
}
