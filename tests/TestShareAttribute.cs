using System.Text;
using NUnit.Framework.Interfaces;
using NUnit.Framework.Internal;
using Vivevu.Rules.Bundles;

[assembly: Vivevu.Tests.TestShare]

namespace Vivevu.Tests;

/// <summary>
/// The game's static state allows one game a process, so ./test starts several processes. With TEST_SHARE=2/6 this one keeps
/// the second of six shares of the tests. A test's share follows from its name, so each test is in exactly one.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class TestShareAttribute : NUnitAttribute, IApplyToTest
{
    public void ApplyToTest(Test test)
    {
        if (Environment.GetEnvironmentVariable("TEST_SHARE")?.Split('/') is [var share, var shares])
            KeepShare(test, uint.Parse(share) - 1, uint.Parse(shares));
    }

    private static void KeepShare(ITest suite, uint share, uint shares)
    {
        for (var i = suite.Tests.Count - 1; i >= 0; i--)
        {
            var test = suite.Tests[i];

            // A suite without tests, such as one that can't be built, is reported by one process like a test.
            var isLeaf = !test.HasChildren;
            KeepShare(test, share, shares);

            if (isLeaf ? Number(test, suite, i) % shares != share : !test.HasChildren)
                suite.Tests.RemoveAt(i);
        }
    }

    // The cases of one method go round in turn, which spreads a long table evenly.
    private static ulong Number(ITest test, ITest suite, int index)
        => suite is ParameterizedMethodSuite ? Hash(suite.FullName) + (ulong)index : Hash(test.FullName);

    private static ulong Hash(string name) => CheckList.Checksum(Encoding.UTF8.GetBytes(name));
}
