namespace Quorvel.Server;

/// <summary>No two players bear one name: whoever comes later has the own number behind it.</summary>
public sealed class PlayerNames : Feature
{
    public override Tables Tables => new("player_name", "CREATE TABLE player_name (player INTEGER PRIMARY KEY, name TEXT NOT NULL UNIQUE COLLATE NOCASE)");

    /// <summary>The name as others shall see it. The player hears when it is not the one that was typed.</summary>
    public string? Settle(long player, string? typed)
    {
        if (string.IsNullOrEmpty(typed = Server.Get<ComputerPilots>().WithoutMark(typed))) return typed;
        // As the game does when it is typed there. Any caller can say any.
        typed = Server.Get<ChatLog>().WithoutFilteredWords(typed);
        var known = Store.First("SELECT name FROM player_name WHERE player = $0", row => row.GetString(0), player);
        if (known == typed) return typed;
        var name = Store.Number("SELECT 1 FROM player_name WHERE name = $0 AND player <> $1", typed, player) == null ? typed : Numbered(typed, $" {player}");
        if (name == known) return name;
        Store.Run("INSERT OR REPLACE INTO player_name VALUES ($0, $1)", player, name);
        if (name == typed) return name;
        var word = Server.Get<Words>().For(player, ScriptTerms.server_name_twice, ("name", typed), ("other", name));
        Server.Push(player, new SCToastMessage { message = word });
        return name;
    }

    private static string Numbered(string name, string number)
    {
        var room = Profiles.LongestName - number.Length;
        return (name.Length <= room ? name : name[..(char.IsHighSurrogate(name[room - 1]) ? room - 1 : room)]) + number;
    }
}
