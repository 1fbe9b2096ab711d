/*
 * Checks how a class name finds its Behaviour when North and South each hold a Namesake. An
 * ambiguous name makes Templates.Read throw, whereas ClassNames.Find logs an error and still
 * returns a class. A longer ending of the full name settles which one is meant.
 */
namespace Quorvel.Engine.Tests;

public class ClassNameTests : WorldTest
{
    [Fact]
    public void A_name_that_fits_two_classes_is_a_mistake_that_names_both()
    {
        var mistake = Assert.Throws<TemplateException>(() => Templates.Read("Twins", "<Object><Namesake/></Object>"));

        Assert.Contains("North.Namesake", mistake.Message);
        Assert.Contains("South.Namesake", mistake.Message);
    }

    /// <summary>
    /// Nested classes are parted by a dot here, not by the plus of Type.FullName.
    /// </summary>
    [Theory]
    [InlineData("South.Namesake", typeof(South.Namesake))]
    [InlineData("ClassNameTests.North.Namesake", typeof(North.Namesake))]
    public void The_end_of_the_full_name_tells_them_apart(string name, Type meant) =>
        Assert.IsType(meant, Templates.Read("Twin", $"<Object><{name}/></Object>").Behaviours[0]);

    /// <summary>
    /// An ending must start at a whole part of the name, so without the S nothing is found.
    /// </summary>
    [Fact]
    public void Half_a_word_is_no_end() => Assert.Null(ClassNames.Find("outh.Namesake"));

    [Fact]
    public void Code_that_looks_up_a_name_of_two_classes_is_told()
    {
        var lines = new List<string>();
        void Note(LogKind kind, string line) => lines.Add($"{kind}: {line}");
        Log.Written += Note;
        Assert.NotNull(ClassNames.Find("Namesake"));
        // This name is clear and logs nothing, hence the single line below.
        Assert.NotNull(ClassNames.Find("South.Namesake"));
        Log.Written -= Note;

        Assert.StartsWith("Error: Namesake fits several classes", Assert.Single(lines));
    }

    public static class North
    {
        public sealed class Namesake : Behaviour;
    }

    public static class South
    {
        public sealed class Namesake : Behaviour;
    }
}
