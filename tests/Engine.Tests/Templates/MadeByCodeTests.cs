namespace Quorvel.Engine.Tests;

public sealed class MadeByCodeTests
{
    [Fact]
    public void A_class_made_by_code_leaves_its_name_to_the_other() => Assert.Equal(typeof(Second.Namesake), ClassNames.Find("Namesake"));

    private static class First
    {
        [MadeByCode]
        public sealed class Namesake : Behaviour;
    }

    private static class Second
    {
        public sealed class Namesake : Behaviour;
    }
}
