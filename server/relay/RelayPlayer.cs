using System.Net;
using Holm.Battle;

namespace Holm.Server;

/// <summary>A player as its room knows it.</summary>
internal sealed class RelayPlayer(ulong roleId, byte playId, double now)
{
    private const int MaxCommandsPerFrame = 8;
    private const int MaxWaiting = 64;
    private const int MaxRemembered = 8;

    // The battle itself refuses more than a part of these.
    private const int MaxCommands = 2000;

    private const byte Ready = 1;

    // Another address may speak for the player only after the old one has fallen silent.
    private const double SilenceBeforeMove = 1;

    private readonly Queue<BattleFrameCmd> m_commands = new();
    private int m_commandCount;
    private readonly Queue<byte[]> m_lastDatagrams = new();

    public ulong RoleId { get; } = roleId;

    /// <summary>The player's place in the battle plus one; its commands are routed by it.</summary>
    public byte PlayId { get; } = playId;
    public EndPoint? Address { get; private set; }
    public double LastHeard { get; set; } = now;
    public bool IsReady { get; set; }

    /// <summary>The battle begins without him, and keeps his place.</summary>
    public bool IsExcused { get; set; }
    public bool HasLeft { get; private set; }

    /// <summary>What he has said last of his bag.</summary>
    public byte ReadyStage { get; private set; }

    /// <summary>Up to here the player has every frame.</summary>
    public uint Received { get; set; }

    /// <summary>Frames that were sent to his address have arrived there.</summary>
    public bool HasAnswered { get; set; }
    public bool HasCommands => m_commands.Count > 0;

    public bool IsAt(EndPoint address) => address.Equals(Address);

    /// <summary>Binds the player to an address; false while another one is in use.</summary>
    public bool Tie(EndPoint address, double now)
    {
        if (Address != null && !IsAt(address) && now < LastHeard + SilenceBeforeMove)
            return false;
        HasAnswered &= IsAt(address);
        Address = address;
        LastHeard = now;
        HasLeft = false;
        return true;
    }

    public void Leave()
    {
        HasLeft = true;
        IsReady = false;
    }

    public void Queue(CSRelayOnePlayerFrameCmd commands, ReadOnlySpan<byte> datagram)
    {
        // The network may deliver a datagram twice, a player sends it again while he hears nothing of it, and nothing in it counts them.
        if (commands.FrameCmdCount == 0 || IsKnown(datagram))
            return;
        m_lastDatagrams.Enqueue(datagram.ToArray());
        if (m_lastDatagrams.Count > MaxRemembered)
            m_lastDatagrams.Dequeue();
        foreach (var command in commands.FrameCmdData.Take(commands.FrameCmdCount))
        {
            if (!BattleCmdRunFactory.Knows(command.Type))
                continue;
            if (m_commands.Count >= MaxWaiting || m_commandCount >= MaxCommands)
                return;
            m_commands.Enqueue(command);
            m_commandCount++;
        }
    }

    private bool IsKnown(ReadOnlySpan<byte> datagram)
    {
        foreach (var earlier in m_lastDatagrams)
            if (datagram.SequenceEqual(earlier))
                return true;
        return false;
    }

    /// <param name="isAlone">Else he is ready only for himself, whatever he says.</param>
    public CSRelayOnePlayerFrameCmd TakeCommands(bool isAlone)
    {
        var commands = new List<BattleFrameCmd>();
        while (commands.Count < MaxCommandsPerFrame && m_commands.TryDequeue(out var command))
        {
            commands.Add(command);
            if (command is { Type: (byte)FrameCmdType.FRAME_CMD_READY_STAGE, Data.ReadyStage: { } said })
                ReadyStage = said.Ready = isAlone ? said.Ready : Math.Min(said.Ready, Ready);
        }
        return new CSRelayOnePlayerFrameCmd
        {
            PlayerID = PlayId,
            FrameCmdCount = (byte)commands.Count,
            FrameCmdData = [.. commands],
        };
    }
}
