/*
 * Checks how CheckList reads lines of name, checksum and size, with decimal or, for media,
 * hexadecimal checksums, and that written lists read back equal.
 */
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Rules.Bundles;

public class CheckListTests
{
    /// <summary>
    /// A repeated name keeps its first line. A bad checksum drops the line, as 4294967296 does, one
    /// above uint.MaxValue, but a missing or bad size counts as 0. Fields after the third are
    /// ignored.
    /// </summary>
    [TestCase("a:1:10\nb:2:20\n", "a=1/10 b=2/20")]
    [TestCase("", "")]
    [TestCase("a:1:10\r\nb: +2 :20\r\n", "a=1/10 b=2/20")]
    [TestCase("a:1:10\n\nb:2:20", "a=1/10")]
    [TestCase("a:1:10\na:2:20\nb:2:20", "a=1/10 b=2/20")]
    [TestCase("a:x:10\nonly-a-name\nb:-2:20\nc:4294967296:1\nd:3:30:more", "d=3/30")]
    [TestCase("a:1\nb:2:x", "a=1/0 b=2/0")]
    public void BadLinesArePassedOverAndAnEmptyOneEndsTheList(string text, string files)
        => Assert.That(
            string.Join(' ', CheckList.Read(text, isMedia: false).Select(line => $"{line.Name}={line.Checksum}/{line.Size}")),
            Is.EqualTo(files));

    [Test]
    public void MediaChecksumsAreHexadecimal()
        => Assert.That(CheckList.Read("a:00000000000000FF:1\nb:ff:1", isMedia: true).Select(line => line.Checksum), Is.All.EqualTo(255));

    [TestCase(true)]
    [TestCase(false)]
    public void WhatWasWrittenIsRead(bool isMedia)
    {
        // The size needs more than 32 bits.
        CheckLine[] lines = [new("atlas_item", uint.MaxValue, 5_000_000_000), new("b", 0, 0)];
        Assert.That(CheckList.Read(CheckList.Write(lines, isMedia), isMedia), Is.EqualTo(lines));
    }
}
