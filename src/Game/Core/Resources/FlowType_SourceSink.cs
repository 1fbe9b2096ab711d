namespace Quorvel.Game.Core;

/// <summary>Whether a resource was gained or spent.</summary>
public enum FlowType_SourceSink
{
    Source = 0,
    Sink = 1,
}
