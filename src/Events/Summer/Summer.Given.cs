using Simple;
using static Quorvel.Game.Core.FlowType_SourceSink;

namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperSummer
{
    public void SubtractClam(int value, string actionKey) => Credit(ref client.clams, -value, "clam", actionKey, Currency_SourceSink.SummerClam);
}
