namespace Quorvel.Desktop.Tests;

/// <summary>What a server answers and stores, and what the plain rules of the game say.</summary>
public sealed class AnswersTests
{
    [Fact]
    public void A_server_answers_and_stores_what_is_written_down() => WrittenLines.Compare("answers", "tests/Answers", readsThem: true);

    [Fact]
    public void Rules_say_what_is_written_down() => WrittenLines.Compare("rules", "tests/Rules");
}
